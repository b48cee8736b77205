"""Whoever waits at the end of a chapter, as a shadow before the moon while its stages load. Only the eyes glow.
Their feet are cut off by the hills in front of them."""
from brushes import *

WIDTH, HEIGHT = 640, 600
SHADOW = '#1f1838'


class shadow(drawing):
    def __init__(self):
        super().__init__(WIDTH, HEIGHT)
        self.left, self.top = -WIDTH / 2, -HEIGHT

    def body(self, path):
        self.flat(path, SHADOW)

    def limb_of(self, path, width):
        self.line(path, SHADOW, width)

    def eye(self, x, y, rx, ry, turn=0, color='#ffd76a', look=0):
        with self.group(f'translate({n(x)} {n(y)}) rotate({n(turn)})'):
            self.flat(oval(0, 0, rx * 1.7, ry * 1.7), color, .16)
            self.flat(oval(0, 0, rx, ry), color)
            self.flat(oval(look, ry * .15, rx * .3, ry * .62), SHADOW)


def common():
    """Nobody knows him. He has just woken up."""
    d = shadow()
    d.body('M-300 0 Q-296 -300 -168 -392 Q-60 -462 66 -440 Q216 -412 264 -260 Q292 -150 300 0 Z')
    d.body('M-196 -360 Q-232 -440 -196 -498 Q-164 -446 -118 -418 Z M118 -426 Q166 -456 186 -512 Q226 -452 190 -372 Z')
    for x in (-258, -214, -170):
        d.body(f'M{x - 26} 0 Q{x - 24} -74 {x} -76 Q{x + 24} -74 {x + 26} 0 Z')
    d.eye(-74, -258, 46, 40, look=6)
    d.eye(96, -262, 36, 34, look=4)
    # heavy lids
    d.body('M-130 -250 Q-78 -262 -20 -262 L-24 -316 L-136 -316 Z M52 -262 Q96 -268 142 -276 L140 -318 L50 -318 Z')
    d.flat('M-58 -140 Q20 -108 104 -146 L86 -134 L78 -104 L62 -126 Q20 -112 -22 -126 L-34 -106 L-44 -134 Z', '#ffd76a')
    return d


def kallios():
    """A sorcerer who wears more crown than he needs."""
    d = shadow()
    d.body('M-250 0 Q-196 -70 -160 -190 Q-138 -286 -96 -318 L96 -318 Q138 -286 160 -190 Q196 -70 250 0 Z')
    d.body('M-96 -300 Q-150 -340 -168 -420 Q-104 -388 -60 -372 L60 -372 Q104 -388 168 -420 Q150 -340 96 -300 Z')
    d.body(oval(0, -388, 66, 72))
    d.body('M-70 -420 L-104 -520 L-56 -474 L-34 -572 L0 -486 L34 -572 L56 -474 L104 -520 L70 -420 Q0 -446 -70 -420 Z')
    for side in (-1, 1):
        with d.group(f'scale({side} 1)'):
            d.limb_of('M120 -260 Q214 -214 232 -316', 44)
            d.body('M190 -250 Q236 -170 262 -112 Q228 -130 208 -118 Q196 -160 150 -180 Z')
            for x, y, u, v in ((214, -332, 188, -384), (230, -338, 226, -402), (244, -330, 262, -390), (250, -312, 288, -352)):
                d.limb_of(f'M{x} {y} Q{(x + u) / 2 + 6} {(y + v) / 2} {u} {v}', 15)
    d.eye(-27, -384, 19, 12, 18, look=3)
    d.eye(27, -384, 19, 12, -18, look=-3)
    d.flat('M-26 -346 Q0 -336 26 -346 Q0 -326 -26 -346 Z', '#ffd76a')
    return d


def morg():
    """All shoulders. His head came later."""
    d = shadow()
    d.body('M-214 0 Q-262 -150 -246 -258 Q-216 -398 -66 -412 Q20 -430 110 -406 Q246 -372 252 -238 Q256 -120 206 0 Z')
    d.body('M-84 -372 Q-96 -474 -8 -482 Q84 -478 82 -372 Z')
    d.body('M-86 -414 Q-130 -432 -136 -462 Q-104 -462 -78 -442 Z M82 -414 Q122 -430 130 -460 Q98 -460 76 -442 Z')
    d.limb_of('M-8 -480 Q-2 -510 -24 -524 M-4 -480 Q8 -508 26 -512', 9)
    d.limb_of('M210 -280 Q296 -230 262 -140', 78)
    d.body('M-262 -210 Q-318 -120 -292 -30 L-204 -30 Q-186 -120 -196 -200 Z')
    with d.group('translate(252 -150) rotate(16)'):  # a tree, more or less
        d.body('M-20 70 L-30 -190 Q-66 -250 -56 -330 Q-44 -392 10 -394 Q64 -390 66 -322 Q64 -240 28 -188 L20 70 Z')
        d.body('M-54 -300 L-92 -322 L-56 -340 Z M60 -270 L98 -286 L64 -312 Z M-40 -366 L-60 -404 L-14 -386 Z M36 -384 L58 -418 L64 -360 Z')
    d.eye(-38, -424, 17, 17, look=4)
    d.eye(28, -428, 25, 25, look=-4)
    d.flat('M-58 -378 Q-2 -356 58 -380 L46 -374 L40 -414 L26 -368 Q-2 -362 -28 -368 L-38 -408 L-48 -373 Z', '#ffd76a')
    return d


def dragon():
    """He breathes first and talks later."""
    d = shadow()
    for side, lift in ((-1, 0), (1, -14)):
        with d.group(f'translate(0 {lift}) scale({side} 1)'):
            d.body('M40 -250 Q96 -420 214 -500 Q236 -512 250 -540 Q262 -506 300 -476 Q276 -440 286 -386 Q246 -396 226 -344 '
                   'Q196 -360 176 -300 Q146 -316 126 -250 Q100 -256 60 -190 Z')
    d.body('M-130 0 Q-150 -150 -92 -232 Q-40 -290 30 -276 Q128 -246 136 -130 Q138 -60 130 0 Z')
    d.limb_of('M16 -230 Q84 -330 24 -404 Q-4 -440 -26 -456', 84)
    d.body('M28 -474 Q18 -540 -50 -536 Q-98 -530 -128 -504 Q-178 -500 -206 -478 Q-212 -460 -194 -452 L-110 -446 L-176 -420 Q-184 -404 -164 -398 '
           'Q-96 -392 -50 -404 Q10 -410 28 -474 Z')
    d.body('M-22 -524 Q10 -572 66 -580 Q36 -544 32 -500 Z M8 -500 Q48 -524 92 -516 Q58 -496 36 -462 Z')
    for x, y in ((62, -420), (76, -368), (70, -312)):
        d.body(f'M{x - 14} {y + 22} L{x + 34} {y - 10} L{x + 8} {y + 40} Z')
    d.eye(-72, -490, 19, 15, 14, look=-5)
    for x, y, r in ((-226, -502, 13), (-250, -530, 19), (-236, -566, 11)):
        d.body(circle(x, y, r))
    return d


def karnos():
    """Where he sits, nobody needs a campfire."""
    d = shadow()
    d.body('M-232 0 Q-240 -150 -176 -234 Q-110 -300 0 -298 Q110 -300 176 -234 Q240 -150 232 0 Z')
    d.body('M-104 -300 Q-148 -360 -116 -424 Q-112 -470 -142 -500 Q-84 -492 -66 -452 Q-58 -520 -14 -570 Q-2 -510 38 -474 Q44 -510 36 -540 '
           'Q92 -500 94 -440 Q106 -452 112 -470 Q146 -404 104 -300 Z')
    for side in (-1, 1):
        with d.group(f'scale({side} 1)'):
            d.limb_of('M86 -352 Q186 -372 196 -452 Q198 -516 148 -516 Q112 -512 118 -478 Q124 -456 146 -462', 34)
            d.limb_of('M176 -200 Q262 -190 266 -276', 54)
            d.body(circle(266, -286, 36))
    for x, y, r in ((-266, -388, 30), (266, -388, 30), (0, -212, 0)):
        if r:
            d.flat(circle(x, y, r * 1.8), '#ff9a4a', .16)
            d.flat(f'M{x - r} {y} Q{x - r * .9} {y - r * 1.1} {x - r * .1} {y - r * 2} Q{x + r * .1} {y - r * 1.2} {x + r * .7} {y - r * .9} '
                   f'Q{x + r * 1.2} {y} {x + r * .6} {y + r * .7} Q{x} {y + r * 1.2} {x - r * .7} {y + r * .7} Q{x - r} {y + r * .4} {x - r} {y} Z', '#ff9a4a')
            d.flat(circle(x, y + r * .2, r * .5), '#ffe08a')
    d.eye(-40, -366, 24, 18, 20, '#ff9a4a', 4)
    d.eye(40, -366, 24, 18, -20, '#ff9a4a', -4)
    d.flat('M-52 -322 Q0 -306 52 -322 L40 -306 L28 -318 L14 -298 L0 -314 L-14 -298 L-28 -318 L-40 -306 Z', '#ff9a4a')
    return d


def draw():
    common().save('loading/boss_silhouette_common')
    for i, each in enumerate((kallios, morg, dragon, karnos)):
        each().save(f'loading/boss_silhouette_{i + 1}')
