"""Silhouettes for the loading covers, mostly chapter bosses with glowing eyes.
The hills in front of them cut off their feet."""
import random

from brushes import *

WIDTH, HEIGHT = 640, 600
SHADOW = '#261d48'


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
            self.flat(oval(0, 0, rx, ry), color)
            self.flat(oval(look, ry * .15, rx * .3, ry * .62), SHADOW)


def common():
    """The default boss."""
    d = shadow()
    d.body('M-300 0 Q-296 -300 -168 -392 Q-60 -462 66 -440 Q216 -412 264 -260 Q292 -150 300 0 Z')
    d.body('M-196 -360 Q-232 -440 -196 -498 Q-164 -446 -118 -418 Z M118 -426 Q166 -456 186 -512 Q226 -452 190 -372 Z')
    for x, y, r, look in ((-78, -262, 50, 8), (94, -268, 40, 6)):
        lid = f'M{x - r} {y} Q{x} {y - r * .3} {x + r} {y - r * .15} Q{x + r * .8} {y + r} {x} {y + r} Q{x - r * .85} {y + r} {x - r} {y} Z'
        d.flat(lid, '#ffd76a')
        with d.inside(lid):
            d.body(oval(x + look, y + r * .2, r * .24, r * .6))
    d.flat('M-58 -140 Q20 -108 104 -146 L86 -134 L78 -104 L62 -126 Q20 -112 -22 -126 L-34 -106 L-44 -134 Z', '#ffd76a')
    return d


def kallios():
    """A sorcerer with an oversized crown."""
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
    d.eye(-29, -388, 24, 15, 18, look=4)
    d.eye(29, -388, 24, 15, -18, look=-4)
    d.flat('M-34 -352 Q0 -338 34 -352 Q20 -322 0 -322 Q-20 -322 -34 -352 Z', '#ffd76a')
    return d


def morg():
    """A troll with huge shoulders and a small head."""
    d = shadow()
    d.body('M-196 0 Q-250 -150 -236 -262 Q-206 -398 -66 -412 Q20 -430 100 -406 Q206 -376 212 -242 Q216 -120 180 0 Z')
    d.body('M-84 -372 Q-96 -474 -8 -482 Q84 -478 82 -372 Z')
    d.body('M-82 -414 Q-130 -436 -140 -472 Q-104 -470 -74 -446 Z M80 -414 Q122 -434 134 -470 Q98 -468 72 -444 Z')
    d.limb_of('M-8 -480 Q-2 -510 -24 -524 M-4 -480 Q8 -508 26 -512', 9)
    d.limb_of('M-200 -280 Q-272 -200 -250 -80', 84)
    d.limb_of('M176 -300 Q262 -250 236 -186', 76)
    d.body('M-112 -376 L-144 -452 L-160 -464 L-172 -448 L-164 -350 Z M-148 -340 L-196 -404 L-214 -406 L-216 -388 L-186 -310 Z')  # crystals grow on his shoulder
    with d.group('translate(224 -190) rotate(-2)'):  # the apple tree that he carries
        d.body('M-15 40 L-12 -210 H12 L15 40 Q18 74 44 92 Q18 90 8 74 Q6 100 -8 118 Q-8 92 -12 76 Q-26 92 -48 88 Q-18 70 -15 40 Z')
        d.body(''.join(circle(x, y, r) for x, y, r in ((-40, -240, 30), (-4, -222, 32), (42, -234, 34), (-50, -288, 34), (56, -286, 34), (-26, -332, 34),
                                                        (26, -336, 34), (2, -284, 56))))
        d.body(oval(-2, 0, 50, 42) + oval(-18, 46, 20, 42))
    d.eye(-38, -424, 17, 17, look=4)
    d.eye(28, -428, 25, 25, look=-4)
    d.flat('M-58 -378 Q-2 -356 58 -380 L46 -374 L40 -414 L26 -368 Q-2 -362 -28 -368 L-38 -408 L-48 -373 Z', '#ffd76a')
    return d


def dragon():
    """A dragon."""
    d = shadow()
    for side, lift in ((-1, 0), (1, -20)):
        with d.group(f'translate(20 {lift}) scale({side} 1)'):
            d.body('M20 -200 Q86 -400 196 -470 Q214 -486 226 -520 Q238 -484 282 -450 Q296 -380 274 -300 Q250 -336 222 -282 '
                   'Q196 -312 172 -236 Q142 -262 120 -170 L20 -100 Z')
    d.body('M-170 0 Q-176 -140 -96 -206 Q-30 -258 60 -244 Q160 -214 178 -110 Q186 -50 180 0 Z')
    d.body('M140 -140 Q226 -130 244 -196 Q250 -236 226 -262 L288 -280 L280 -222 Q284 -120 214 -76 Q180 -60 140 -60 Z')
    d.limb_of('M30 -200 Q112 -300 62 -390 Q42 -430 10 -452', 84)
    d.body('M62 -474 Q52 -540 -16 -536 Q-64 -530 -94 -504 Q-146 -500 -176 -478 Q-184 -460 -166 -452 L-78 -446 L-146 -414 Q-156 -398 -136 -392 '
           'Q-62 -388 -16 -404 Q44 -410 62 -474 Z')
    d.body('M12 -524 Q44 -572 100 -580 Q70 -544 66 -500 Z M42 -500 Q82 -524 126 -516 Q92 -496 70 -462 Z')
    for x, y in ((102, -420), (116, -362), (108, -304)):
        d.body(f'M{x - 18} {y + 26} L{x + 34} {y - 10} L{x + 6} {y + 44} Z')
    d.eye(-38, -490, 20, 16, 14, look=-5)
    d.flat('M-118 -449 L-108 -432 L-98 -448 Z M-146 -451 L-138 -436 L-128 -450 Z', '#ffd76a')
    for x, y, r in ((-204, -506, 12), (-228, -532, 18), (-212, -568, 11)):
        d.body(circle(x, y, r))
    return d


def karnos():
    """A fire demon."""
    d = shadow()
    d.body('M-232 0 Q-240 -150 -176 -234 Q-110 -300 0 -298 Q110 -300 176 -234 Q240 -150 232 0 Z')
    d.body('M-104 -280 Q-148 -360 -116 -424 Q-112 -470 -142 -500 Q-84 -492 -66 -452 Q-58 -520 -14 -570 Q-2 -510 38 -474 Q44 -510 36 -540 '
           'Q92 -500 94 -440 Q106 -452 112 -470 Q146 -404 104 -280 Z')
    for side in (-1, 1):
        with d.group(f'scale({side} 1)'):
            d.limb_of('M86 -352 Q186 -372 196 -452 Q198 -516 148 -516 Q112 -512 118 -478 Q124 -456 146 -462', 34)
            d.limb_of('M176 -200 Q262 -190 266 -276', 54)
            d.body(circle(266, -286, 36))
    for x in (-266, 266):  # a little fire for each hand
        with d.group(f'translate({x} -388) scale(30)'):
            d.flat(circle(0, 0, 1.8), '#ff9a4a', .16)
            d.flat('M-1 0 Q-.9 -1.1 -.1 -2 Q.1 -1.2 .7 -.9 Q1.2 0 .6 .7 Q0 1.2 -.7 .7 Q-1 .4 -1 0 Z', '#ff9a4a')
            d.flat(circle(0, .2, .5), '#ffe08a')
    d.eye(-40, -366, 24, 18, 20, '#ff9a4a', 4)
    d.eye(40, -366, 24, 18, -20, '#ff9a4a', -4)
    d.flat('M-52 -322 Q0 -306 52 -322 L40 -306 L28 -318 L14 -298 L0 -314 L-14 -298 L-28 -318 L-40 -306 Z', '#ff9a4a')
    return d


def castle(windows='#ffd76a'):
    """The home castle."""
    d = shadow()
    d.body('M-250 0 Q-190 -70 -140 -150 Q-90 -216 10 -216 Q120 -214 170 -130 Q210 -60 270 0 Z')
    for x, w, h, roof in ((-78, 56, 150, 84), (-22, 78, 214, 118), (46, 56, 120, 70), (92, 44, 84, 58)):
        top = -196 - h
        d.body(f'M{x} -150 L{x} {top} L{x + w} {top} L{x + w} -150 Z')
        d.body(f'M{x - 11} {top + 4} L{x + w / 2:.0f} {top - roof} L{x + w + 11} {top + 4} Z')
    d.limb_of('M17 -528 L17 -566', 5)
    d.body('M17 -566 Q40 -572 58 -558 Q42 -552 17 -544 Z')
    for x, y in ((-56, -306), (4, -368), (26, -368), (15, -296), (68, -276), (110, -246), (-54, -246)):
        d.flat(f'M{x - 6} {y + 12} L{x - 6} {y - 5} Q{x} {y - 14} {x + 6} {y - 5} L{x + 6} {y + 12} Z', windows)
    for x, y, size in ((-196, -456, 1), (-150, -500, .7), (176, -430, .8)):  # birds
        with d.group(f'translate({x} {y}) scale({size})'):
            d.body('M0 8 Q-16 -16 -44 -8 Q-22 -4 0 18 Q22 -4 44 -8 Q16 -16 0 8 Z')
    return d


def castle_morning():
    """The same in the haze of the sun behind it, with its lights out."""
    d = castle('#fff3c9')
    d.lines = [each.replace(SHADOW, '#6d6aa8') for each in d.lines]
    d.put('<linearGradient id="haze" x2="0" y2="1"><stop offset=".5" stop-color="#ffe2b0" stop-opacity="0"/>'
          '<stop offset="1" stop-color="#ffe2b0" stop-opacity=".75"/></linearGradient>')
    d.flat('M-250 0 Q-190 -70 -140 -150 Q-90 -216 10 -216 Q120 -214 170 -130 Q210 -60 270 0 Z', 'url(#haze)')
    return d


def stars():
    """A star field that tiles."""
    d = drawing(640, 420)
    chance = random.Random(11)
    for i in range(26):
        x, y, r = 12 + i * 24.2, chance.uniform(12, 400), chance.choice((1.8, 2.2, 2.8, 3.4))
        d.flat(circle(x, y, r), '#fff3c9', (1 - y / 460) * .8)
    for x, y, r in ((96, 130, 11), (330, 60, 14), (540, 190, 10)):
        d.flat(star(x, y, r, .3, 4), '#fff3c9', .85)
    return d


def draw():
    common().save('loading/boss_silhouette_common')
    for i, each in enumerate((kallios, morg, dragon, karnos)):
        each().save(f'loading/boss_silhouette_{i + 1}')
    castle().save('loading/castle')
    castle_morning().save('loading/castle_morning')
    stars().save('loading/stars')
