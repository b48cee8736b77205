"""The body that soldiers, the hero and speakers share: half turned to the right, with the face at (10, -110)."""
import contextlib

from .props import *
from .rig import figure

TAN, BROWN, PALE = '#e9b288', '#b57a55', '#fbe3cd'
EMBLEM_AT = (104, -204)


class person(figure):
    MOODS = ('calm', 'blink', 'attack', 'hurt', 'happy', 'talk')
    JOINTS = dict(body=(None, (0, 0)), hip=('body', (0, -30)), torso=('hip', (0, -30)), head=('torso', (0, -74)),
                  hair=('head', (-24, -124)), hat=('head', (0, -130)), plume=('hat', None), halo=('head', (0, -112)),
                  cape=('torso', (-18, -74)), pack=('torso', (-30, -70)), tail=('hip', (-24, -32)), cloth=('torso', (0, -70)),
                  arm_back=('torso', (-22, -66)), arm_front=('torso', (22, -66)), weapon=('arm_front', None),
                  charm=('weapon', None), leg_back=('hip', (-12, -34)), leg_front=('hip', (12, -34)))

    def __init__(self, name, about, style, top, shadow=52):
        """`style` chooses the attack and skill clips: slash, stab, bow, cast or bash."""
        super().__init__(name, about, (330, 270, 20), ['people_' + style, 'people'])
        self.style, self.portrait_view = style, (6, -116, .8)
        self.shadow(shadow)
        self.bone('body')
        self.bone('hip')
        self.bone('hit', 'torso', (0, -60))
        self.bone('top', at=(0, -top))

    def back_arm(self, sleeve, skin=SKIN, hand=(-37, -42), width=12):
        self._arm('arm_back', (-22, -66), hand, sleeve, skin, width)

    def front_arm(self, sleeve, skin=SKIN, width=12):
        self._arm('arm_front', (22, -65), self.grip, sleeve, skin, width)

    def _arm(self, name, shoulder, hand, sleeve, skin, width):
        (x, y), (u, v) = shoulder, hand
        with self.part(name) as d:
            d.form(circle(u, v, 3 + width / 2), skin, 3)
            d.limb(f'M{x} {y} Q{n(x + (u - x) * .25)} {n(y + (v - y) * .7)} {n(x + (u - x) * .7)} {n(y + (v - y) * .84)}', sleeve, width)

    def legs(self, cloth, boot=WOOD, apart=13, width=10):
        for name, x in (('leg_back', -apart), ('leg_front', apart)):
            with self.part(name) as d:
                d.form(box(x - width, -38, 2 * width, 30), cloth, width / 2)
                d.form(f'M{x - width - 1} -13 H{x + width} V-8 Q{x + width + 7} -6 {x + width + 6} 1 H{x - width - 1} Z', boot, 5)

    @contextlib.contextmanager
    def tunic(self, cloth, belt=WOOD, buckle=AMBER):
        """The torso; the body of the `with` paints the cloth's pattern."""
        with self.part('torso') as d:
            with d.filled('M-27 -76 Q0 -88 27 -76 L34 -24 Q0 -10 -34 -24 Z', cloth, 12):
                yield d
            _belt(d, -44, belt, buckle)

    @contextlib.contextmanager
    def gown(self, cloth, hem=AMBER, belt=WOOD, buckle=AMBER):
        with self.part('torso') as d:
            with d.filled('M-27 -76 Q0 -88 27 -76 L42 -8 Q0 6 -42 -8 Z', cloth, 12):
                yield d
                d.line('M-46 -15 Q0 0 46 -15', hem, 6)
            _belt(d, -50, belt, buckle)

    def cape(self, color, length=1):
        with self.part('cape') as d, d.at(-10, -76, size=length):
            d.form('M-10 -2 Q-40 16 -46 64 Q-30 60 -24 66 Q-12 58 2 62 L10 2 Z', color, 7, 4 / length)

    def head(self, skin=SKIN, ear=True):
        with self.part('head') as d:
            d.form(circle(0, -110, 40), skin, 7)
            if ear:
                d.line('M-17 -108 Q-27 -110 -26 -101 Q-25 -95 -18 -96', darker(skin), 3)

    def face(self, mouth='smile', brows=None, frown=0, eyes='dot', color=INK, lashes=False, blush=True,
             eyes_at=(8, 28, -107), mouth_at=(19, -91)):
        """`eyes`: dot, shut, tired, or a glowing `color` in a 'slit' or 'socket'. `frown` tilts the brows."""
        left, right, y = eyes_at
        for d, mood in self.moods((10, -105)):
            if blush:
                d.flat(oval(left - 10, y + 13, 6, 4) + oval(right + 4.5, y + 13, 4, 4), TONGUE, .55)
            for x, side in ((left, -1), (right, 1)):
                with d.at(x, y), d.mirrored(side):
                    _eye(d, mood, eyes, color, lashes, side)
                    tilt = {'attack': 4, 'hurt': -3, 'happy': -1}.get(mood, frown)
                    if brows:
                        d.line(f'M-5.5 {-13 + tilt} Q0 -16 6 {-13 - tilt}', brows, 3.6)
            if mouth:
                with d.at(*mouth_at):
                    _mouth(d, mood, mouth)

    @contextlib.contextmanager
    def weapon(self, grip=(44, -44), turn=0, tip=-50):
        """Draws about the grip. Shots start `tip` above it."""
        self.grip = grip
        self.bone('bullet1', 'weapon', (grip[0], grip[1] + tip))
        with self.part('weapon', grip) as d, d.at(*grip, turn):
            yield d

    def finish(self, emblem=None):
        """Adds what the skill clip shows beside the figure."""
        if self.style == 'slash':
            self.shared_effect('slash', (44, -84), 'slash', 'body')
        if emblem:
            with self.effect('emblem', EMBLEM_AT, on='root') as d:
                d.glow(*EMBLEM_AT, 58, '#fff3c9', .9)
                with d.at(*EMBLEM_AT, size=.9):
                    emblem(d)
        return self


def _belt(d, y, color, buckle):
    if color:
        d.form(f'M-33 {y} Q0 {y + 12} 33 {y} L34 {y + 11} Q0 {y + 24} -34 {y + 11} Z', color, 10, 3.5)
    if color and buckle:
        d.form(box(-4, y + 3, 15, 15, 4), buckle, 4, 3.5)


def _eye(d, mood, style, color, lashes, side):
    """The right eye; `side` keeps the highlight on the same side of both."""
    if style == 'socket':
        d.flat(oval(0, 0, 9, 10.5), INK)
    stroke = INK if style in ('dot', 'shut', 'tired') else color
    if mood == 'hurt':
        d.line('M5 -5 L-4 0 L5 5', stroke, 3.6)
    elif mood == 'happy':
        d.line('M-5.5 2 Q0 -7 5.5 2', stroke, 3.6)
    elif mood == 'blink' or (style == 'shut' and mood != 'attack'):
        d.line('M-5.5 0 Q0 6 5.5 0', stroke, 3.4)
    elif style == 'socket':
        dots(d, color, (side, 1, 4.6 if mood == 'attack' else 3.4))
    elif style == 'slit':
        d.form(oval(0, 0, 7.5, 8), color, 0, 2.5)
        d.flat(oval(side * 1.5, 0, 2.4, 6), INK)
    elif style == 'tired':
        d.flat('M-5 -2 H5 Q5 7 0 7 Q-5 7 -5 -2 Z', INK)
        d.line('M-7 -2 H7', INK, 3)
        d.line('M-4 11 Q0 13 5 10', '#9a7fa8', 2.2)
    else:
        d.flat(oval(0, 0, 5.2, 8), INK)
        dots(d, WHITE, (side * 1.8, -3.5, 2.1))
        if lashes:
            d.line('M4 -3 Q7 -2 9 -4', INK, 2.2)


def _mouth(d, mood, style):
    if mood in ('attack', 'happy', 'talk'):
        shape = {'attack': 'M-7 -3 Q0 -6 7 -3 Q8 9 0 9 Q-8 9 -7 -3 Z', 'happy': 'M-8 -3 H8 Q7 9 0 9 Q-7 9 -8 -3 Z', 'talk': oval(0, 2, 5, 5)}[mood]
        with d.filled(shape, MOUTH, 0, 2.8):
            dots(d, TONGUE, (0, 10, 6))
    elif mood == 'hurt':
        d.line('M-7 3 L-3 0 L1 3 L6 0', INK, 3)
    elif style == 'fang':
        d.form('M1 2 L4 8 L7 0 Z', WHITE, 0, 2)
        d.line('M-7 0 Q0 5 8 -2', INK, 3.2)
    else:
        d.line({'smile': 'M-6 -1 Q0 5 6 -1', 'calm': 'M-5 1 Q0 3 5 0', 'grin': 'M-8 -2 Q0 9 8 -2', 'sour': 'M-6 3 Q0 -2 6 2',
                'cat': 'M-8 0 Q-4 5 0 -1 Q4 5 8 0'}[style], INK, 3.2)
