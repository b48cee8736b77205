"""Heroes, soldiers and foes, in parts that a skeleton can move.

All parts of a figure are drawn in one frame, its feet in the middle of the lower edge's line, so that they fit
when laid over each other. They overlap at the joints. Ours look right, foes look left."""
from brushes import *

WIDTH, HEIGHT, FLOOR = 208, 240, 12  # the floor line is so far above the lower edge


class figure:
    """The parts in the order in which they lie over each other: a name and a brush for each."""

    def __init__(self, name, *parts, portrait=(46, 146, .81)):
        self.name, self.parts, self.portrait = name, parts, portrait

    def save(self):
        whole = self.frame()
        for name, paint in self.parts:
            part = self.frame()
            paint(part)
            part.save(f'unit/{self.name}_{name}')
            paint(whole)
        whole.save('unit/' + self.name)

    @staticmethod
    def frame():
        d = drawing(WIDTH, HEIGHT)
        d.left, d.top = -WIDTH / 2, FLOOR - HEIGHT
        return d

    def head(self):
        """Fits the frames of the kit, whose corners have this radius."""
        d = drawing(100, 100)
        x, y, size = self.portrait
        with d.inside(box(0, 0, 100, 100, 16)), d.group(f'translate({x} {y}) scale({size})'):
            for _, paint in self.parts:
                paint(d)
        return d


# ---- people
def leg(x, cloth, boot=WOOD):
    def paint(d):
        d.form(f'M{x - 10} -36 L{x - 10} -8 L{x + 9} -8 L{x + 10} -36 Z', cloth, shade=5)
        d.form(f'M{x - 11} -13 L{x + 10} -13 L{x + 10} -8 Q{x + 17} -6 {x + 16} 1 L{x - 11} 1 Z', boot, shade=5)
    return paint


def torso(cloth, belt=WOOD, buckle=AMBER, more=None):
    def paint(d):
        d.form('M-27 -76 Q0 -88 27 -76 L34 -26 Q0 -12 -34 -26 Z', cloth, shade=12, inner=more and (lambda: more(d)))
        d.form('M-33 -44 Q0 -32 33 -44 L34 -33 Q0 -20 -34 -33 Z', belt, shade=10, ink=3.5)
        d.form(box(-6, -41, 15, 15, 4), buckle, shade=4, ink=3.5)
    return paint


def arm(shoulder, hand, cloth, skin=SKIN, elbow=None):
    (x, y), (u, v) = shoulder, hand
    bend = elbow or ((x + u) / 2, (y + v) / 2)

    def paint(d):
        d.form(circle(u, v, 9), skin, shade=3)
        d.limb(f'M{x} {y} Q{bend[0]} {bend[1]} {x + (u - x) * .72:.1f} {y + (v - y) * .72:.1f}', cloth, 12)
    return paint


def face(d, skin=SKIN, mood='smile'):
    d.form(circle(0, -110, 40), skin, shade=7)
    for x in (8, 28):
        d.flat(oval(x, -107, 5.2, 8), INK)
        d.flat(circle(x + 1.8, -110.5, 2.1), WHITE)
    for x, wide in ((-2, 6), (32.5, 4)):
        d.flat(oval(x, -94, wide, 4), '#f0806e', .55)
    d.line({'smile': 'M13 -92 Q19 -86 25 -92', 'calm': 'M14 -90 Q19 -88 24 -91', 'grin': 'M11 -93 Q19 -82 27 -93'}[mood], INK, 3.2)


def brows(d, fill=INK, tilt=0):
    d.line(f'M2 {-120 + tilt} Q7 -123 13 {-120 - tilt} M24 {-120 - tilt} Q29 -123 34 {-120 + tilt}', fill, 3.4)


def hero():
    hair, coat = '#7a4630', '#3f9f98'

    def pack(d):
        d.form(box(-64, -122, 13, 30, 4), '#9fb4c8', shade=4)
        d.form(box(-70, -100, 54, 74, 18), WOOD, shade=8)
        d.form('M-70 -78 L-70 -84 Q-70 -101 -50 -101 L-34 -101 Q-16 -101 -16 -84 L-16 -78 Q-42 -64 -70 -78 Z', '#b0764b', shade=8)
        d.form(box(-63, -58, 32, 26, 8), '#b0764b', shade=6, ink=3.5)
        d.form(box(-53, -78, 12, 14, 4), AMBER, shade=4, ink=3.5)

    def head(d):
        face(d, mood='grin')
        brows(d, hair)
        d.form('M-42 -106 Q-50 -158 2 -158 Q30 -160 42 -140 Q48 -128 39 -116 Q30 -132 12 -130 Q14 -124 8 -120 '
               'Q-2 -130 -14 -124 Q-10 -112 -22 -108 Q-24 -94 -30 -88 Q-42 -94 -42 -106 Z', hair, shade=9)
        d.line('M-26 -136 Q-16 -148 0 -149', mixed(hair, WHITE, .35), 5)

    def scarf(d):
        d.form('M-27 -72 Q-48 -66 -62 -40 Q-50 -42 -44 -46 Q-42 -38 -44 -32 Q-26 -42 -20 -62 Z', CORAL, shade=6)
        d.form('M-32 -80 Q0 -62 33 -80 Q38 -70 32 -63 Q0 -46 -31 -63 Q-38 -70 -32 -80 Z', CORAL, shade=10)

    def sword(d):
        with d.group('translate(42 -44) rotate(20)'):
            d.form(box(-5, 2, 10, 17, 4), WOOD, shade=3)
            d.form('M-8 -6 L-8 -58 L0 -72 L8 -58 L8 -6 Z', STEEL, shade=0, inner=lambda: d.flat(box(0, -80, 9, 80), '#9fb4c8'))
            d.form(box(-16, -8, 32, 10, 5), AMBER, shade=6)
    return figure('hero', ('pack', pack), ('arm_back', arm((-22, -68), (-36, -42), coat)), ('leg_back', leg(-13, '#2d5f72')),
                  ('leg_front', leg(12, '#2d5f72')), ('torso', torso(coat)), ('head', head), ('cloth', scarf),
                  ('weapon', sword), ('arm_front', arm((22, -66), (42, -41), coat, elbow=(26, -48))))


def wren():
    hair, coat = '#d9793f', '#6fae8e'

    def quiver(d):
        with d.group('rotate(-18 -34 -60)'):
            for x in (-46, -38, -30):
                d.form(f'M{x - 4} -112 L{x} -118 L{x + 4} -112 L{x + 3} -90 L{x - 3} -90 Z', (CORAL, PAPER, CORAL)[(x + 46) // 8], shade=0, ink=3)
            d.form(box(-51, -96, 27, 58, 8), WOOD, shade=6)

    def head(d):
        d.form('M-38 -118 Q-62 -92 -48 -66 Q-34 -70 -26 -88 Z', hair, shade=7)
        face(d)
        brows(d, darker(hair))
        d.form('M-40 -88 Q-56 -160 6 -160 Q42 -160 46 -120 Q30 -136 10 -132 Q-10 -128 -18 -112 Q-22 -98 -26 -82 Q-36 -80 -40 -88 Z', hair, shade=9)
        d.line('M-24 -138 Q-14 -149 2 -150', mixed(hair, WHITE, .4), 5)
        with d.group('translate(-38 -126) rotate(-30)'):
            d.form('M0 0 Q-14 -14 -8 -30 Q8 -22 6 -2 Z', LEAF, shade=4, ink=3.5)

    def cloak(d):
        d.form('M-30 -80 Q0 -64 31 -80 L38 -58 Q22 -46 4 -50 Q-18 -44 -38 -56 Z', '#4c8a6d', shade=9)
        d.form(circle(3, -62, 6), AMBER, shade=2, ink=3.5)

    def bow(d):
        d.line('M50 -96 L40 -50 L50 -4', WHITE, 2.6)
        d.line('M36 -50 L84 -50', INK, 9)
        d.line('M36 -50 L84 -50', mixed(WOOD, WHITE, .4), 3)
        d.limb('M50 -98 Q80 -50 50 -2', WOOD, 6, 3.5)
        d.form('M80 -59 L95 -50 L80 -41 Z', STEEL, shade=0, ink=3.5)
    return figure('wren', ('quiver', quiver), ('arm_back', arm((-22, -66), (-36, -42), coat)), ('leg_back', leg(-13, '#7a5a4a')),
                  ('leg_front', leg(12, '#7a5a4a')), ('torso', torso(coat)), ('head', head), ('cloth', cloak),
                  ('weapon', bow), ('arm_front', arm((20, -64), (63, -50), coat, elbow=(32, -52))))


def aldo():
    plate = '#a9b8cd'

    def cape(d):
        d.form('M-20 -78 Q-50 -60 -56 -12 Q-40 -16 -34 -10 Q-22 -18 -8 -14 L0 -74 Z', CORAL, shade=7)

    def head(d):
        d.form('M-6 -154 Q-6 -186 -38 -186 Q-28 -176 -30 -162 Q-44 -160 -50 -144 Q-28 -150 -10 -146 Z', CORAL, shade=6)
        face(d, mood='calm')
        brows(d, '#6b4a3c', -2)
        d.form('M-44 -110 Q-46 -158 0 -158 Q46 -158 44 -112 L44 -96 L35 -96 L36 -120 Q14 -128 -8 -120 L-8 -78 Q-20 -72 -32 -80 Q-44 -92 -44 -110 Z', plate, shade=9)
        d.line('M-8 -120 Q14 -128 36 -120', AMBER, 6)
        d.line('M-10 -123 Q14 -132 38 -123 M-8 -117 Q14 -124 35 -117', INK, 3)
        d.line('M-30 -132 Q-22 -146 -6 -149', WHITE, 5, .75)
        for y in (-104, -90):
            d.flat(circle(-24, y, 3), INK)

    def shield(d):
        with d.group('translate(40 -44)'):
            d.form('M-24 -30 Q2 -42 28 -30 L28 2 Q24 26 2 36 Q-20 26 -24 2 Z', AMBER, shade=5)
            d.form('M-17 -24 Q2 -33 21 -24 L21 1 Q18 19 2 27 Q-14 19 -17 1 Z', SKY, shade=0, ink=3.5,
                   inner=lambda: d.flat(box(2, -40, 30, 80), darker(SKY)))
            d.line('M2 -21 L2 17 M-9 -5 L13 -5', PAPER, 6)
    return figure('aldo', ('cape', cape), ('arm_back', arm((-24, -66), (-38, -42), plate, '#7b8cab')), ('leg_back', leg(-13, '#5f6d8c', '#7b8cab')),
                  ('leg_front', leg(12, '#5f6d8c', '#7b8cab')), ('torso', torso(plate)), ('head', head),
                  ('arm_front', arm((22, -66), (36, -46), plate, '#7b8cab')), ('weapon', shield))


def mirel():
    robe, hat = '#7d6bb5', '#5d4c93'

    def gown(d):
        d.form('M-27 -76 Q0 -88 27 -76 L42 -8 Q0 6 -42 -8 Z', robe, shade=12,
               inner=lambda: d.line('M-46 -14 Q0 0 46 -14', AMBER, 5))
        d.form('M-32 -50 Q0 -38 32 -50 L33 -40 Q0 -28 -34 -40 Z', WOOD, shade=10, ink=3.5)
        d.form(box(-6, -47, 15, 15, 4), AMBER, shade=4, ink=3.5)

    def head(d):
        d.form('M-36 -116 Q-54 -86 -42 -58 Q-26 -62 -18 -84 Z', '#e6dcf5', shade=7)
        face(d, mood='calm')
        brows(d, '#b8a8d8')
        d.form('M-34 -132 Q-24 -186 22 -208 Q34 -214 44 -200 Q28 -200 24 -184 Q32 -160 38 -134 Q0 -116 -34 -132 Z', hat, shade=10)
        d.form('M-58 -122 Q-30 -142 0 -142 Q34 -142 60 -124 Q34 -114 0 -114 Q-32 -113 -58 -122 Z', hat, shade=10)
        d.line('M-30 -139 Q2 -152 36 -139', AMBER, 6)
        d.form(star(4, -147, 11, .55), '#ffe07a', shade=3, ink=3.5)

    def staff(d):
        d.limb('M60 -78 L56 -2', WOOD, 6, 3.5)
        d.limb('M58 -78 Q44 -86 49 -102 M62 -78 Q76 -84 74 -100', WOOD, 4, 3.5)
        d.form(circle(61, -98, 13), MINT, shade=4)
        d.glint(57, -103, 4, 2.8, -40, .95)
    return figure('mirel', ('arm_back', arm((-22, -66), (-38, -42), robe)), ('leg_back', leg(-13, hat)), ('leg_front', leg(12, hat)),
                  ('torso', gown), ('head', head), ('weapon', staff), ('arm_front', arm((20, -64), (58, -50), robe, elbow=(32, -46))))


# ---- foes
def slime(name, fill, horn=None):
    def body(d):
        d.form('M-58 -10 Q-62 -84 0 -86 Q62 -84 58 -10 Q60 2 46 2 Q38 8 28 3 Q14 -2 0 4 Q-16 9 -26 3 Q-40 -2 -46 2 Q-60 2 -58 -10 Z', fill, shade=17)
        d.glint(-26, -64, 14, 7.5, -28, .8)
        d.glint(-44, -44, 3.6, 5.5, 20, .8)

    def crest(d):
        d.limb('M2 -84 Q4 -98 -8 -104', fill, 6, 3.5)
        d.form(circle(-11, -106, 7.5), horn, shade=2, ink=3.5)

    def eyes(d):
        for x in (-27, 3):
            d.flat(oval(x, -40, 6.5, 10.5), INK)
            d.flat(circle(x - 2, -44, 2.4), WHITE)
        d.line('M-40 -59 L-21 -52 M15 -59 L-2 -52', INK, 5)

    def mouth(d):
        d.form('M-24 -22 Q-12 -25 0 -22 Q-1 -7 -12 -7 Q-23 -7 -24 -22 Z', '#7b2f4b', shade=0, ink=3.5,
               inner=lambda: d.flat(circle(-11, -6, 7), '#f0806e'))
        d.flat('M-20 -22 L-12 -23 L-16 -15 Z', WHITE)
    parts = [('body', body), ('eyes', eyes), ('mouth', mouth)]
    return figure(name, *([('crest', crest)] if horn else []), *parts, portrait=(54, 95, .9))


def imp():
    skin, dark = '#d95f66', '#a13a52'

    def wing(d):
        d.form('M20 -72 Q52 -116 88 -104 Q80 -92 84 -78 Q72 -80 68 -64 Q58 -70 50 -56 Q38 -60 24 -46 Z', dark, shade=6)
        d.line('M30 -70 Q52 -92 76 -98', darker(dark), 3.5)

    def tail(d):
        d.limb('M20 -28 Q54 -20 56 -44', skin, 5, 3.5)
        d.form('M56 -66 L68 -46 Q57 -50 46 -44 Z', dark, shade=3)

    def hoof(x):
        def paint(d):
            d.form(f'M{x - 9} -34 L{x - 10} 0 L{x + 9} 0 L{x + 9} -34 Z', dark, shade=5)
            d.form(f'M{x - 13} -8 L{x + 10} -8 L{x + 10} 1 L{x - 16} 1 Z', '#4a3350', shade=4)
        return paint

    def belly(d):
        d.form('M-27 -74 Q0 -86 27 -74 L31 -24 Q0 -10 -31 -24 Z', skin, shade=12,
               inner=lambda: d.flat(oval(-8, -40, 17, 24), mixed(skin, WHITE, .3)))
        d.form('M-33 -34 Q0 -20 32 -34 L34 -14 L20 -19 L12 -8 L0 -16 L-12 -7 L-20 -17 L-34 -13 Z', '#6a4a3a', shade=8)

    def head(d):
        d.form('M-30 -130 Q-54 -146 -46 -176 Q-32 -164 -10 -148 Z', PAPER, shade=5)
        d.form('M16 -148 Q36 -160 48 -178 Q58 -148 34 -126 Z', PAPER, shade=7)
        d.form('M34 -118 Q58 -128 66 -114 Q56 -100 36 -98 Z', skin, shade=5)
        d.form(circle(0, -110, 40), skin, shade=9)
        for x in (-25, 4):
            d.form(oval(x, -110, 9.5, 11.5), '#ffe680', shade=0, ink=3.5)
            d.flat(oval(x - 2.5, -108, 3.8, 6.2), INK)
        d.line('M-39 -127 L-16 -118 M18 -127 L-5 -118', INK, 6.5)
        d.form('M-30 -92 Q-12 -84 8 -93 Q6 -76 -11 -76 Q-27 -77 -30 -92 Z', '#7b2f4b', shade=0, ink=3.5,
               inner=lambda: d.flat('M-27 -92 L-17 -89 L-21 -80 Z M-4 -89 L5 -92 L1 -81 Z', WHITE))

    def axe(d):
        with d.group('rotate(-6 -44 -50)'):
            d.limb('M-44 -104 L-44 -4', WOOD, 6, 3.5)
            d.form('M-46 -106 Q-62 -112 -78 -108 Q-86 -88 -76 -68 Q-62 -78 -46 -78 Z', '#b7c3d2', shade=0, fall=6)
            d.line('M-76 -103 Q-82 -88 -75 -75', WHITE, 4, .85)
            d.form(box(-51, -108, 14, 32, 4), '#7b8cab', shade=4, ink=3.5)
    return figure('imp', ('wing', wing), ('tail', tail), ('arm_back', arm((22, -66), (38, -44), skin, skin)), ('leg_back', hoof(13)),
                  ('leg_front', hoof(-12)), ('torso', belly), ('head', head), ('weapon', axe),
                  ('arm_front', arm((-20, -64), (-44, -48), skin, skin, elbow=(-28, -48))), portrait=(56, 148, .83))


def draw():
    for each in (hero(), wren(), aldo(), mirel(), slime('slime', '#8fd27f'), slime('slime_blue', '#79b9ea', '#ffe07a'), imp()):
        each.save()
        each.head().save('soldier/' + each.name)
    shadow = drawing(112, 28, center=True)
    shadow.flat(oval(0, 0, 54, 12), INK, .28)
    shadow.save('unit/shadow')
