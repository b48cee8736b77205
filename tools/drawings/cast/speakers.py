"""The hero, the four Wardens and the people of the story."""
from . import emblems
from .person import *

IVORY = '#fbf6ea'


def tavi():
    hair, coat = '#7a4630', '#3f9f98'
    f = person('tavi', 'Tavi, the porter.', 'slash', 162, 56)
    with f.part('pack') as d:
        d.form(box(-66, -124, 14, 32, 4), '#9fb4c8', 4)
        d.form(box(-72, -100, 56, 76, 18), WOOD, 8)
        d.form('M-72 -78 V-84 Q-72 -101 -52 -101 H-34 Q-16 -101 -16 -84 V-78 Q-44 -64 -72 -78 Z', '#b0764b', 8)
        d.form(box(-65, -57, 32, 26, 8), '#b0764b', 6, 3.5)
        d.form(box(-59, -78, 12, 14, 4), AMBER, 4, 3.5)
    f.back_arm(coat)
    f.legs('#2d5f72')
    with f.tunic(coat) as d:
        d.line('M-20 -76 L-22 -42', LEATHER, 6)
    f.head()
    f.face('grin', hair)
    with f.part('hat') as d:
        d.form('M-42 -106 Q-50 -158 2 -158 Q30 -160 42 -140 Q48 -128 40 -118 Q30 -134 12 -132 Q14 -126 8 -123 '
               'Q-2 -130 -14 -124 Q-10 -112 -22 -108 Q-24 -94 -30 -88 Q-42 -94 -42 -106 Z', hair, 9)
        d.line('M-26 -136 Q-16 -148 0 -149', lighter(hair, .35), 5)
    with f.part('cloth') as d:
        d.form('M-27 -72 Q-48 -66 -62 -40 Q-50 -42 -44 -46 Q-42 -38 -44 -32 Q-26 -42 -20 -62 Z', CORAL, 6)
        d.form('M-32 -80 Q0 -62 33 -80 Q38 -70 32 -63 Q0 -46 -31 -63 Q-38 -70 -32 -80 Z', CORAL, 10)
    with f.weapon((43, -42), 20) as d:
        sword(d)
    f.front_arm(coat)
    return f


def auric():
    f = person('auric', 'Auric, first of the Wardens.', 'slash', 194)
    f.cape(IVORY, 1.15)
    f.back_arm(IVORY, GOLD)
    f.legs(IVORY, AMBER)
    with f.tunic(IVORY, AMBER, CORAL) as d:
        d.flat(star(6, -58, 13, .55, 8), AMBER)
    with f.part('halo') as d:
        for i in range(-3, 4):
            with d.at(0, -116, i * 24):
                d.form(spike(0, -36, 0, -64 if i % 2 else -80, 18), GOLD, 4, 3.5)
    f.head(TAN)
    f.face('calm', '#b9772e', 3, blush=False)
    with f.part('hat') as d:
        d.form('M-30 -92 Q-8 -76 8 -82 Q20 -77 34 -86 Q32 -64 14 -58 Q-20 -64 -30 -92 Z', '#d9953f', 5, 3.5)
        d.form('M-42 -100 Q-50 -156 0 -155 Q42 -156 41 -124 Q10 -138 -16 -122 L-26 -106 L-32 -90 Z', '#d9953f', 8)
        d.limb('M-41 -122 Q0 -142 41 -129', GOLD, 6, 3)
        gem(d, 16, -134, 6, CORAL)
    with f.part('cloth') as d:
        d.form('M-48 -60 Q-48 -84 -26 -82 Q-12 -78 -14 -60 Q-30 -54 -48 -60 Z', GOLD, 6)
    with f.weapon((48, -42), 22, -80) as d:
        sword(d, 90, 12, WHITE, GOLD)
        d.line('M0 -16 V-72', GOLD, 3.5)
    f.front_arm(IVORY, GOLD)
    return f


def sefa():
    hair = '#2f3560'
    f = person('sefa', 'Sefa, the Warden with the bow.', 'bow', 192)
    with f.part('hair', (-16, -156)) as d:
        d.form(tube((-12, -156, 8), (-32, -176, 14), (-60, -158, 16), (-62, -112, 13), (-74, -76, 7), (-64, -56, 1)), hair, 6)
    f.back_arm(BROWN, BROWN, width=10)
    f.legs(IVORY, AMBER, width=8)
    with f.tunic(IVORY, AMBER, MINT) as d:
        d.limb('M26 -80 L-30 -44', GOLD, 6, 2.5)
    f.head(BROWN)
    f.face('calm', INK, 2, lashes=True)
    with f.part('hat') as d:
        d.form('M-41 -100 Q-50 -154 0 -154 Q42 -154 41 -120 Q24 -126 18 -138 Q0 -118 -22 -116 L-32 -96 Z', hair, 8)
        d.limb('M-20 -160 L-10 -150', GOLD, 8, 3)
        d.limb('M-38 -122 Q-6 -128 17 -134 L40 -128', GOLD, 3.5, 2.5)
        d.detail(star(17, -135, 10, .45, 4), IVORY)
        d.line(circle(-22, -88, 6), GOLD, 3)
    with f.weapon((64, -58), tip=0) as d:
        for side in (-1, 1):
            d.detail(leaf(-4, side * 26, 18, side * 54, 11), IVORY)
        bow(d, 52, GOLD, WHITE)
    f.front_arm(BROWN, BROWN, 10)
    return f


def halden():
    f = person('halden', 'Halden, the Warden whom nobody has seen without his helm.', 'bash', 180, 64)
    f.back_arm(IVORY, GOLD, (-50, -38), 17)
    f.legs(IVORY, AMBER, 18, 12)
    with f.part('torso') as d:
        with d.filled(symmetric('M0 -86 L38 -80 L42 -22 Q20 -14 0 -14'), IVORY, 12):
            d.limb('M-44 -38 Q0 -26 44 -38', AMBER, 8, 3)
    with f.part('head') as d:
        d.form('M-42 -146 V-176 H-24 V-164 H-9 V-176 H9 V-164 H24 V-176 H42 V-146 Z', GOLD, 8)
        with d.filled('M-39 -148 H39 L42 -80 Q0 -64 -42 -80 Z', IVORY, 9):
            d.limb('M16 -150 V-66', GOLD, 8, 2.5)
            dots(d, INK, (-4, -90, 2.2), (-14, -92, 2.2), (32, -90, 2.2))
        d.form(box(-14, -123, 55, 22, 7), NIGHT, 0, 3.5)
    f.face(None, eyes='socket', color=MINT, eyes_at=(3, 28, -112), blush=False)
    with f.part('cloth') as d:
        d.form('M-62 -56 Q-64 -88 -36 -86 Q-18 -80 -20 -58 Q-40 -50 -62 -56 Z', GOLD, 7)
    f.grip = (44, -46)
    f.front_arm(IVORY, GOLD, 17)
    with f.weapon((54, -46), tip=0) as d:
        d.form(symmetric('M0 -52 L30 -42 L30 34 L0 47'), GOLD, 6)
        d.form(symmetric('M0 -43 L22 -36 L22 29 L0 38'), IVORY, 8, 3)
        d.detail(star(0, -3, 18, .58, 8), AMBER)
    return f


def ione():
    f = person('ione', 'Ione, the Warden who read the stars.', 'cast', 204)
    with f.part('hair') as d:
        with d.filled('M-26 -146 Q-66 -110 -66 -34 Q-44 -24 -22 -40 L0 -100 Z', IVORY, 8):
            d.line('M-68 -42 Q-44 -32 -20 -48', GOLD, 6)
    f.back_arm(IVORY, PALE)
    f.legs(IVORY, AMBER)
    with f.gown(IVORY, GOLD, None) as d:
        d.detail('M-2 -80 H16 L20 -22 L8 -14 L-5 -22 Z', GOLD)
        sparkle(d, 7, -36, 8, WHITE)
    f.head(PALE, ear=False)
    f.face('smile', eyes='shut')
    with f.part('hat') as d:
        d.form('M-40 -124 Q-46 -92 -28 -70 Q-18 -96 -12 -118 Q8 -118 18 -128 Q28 -118 41 -116 L38 -132 Z', '#a8dcec', 5, 3.5)
        d.form('M-34 -204 Q-26 -176 0 -176 Q26 -176 34 -204 Q46 -158 0 -154 Q-46 -158 -34 -204 Z', GOLD, 6)
        d.form('M-43 -118 Q-44 -160 0 -160 Q42 -160 42 -126 Q0 -142 -43 -118 Z', IVORY, 9)
        d.limb('M-42 -120 Q0 -142 41 -128', GOLD, 4, 2.5)
    with f.weapon((62, -48), 4, -76) as d:
        d.limb('M0 46 V-56', IVORY, 5, 3.5)
        d.limb(circle(0, -76, 19), GOLD, 4, 3)
        d.detail(star(0, -76, 14, .45, 4), MINT)
    f.front_arm(IVORY, PALE)
    return f


def oriel():
    coat, hair = '#56607e', '#c9c4d4'
    f = person('oriel', 'Oriel, the lamplighter who sewed the backpack.', 'cast', 214)
    with f.part('hair') as d:
        d.form('M-36 -128 Q-56 -96 -54 -68 L-44 -78 L-38 -62 L-28 -78 L-16 -90 Z', hair, 6)
    f.back_arm(coat, PALE, width=10)
    f.legs(NIGHT, LEATHER, width=7)
    with f.gown(coat, darker(coat), LEATHER, IRON) as d:
        d.detail(box(-30, -30, 18, 15, 2), '#b0764b')
        d.line('M-33 -26 h6 M-33 -19 h6 M14 -30 l8 12 M14 -22 l8 -5', PAPER, 2)
    f.head(PALE)
    f.face('sour', '#8a84a0', 2, 'tired', blush=False, mouth_at=(19, -86))
    with f.part('cloth') as d:
        d.form('M-18 -66 L-34 -34 L-20 -30 L-6 -62 Z', '#a8453f', 4, 3.5)
        d.form('M-34 -84 Q0 -64 34 -80 Q38 -70 31 -62 Q0 -48 -32 -64 Q-40 -72 -34 -84 Z', '#a8453f', 9)
    with f.part('hat') as d:
        d.form('M-40 -128 Q-44 -104 -34 -92 L-28 -108 L-20 -104 L-12 -128 Z', hair, 4, 3.5)
        with d.at(-2, -132, -7):
            with d.filled('M-28 0 L-34 -72 Q0 -82 32 -72 L28 0 Z', '#3a3552', 9):
                d.limb('M-32 -12 H32', '#a8453f', 10, 2.5)
            d.limb('M-18 -6 L-8 -52', STEEL, 2.5, 2)
            d.line('M-8 -50 Q12 -58 6 -38 Q2 -28 16 -28', AMBER, 2.2)
            d.form(box(-50, -5, 100, 11, 5), '#3a3552', 10)
    with f.weapon((58, -48), 3, -90) as d:
        d.limb('M0 46 V-134 M0 -122 H30 Q38 -122 38 -130', DARK_IRON, 4, 3.5)
    with f.part('charm', (92, -168)) as d, d.at(92, -168):
        d.glow(0, 32, 44, FIRE, .6)
        d.line('M0 0 V10', INK, 3)
        d.form('M-15 18 H15 L11 48 H-11 Z', '#ffdf9a', 0)
        flame(d, 0, 44, .5, CORAL, ink=0)
        d.detail('M-19 19 L0 7 L19 19 Z' + box(-14, 46, 28, 6, 2), DARK_IRON)
    f.front_arm(coat, PALE, 10)
    return f


def snig():
    skin, shirt = '#93c25a', '#8a4f9e'
    f = person('snig', 'Snig, the goblin who carries his shop on his back.', 'cast', 214, 70)
    f.portrait_view = (4, -122, .74)
    with f.part('pack') as d:
        with d.filled(box(-110, -170, 92, 126), WOOD, 9):
            d.flat(box(-102, -170, 70, 64) + box(-102, -97, 70, 50), '#5d3b3f')
        d.form(box(-116, -108, 104, 10, 4) + box(-116, -48, 104, 10, 4), '#c08a5a', 0, 3.5)
        d.detail('M-83 -108 Q-98 -110 -97 -124 Q-95 -134 -86 -137 V-150 H-74 V-137 Q-65 -134 -64 -124 Q-63 -110 -77 -108 Z', ROSE, 5)
        d.detail('M-98 -48 V-78 H-80 V-66 Q-66 -64 -66 -48 Z', CORAL, 4)
        for i in range(5):
            x = i * 24 - 126
            d.form(f'M{x + 3} -198 H{x + 27} L{x + 24} -170 V-164 a12 12 0 0 1 -24 0 V-170 Z', PAPER if i % 2 else CORAL, 5, 3.5)
    f.back_arm(shirt, skin, width=10)
    f.legs('#5d5a86', LEATHER, width=9)
    with f.tunic(shirt, None) as d:
        d.line('M-21 -80 L-24 0', LEATHER, 7)
        d.flat('M-10 -90 H30 L40 0 H-16 Z', PAPER)
        d.line('M0 -90 L-3 0 M14 -90 L14 0 M28 -90 L31 0', CORAL, 5)
    with f.part('head') as d:
        d.form('M30 -122 C48 -138 72 -136 78 -120 C76 -102 52 -96 30 -102 Z', skin, 5)
        d.form(oval(0, -106, 43, 37), skin, 7)
        d.form('M-24 -100 C-28 -128 -72 -138 -88 -120 C-90 -96 -48 -80 -24 -100 Z', skin, 0)
        d.flat('M-42 -104 C-46 -118 -66 -124 -78 -116 C-76 -102 -56 -96 -42 -104 Z', '#e59a8a')
    f.face('fang', INK, -2, eyes_at=(4, 31, -107), mouth_at=(17, -87))
    with f.part('hat') as d:
        d.detail(oval(20, -98, 7.5, 5.5), lighter(skin, .25), 3)
        d.form('M-32 -136 Q-36 -182 2 -182 Q40 -182 36 -136 Z', TEAL, 8)
        d.line('M-31 -144 Q2 -138 35 -144', CORAL, 9)
        d.form('M-50 -143 Q-40 -134 2 -134 Q44 -134 54 -143 Q60 -123 2 -123 Q-56 -123 -50 -143 Z', TEAL, 8)
        with d.at(18, -149, 10):
            d.detail(box(-9, -20, 18, 26, 2), PAPER)
            d.line('M-4 -12 H4 M-4 -6 H4', INK, 2.5)
    with f.weapon((54, -50), 40, -16) as d:
        d.limb('M0 8 V-20', PAPER, 6, 3.5)
        d.form('M-4 -20 Q-22 -32 -19 -52 Q-12 -72 6 -68 Q25 -60 17 -38 Q12 -24 4 -20 Z', '#d98545', 8)
        d.glint(-7, -52, 4, 8, 12)
    with f.part('charm', (56, -44)) as d:
        d.line('M56 -44 L62 -33', INK, 2.5)
        with d.at(62, -34, -16):
            d.detail('M-11 9 L0 -2 L11 9 V32 H-11 Z', PAPER)
            d.line('M-5 15 H5 M-5 22 H5', INK, 2.5)
            d.line('M-7 27 L7 10', CORAL, 3)
    f.front_arm(shirt, skin, 10)
    return f


def _spirit(name, about, top, glow):
    """A speaker who hovers and faces the player."""
    f = person(name, about, 'cast', top, 36)
    f.shared_clips, f.portrait_view = ['spirit'], (0, -116, .84)
    with f.part('glow', (0, -90), 'body') as d:
        d.glow(0, -90, 104, glow, .45)
    return f


def pim():
    hair = '#f79ac0'
    f = _spirit('pim', 'Pim, the fairy who keeps the shop.', 176, MINT)
    for d, _ in f.pair('wing', (14, -62), 'torso'):
        d.form('M14 -66 Q50 -136 84 -116 Q92 -78 40 -60 Q72 -50 60 -28 Q34 -26 14 -56 Z', '#c8f7ee', 0, 3.5)
        d.shine('M44 -82 Q58 -106 72 -108', 3, .9)
    with f.part('torso') as d:
        d.limb('M-8 -30 V-12 M8 -30 L10 -15', SKIN, 6, 3)
        d.form('M-20 -76 H20 L34 -26 L16 -32 L0 -20 L-16 -32 L-34 -26 Z', VIOLET, 10)
        d.detail('M-11 -62 H11 L14 -38 Q0 -32 -14 -38 Z', PAPER)
    f.back_arm(SKIN, hand=(-34, -50), width=7)
    with f.part('head') as d:
        d.form(oval(0, -106, 38, 36), SKIN, 7)
    f.face('grin', lashes=True, eyes_at=(-13, 14, -102), mouth_at=(0, -86))
    with f.part('hat') as d:
        d.form(oval(0, -160, 16, 14), hair, 5)
        d.form('M-40 -96 Q-50 -152 0 -152 Q50 -152 40 -96 Q30 -112 24 -124 Q4 -112 -22 -124 Q-30 -110 -40 -96 Z', hair, 9)
        d.shine('M-26 -134 Q-18 -143 -6 -144', 4, .6)
        flower(d, 26, -138, 8)
    with f.weapon((38, -52), 24, -34) as d:
        d.limb('M0 10 V-26', WOOD, 5, 3.5)
        d.form(box(-17, -44, 34, 20, 5), '#b9c5da', 7, 3.5)
    f.front_arm(SKIN, width=7)
    return f


def burble():
    water = '#bff3ec'
    f = _spirit('burble', 'Burble, who lives in the shrines.', 184, MINT)
    f.portrait_view = (0, -98, .68)
    for d, _ in f.pair('wing', (46, -70), 'torso'):
        d.form('M44 -82 Q76 -90 74 -64 Q62 -52 42 -62 Z', water, 4)
    f.bone('torso')
    with f.part('head', (0, -30)) as d:
        with d.filled('M8 -170 Q10 -150 26 -138 Q62 -112 56 -70 Q48 -26 0 -26 Q-50 -26 -56 -70 Q-58 -110 -22 -134 Q0 -148 8 -170 Z', water, 13):
            d.flat(f'M-60 -48 {scalloped(-60, 60, -48, 5, 4)} V0 H-60 Z', '#6fd0d0', .7)
        d.glint(-30, -108, 12, 6, -48, .95)
    f.face('smile', eyes_at=(-17, 17, -84), mouth_at=(0, -68))
    with f.part('hat', (6, -140)) as d:
        d.form(leaf(26, -130, 62, -140, 14) + leaf(28, -130, 54, -106, 12), LEAF, 0, 3.5)
        flower(d, 28, -130, 12, ROSE)
    with f.part('plume', (0, -90)) as d:
        for x, y, r in ((-58, -136, 9), (-42, -160, 5.5), (68, -112, 6)):
            gem(d, x, y, r, water)
    return f


WARDENS = [(901, auric, emblems.dawn_blade, '#c9803a'), (902, sefa, emblems.star_volley, '#2f3560'),
           (903, halden, emblems.bastion, '#5b6fb5'), (904, ione, emblems.starfall, '#4a5590')]
SPEAKERS = [tavi, oriel, snig, pim, burble]
