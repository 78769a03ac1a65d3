#!/usr/bin/python3
"""Finds icons that only hue tells apart: compares all of a folder at 64 pixels, in grey.

art/icons/look_alikes.py FOLDER [--only WORD ...] [--show 12]

Prints the closest pairs first: 0 is the same picture, below 12 is too close, above 20 is easily told apart.
"""
import argparse
import itertools
import pathlib

import numpy
from PIL import Image


def in_grey(path):
    """The icon as lightness on a middle ground, slightly blurred like a glance."""
    picture = Image.open(path).convert("RGBA").resize((32, 32), Image.BOX)
    sheet = Image.new("RGB", picture.size, (150, 125, 95))
    sheet.paste(picture, (0, 0), picture)
    return numpy.asarray(sheet.convert("L"), float)


def main():
    parser = argparse.ArgumentParser()
    parser.add_argument("folder", type=pathlib.Path)
    parser.add_argument("--only", nargs="+", default=[""])
    parser.add_argument("--show", type=int, default=12)
    options = parser.parse_args()
    glances = {
        path.stem: in_grey(path)
        for path in sorted(options.folder.rglob("*.png")) if any(word in str(path) for word in options.only)
    }
    pairs = sorted((float(numpy.abs(glances[a] - glances[b]).mean()), a, b)
                   for a, b in itertools.combinations(glances, 2))
    for difference, a, b in pairs[:options.show]:
        print(f"{difference:5.1f}  {a}  {b}")


main()
