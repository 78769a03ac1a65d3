#!/usr/bin/python3
"""Measures the game's clips and says which break a rule:  art/sound/check.py [FOLDER]

Prints a table; ends with an error when a clip is missing, clips, clicks, is too loud or too soft, or a loop has a seam.
"""
import subprocess
import sys
from pathlib import Path

import numpy as np

from clips import ASSETS, CLIPS, EVENT
from loudness import average, loudest_moment
from signals import RATE, highpass, resample


def load(clip, folder):
    path = folder / (clip.name.replace(".", "/") + ".ogg")
    raw = subprocess.run(["oggdec", "--quiet", "--raw", "--output=-", path], capture_output=True, check=True).stdout
    samples = np.frombuffer(raw, "<i2") / 32768
    return resample(samples.reshape(-1, 2).T, len(samples)) if clip.loops else samples  # loops have half the rate


def attack(signal):
    """Milliseconds from a tenth of the peak to the peak's near."""
    size = np.abs(signal)
    return 1000 * (np.argmax(size > 0.8 * size.max()) - np.argmax(size > 0.1 * size.max())) / RATE


def centre(signal):
    """Where the sound's energy lies, in hertz."""
    power = np.abs(np.fft.rfft(signal)) ** 2
    return np.sum(power * np.arange(len(power))) / np.sum(power) * RATE / 2 / (len(power) - 1)


def seam(signal):
    """The jump from the loop's end to its start, against the largest ordinary one nearby."""
    around = np.concatenate((signal[:, -2000:], signal[:, :2000]), axis=1)
    steps = np.abs(np.diff(around, axis=1)).max(axis=0)
    return steps[1999] / np.delete(steps, 1999).max()


def faults(clip, signal, heard, small):
    if np.abs(signal).max() * max(clip.volume, 1) >= 0.99:
        yield "clips"
    if abs(heard - clip.heard) > 1:
        yield f"is heard at {heard:.1f} instead of {clip.heard} LUFS"
    if small < (-3 if clip.heard >= EVENT else -6):
        yield "is all bass: a telephone won't play it"
    if clip.loops and seam(signal) > 1:
        yield "has a seam"
    if not clip.loops and max(abs(signal[0]), abs(signal[-1])) > 0.01:
        yield "clicks at an end"


def main():
    folder = Path(sys.argv[1]) if len(sys.argv) > 1 else ASSETS
    broken = []
    print(
        "| clip | seconds | peak dB | LUFS | volume | heard | attack ms | centre Hz | small speaker dB |\n"
        + "|---" * 9
        + "|"
    )
    for clip in CLIPS:
        signal = load(clip, folder)
        measure = average if clip.loops else loudest_moment
        loudness = measure(signal)
        heard = loudness + 20 * np.log10(clip.volume)
        small = measure(highpass(highpass(signal, 400), 400)) - loudness
        mono = np.atleast_2d(signal).mean(axis=0)
        print(
            f"| {clip.name} | {len(mono) / RATE:.2f} | {20 * np.log10(np.abs(signal).max()):.1f} | {loudness:.1f} | {clip.volume} "
            f"| {heard:.1f} | {'-' if clip.loops else round(attack(mono))} | {centre(mono):.0f} | {small:.1f} |"
        )
        broken += [f"{clip.name} {fault}" for fault in faults(clip, signal, heard, small)]
    sys.exit("\n".join(broken) or 0)


if __name__ == "__main__":
    main()
