"""Everything that a party meets in the maze: the objects in its rooms, and the pictures of the event tables."""
from . import objects


def draw():
    for sheet in (objects,):
        sheet.draw()
