#!/usr/bin/python3
"""Plays the game unseen and measures what players hear:  art/sound/listen.py OUT.wav [what ./play takes ...]

    art/sound/listen.py /tmp/camp.wav --user-dir /tmp/camp --script tests/scripts/lively-camp.txt
"""
import os
import subprocess
import sys
import tempfile
from pathlib import Path

import numpy as np

from loudness import average, loudest_moment
from signals import RATE, highpass

SETTINGS = """
[general]
drivers = wave
frequency = {rate}
channels = stereo
sample-type = float32
[wave]
file = {file}
"""


def record(file, options):
    with tempfile.NamedTemporaryFile("w", suffix=".conf") as settings:
        settings.write(SETTINGS.format(rate=RATE, file=file.resolve()))
        settings.flush()
        unseen = {"SDL_VIDEODRIVER": "offscreen", "ALSOFT_CONF": settings.name}
        play = Path(__file__).resolve().parents[2] / "play"
        subprocess.run([play, "--window", *options], env=os.environ | unseen, check=True)


def read(file):
    """What was recorded, from the first sound on."""
    data = file.read_bytes().partition(b"data")[2][4:]
    signal = np.frombuffer(data[: len(data) // 8 * 8], "<f4").reshape(-1, 2).T.astype(float)
    heard = np.flatnonzero(np.abs(signal).max(axis=0) > 1e-4)
    if not len(heard):
        sys.exit("nothing was heard")
    return signal[:, heard[0] :]


def main():
    if len(sys.argv) < 2 or sys.argv[1].startswith("-"):
        sys.exit(__doc__)
    file = Path(sys.argv[1])
    record(file, sys.argv[2:])
    signal = read(file)
    telephone = highpass(highpass(signal, 400), 400)
    power = np.abs(np.fft.rfft(signal.mean(axis=0))) ** 2
    low = power[: round(400 * signal.shape[1] / RATE)].sum() / power.sum()
    print(
        f"{signal.shape[1] / RATE:.0f} seconds: {average(signal):.1f} LUFS, on a telephone {average(telephone):.1f}; "
        f"loudest moment {loudest_moment(signal):.1f}, peak {20 * np.log10(np.abs(signal).max()):.1f} dB; "
        f"{100 * low:.0f} % of the energy below 400 Hz"
    )


if __name__ == "__main__":
    main()
