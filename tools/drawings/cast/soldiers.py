"""The soldiers."""
from . import emblems
from .person import *


def mirel():
    robe, hat, hair = '#7d6bb5', '#5d4c93', '#e6dcf5'
    f = person('mirel', 'Mirel, the witch.', 'cast', 212)
    with f.part('hair') as d:
        d.form('M-34 -122 Q-58 -90 -46 -54 Q-40 -62 -36 -58 Q-22 -64 -16 -88 Z', hair, 7)
    f.back_arm(robe)
    f.legs(hat)
    with f.gown(robe) as d:
        for x, y in ((-20, -24), (16, -20)):
            sparkle(d, x, y, 5, GOLD)
    f.head(ear=False)
    f.face('calm', lashes=True)
    with f.part('hat') as d:
        d.form('M-39 -122 Q-44 -98 -30 -82 Q-20 -96 -16 -120 Z', hair, 4, 3.5)
        d.form('M-60 -126 Q-30 -146 0 -146 Q34 -146 62 -128 Q34 -118 0 -118 Q-32 -117 -60 -126 Z', hat, 10)
        with d.filled('M-32 -138 Q-22 -188 22 -210 Q36 -216 46 -200 Q28 -202 24 -186 Q32 -162 35 -138 Q0 -128 -32 -138 Z', hat, 10):
            d.limb('M-36 -145 Q2 -134 40 -145', AMBER, 7, 2.5)
        d.form(star(6, -143, 12, .55), '#ffe07a', 3, 3.5)
    with f.weapon((58, -50), 3) as d:
        d.limb('M0 -28 V48 M-1 -28 Q-16 -36 -12 -52 M1 -28 Q16 -34 14 -50', WOOD, 5.5, 3.5)
        gem(d, 1, -48, 13, MINT)
    f.front_arm(robe)
    return f


def brogan():
    coat, beard, skin = '#b8683f', '#e8dccb', '#f0bd96'
    f = person('brogan', 'Brogan, the axeman.', 'slash', 176, 56)
    f.back_arm(coat, skin, (-40, -42), 14)
    f.legs('#5a4460')
    with f.tunic(coat, LEATHER) as d:
        d.flat(f'M-40 -26 {ragged(-40, 40, -26, 8, 5)} V0 H-40 Z', PAPER_DARK)
    f.head(skin)
    with f.part('beard', (10, -96), 'head') as d:
        with d.filled('M-37 -106 Q-14 -92 16 -98 Q34 -94 40 -104 Q48 -70 26 -54 L12 -40 L0 -52 Q-40 -60 -37 -106 Z', beard, 9):
            d.line('M-18 -84 Q-14 -70 -4 -64 M8 -68 L11 -56', darker(beard), 3)
    f.face('calm', eyes_at=(4, 29, -112), mouth_at=(18, -81), blush=False)
    with f.part('hat') as d:
        d.form('M18 -98 Q0 -102 -10 -86 Q6 -82 18 -91 Q30 -82 44 -88 Q36 -102 18 -98 Z', WHITE, 0, 3)
        d.form(oval(18, -100, 8.5, 7), '#ec9a80', 3, 3)
        for _ in d.both_sides():
            d.form(spike(32, -136, 56, -176, 22, 20), PAPER, 5)
        d.form('M-41 -126 Q-38 -162 0 -162 Q38 -162 41 -126 Z', '#8f9cb8', 10)
        d.shine('M-26 -141 Q-20 -152 -8 -154', 4)
        d.form(box(-44, -134, 88, 13, 6), AMBER, 10)
        dots(d, darker(AMBER), *((x, -127.5, 2.2) for x in (-30, -10, 10)))
    with f.weapon((48, -44), 10) as d:
        axe(d, 44)
    f.front_arm(coat, skin, 14)
    return f


def pell():
    hair, stave = '#e8903a', '#c08a52'
    f = person('pell', 'Pell, who could not afford armour.', 'bash', 186, 56)
    f.back_arm(SKIN, hand=(-56, -48), width=9)
    f.legs(SKIN, CORAL, width=7)
    f.head()
    f.face('grin', hair, -2)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -72 Q24 -72 38 -80 Q54 -48 38 -18 Q20 -12 0 -12'), stave, 14):
            d.line('M-24 -76 Q-32 -46 -24 -14 M-6 -72 V-12 M14 -72 Q18 -44 14 -12 M30 -76 Q38 -46 30 -14', darker(WOOD), 2.5)
            d.limb('M-50 -68 Q0 -54 50 -68 M-50 -32 Q0 -18 50 -32', IRON, 5, 2.5)
        d.detail(circle(4, -43, 7), PAPER_DARK, 2)
    with f.part('hat') as d:
        dots(d, '#c9703a', (-4, -97, 1.5), (1, -94, 1.5), (-6, -92, 1.5), (34, -96, 1.4))
        d.form('M-40 -102 L-50 -112 L-43 -118 L-52 -130 L-38 -134 Q0 -160 38 -134 L48 -124 L36 -123 L28 -130 L20 -124 L10 -131 L-2 -123 L-10 -128 L-22 -112 L-30 -114 Z', hair, 7)
        with d.at(-4, -146, -12):
            d.limb('M-10 -10 Q0 -32 10 -10', DARK_IRON, 4, 3)
            with d.filled(box(-48, -12, 96, 17, 6), stave, 12):
                d.line('M-26 -12 V5 M-4 -12 V5 M20 -12 V5', darker(WOOD), 2.5)
    with f.weapon((58, -50), 16) as d:
        d.limb('M0 14 V-34', '#e3bd84', 5, 3.5)
        d.form(oval(0, -46, 11, 16), '#e3bd84', 0)
        d.flat(oval(1, -46, 5.5, 10), stave)
    with f.part('arm_front', (38, -60)) as d:
        d.limb('M40 -60 L54 -52', SKIN, 9)
        d.form(circle(58, -50, 8), SKIN, 3)
    return f


def nettle():
    fur, hood, pink = '#b3a9b5', '#55683f', '#f2a0a8'
    f = person('nettle', 'Nettle, the poisoner.', 'stab', 180)
    with f.part('tail') as d:
        d.form(tube((-24, -30, 5), (-56, -20, 5), (-76, -40, 4), (-66, -66, 3), (-78, -84, 1.5)), pink, 0, 3.5)
    f.back_arm(hood, pink, width=10)
    f.legs(fur, pink, width=7)
    with f.tunic('#4a4258', LEATHER, None) as d:
        d.line('M-24 -76 L26 -36', LEATHER, 7)
    with f.part('head') as d:
        for x, y, r in ((24, -152, 19), (-26, -150, 24)):
            d.form(circle(x, y, r), fur, 4)
            d.flat(circle(x + 1, y, r - 8), pink)
        d.form('M-62 -98 Q-46 -110 -38 -128 Q-18 -154 12 -148 Q40 -142 44 -112 Q44 -74 0 -70 Q-36 -72 -42 -92 Q-52 -92 -62 -98 Z', hood, 8)
        d.flat(oval(12, -105, 29, 29), '#2f3a30')
        d.form('M-12 -104 Q-10 -128 14 -127 Q34 -126 40 -110 L68 -98 Q56 -80 16 -79 Q-12 -80 -12 -104 Z', fur, 0, fall=6)
        d.detail(circle(68, -99, 6), pink)
        d.detail(box(42, -87, 10, 11, 2), WHITE)
        d.line('M22 -88 Q36 -84 54 -88', INK, 3)
        d.line('M50 -101 L58 -118 M46 -102 L48 -120', INK, 1.8)
    f.face(None, INK, 4, eyes_at=(7, 28, -107), blush=False)
    with f.part('cloth') as d:
        d.form(f'M-28 -80 Q0 -64 28 -78 L34 -60 {ragged(34, -38, -60, 5, 11)} Z', hood, 9)
        d.detail(droplet(-18, -30, 8), VENOM, 2)
    with f.weapon((44, -44), 62) as d:
        sword(d, 40, 7, VENOM, DARK_IRON)
    f.front_arm(hood, pink, 10)
    return f


def odo():
    robe, hair = '#e2a13c', '#8a6a55'
    f = person('odo', 'Odo, the monk, who never looks at the target.', 'bow', 156, 62)
    f.back_arm(robe, hand=(-56, -46), width=15)
    f.legs(SKIN, LEATHER, 17, 8)
    with f.part('torso') as d:
        with d.filled(oval(0, -50, 53, 41), robe, 14):
            d.limb('M-40 -84 Q-10 -40 44 -22', '#b8483f', 15, 3)
        for x, y in ((-26, -72), (-18, -62), (-6, -56), (7, -55), (19, -60), (27, -70)):
            d.detail(circle(x, y, 6), LEATHER)
    with f.part('head') as d:
        d.form('M-38 -112 Q-36 -152 0 -152 Q36 -152 39 -112 Q50 -72 2 -70 Q-44 -72 -38 -112 Z', SKIN, 7)
        d.glint(-8, -141, 12, 4.5, -12)
        d.mass(puffs((-37, -118, 9), (-28, -123, 8), (-39, -106, 8), (-18, -124, 6)), hair, 3, ink=3.5)
        d.mass(puffs((39, -124, 5)), hair, 0, ink=3.5)
        d.line('M8 -78 Q18 -75 28 -79', darker(SKIN), 2.5)
    f.face('smile', hair, -2, 'shut')
    with f.weapon((68, -54), tip=0) as d:
        bow(d, 46, '#b8483f')
    f.front_arm(robe, width=15)
    return f


def tansy():
    smock, straw = '#fbf3dc', '#ecc56a'
    f = person('tansy', 'Tansy, the beekeeper.', 'cast', 178)
    with f.part('pack') as d:
        for y, r in ((-34, 27), (-50, 28), (-66, 25), (-81, 17)):
            d.form(box(-46 - r, y - 10, 2 * r, 20, 10), '#d9a14a', 7, 3.5)
        dots(d, INK, (-56, -48, 5))
    f.back_arm(smock, AMBER)
    f.legs(smock, LEAF)
    with f.gown(GOLD, LEATHER, None) as d:
        d.line('M-44 -34 Q0 -20 44 -34 M-40 -54 Q0 -40 40 -54', LEATHER, 8)
    f.head(TAN)
    f.face('smile', lashes=True)
    with f.part('hat') as d:
        d.form('M-40 -128 Q-46 -96 -32 -84 Q-22 -100 -18 -120 Q10 -118 38 -128 Z', '#8a4a32', 4, 3.5)
        veil = 'M-56 -132 Q-62 -80 -30 -68 Q2 -60 34 -68 Q62 -80 56 -132 Z'
        d.flat(veil, WHITE, .26)
        with d.inside(veil):
            d.line(' '.join(f'M{x} -134 l70 70 M{x + 70} -134 l-70 70' for x in range(-126, 60, 14)), WHITE, 1.2, .5)
        d.line(veil, INK, 3)
        d.form(oval(0, -135, 64, 11), straw, 10)
        with d.filled('M-32 -138 Q-32 -170 0 -170 Q32 -170 32 -138 Q0 -130 -32 -138 Z', straw, 9):
            d.limb('M-34 -144 Q0 -136 34 -144', LEAF, 6, 2.5)
        flower(d, -20, -146, 10)
    with f.part('plume', (30, -150)) as d:
        bee(d, 54, -170)
    with f.weapon((56, -42), 24, -40) as d:
        d.limb('M0 12 V-28', '#e3bd84', 4, 3.5)
        for y, r in ((-30, 9), (-38, 12), (-46, 9)):
            d.detail(box(-r, y - 4, 2 * r, 9, 4), AMBER, 3)
        d.detail(droplet(13, -20, 4), AMBER)
    f.front_arm(smock, AMBER)
    return f


def corra():
    red, hair = '#c2415a', '#3b2a45'
    f = person('corra', 'Corra, the fencer.', 'stab', 196)
    with f.part('hair') as d:
        d.mass(puffs((-36, -112, 16), (-42, -92, 14), (-32, -76, 12), (34, -96, 10)), hair, 4)
    f.cape(NIGHT, .85)
    f.back_arm(WHITE, LEATHER, (-48, -70))
    f.legs(PAPER, NIGHT, 15, 8)
    with f.tunic(red, NIGHT) as d:
        d.line('M-24 -78 L30 -40', AMBER, 6)
    f.head(BROWN)
    f.face('smile', INK, 2, lashes=True)
    with f.part('cloth') as d:
        d.mass(puffs((4, -68, 7), (14, -69, 6), (9, -59, 6)), WHITE, 2, ink=3)
    with f.part('plume', (0, -154)) as d:
        d.form('M6 -152 Q-10 -204 -58 -192 Q-84 -182 -86 -154 L-72 -164 L-68 -152 L-56 -166 L-48 -156 L-38 -168 Q-20 -166 -14 -148 Z', WHITE, 0, fall=6)
        d.line('M-6 -160 Q-26 -190 -64 -178', darker(WHITE), 2.5)
    with f.part('hat') as d:
        d.detail(circle(-22, -92, 4.5), GOLD)
        d.form('M-30 -140 Q-30 -170 4 -170 Q32 -170 32 -144 Z', red, 9)
        d.form('M-70 -112 Q-50 -146 0 -148 Q44 -150 72 -164 Q70 -128 14 -124 Q-30 -124 -70 -112 Z', red, 12)
        d.line('M-58 -118 Q-26 -130 14 -130 Q52 -134 65 -152', AMBER, 3)
        gem(d, -6, -146, 6, GOLD)
    with f.weapon((46, -48), 42, -80) as d:
        d.detail(spike(0, -8, 0, -100, 8), STEEL)
        d.line('M12 -8 Q20 14 0 16', INK, 3.5)
        d.form('M-15 -6 Q0 -30 15 -6 Z', AMBER, 4, 3.5)
    f.front_arm(WHITE, LEATHER)
    return f


def aldo():
    f = person('aldo', 'Aldo, the gate guard. His shield is his weapon.', 'bash', 190)
    f.cape(CORAL)
    f.back_arm(IRON, '#7b8cab')
    f.legs('#5f6d8c', '#7b8cab')
    with f.tunic(IRON) as d:
        d.line('M-30 -58 Q0 -48 30 -58', darker(IRON), 3)
    f.head(ear=False)
    f.face('calm', '#6b4a3c', -2)
    with f.part('plume', (-8, -152)) as d:
        d.form('M-2 -154 Q-4 -192 -42 -190 Q-30 -180 -32 -166 Q-50 -164 -58 -142 Q-32 -152 -10 -146 Z', CORAL, 6)
    with f.part('hat') as d:
        d.form('M-44 -110 Q-46 -158 0 -158 Q46 -158 44 -112 V-96 H36 V-123 Q14 -131 -8 -123 V-78 Q-20 -72 -32 -80 Q-44 -92 -44 -110 Z', IRON, 9)
        d.limb('M-8 -125 Q14 -133 37 -125', AMBER, 4, 2.5)
        d.shine('M-30 -132 Q-22 -146 -6 -149')
        dots(d, INK, (-24, -104, 3), (-24, -90, 3))
    f.grip = (36, -46)
    f.front_arm(IRON, '#7b8cab')
    with f.weapon((42, -44), tip=0) as d:
        heater_shield(d, SKY)
        d.line('M0 -21 V17 M-11 -5 H11', PAPER, 6)
    return f


def fizzwick():
    apron, hair = '#8a5a3c', '#ff7a45'
    f = person('fizzwick', 'Fizzwick, the gnome, whose eyebrows will grow back.', 'cast', 196)
    with f.part('pack') as d:
        for x, turn, color in ((-48, -24, TEAL), (-36, -44, CORAL)):
            with d.at(x, -36, turn):
                with d.filled(box(-10, -46, 20, 50, 3), PAPER, 5):
                    d.line('M-12 -8 L12 -18 M-12 -26 L12 -36', color, 6)
                d.form('M-14 -46 L0 -68 L14 -46 Z', color, 4)
    f.back_arm(TEAL, LEATHER)
    f.legs('#5a4460', CORAL)
    with f.tunic(TEAL, LEATHER, IRON) as d:
        d.detail('M-12 -74 H22 L26 -10 H-16 Z', apron, 6)
    with f.part('hair', (0, -130)) as d:
        with d.filled('M-38 -112 L-62 -140 L-42 -140 L-52 -174 L-26 -160 L-18 -198 L2 -168 L22 -194 L26 -160 L52 -170 L42 -142 L56 -134 L36 -116 Z', hair, 8):
            d.flat('M-70 -200 H70 V-158 Q0 -186 -70 -158 Z', '#4a3350')
    with f.part('head') as d:
        d.form(leaf(34, -104, 62, -124, 13), SKIN, 3)
        d.form(oval(0, -107, 41, 37), SKIN, 7)
        d.form(leaf(-26, -98, -70, -120, 17), SKIN, 0)
        d.flat(oval(-6, -86, 9, 5), INK, .22)
        d.limb('M-38 -120 Q-20 -114 0 -114', LEATHER, 7, 3)
        for x, r in ((32, 14), (3, 17)):
            d.form(circle(x, -114, r), AMBER, 3)
            d.detail(circle(x, -114, r - 5), '#d5f7f2')
    f.face('grin', eyes_at=(4, 32, -114), mouth_at=(16, -84), blush=False)
    with f.part('hat') as d:
        d.detail(oval(22, -97, 10, 7.5), '#f0907e', 3)
    with f.weapon((50, -42), 26, -48) as d:
        d.limb('M0 12 V-36', DARK_IRON, 4, 3.5)
        d.detail(star(0, -48, 19, .45, 8), FIRE)
        d.flat(star(0, -48, 10, .5, 8), EYE_YELLOW)
    f.front_arm(TEAL, LEATHER)
    return f


def umber():
    fur, muzzle, plate = '#8a5a3c', '#e3bd84', '#8d9bb3'
    f = person('umber', 'Umber, the bear in plate.', 'bash', 170, 68)
    f.back_arm(plate, fur, (-58, -38), 20)
    f.legs(fur, plate, 21, 14)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -90 Q44 -90 48 -60 Q54 -16 0 -14'), plate, 15):
            d.line('M-52 -42 Q0 -26 52 -42 M-50 -30 Q0 -14 50 -30', INK, 3)
            dots(d, AMBER, (6, -50, 7), (-3, -60, 3.2), (6, -63, 3.2), (15, -60, 3.2))
    with f.part('head') as d:
        for x in (-30, 28):
            d.form(circle(x, -146, 16), fur, 4)
            dots(d, muzzle, (x, -146, 7))
        d.form('M-42 -116 Q-38 -152 0 -152 Q40 -152 44 -116 L50 -100 L43 -98 Q36 -72 0 -72 Q-34 -72 -42 -94 L-51 -98 Z', fur, 8)
        d.detail(oval(22, -94, 21, 16), muzzle, 4)
        d.flat('M16 -106 H35 Q34 -96 26 -95 Q17 -96 16 -106 Z', INK)
        d.line('M-12 -132 L-4 -122 M-18 -126 L-12 -118', muzzle, 2.5)
    f.face('calm', INK, 1, eyes_at=(4, 31, -117), mouth_at=(24, -89), blush=False)
    with f.part('cloth') as d:
        for y, r in ((-60, 19), (-72, 23)):
            d.form(f'M{-42 - r} {y + 6} Q{-42 - r} {y - 20} -42 {y - 20} Q{r - 42} {y - 20} {r - 42} {y + 6} Q-42 {y + 12} {-42 - r} {y + 6} Z', lighter(plate), 7)
        dots(d, AMBER, (-52, -72, 3), (-34, -72, 3))
    f.grip = (56, -44)
    f.front_arm(plate, fur, 20)
    with f.weapon((60, -44), tip=0) as d:
        for y in (-12, 0, 12):
            d.detail(spike(12, y, 32, y + 3, 9, -3), PAPER)
        d.form(box(-18, -20, 37, 40, 14), lighter(plate), 7)
        d.line('M-8 -19 V19', AMBER, 5)
    return f


def soot():
    fur, suit = '#4a4466', '#35304f'
    f = person('soot', 'Soot, the cat burglar.', 'stab', 178)
    with f.part('tail') as d:
        with d.filled(tube((-22, -30, 6), (-52, -26, 7), (-68, -50, 7), (-62, -76, 8), (-78, -90, 7)), fur, 4):
            dots(d, WHITE, (-80, -90, 14))
    f.back_arm(suit, WHITE, width=10)
    f.legs(suit, WHITE, width=8)
    with f.tunic(PAPER, CORAL, None) as d:
        d.line('M-34 -68 Q0 -56 34 -68 M-34 -55 Q0 -43 34 -55 M-36 -26 Q0 -14 36 -26', suit, 7)
    with f.part('hair', (-38, -112)) as d:
        d.form(leaf(-36, -112, -78, -134, 13, 6), CORAL, 0, 3.5)
        d.form(leaf(-36, -112, -72, -104, 11, -4), CORAL, 0, 3.5)
    with f.part('head') as d:
        for x, u in ((-22, -36), (24, 38)):
            d.form(spike(x, -132, u, -178, 36, 0), fur, 5)
            d.flat(spike(x, -140, u * .93, -166, 15), '#f2a0a8')
        with d.filled('M-42 -112 Q-38 -148 0 -148 Q40 -148 44 -112 L54 -98 L44 -95 L48 -86 Q26 -72 0 -72 Q-28 -72 -48 -86 L-42 -94 L-52 -99 Z', fur, 7):
            d.flat(oval(18, -84, 22, 15), WHITE)
            d.limb('M-50 -114 Q10 -108 54 -113', CORAL, 21, 2.5)
        d.flat('M14 -97 H25 L19.5 -91 Z', '#e8708c')
        d.line('M-6 -90 L-26 -93 M-6 -85 L-24 -82 M42 -90 L62 -94 M42 -86 L60 -82', WHITE, 1.8)
    f.face('cat', eyes='slit', color=EYE_YELLOW, eyes_at=(4, 31, -111), mouth_at=(19, -87), blush=False)
    with f.weapon((46, -46), 34) as d:
        d.form('M-6 -6 Q-8 -36 14 -56 Q6 -30 8 -6 Z', STEEL, 4, 3.5)
        d.detail(box(-12, -10, 25, 8, 4), AMBER)
    f.front_arm(suit, WHITE, 10)
    return f


def bellamy():
    coat, hair = '#4472c4', '#f3d27a'
    f = person('bellamy', 'Bellamy, the town crier.', 'cast', 200)
    with f.part('hair') as d:
        d.form(leaf(-32, -102, -62, -66, 17, 6), hair, 4)
        d.detail('M-38 -96 L-54 -104 L-52 -88 Z', CORAL)
    with f.part('cape') as d:
        d.form('M-24 -50 L-50 -10 L-28 -14 L-20 -8 L0 -40 Z', coat, 6)
    f.back_arm(coat, WHITE)
    f.legs(WHITE, NIGHT, width=8)
    with f.tunic(coat, None) as d:
        d.detail('M-4 -80 H18 L24 -12 H-10 Z', CORAL)
        dots(d, GOLD, (7, -50, 3), (7, -38, 3), (7, -26, 3))
    f.head()
    f.face('grin', darker(hair), -2)
    with f.part('cloth') as d:
        d.detail('M-4 -72 H18 L20 -58 Q7 -50 -6 -58 Z', WHITE)
    with f.part('hat') as d:
        for y in (-118, -103):
            d.detail(box(-46, y - 8, 28, 16, 8), hair, 4)
        d.form('M-30 -146 Q0 -180 32 -146 Z', NIGHT, 8)
        with d.filled('M-58 -130 Q-50 -160 -22 -158 Q0 -150 14 -140 Q28 -160 44 -156 Q54 -146 52 -130 Q30 -132 16 -122 Q-20 -134 -58 -130 Z', '#37427a', 6):
            d.line('M-58 -130 Q-50 -160 -22 -158 Q0 -150 14 -140 Q28 -160 44 -156 Q54 -146 52 -130', GOLD, 11)
    with f.weapon((58, -48), tip=-100) as d:
        d.limb('M0 46 L2 -124 Q4 -150 24 -148 Q36 -146 36 -134', WOOD, 5, 3.5)
    with f.part('charm', (94, -182)) as d, d.at(94, -182):
        bell(d)
    f.front_arm(coat, WHITE)
    return f


def quillon():
    plumage, breast = '#9a7a62', '#f3e4c6'
    f = person('quillon', 'Quillon, the owl, who has read it already.', 'cast', 178, 54)
    with f.part('tail') as d:
        for u, v in ((-62, -30), (-60, -12)):
            d.form(leaf(-20, -34, u, v, 14), darker(plumage), 0)
    for name, x in (('leg_back', -14), ('leg_front', 14)):
        with f.part(name) as d:
            d.limb(f'M{x} -26 V-6 M{x - 8} -2 L{x} -7 L{x + 11} -2 M{x} -7 L{x + 2} -1', AMBER, 4, 3)
    with f.part('torso') as d:
        with d.filled(oval(0, -56, 42, 42), plumage, 10):
            d.flat(oval(10, -50, 26, 32), breast)
            d.line('M-2 -56 q5 7 10 0 q5 7 10 0 q5 7 10 0 M2 -42 q5 7 10 0 q5 7 10 0', plumage, 2.6)
    with f.part('head') as d:
        d.form('M-46 -108 Q-48 -130 -42 -140 L-54 -174 Q-30 -166 -16 -150 Q4 -154 22 -150 Q34 -166 56 -172 L44 -138 Q52 -124 49 -106 Q46 -74 0 -74 Q-44 -74 -46 -108 Z', plumage, 8)
        dots(d, breast, (-6, -110, 27), (28, -110, 20))
        for x, r in ((-5, 18), (31, 15)):
            d.form(circle(x, -112, r), WHITE, 0, 7)
            d.line(circle(x, -112, r), GOLD, 2.5)
        d.form('M7 -101 Q15 -108 23 -101 L16 -84 Z', AMBER, 3, 3)
        d.limb('M-26 -140 L6 -130 M24 -130 L44 -138', WHITE, 3.5, 2)
    f.face(None, eyes_at=(-2, 32, -111), blush=False)
    with f.part('arm_back') as d:
        with d.at(-38, -46, -12):
            d.form(box(-20, -24, 44, 54, 4), PAPER, 0)
            d.form(box(-24, -28, 42, 54, 4), TEAL, 6)
            d.detail(diamond(-3, -2, 9, 12), GOLD)
        d.form(leaf(-30, -80, -56, -34, 16, 14), darker(plumage), 0)
    with f.weapon((56, -52), 20) as d:
        d.form(leaf(0, -8, 6, -68, 20, -4), '#d9ecff', 5, 3.5)
        d.line('M0 16 Q-2 -24 4 -52', INK, 3)
    with f.part('arm_front') as d:
        d.form('M26 -72 Q46 -68 64 -56 L58 -51 L62 -44 L52 -43 L52 -36 Q26 -42 26 -72 Z', darker(plumage), 0)
    return f


def wren():
    hood, coat = '#d9793f', '#6fae8e'
    f = person('wren', 'Wren, the archer.', 'bow', 166)
    with f.part('pack') as d, d.at(-40, -60, -20):
        for x, color in ((-8, CORAL), (0, PAPER), (8, CORAL)):
            d.detail(f'M{x - 4} -54 L{x} -60 L{x + 4} -54 L{x + 3} -30 H{x - 3} Z', color)
        d.form(box(-14, -36, 28, 58, 8), WOOD, 6)
    with f.part('hair') as d:
        d.form('M-36 -122 Q-64 -94 -50 -66 Q-34 -70 -26 -88 Z', hood, 7)
    f.back_arm(coat)
    f.legs('#7a5a4a')
    with f.tunic(coat) as d:
        d.line(f'M-34 -26 {ragged(-34, 34, -26, 6, 6)}', darker(coat), 3)
    f.head(ear=False)
    f.face('smile', darker(hood), lashes=True)
    with f.part('hat') as d:
        d.form('M-40 -88 Q-56 -160 6 -160 Q42 -160 47 -120 Q30 -136 10 -132 Q-10 -128 -18 -112 Q-22 -98 -26 -82 Q-36 -80 -40 -88 Z', hood, 9)
        d.line('M-24 -138 Q-14 -149 2 -150', lighter(hood, .4), 5)
    with f.part('plume', (-36, -126)) as d:
        d.form(leaf(-34, -124, -64, -160, 19), LEAF, 4, 3.5)
        d.line('M-36 -126 L-54 -148', darker(LEAF), 2.5)
    with f.part('cloth') as d:
        d.form('M-30 -78 Q0 -62 31 -78 L38 -58 Q22 -46 4 -50 Q-18 -44 -38 -56 Z', '#4c8a6d', 9)
        d.form(circle(3, -61, 6), AMBER, 2, 3.5)
    with f.weapon((63, -50), tip=0) as d:
        bow(d)
    f.front_arm(coat)
    return f


def solvei():
    hair, plate = '#f6d469', '#cfdcec'
    f = person('solvei', 'Solvei, the shield maiden.', 'slash', 196)
    f.cape('#5aa9e6', 1.08)
    with f.part('hair') as d:
        d.detail(leaf(-50, -58, -58, -32, 12), hair)
        for x, y in ((-49, -62), (-46, -76), (-42, -90), (-38, -104)):
            d.form(oval(x, y, 10, 10), hair, 3, 3.5)
    f.back_arm(plate)
    f.legs('#3d5a9a', plate)
    with f.tunic(plate, '#3d5a9a') as d:
        d.line(' '.join(f'M-36 {y} {scalloped(-36, 36, y, 6, 4)}' for y in (-66, -56, -28)), darker(plate), 2.4)
    f.head(PALE, ear=False)
    f.face('calm', darker(hair), 2, lashes=True)
    with f.part('plume', (0, -136)) as d:
        for u, v in ((66, -156), (64, -176), (50, -192)):
            d.form(leaf(32, -132, u, v, 14), darker(WHITE), 0, 3.5)
    with f.part('hat') as d:
        d.form('M-40 -122 Q-44 -96 -30 -84 Q-18 -100 -12 -124 Z', hair, 4, 3.5)
        d.form('M-42 -120 Q-42 -158 0 -164 Q40 -158 42 -122 L26 -126 L18 -116 L10 -126 Z', plate, 9)
        d.limb('M-40 -123 L8 -129 L18 -122 L27 -129 L41 -125', AMBER, 4, 2.5)
        gem(d, 17, -139, 6, '#5aa9e6')
        for u, v in ((-76, -134), (-82, -158), (-74, -182), (-54, -196)):
            d.form(leaf(-28, -128, u, v, 16), WHITE, 3, 3.5)
        d.detail(circle(-30, -129, 8), AMBER, 2)
    with f.weapon((46, -44), 24, -70) as d:
        sword(d, 78, 9, '#d9f1ff')
        gem(d, 0, -6, 4.5, '#5aa9e6')
    f.front_arm(plate)
    return f


def grimble():
    cap, lid = '#7fa6d9', '#7d5a78'
    f = person('grimble', 'Grimble, who was woken early and brought his lid.', 'bash', 182, 58)
    f.back_arm(BONE, BONE, width=6)
    f.legs(BONE, '#e58fa8', width=4)
    with f.part('torso') as d:
        d.limb('M0 -76 V-30', BONE, 6, 3.5)
        d.limb('M-22 -68 Q0 -58 22 -68 M-20 -55 Q0 -45 20 -55', BONE, 5, 3.5)
        with d.filled(f'M-24 -42 H24 L28 -24 {ragged(28, -28, -24, 4, 6)} Z', cap, 7):
            d.line('M-14 -44 V-16 M0 -44 V-16 M14 -44 V-16', WHITE, 4)
    with f.part('head') as d:
        d.form('M-38 -112 Q-38 -150 0 -150 Q42 -150 42 -112 Q42 -96 34 -92 V-76 Q12 -68 -10 -76 L-12 -88 Q-38 -88 -38 -112 Z', BONE, 7)
        d.flat('M17 -101 L12 -92 H22 Z', INK)
        d.line('M-8 -84 Q12 -80 33 -85 M1 -87 V-76 M11 -86 V-74 M22 -86 V-75', INK, 2.4)
    f.face(None, eyes='socket', color=VENOM, eyes_at=(3, 29, -111), blush=False)
    with f.part('plume', (-60, -150)) as d:
        d.mass(puffs((-72, -112, 9), (-66, -106, 7), (-77, -105, 7)), WHITE, 3, ink=3.5)
    with f.part('hat') as d:
        with d.filled('M36 -136 Q20 -186 -30 -178 Q-70 -168 -73 -118 Q-56 -140 -42 -138 L-38 -122 Z', cap, 8):
            d.line('M14 -180 L-2 -130 M-14 -184 L-24 -128 M-46 -176 L-44 -136 M-74 -150 L-54 -134', WHITE, 7)
        d.limb('M-38 -122 Q-4 -140 37 -135', WHITE, 9, 3.5)
    f.grip = (44, -48)
    f.front_arm(BONE, BONE, 6)
    with f.weapon((60, -48), 5, 0) as d:
        d.form(symmetric('M0 -56 L16 -56 L31 -28 L18 48 L0 48'), lid, 7)
        d.line(symmetric('M0 -47 L11 -47 L22 -27 L11 40 L0 40'), lighter(lid), 2.5)
        skull(d, 0, -22, .66)
        d.line('M-7 4 H7 M-5 14 H5', lighter(lid), 3)
    return f


def thessa():
    cloak, hair = '#2f6b62', '#6a3040'
    f = person('thessa', 'Thessa, the huntress.', 'bow', 216)
    with f.part('hair') as d:
        d.form('M-30 -136 Q-62 -110 -60 -66 L-50 -76 L-46 -52 L-34 -68 L-24 -58 L-14 -96 Z', hair, 7)
    f.cape(cloak, 1.05)
    f.back_arm(TAN, TAN, width=10)
    f.legs(cloak, PAPER_DARK, width=9)
    with f.tunic('#a9713f', cloak, BONE) as d:
        dots(d, PAPER, (-18, -54, 2.6), (-6, -50, 2.6), (14, -52, 2.6), (-20, -24, 2.6), (16, -22, 2.6))
    f.head(TAN, ear=False)
    f.face('calm', hair, 3, lashes=True, blush=False)
    with f.part('hat') as d:
        d.line('M-8 -97 L3 -95 M-7 -91 L2 -90 M32 -95 L37 -97', WHITE, 2.8)
        for _ in d.both_sides():
            d.limb('M18 -144 Q28 -170 52 -180 Q64 -190 62 -210 M28 -164 Q18 -178 22 -194 M46 -177 Q40 -190 43 -204 M54 -181 Q70 -180 78 -192', BONE, 6, 3.5)
        d.form('M-41 -100 Q-50 -156 2 -155 Q44 -154 42 -116 Q28 -122 20 -136 Q6 -120 -16 -118 Q-20 -98 -30 -84 Z', hair, 8)
        d.form(leaf(-28, -106, -66, -122, 14), TAN, 0, 3.5)
        for x, y, u, v in ((-16, -142, -38, -146), (-16, -142, 2, -152), (20, -146, 38, -142)):
            d.detail(leaf(x, y, u, v, 9), LEAF)
        d.detail(circle(-16, -142, 4.5), CORAL)
    with f.part('cloth') as d:
        d.form(f'M-32 -80 Q0 -64 32 -78 L38 -64 {ragged(38, -40, -64, 7, 10)} Z', PAPER, 8)
    with f.weapon((64, -56), tip=0) as d:
        bow(d, 52, BONE, CORAL)
        d.detail(leaf(-8, -42, 10, -54, 8) + leaf(-8, 42, 10, 52, 8), LEAF)
    f.front_arm(TAN, TAN, 10)
    return f


def marigold():
    dress, hair = '#5fb878', '#5a3428'
    f = person('marigold', 'Marigold, who keeps a little daylight about her.', 'cast', 192)
    with f.part('halo') as d:
        for turn, color in ((12.8, AMBER), (0, GOLD)):
            for i in range(14):
                with d.at(0, -116, turn + i * 360 / 14):
                    d.form(leaf(0, -34, 0, -76, 19), color, 0, 3.5)
    f.back_arm(PAPER, BROWN)
    f.legs(BROWN)
    with f.gown(dress, PAPER, GOLD, None) as d:
        for x in (-22, 0, 22):
            d.flat(leaf(x * .7, -38, x * 1.2, -12, 12), lighter(dress))
    with f.part('hair', (0, -116)) as d:
        d.form(circle(0, -117, 46), hair, 6)
    f.head(BROWN, ear=False)
    f.face('grin', lashes=True)
    with f.part('hat') as d:
        d.mass(puffs((-34, -112, 10), (-28, -128, 13), (-12, -140, 14), (8, -142, 13), (26, -137, 11), (36, -127, 7)), hair, 3, ink=3)
        flower(d, -28, -126, 9)
    with f.weapon((66, -48), 6, -62) as d:
        d.limb('M0 46 Q-4 0 0 -46', '#4c8a6d', 5, 3.5)
        d.detail(leaf(0, -16, 24, -30, 11), LEAF)
        d.form(star(0, -60, 22, .68, 9), FIRE, 0, 3.5)
        gem(d, 0, -60, 10, EYE_YELLOW)
    f.front_arm(PAPER, BROWN)
    return f


def vorna():
    skin, mane = '#b98ad6', '#f4ecf7'
    f = person('vorna', 'Vorna, who lost a horn and kept the grudge.', 'slash', 204, 58)
    with f.part('hair') as d:
        d.form('M10 -150 L-20 -166 L-24 -154 L-56 -156 L-48 -140 L-76 -126 L-56 -116 L-76 -88 L-54 -90 L-58 -58 L-36 -74 L-20 -64 L0 -100 Z', mane, 8)
    f.back_arm(skin, skin, (-42, -42), 14)
    f.legs('#3b2a45', DARK_IRON, 15)
    with f.tunic('#3b2a45', '#c2415a', BONE) as d:
        d.flat(f'M-40 -32 H40 V-22 {ragged(40, -40, -22, 7, 8)} Z', '#a9713f')
    f.head(skin, ear=False)
    f.face('fang', INK, 4, 'slit', EYE_YELLOW, blush=False)
    with f.part('hat') as d:
        d.form('M-41 -104 Q-48 -156 2 -154 Q42 -152 42 -122 L30 -132 L22 -124 L12 -134 L-4 -122 L-8 -128 L-22 -106 L-28 -112 Z', mane, 7)
        d.form(leaf(-26, -100, -58, -112, 12), skin, 0, 3.5)
        with d.filled(spike(20, -142, 30, -206, 24, 16), '#c2415a', 6):
            d.line('M12 -156 L42 -158 M18 -172 L44 -172', darker('#c2415a'), 3)
        d.form('M-28 -146 L-32 -164 L-24 -160 L-20 -168 L-12 -150 Z', '#c2415a', 4, 3.5)
    with f.weapon((74, -42), 34, -70) as d:
        axe(d, 70, 1, '#8f86ad', both=True)
        gem(d, 0, -70, 6, CORAL)
    f.front_arm(skin, skin, 14)
    return f


def old_burl():
    bark, rings = '#8f6644', '#e3bd84'
    f = person('old_burl', 'Old Burl, a stump who took the axe home.', 'slash', 196, 62)
    with f.part('arm_back') as d:
        d.limb('M-34 -70 L-58 -56 L-62 -38 M-58 -56 L-72 -58', bark, 8, 3.5)
    for name, x in (('leg_back', -19), ('leg_front', 17)):
        with f.part(name) as d:
            d.form(f'M{x - 13} -40 Q{x - 10} -12 {x - 24} 1 L{x - 6} -3 L{x} 2 L{x + 7} -3 L{x + 24} 1 Q{x + 10} -12 {x + 13} -40 Z', darker(bark), 5)
    with f.part('torso') as d:
        with d.filled(f'M-39 -96 H41 L44 -26 {ragged(44, -44, -26, 5, 9)} Z', bark, 12):
            d.line('M-28 -80 V-54 M-18 -50 V-30 M28 -52 V-30', darker(darker(bark)), 3)
    with f.part('plume', (-14, -152)) as d:
        d.limb('M-14 -150 Q-12 -168 -18 -178', '#4c8a6d', 3, 3)
        d.form(leaf(-18, -176, -46, -190, 14) + leaf(-17, -176, 6, -198, 14), LEAF, 3, 3.5)
    with f.part('head') as d:
        with d.filled('M-40 -78 L-44 -148 H30 L34 -170 L41 -158 L46 -164 L42 -78 Q0 -68 -40 -78 Z', bark, 10):
            d.line('M-30 -136 V-112 M-20 -104 V-84 M-12 -136 V-128', darker(darker(bark)), 3)
        d.form(oval(-5, -148, 39, 10), rings, 0)
        d.line(oval(-5, -148, 22, 4.5), bark, 2.2)
        toadstool(d, -42, -104, 1, -64)
        d.mass(puffs((-4, -84, 12), (12, -78, 16), (30, -82, 13), (4, -64, 11), (22, -62, 12), (14, -50, 9)), MOSS, 5)
    f.face('sour', eyes='socket', color=AMBER, eyes_at=(3, 30, -111), mouth_at=(17, -82), blush=False)
    with f.part('hat') as d:
        d.limb('M-10 -122 L8 -124 M25 -124 L42 -121', MOSS, 6, 3)
        d.form('M14 -106 L42 -102 L42 -94 L14 -94 Z', lighter(bark, .15), 0, 3, 3)
    with f.weapon((62, -46), 12) as d:
        d.limb('M0 34 V-62', rings, 6, 3.5)
        d.form('M-12 -56 L22 -66 L36 -48 L28 -26 L-10 -38 Z', '#9aa0ad', 0, fall=7)
        d.line('M-6 -56 L6 -38 M6 -58 L-6 -38', CORAL, 3.5)
    with f.part('arm_front', (36, -64)) as d:
        d.limb('M38 -62 L48 -48 L62 -46', bark, 9, 3.5)
        d.form(circle(62, -46, 8), bark, 3)
    return f


# Table id, figure, skill emblem, colour behind the skill icon.
ROSTER = [(101, mirel, emblems.moon_hex, '#5d4c93'), (102, brogan, emblems.cleave, '#b8683f'),
          (103, pell, emblems.barrel_drum, SKY), (104, nettle, emblems.venom_blade, '#55683f'),
          (105, odo, emblems.high_arc, '#d18f35'), (106, tansy, emblems.honey, LEAF),
          (201, corra, emblems.flurry, '#c2415a'), (202, aldo, emblems.stand_fast, '#4a5590'),
          (203, fizzwick, emblems.twin_sparks, '#4a3350'), (204, umber, emblems.iron_paw, '#8a5a3c'),
          (205, soot, emblems.smoke_step, '#b0485a'), (206, bellamy, emblems.rally, '#4472c4'),
          (207, quillon, emblems.lecture, TEAL), (208, wren, emblems.bullseye, '#4c8a6d'),
          (301, solvei, emblems.winged_blade, '#5aa9e6'), (302, grimble, emblems.rest_in_peace, '#3f5a5e'),
          (303, thessa, emblems.pierce, '#2f6b62'), (304, marigold, emblems.sunflower, '#6fc0d8'),
          (305, vorna, emblems.rampage, '#6a3060'), (306, old_burl, emblems.splinter, '#5c7a42')]
