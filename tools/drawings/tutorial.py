"""The tutorial's pointing hand."""
from brushes import TEAL, WHITE, INK, box, drawing


def draw():
    d = drawing(120, 136)
    with d.group('translate(19 9) rotate(-24)'):  # the fingertip is the origin
        d.form(box(-12, 100, 56, 22, 9), TEAL, shade=7)
        d.form('M-11 11 a11 11 0 0 1 22 0 V44 a9 9 0 0 1 18 3 a8.5 8.5 0 0 1 16 5 a7.5 7.5 0 0 1 14 6 V76 '
               'Q59 98 40 104 H-4 Q-16 98 -31 72 a9.5 9.5 0 0 1 14 -12 L-11 67 Z', WHITE, shade=9, ink=4.5)
        for x, y in ((11, 44), (29, 47), (45, 52)):
            d.line(f'M{x} {y} V{y + 14}', INK, 3.5)
    d.save('tutorial/hand')
