"""What monsters share: joints, faces and a few bodies. They face the player; weapons are in `arm_r`, on the right."""
from .props import *
from .rig import figure

NORMAL_FRAME, LARGE_FRAME, BOSS_FRAME = (340, 310, 30), (560, 440, 36), (672, 600, 44)


class monster(figure):
    MOODS = ('calm', 'blink', 'attack', 'hurt', 'dead')
    JOINTS = dict(body=(None, (0, 0)), torso=('body', (0, 0)), head=('torso', None), hat=('head', None),
                  leg=('body', None), arm=('torso', None), wing=('torso', None), ear=('head', None), tail=('torso', None),
                  cape=('torso', None), arm_l=('torso', None), arm_r=('torso', None), weapon=('arm_r', None),
                  held=('arm_l', None), flame=('head', None))

    def __init__(self, name, about, clips, side, top, variant=False, frame=NORMAL_FRAME, size=1, origin=(0, 0), shadow=None):
        """`side` and `top` are half the width and the height of the hit box, before `size`."""
        super().__init__(name, about, frame, [f'monster_{each}' for each in clips.split()] + ['monster'], variant)
        self.size, self.origin, self.height = size, origin, top
        if shadow != 0:
            self.shadow(shadow or side)
        self.bone('body')
        self.bone('top', at=(0, -top))
        self.bone('side', at=(side, 0))
        for each in ('hit', 'skill_hit'):
            self.bone(each, 'body', (0, -top * .48))

    def face(self, y, apart, r, eyes='round', color=WHITE, frown=6, brows=INK, mouth=None, mouth_y=0, mouth_width=26,
             x=0, turn=0, on='head', name='face'):
        """`eyes`: round, slit, dot, glow, socket or None. `frown` tilts the brows. `mouth`: see `_mouth`."""
        for d, mood in self.moods((x, y), on, name):
            if mouth:
                with d.at(x, mouth_y, turn, mouth_width / 26):
                    _mouth(d, mood, mouth, 4 * (26 / mouth_width) ** .8)
            if not eyes:
                continue
            with d.at(x, y, turn):
                for side in d.both_sides():
                    with d.at(apart, 0):
                        _eye(d, mood, eyes, color, r, side)
                        tilt = {'attack': abs(frown) + 3, 'hurt': -4, 'dead': -3}.get(mood, frown) * r / 14
                        brow = f'M{n(-r * .95)} {n(-r * 1.15 + tilt)} L{n(r * 1.2)} {n(-r * 1.15 - tilt)}'
                        if brows == INK:
                            d.line(brow, INK, r * .5)
                        elif brows:
                            d.limb(brow, brows, r * .55, 3)

    def finish(self, muzzle, on='body', strike=None):
        """`muzzle`: where shots start. `strike`: the shared drawing that the attack shows, 'slash' or 'impact'."""
        suffix = '_large' if self.height * self.size > 330 else ''
        for each in ('bullet1', 'skill_bullet1'):
            self.bone(each, on, muzzle)
        if strike:
            self.shared_effect('strike', (20, -self.height * .3) if strike == 'slash' else (0, 14), strike + suffix, 'body')
        self.shared_effect('poof', (0, -self.height * .42), 'poof' + suffix)
        return self


def jelly(half_width, height):
    """A slime's outline."""
    w, h = half_width, height
    return (f'M{-w} -14 Q{n(-w * 1.08)} {4 - h} 0 {-h} Q{n(w * 1.08)} {4 - h} {w} -14 Q{w + 6} 4 {n(w * .78)} 4 Q{n(w * .62)} 12 {n(w * .45)} 4 '
            f'Q{n(w * .24)} -3 0 6 Q{n(w * -.26)} 13 {n(w * -.45)} 4 Q{n(w * -.64)} -2 {n(w * -.78)} 4 Q{-w - 6} 4 {-w} -14 Z')


def foot(d, x, half_width, color, height=26):
    d.form(f'M{x - half_width} 2 Q{x - half_width} {-height} {x} {-height} Q{x + half_width} {-height} {x + half_width} 2 Z', color)


def teeth(d, x, u, y, count, length, color=WHITE):
    """A row from x to u; a negative length points up."""
    d.form(f'M{x} {y} {ragged(x, u, y, count, length)} Z', color, 0, 3)


def _eye(d, mood, style, color, r, side):
    """The right eye, about its centre."""
    if style == 'socket':
        d.flat(oval(0, 0, r, r * 1.1), INK)
    stroke, k = (color, r * .55) if style == 'socket' else (color if style == 'glow' else INK, r * .8)
    width = max(3.5, k * .5)
    if mood == 'hurt':
        d.line(f'M{n(k)} {n(-k * .8)} L{n(-k * .8)} 0 L{n(k)} {n(k * .8)}', stroke, width)
    elif mood == 'dead':
        d.line(f'M{n(-k)} {n(-k)} L{n(k)} {n(k)} M{n(k)} {n(-k)} L{n(-k)} {n(k)}', stroke, width)
    elif mood == 'blink':
        d.line(f'M{n(-k)} 0 Q0 {n(k * .7)} {n(k)} 0', stroke, width * .8)
    elif style == 'socket':
        d.glow(-1, 1, r, color, .7)
        dots(d, color, (-1, 1, r * (.55 if mood == 'attack' else .36)))
    elif style == 'dot':
        d.flat(oval(0, 0, r * .72, r), INK)
        dots(d, WHITE, (-side * r * .22, -r * .4, r * .28))
    elif style == 'glow':
        d.glow(0, 0, r * 2, color, .5)
        d.flat(f'M{-r} {n(r * .2)} L{n(r * 1.2)} {n(-r * .75)} Q{n(r * 1.1)} {n(r * .9)} 0 {n(r * .8)} Q{n(-r * .7)} {n(r * .75)} {-r} {n(r * .2)} Z', color)
        d.flat(oval(0, r * .2, r * .2, r * (.3 if mood == 'attack' else .5)), INK)
    else:
        pupil = .65 if mood == 'attack' else 1
        d.form(oval(0, 0, r, r * 1.14), color, 0, 3.5)
        d.flat(oval(-r * .14, r * .18, r * (.26 if style == 'slit' else .44) * pupil, r * (.75 if style == 'slit' else .58) * pupil), INK)


def _mouth(d, mood, style, ink):
    """52 wide, about its centre. Styles: fang, grin, tusks, frown, smile, sing."""
    def opened(path, tongue_y):
        with d.filled(path, MOUTH, 0, ink):
            d.flat(oval(2, tongue_y, 16, 11), TONGUE)
            if style in ('fang', 'grin') and mood in ('calm', 'blink', 'attack'):
                top = -16 if mood == 'attack' else -10
                d.flat(f'M-30 {top - 8} V{top} {ragged(-30, 30, top + 2, 5, 11)} V{top - 8} Z' if style == 'grin' else
                       f'M-20 {top - 2} H-4 L-11 {top + 15} Z', WHITE)
    if mood == 'attack':
        opened(oval(0, 4, 20, 24) if style == 'sing' else 'M-27 -10 Q0 -22 27 -10 Q30 24 0 24 Q-30 24 -27 -10 Z', 23)
    elif mood == 'hurt':
        opened('M-20 8 Q-18 -12 0 -10 Q18 -12 20 8 Q0 2 -20 8 Z', 12)
    elif mood == 'dead':
        d.form('M2 0 Q0 20 10 20 Q20 20 17 -1 Z', TONGUE, 0, ink * .8)
        d.line('M-20 2 Q-10 -6 0 0 Q10 4 20 -2', INK, ink * 1.2)
    elif style == 'fang':
        opened('M-27 -6 Q0 -18 27 -6 Q25 16 0 15 Q-25 16 -27 -6 Z', 16)
    elif style == 'grin':
        opened('M-28 -12 Q0 -2 28 -12 Q22 14 0 14 Q-22 14 -28 -12 Z', 18)
    elif style == 'sing':
        opened(oval(0, 2, 13, 17), 20)
    elif style == 'tusks':
        d.form('M-24 6 Q0 -18 24 6 Q0 13 -24 6 Z', MOUTH, 0, ink)
    else:
        d.line('M-18 6 Q0 -10 18 6' if style == 'frown' else 'M-18 -4 Q0 12 18 -4', INK, ink * 1.2)
    if style == 'tusks':
        with d.at(0, 10 if mood == 'attack' else 0):
            d.form('M-20 8 L-15 -14 L-7 10 Z M20 8 L15 -14 L7 10 Z', WHITE, 0, ink * .7)
