#!/usr/bin/python3
"""Lays rendered icons out on wood and on parchment, at the size at which they will be seen.

art/icons/contact_sheet.py FOLDER SHEET.png [--pixels 128] [--columns 10] [--ground wood|parchment]
                         [--only WORD ...] [--grey]
"""
import argparse
import pathlib
import random
import re

from PIL import Image, ImageDraw

GROUNDS = {
    "wood": ("#5f3922", "#472919", "#7b4d2d"),
    "parchment": ("#f1daae", "#dfc08b", "#fbebcb")
}    # plain, dark, light


def ground(name, width, height, board):
    """Boards or sheets, as plain as the panels of the game."""
    plain, dark, light = GROUNDS[name]
    sheet = Image.new("RGB", (width, height), plain)
    draw, chance = ImageDraw.Draw(sheet), random.Random(7)
    for top in range(0, height, board):
        for _ in range(board // 12):
            y, x = top + chance.randrange(board), chance.randrange(width)
            draw.line((x, y, x + chance.randrange(60, 320), y), fill=chance.choice((dark, light)))
        draw.line((0, top, width, top), fill=dark, width=2)
    return sheet


def main():
    parser = argparse.ArgumentParser()
    parser.add_argument("folder", type=pathlib.Path)
    parser.add_argument("sheet", type=pathlib.Path)
    parser.add_argument("--pixels", type=int, default=128)
    parser.add_argument("--columns", type=int, default=10)
    parser.add_argument("--ground", choices=GROUNDS, default="wood")
    parser.add_argument("--only", nargs="+", default=[""])
    parser.add_argument("--grey", action="store_true",
                        help="without hue: can neighbours still be told apart?")
    options = parser.parse_args()
    icons = sorted(
        (path for path in options.folder.rglob("*.png") if any(word in str(path) for word in options.only)),
        key=lambda path: [part.zfill(3) for part in re.split(r"(\d+)", str(path))])
    cell = options.pixels + options.pixels // 8
    rows = -(-len(icons) // options.columns)
    sheet = ground(options.ground, cell * options.columns, cell * rows, cell)
    for i, icon in enumerate(icons):
        picture = Image.open(icon).convert("RGBA").resize((options.pixels, options.pixels), Image.LANCZOS)
        place = (i % options.columns * cell + options.pixels // 16,
                 i // options.columns * cell + options.pixels // 16)
        sheet.paste(picture, place, picture)
    if options.grey:
        sheet = sheet.convert("L")
    sheet.quantize(256, kmeans=2).save(options.sheet, optimize=True)


main()
