#!/usr/bin/python3
"""Draws clips as spectrograms:  art/sound/sheet.py PICTURE.png [clip name ...]

Time runs to the right, pitch upwards on a log scale; the line on top is the wave. Needs python3-pil.
"""
import sys

import numpy as np
from PIL import Image, ImageDraw, ImageFont

from check import load
from clips import ASSETS, CLIPS
from signals import RATE

TYPICAL = (
    "au.ui.click",
    "au.ui.coin_bag_ring_gemstone_item_01",
    "au.ui.magic_Menu_Close_3",
    "au.ui.paper_Menu_Open_1",
    "au.ui.Orc_attack_1",
    "au.ui.OrcConfused17",
    "au.sound.buildingSawmill_3",
    "au.sound.buildingQuarry_4",
    "au.0026_slam8",
    "au.music.forest",
)
WIDTH, HEIGHT, WAVE, EDGE = 520, 230, 44, 46
LOWEST, HIGHEST = 50, 16000
INK = np.array([(24, 20, 22), (70, 38, 34), (150, 74, 40), (226, 140, 66), (255, 226, 170)])
FONT = ImageFont.truetype("/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf", 13)


def spectrogram(sound):
    """Levels from 0 to 1 over 70 dB, one row a pixel from high to low, one column a pixel."""
    size = 4096 if len(sound) > 4 * RATE else 1024
    padded = np.pad(sound, size // 2)
    starts = np.linspace(0, len(sound) - 1, WIDTH).astype(int)
    frames = padded[starts[:, None] + np.arange(size)] * np.hanning(size)
    power = np.abs(np.fft.rfft(frames, 4 * size)) ** 2
    rows = np.geomspace(HIGHEST, LOWEST, HEIGHT) * 4 * size / RATE
    level = 10 * np.log10(power[:, rows.astype(int)].T + 1e-9)
    return np.clip((level - level.max()) / 70 + 1, 0, 1)


def draw(name, sound):
    panel = Image.new("RGB", (WIDTH + EDGE + 14, HEIGHT + WAVE + 54), (250, 246, 238))
    pen = ImageDraw.Draw(panel)
    pen.text((EDGE, 6), name, (60, 36, 30), FONT)
    pieces = np.array_split(sound, WIDTH)
    for x, piece in enumerate(pieces):
        reach = [26 + WAVE / 2 - WAVE / 2 * value / np.abs(sound).max() for value in (piece.max(), piece.min())]
        pen.line((EDGE + x, reach[0], EDGE + x, reach[1]), (176, 96, 52))
    level = spectrogram(sound)
    colours = np.stack([np.interp(level, np.linspace(0, 1, len(INK)), channel) for channel in INK.T], axis=-1)
    top = 30 + WAVE
    panel.paste(Image.fromarray(colours.astype(np.uint8)), (EDGE, top))
    for hertz, label in ((100, "100"), (300, "300"), (1000, "1k"), (3000, "3k"), (10000, "10k")):
        y = top + HEIGHT * np.log(HIGHEST / hertz) / np.log(HIGHEST / LOWEST)
        pen.text((EDGE - 8, y), label, (60, 36, 30), FONT, anchor="rm")
        pen.line((EDGE - 5, y, EDGE - 1, y), (60, 36, 30))
    seconds = len(sound) / RATE
    for part in (0, 0.5, 1):
        pen.text(
            (EDGE + part * WIDTH, top + HEIGHT + 4),
            f"{part * seconds:.2f} s",
            (60, 36, 30),
            FONT,
            anchor=("la", "ma", "ra")[int(2 * part)],
        )
    return panel


def main():
    if len(sys.argv) < 2:
        sys.exit(__doc__)
    wanted = sys.argv[2:] or TYPICAL
    clips = {clip.name: clip for clip in CLIPS}
    panels = []
    for name in wanted:
        sound = np.atleast_2d(load(clips[name], ASSETS)).mean(axis=0)
        if clips[name].loops:  # its refrain
            name, sound = f"{name}, 36 to 50.4 s", sound[36 * RATE : round(50.4 * RATE)]
        panels.append(draw(name, sound))
    wide, high = panels[0].size
    sheet = Image.new("RGB", (2 * wide, (len(panels) + 1) // 2 * high), (250, 246, 238))
    for i, panel in enumerate(panels):
        sheet.paste(panel, (i % 2 * wide, i // 2 * high))
    sheet.quantize(64).save(sys.argv[1], optimize=True)


if __name__ == "__main__":
    main()
