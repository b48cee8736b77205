"""What flies, strikes and bursts in a battle. White pieces are tinted by their templates; inked ones are props,
many of them borrowed from the cast, so that a strike repeats the emblem that its soldier has just shown."""
from cast import emblems
from cast.props import *


def sheet(width, height):
    return canvas(width, height, True)


def prop(paint, width=100, height=100, x=0, y=0, size=1.7):
    """One of the cast's props, enlarged, with its outline kept near the usual width."""
    d = sheet(width * size, height * size)
    d.ink_scale = .7
    with d.at(x * size, y * size, size=size):
        paint(d)
    return d


# ---- white pieces
def slash():
    d = sheet(300, 130)
    d.flat('M-146 52 Q0 -150 146 52 Q0 -34 -146 52 Z', WHITE, .4)
    d.flat('M-146 52 Q0 -150 146 52 Q0 -84 -146 52 Z', WHITE)
    return d


def thrust():
    d = sheet(60, 260)
    d.flat('M0 -128 L26 -56 L0 128 L-26 -56 Z', WHITE, .4)
    d.flat('M0 -128 L13 -58 L0 128 L-13 -58 Z', WHITE)
    return d


def beam():
    d = sheet(160, 520)
    d.put('<linearGradient id="fade" x2="0" y2="1"><stop stop-color="#fff" stop-opacity="0"/>'
          '<stop offset=".7" stop-color="#fff"/></linearGradient>')
    for half, alpha in ((76, .3), (50, .45), (22, .9)):
        d.flat(f'M{-half * .6} -260 H{half * .6} L{half} 230 Q0 {230 + half * .7} {-half} 230 Z', 'url(#fade)', alpha)
    return d


def sigil():
    d = sheet(300, 300)
    d.flat(circle(0, 0, 140), WHITE, .18)
    d.line(circle(0, 0, 142), WHITE, 7)
    d.line(circle(0, 0, 108), WHITE, 4)
    d.line(star(0, 0, 106, .56, 7), WHITE, 4)
    for i in range(14):
        with d.at(0, 0, i * 360 / 14):
            d.flat(diamond(0, -125, 6, 10) if i % 2 else circle(0, -125, 5), WHITE)
    return d


def white(path, size):
    d = sheet(size, size)
    d.flat(path, WHITE)
    return d


def inked(path, size, color=WHITE, shade=5):
    d = sheet(size, size)
    d.form(path, color, shade, 3.5)
    return d


def halo():
    d = sheet(160, 160)
    d.glow(0, 0, 80, WHITE, .9)
    return d


# ---- props
def arrow(head, feather):
    d = sheet(50, 290)
    d.flat('M-7 0 L0 144 L7 0 Z', WHITE, .5)
    d.limb('M0 10 V-104', lighter(WOOD, .4), 5, 3)
    d.detail('M0 -14 L14 -2 V22 L0 10 L-14 22 V-2 Z', feather)
    d.form('M0 -140 L17 -100 L0 -106 L-17 -100 Z', head, 6, 3.5)
    return d


def barrel(d):
    with d.filled(symmetric('M0 -32 L20 -32 Q36 0 20 32 L0 32'), '#c08a52', 9):
        d.line('M-8 -32 V32 M8 -32 V32', darker(WOOD), 2.5)
        d.limb('M-32 -17 H32 M-32 17 H32', IRON, 4, 2.5)


def coffin(d):
    d.form(symmetric('M0 -44 L15 -44 L30 -20 L18 44 L0 44'), '#7d5a78', 8)
    skull(d, 0, -10, .9)


def shield(d):
    heater_shield(d, SKY)
    d.line('M0 -20 V17 M-11 -5 H11', PAPER, 6)


def log(d):
    d.form(box(-44, -18, 84, 38, 12), WOOD, 0, fall=9)
    d.line('M-30 -6 H-4 M-18 7 H14', darker(darker(WOOD)), 2.5)
    d.detail(oval(33, 1, 12, 19), '#e3bd84')
    d.line(oval(33, 1, 5, 9), WOOD, 2.5)
    d.detail(leaf(-14, -18, -26, -42, 9), LEAF)


def bolt_of_lightning():
    d = sheet(170, 620)
    path = 'M60 -296 L-34 -130 L8 -138 L-52 60 L-8 46 L-4 304 L58 -22 L14 -8 L70 -196 L28 -188 Z'
    d.line(path, '#ffe06b', 22, .3)
    d.form(path, '#fff3a8', 9)
    return d


def crack():
    d = sheet(300, 110)
    for path in ('M0 0 L-44 -12 L-70 6 L-140 -8', 'M0 0 L50 14 L84 -6 L142 10', 'M-6 0 L-34 28 L-76 44', 'M4 0 L26 -26 L74 -44',
                 'M8 2 L24 30 L18 48'):
        d.limb(path, '#ffe9a8', 4, 3)
    return d


# ---- shots at the party: large, because they grow towards the viewer. They point down.
def shot_arrow():
    d = sheet(190, 300)
    d.ink_scale = 1.6
    for _ in d.both_sides():
        d.form('M0 -70 L44 -100 L48 -144 L0 -112 Z', CORAL, 0)
    d.form('M-6 -120 H6 L17 30 H-17 Z', lighter(WOOD, .3), 7)
    d.form('M0 142 L74 -4 L0 24 L-74 -4 Z', STEEL, 34)
    return d


def shot_hex():
    d = sheet(280, 280)
    d.glow(0, 0, 140, GLOOM, .9)
    d.form(tufts(0, 0, 104, 104, 9, .72), '#8a55d6', 14, 6)
    d.flat(circle(0, 0, 66), GLOOM)
    d.ink_scale = .6
    skull(d, 0, -4, 3)
    return d


def shot_spit():
    d = sheet(250, 250)
    for x, y, r in ((0, 36, 76), (-68, -62, 15), (60, -80, 11)):
        d.form(droplet(x, y, r), VENOM, r / 4, 6)
    d.glint(-28, 16, 22, 12, -40)
    return d


def shot_stone():
    d = sheet(210, 210)
    with d.filled('M-84 -18 L-50 -76 L22 -86 L78 -44 L86 26 L38 82 L-40 74 Z', ICE, 0, 6):
        d.flat('M22 -86 L2 -16 L38 82 H120 V-100 Z', '#5fcfd0')
        d.flat('M-84 -18 L2 -16 L22 -86 L-50 -76 Z', lighter(ICE, .6))
    return d


def shot_card():
    d = sheet(230, 230)
    with d.at(0, 0, 10):
        d.form(box(-64, -96, 128, 192, 16), PAPER, 12, 6)
        d.flat(box(-48, -80, 96, 160, 8), '#7a3f8f')
        d.ink_scale = .6
        skull(d, 0, -4, 2.4)
    return d


def shot_bubble():
    d = sheet(230, 230)
    d.flat(circle(0, 0, 92), '#d8f6ff', .55)
    d.line(circle(0, 0, 92), INK, 6)
    d.line('M-58 42 Q-30 72 14 70', ROSE, 12, .8)
    d.line('M62 -22 Q62 20 36 46', MINT, 12, .8)
    d.glint(-36, -42, 22, 13, -40, .95)
    return d


def shot_order():
    """What the Foreman says, as loud as he says it."""
    d = sheet(260, 240)
    d.form(star(0, 0, 112, .7, 11, 8), '#fff6d8', 14, 6)
    d.form('M-17 -68 H17 L10 18 H-10 Z', CORAL, 6, 5)
    d.form(circle(0, 44, 15), CORAL, 5, 5)
    return d


def orb():
    d = sheet(150, 150)
    d.glow(0, 0, 75, ROSE, .9)
    d.form(circle(0, 0, 33), '#f277b8', 7)
    d.flat(star(-2, 0, 22, .4, 4), '#fff6f8')
    return d


def gloom_hand():
    """Lord Gloam's shadow, reaching up for a card."""
    d = sheet(190, 300)
    fingers = ''.join(spike(x, 20, u, v, 40, bend) for x, u, v, bend in (
        (-44, -84, -58, -14), (-22, -44, -122, -12), (4, 4, -142, 0), (28, 50, -118, 12), (46, 86, -44, 14)))
    for path in (fingers, 'M-62 10 Q0 -24 64 10 Q60 70 32 92 L42 144 H-42 L-32 92 Q-60 70 -62 10 Z'):
        d.line(path, GLOOM, 9)
    for path in (fingers, 'M-62 10 Q0 -24 64 10 Q60 70 32 92 L42 144 H-42 L-32 92 Q-60 70 -62 10 Z'):
        d.flat(path, '#3b2166')
    d.flat('M-26 42 Q0 16 26 42 Q0 66 -26 42 Z', EYE_YELLOW)
    d.flat(oval(0, 42, 5, 11), INK)
    return d


def eclipse():
    d = sheet(420, 420)
    d.glow(0, 0, 210, GLOOM, 1)
    d.flat(star(0, 0, 178, .7, 16), '#f0d8ff')
    d.form(circle(0, 0, 124), '#3b2166', 22, 5)
    for _ in d.both_sides():
        d.flat('M16 -6 L84 -44 Q80 12 16 -6 Z', EYE_YELLOW)
    d.flat('M-66 36 L-40 52 L-22 40 L0 58 L22 40 L40 52 L66 36 Q0 128 -66 36 Z', EYE_YELLOW)
    return d


def report():
    """The damage meter's button."""
    d = sheet(100, 100)
    for x, height, color in ((-38, 38, STEEL), (14, 54, '#d98f5c'), (-13, 78, AMBER)):
        d.form(box(x, 40 - height, 26, height, 4), color, 6)
    d.flat(star(0, -20, 9), WHITE)
    return d


def draw():
    pieces = {each.__name__: each() for each in (slash, thrust, beam, sigil, halo, crack, shot_arrow, shot_hex, shot_spit, shot_stone, shot_card,
                                                 shot_bubble, shot_order, orb,
                                                 gloom_hand, eclipse, report)}
    pieces |= {
        'lightning': bolt_of_lightning(),
        'flash': white(star(0, 0, 118, .3, 9, 8), 240),
        'streak': white(diamond(0, 0, 5, 28), 60),
        'drop': inked(droplet(0, 8, 14), 60), 'leaf': inked(leaf(0, 24, 0, -24, 24), 60),
        'chip': inked('M-20 -8 L4 -18 L22 -2 L10 16 L-14 12 Z', 60), 'star': inked(star(0, 2, 44), 100, GOLD, 8),
        'puff': white(puffs((0, 2, 28), (-22, 10, 17), (23, 10, 17), (-10, -18, 17), (13, -16, 15)), 90),
        'note': inked('M-2 -26 Q20 -22 20 -4 Q12 -14 4 -13 V16 A12 10 0 1 1 -2 7 Z', 64, GOLD, 0),
        'snore': inked('M-17 -19 H17 V-9 L-2 9 H17 V19 H-17 V9 L2 -9 H-17 Z', 56, WHITE, 0),
        'arrow': arrow(STEEL, CORAL), 'arrow_leaf': arrow(STEEL, LEAF), 'arrow_bone': arrow(BONE, '#b8505a'), 'arrow_gold': arrow(GOLD, WHITE),
        'moon': prop(emblems.moon_hex), 'paw': prop(emblems.iron_paw), 'sunflower': prop(emblems.sunflower),
        'winged_blade': prop(emblems.winged_blade), 'bastion': prop(emblems.bastion), 'book': prop(emblems.lecture),
        'barrel': prop(barrel), 'coffin': prop(coffin), 'shield': prop(shield), 'log': prop(log),
        'bell': prop(bell, y=-28), 'bee': prop(lambda d: bee(d, 0, 0, 1.2), 50, 50),
        'flame': prop(lambda d: flame(d, 0, 22, 1), 50, 60, size=2.4), 'skull': prop(lambda d: skull(d, 0, 0), 48, 48),
        'axe': prop(lambda d: axe(d, 30, .9, '#c9b6d8', both=True), 120, 130, y=10),
    }
    for name, d in pieces.items():
        d.save('effect/' + name)
