"""What is laid over a room's side passages, in every chapter."""
from room_brushes import *


def open_side(side):
    """Laid over any cell: light falls out of a passage that can be taken."""
    hole = side_door(side)
    wash(corners(hole), (0, '#2f5578', 1), (.55, '#62b5ae', 1), (1, '#c8f7e0', 1))
    with inside(corners(hole)):
        flat(corners(hole) + corners((x + side * 20, y + 4) for x, y in hole[::-1]), '#2a4a6a', .75)
    flat(corners([hole[0], hole[-1], seen(side * 96, 0, .78), seen(side * 80, 0, .56)]),
         gradient('linear', '' if side < 0 else 'x1="1" x2="0"', ((0, MINT, .55), (1, MINT, 0))))
    glow(360 + side * 268, 440, 120, MINT, .3, 160)


def shut_side(side):
    """Laid over any cell: a grate in a passage that cannot be taken."""
    with inside(corners(side_door(side))):
        for i in range(5):
            line(corners([seen(side * 190, up, .63 + i * .042) for up in (0, 170)]), '#5b5480', 5)
        for up in (28, 76, 124):
            line(corners([seen(side * 190, up, z) for z in (.6, .84)]), '#6c6494', 6)


def draw():
    for name, paint in (('side_open', open_side), ('side_shut', shut_side)):
        paint(-1)  # the right one is its mirror image
        save(f'background/common/{name}', -40, 220, 340, 400)
    flame(0, 0, 2)
    save('background/common/flame', -50, -150, 100, 300)  # its foot is the centre, so that it flickers in place
    flat('M-30 -6 Q-14 -16 0 0 Q14 -16 30 -6 Q12 -6 0 8 Q-12 -6 -30 -6 Z', WHITE)
    save('background/common/bird', -32, -16, 64, 32)
    flat('M-14 0 Q-2 -10 14 -3 Q6 9 -14 0 Z', WHITE)
    save('background/common/petal', -16, -12, 32, 24)
    flat(oval(0, 0, 2, 30), WHITE)
    save('background/common/streak', -4, -32, 8, 64)
