"""What a row of the tables says about an icon."""
from typing import Callable, NamedTuple


class Icon(NamedTuple):
    key: str            # the name by which the game asks for the picture; "." becomes a folder
    family: Callable    # puts its solids on the stand
    paints: tuple
    seed: int = 1
    size: float = 1.0


def icons(prefix, rows):
    """Rows whose keys share a beginning."""
    return [Icon(prefix + name, *row) for name, *row in rows]
