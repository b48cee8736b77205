"""The backgrounds of the maze and its battles; see docs/backgrounds.md."""
from . import air, belfry, caves, dungeons, forge, halls, passages, roost


def draw():
    for place in (passages, halls, caves, roost, forge, dungeons, belfry, air):
        place.draw()
