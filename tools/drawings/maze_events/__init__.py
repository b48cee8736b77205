"""Everything that a party meets in the maze: the objects in its rooms, and the pictures of the event tables."""
from . import fates, objects, relics, shrines


def draw():
    for sheet in (objects, relics, shrines, fates):
        sheet.draw()
