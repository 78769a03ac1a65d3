"""Renders icons of the table; art/build icons starts several of these inside Blender."""
import argparse
import os
import random
import sys
import traceback

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.dirname(HERE)]
import rig                      # noqa: E402  (the path above makes them findable)
from icon_table import ICONS    # noqa: E402


def main():
    parser = argparse.ArgumentParser(prog="render.py")
    parser.add_argument("folder")
    parser.add_argument("--only", nargs="+", default=[""], help="words of which a key must hold one")
    parser.add_argument("--part", default="1/1", help="K/N: every Nth icon; N programs share the work")
    parser.add_argument("--draft", action="store_true", help="grainy, in a tenth of the time")
    options = parser.parse_args(sys.argv[sys.argv.index("--") + 1:])
    if options.draft:
        rig.SAMPLES, rig.OVERSAMPLING = 8, 1
    part, parts = map(int, options.part.split("/"))
    chosen, broken = [icon for icon in ICONS if any(word in icon.key for word in options.only)], 0
    for icon in chosen[part - 1::parts]:
        rig.prepare()
        try:
            icon.family(random.Random(icon.seed), *icon.paints)
            rig.render(os.path.join(options.folder, icon.key.replace(".", "/") + ".png"), icon.size)
            print(icon.key, flush=True)
        except Exception:    # one broken icon shall not hold up the others
            broken += 1
            print(f"art: {icon.key} failed\n{traceback.format_exc()}", flush=True)
    sys.exit(broken > 0)


main()
