"""Small icons for buttons and corners. They are white, so that templates can tint them."""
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
    speaker = 'M-15 -5 L-9 -5 L-1 -12 L-1 12 L-9 5 L-15 5 Z'
    mark('sound', speaker, 'M5 -6 Q9 0 5 6 M10 -11 Q17 0 10 11', width=4.5, flat=speaker)
    mark('sound_off', speaker, 'M6 -5 L15 5 M15 -5 L6 5', width=4.5, flat=speaker)
    mark('globe', circle(0, 0, 14), 'M-13 0 L13 0 M0 -14 Q-12 0 0 14 Q12 0 0 -14', width=3.6)
    mark('news', box(-12, -14, 24, 28, 4), 'M-6 -7 L6 -7 M-6 0 L6 0 M-6 7 L1 7', width=3.8)
    mark('friends', 'M-15 13 Q-15 3 -6 3 Q3 3 3 13 Z M8 4 Q15 4 15 12', circle(7, -6, 4), width=3.6,
         flat=circle(-6, -6, 5.6) + ' M-15 13 Q-15 3 -6 3 Q3 3 3 13 Z')
    mark('feather', 'M-13 14 L6 -5 M-8 7 Q-9 -9 13 -14 Q12 5 -3 9 Z', width=3.8)
    mark('calendar', box(-13, -10, 26, 23, 4), 'M-6 -14 L-6 -7 M6 -14 L6 -7 M-13 -3 L13 -3', width=3.8, flat=circle(5, 6, 3.2))
    mark('stamp', 'M-13 13 L13 13 M-11 7 L11 7 L11 3 Q11 0 7 0 L4 0 Q3 -4 5 -8 A5.6 5.6 0 1 0 -5 -8 Q-3 -4 -4 0 L-7 0 Q-11 0 -11 3 Z', width=3.8)
    mark('bell', 'M-12 8 Q-8 4 -8 -3 Q-8 -12 0 -12 Q8 -12 8 -3 Q8 4 12 8 Z', width=3.8, flat=circle(0, 13, 3.6))
    mark('pencil', 'M-12 12 L-10 4 L6 -12 L12 -6 L-4 10 Z M2 -8 L8 -2', width=3.8)
    mark('copy', box(-13, -6, 18, 20, 4), 'M-5 -12 L9 -12 Q13 -12 13 -8 L13 7', width=3.8)
    blank = drawing(16, 16)  # for overlays and fill bars
    blank.flat(box(0, 0, 16, 16), WHITE)
    blank.save('common/blank', border='1 1 1 1')
