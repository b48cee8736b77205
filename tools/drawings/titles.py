"""The game's logo: the lettered title with a packed backpack.

Letters stand in the fonts that the game itself is written in, each on its own foot, as if they had been walking."""
from brushes import *

WIDTH, HEIGHT = 460, 276
# Letter widths relative to the size. Other letters are square.
REACH = dict(A=.69, H=.765, e=.591, r=.454, o=.619, a=.604, n=.657, d=.633, B=.672, c=.514, k=.62, p=.633)
STEPS = [(-4, -3), (3, 2), (-2, -2), (4, 3), (-3, -1), (2, 2), (-4, -3), (3, 1)]  # vertical offset and tilt


class word:
    """`pieces`: letters, or what can't be taken apart, with how far it reaches."""

    def __init__(self, pieces, x, y, size, fill, font='Noto Sans', turn=0, close=.97, fat=.04):
        self.pieces = [each if isinstance(each, tuple) else (each, REACH.get(each, 1)) for each in pieces]
        self.x, self.y, self.size, self.fill, self.font, self.turn, self.close, self.fat = x, y, size, fill, font, turn, close, fat

    def write(self, d, stroke, width, fill, down=0):
        reach = sum(r for _, r in self.pieces) * self.size * self.close
        with d.group(f'translate({n(self.x)} {n(self.y + down)}) rotate({self.turn})'):
            at = -reach / 2
            for i, (piece, r) in enumerate(self.pieces):
                up, lean = STEPS[i % len(STEPS)] if len(self.pieces) > 1 else (0, 0)
                half = r * self.size * self.close / 2
                d.put(f'<text transform="translate({n(at + half)} {n(up * self.size / 90)}) rotate({lean})" font-family="{self.font}" '
                      f'font-weight="bold" font-size="{self.size}" text-anchor="middle" fill="{fill}" stroke="{stroke}" '
                      f'stroke-width="{n(width)}" stroke-linejoin="round">{piece}</text>')
                at += 2 * half


def letter(d, *words):
    """All outlines are drawn below all fills, so that no letter cuts into its neighbour."""
    for each in words:
        each.write(d, INK, each.size * .25, INK, each.size * .07)
    for each in words:
        each.write(d, INK, each.size * .2, INK)
    for each in words:
        each.write(d, darker(each.fill), each.size * each.fat, darker(each.fill), each.size * .03)
        each.write(d, each.fill, each.size * each.fat, each.fill)


def bag(d):
    """An overfull backpack, seen from the front."""
    with d.group('rotate(-24 -20 -40)'):
        d.form('M-26 -52 L-26 -112 L-17 -126 L-8 -112 L-8 -52 Z', STEEL, shade=0, inner=lambda: d.flat(box(-17, -130, 12, 90), '#9fb4c8'))
    with d.group('rotate(20 24 -40)'):
        d.limb('M24 -50 L24 -96', WOOD, 8)
        d.form(circle(24, -106, 14), MINT, shade=5)
        d.glint(19, -111, 4.5, 3, -40, .95)
    d.form('M-14 -58 L-14 -84 Q2 -92 16 -84 L16 -58 Z', PAPER, shade=6)
    d.line('M-7 -76 L8 -76 M-7 -68 L5 -68', mixed(PAPER, WOOD, .6), 3)
    for side in (-1, 1):
        d.form(box(side * 48 - 13, -26, 26, 38, 9), WOOD, shade=5)
    d.form(box(-46, -58, 92, 86, 24), WOOD, shade=12)
    d.form('M-46 -24 L-46 -36 Q-46 -60 -22 -60 L22 -60 Q46 -60 46 -36 L46 -24 Q0 -2 -46 -24 Z', '#b0764b', shade=11)
    d.form(box(-23, 0, 46, 24, 8), '#b0764b', shade=7, ink=3.5)
    d.form(box(-8, -24, 16, 20, 5), AMBER, shade=4, ink=3.5)
    d.glint(-30, -48, 7, 3.5, -30, .4)


def icon():
    """The window's icon."""
    d = drawing(128, 128)
    d.form(box(4, 4, 120, 120, 30), '#3a6f9c', shade=0)
    with d.group('translate(66 94) scale(.62)'):
        bag(d)
    d.save('common/app_icon')


def ribbon(d, x, y, w, h=34):
    for side in (-1, 1):
        a, b = x + side * (w / 2 - 8), x + side * (w / 2 + 24)
        d.form(corners((a, y - h / 2 + 8), (b, y - h / 2 + 8), (b - side * 12, y + 8), (b, y + h / 2 + 8), (a, y + h / 2 + 8)), darker(CORAL), shade=0)
    d.form(box(x - w / 2, y - h / 2, w, h, 8), CORAL, shade=7)


def title(name, first, joint, second, ribbon_width):
    d = drawing(WIDTH, HEIGHT)
    with d.group('translate(372 126) scale(.94)'):
        bag(d)
    letter(d, first, second)
    ribbon(d, joint.x, joint.y - joint.size * .35, ribbon_width)
    joint.write(d, INK, joint.size * .22, INK)
    joint.write(d, PAPER, 0, PAPER)
    d.save('common/' + name)


def draw():
    icon()
    title('title_en', word([('A', .95), *'Hero'], 164, 100, 92, PAPER, turn=-4), word(['and a'], 216, 144, 26, PAPER),
          word('Backpack', 230, 232, 88, AMBER, turn=-2), 104)
    for name, script, hero, joint, backpack in (('chinese_simplify', 'SC', '勇者', '与', '背包'), ('chinese', 'TC', '勇者', '與', '背包')):
        font = 'Noto Sans CJK ' + script
        title('title_' + name, word(hero, 158, 104, 108, PAPER, font, -4, fat=0), word(joint, 262, 143, 28, PAPER, font),
              word(backpack, 226, 240, 116, AMBER, font, -2, fat=0), 56)
    font = 'Noto Sans CJK JP'
    title('title_japanese', word('勇者', 158, 104, 108, PAPER, font, -4, fat=0), word('と', 262, 145, 28, PAPER, font),
          word('リュックサック', 230, 230, 66, AMBER, font, -2, .92), 56)
    font = 'Noto Sans Thai'
    title('title_thai', word([('ผู้กล้า', 2.2)], 150, 102, 96, PAPER, font, -4, fat=.015), word([('กับ', 1)], 258, 143, 26, PAPER, font),
          word([('เป้ใบหนึ่ง', 3.4)], 222, 236, 92, AMBER, font, -2, fat=.015), 64)
