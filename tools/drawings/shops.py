"""The shops and the ads: diamond packs, the stamp and the little theatre."""
from brushes import *
from goods import gem

DIAMOND = '#58c7f0'
SACK = '#c9935a'


def diamonds(d, *places):
    for x, y, r, turn in places:
        with d.group(f'translate({x} {y}) rotate({turn})'):
            gem(d, DIAMOND, r)


def sparkle(d, x, y, r):
    d.flat(star(x, y, r, .3, 4), '#ffe06b')


def pouch(d):
    diamonds(d, (-20, -40, 24, -18), (20, -42, 26, 14))
    d.form('M-36 -18 C-78 20 -66 66 0 66 C66 66 78 20 36 -18 Z', SACK, shade=14)
    d.form('M-46 -34 Q0 -22 46 -34 L34 -12 L-34 -12 Z', SACK, shade=8)
    d.form(box(-40, -18, 80, 13, 6), CORAL, shade=6)
    diamonds(d, (0, 28, 19, 0), (62, 52, 19, 20))


def chest(d, wood, band, half, heap):
    d.form(f'M{-half + 6} 0 L{-half + 12} -52 Q0 -72 {half - 12} -52 L{half - 6} 0 Z', darker(wood), shade=0)
    diamonds(d, *heap)
    d.form(box(-half, 0, 2 * half, 66, 9), wood, shade=14)
    for x in (-half + 12, half - 26):
        d.form(box(x, 0, 14, 66, 2), band, shade=4)
    d.form(box(-half - 4, -4, 2 * half + 8, 15, 6), band, shade=8)
    d.form(box(-12, 4, 24, 30, 7), band, shade=5)
    d.flat(circle(0, 18, 4.5), INK)


def cart(d):
    diamonds(d, (0, -56, 25, 4), (-34, -40, 25, -20), (34, -42, 25, 18), (-60, -18, 23, -28), (60, -18, 23, 26),
             (-20, -16, 26, -6), (22, -16, 26, 10))
    d.form(corners((-82, -4), (82, -4), (66, 50), (-66, 50)), VIOLET, shade=16)
    d.form(box(-88, -10, 176, 16, 7), AMBER, shade=8)
    d.form(star(0, 27, 15), AMBER, shade=0, ink=3)
    for x in (-46, 46):
        d.form(circle(x, 55, 20), WOOD, shade=6)
        d.form(circle(x, 55, 7), AMBER, shade=0, ink=3)


def diamond_packs():
    packs = [
        lambda d: diamonds(d, (0, 4, 50, -6)),
        lambda d: diamonds(d, (0, -24, 42, 0), (-38, 24, 35, -18), (38, 26, 35, 16)),
        pouch,
        lambda d: chest(d, WOOD, STEEL, 58, [(0, -30, 24, 0), (-28, -12, 23, -18), (28, -12, 23, 16)]),
        lambda d: chest(d, CORAL, AMBER, 76, [(-20, -40, 24, -10), (22, -42, 25, 12), (-48, -14, 23, -22),
                                              (48, -14, 23, 22), (0, -14, 26, 0)]),
        cart,
    ]
    for number, pack in enumerate(packs, 1):
        d = drawing(192, 160, center=True)
        pack(d)
        for x, y, r in ((-74, -52, 12), (76, -60, 9), (-84, 30, 7))[:(number + 1) // 2]:
            sparkle(d, x, y, r)
        d.save(f'common/shop_goods_dia_{number}')


def stamp_mark():
    """A backpack in red stamping ink."""
    d = drawing(212, 212, center=True)
    d.flat(circle(0, 0, 100), CORAL)
    d.line(circle(0, 0, 86), PAPER, 6)
    d.line('M-16 -42 Q0 -72 16 -42', PAPER, 8)
    d.flat(box(-54, -4, 108, 46, 12), PAPER)
    d.flat(box(-42, -46, 84, 100, 24), PAPER)
    d.line('M-42 -16 Q0 10 42 -16 M-42 -4 V42 M42 -4 V42', CORAL, 5)
    d.line(box(-24, 18, 48, 24, 8), CORAL, 5)
    d.flat(box(-7, -12, 14, 20, 5), CORAL)
    d.save('shop/stamp_mark')


def ad_theatre():
    d = drawing(170, 140, center=True)
    d.form(box(-72, -46, 144, 100, 8), NIGHT, shade=0)
    d.flat(circle(0, 6, 36), '#fff3c9', .25)
    d.form(corners((-13, -14), (22, 6), (-13, 26)), AMBER, shade=0)
    for side in (-1, 1):
        d.form(f'M{72 * side} -46 H{32 * side} Q{34 * side} 0 {60 * side} 16 L{52 * side} 52 H{72 * side} Z', CORAL, shade=7)
    d.form('M-78 -56 Q0 -74 78 -56 V-38 q-19.5 16 -39 0 q-19.5 16 -39 0 q-19.5 16 -39 0 q-19.5 16 -39 0 Z', TEAL, shade=8)
    d.form(box(-81, 48, 162, 17, 7), WOOD, shade=8)
    d.save('shop/ad_theatre')


def open_parcel():
    """A box that Pim has packed and can't tie: its string has come undone."""
    d = drawing(260, 210, center=True)
    paper, flap = '#c9935a', '#dcab72'
    d.form('M-70 -34 L-104 -62 L-26 -74 L0 -44 Z', flap, shade=0)
    d.form('M70 -34 L104 -62 L26 -74 L0 -44 Z', darker(flap), shade=0)
    d.form('M-70 -34 L0 -44 L70 -34 L0 -18 Z', '#6b4a4f', shade=0)
    d.form('M-70 -34 L0 -18 V78 L-70 56 Z', paper, shade=0)
    d.form('M70 -34 L0 -18 V78 L70 56 Z', darker(paper), shade=0)
    d.form('M-70 -34 L0 -18 L-20 12 L-94 -8 Z', flap, shade=0)
    d.form('M70 -34 L0 -18 L20 12 L94 -8 Z', mixed(flap, darker(flap), .5), shade=0)
    string = 'M-116 84 Q-84 58 -60 78 Q-34 102 -14 88 Q20 66 40 88 Q60 104 82 84 Q96 66 112 78'
    d.line(string, INK, 11)
    d.line(string, CORAL, 4.5)
    d.form(star(-36, 34, 12), AMBER, shade=0, ink=3.5)
    d.save('shop/open_parcel')


def draw():
    open_parcel()
    diamond_packs()
    stamp_mark()
    ad_theatre()


if __name__ == '__main__':
    draw()
