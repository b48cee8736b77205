"""Signs on buttons and in corners: white, so that whoever shows one gives it its colour."""
from brushes import *

SIZE = 40


def mark(name, *paths, width=7, flat=''):
    d = drawing(SIZE, SIZE, center=True)
    for path in paths:
        d.line(path, WHITE, width)
    if flat:
        d.flat(flat, WHITE)
    d.save('common/' + name)


def draw():
    mark('close', 'M-10 -10 L10 10 M10 -10 L-10 10')
    mark('check', 'M-13 1 L-4 11 L13 -10', width=8)
    mark('arrow_down', 'M-12 -6 L0 7 L12 -6')
    mark('arrow_up', 'M-12 6 L0 -7 L12 6')
    mark('arrow_left', 'M6 -12 L-7 0 L6 12')
    mark('arrow_right', 'M-6 -12 L7 0 L-6 12')
    mark('plus', 'M-12 0 L12 0 M0 -12 L0 12')
    mark('minus', 'M-12 0 L12 0')
    mark('menu', 'M-12 -9 L12 -9 M-12 0 L12 0 M-12 9 L12 9', width=5)
    mark('pause', 'M-6 -10 L-6 10 M6 -10 L6 10')
    mark('play', 'M-7 -10 L10 0 L-7 10 Z', width=6, flat='M-7 -10 L10 0 L-7 10 Z')
    mark('refresh', 'M10.5 -7.5 A13 13 0 1 0 13 3 M12 -16 L12 -6.5 L2.5 -6.5', width=5.5)
    mark('turn', 'M-10.5 -7.5 A13 13 0 1 1 -13 3 M-12 -16 L-12 -6.5 L-2.5 -6.5', width=5.5)
    mark('info', 'M0 -1 L0 11', flat=circle(0, -12, 4.2))
    mark('question', 'M-7 -7 Q-6 -14 1 -14 Q8 -14 8 -7 Q8 -2 0 1 L0 3', width=6, flat=circle(0, 13, 4))
    mark('exclamation', 'M0 -13 L0 2', flat=circle(0, 12, 4.4))
    mark('search', circle(-3, -3, 9), 'M5 5 L13 13', width=6)
    blank = drawing(16, 16)  # for veils and bars that fill up
    blank.flat(box(0, 0, 16, 16), WHITE)
    blank.save('common/blank', border='1 1 1 1')
