"""Pictures of few colours stay small."""
import subprocess


def shrink(path):
    """Rewrites a PNG with a palette of its own, unless that would show."""
    result = subprocess.run(["pngquant", "--force", "--skip-if-larger", "--strip", "--speed", "1", "--quality", "80-98",
                             "--output", str(path), "--", str(path)], capture_output=True, text=True)
    if result.returncode not in (0, 98, 99):    # 98, 99: left as it was
        raise RuntimeError(f"pngquant {path}: {result.stderr}")
