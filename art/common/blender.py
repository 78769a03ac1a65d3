"""Lets a script run as `python3 build.py ...` although its work needs Blender."""
import os
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]    # the project
ASSETS = ROOT / "assets"
THREADS = 3    # the rest of the machine belongs to others


def arguments(script):
    """The script's own arguments. Outside Blender this starts the script again inside, and ends with it."""
    try:
        import bpy  # noqa: F401
    except ImportError:
        command = ["nice", "-n", "10", "blender", "-b", "-noaudio", "-t", str(THREADS), "--python-exit-code", "1",
                   "--python", str(script), "--", *sys.argv[1:]]
        system = {**os.environ, "PATH": "/usr/bin:" + os.environ["PATH"]}    # where Blender looks for its Python
        try:
            running = subprocess.Popen(command, env=system, stdout=subprocess.PIPE, stderr=subprocess.STDOUT,
                                       text=True)
        except FileNotFoundError:
            sys.exit("art: this needs Blender 3.4 (apt install blender python3-numpy)")
        for line in running.stdout:
            if not line.startswith(CHATTER) and line.strip():
                print(line, end="")
        sys.exit(running.wait())
    return sys.argv[sys.argv.index("--") + 1:]


CHATTER = ("Blender ", "Fra:", "Saved:", " Time:", "Read prefs")
