"""The backgrounds of the maze and its battles; see docs/backgrounds.md."""
from . import air, belfry, caves, clock, collapse, daybreak, dungeons, forge, garden, halls, kitchen, lake, mine, passages, roost, tun


def draw():
    for place in (passages, halls, collapse, garden, kitchen, caves, daybreak, lake, mine, roost, forge, dungeons, tun, belfry, clock, air):
        place.draw()
