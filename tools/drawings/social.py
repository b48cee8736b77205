"""Mail and chat icons, and the notice banners that the server hands out as PNG files."""
import ctypes

from brushes import *

BANNERS = ART.parent / 'server' / 'notices'
BANNER_WIDTH, BANNER_HEIGHT, BANNER_ZOOM = 612, 220, 1.5
# Sky colours of each featured soldier, from the top down.
FEATURED = {301: ('#2c4a8f', '#7fb4ee'), 302: ('#2a2350', '#8d6fc4'), 303: ('#1f4a4a', '#79c58a'),
            304: ('#8f3f55', '#f5b53f'), 305: ('#4a1f45', '#e8604c'), 306: ('#33402f', '#c7b25a')}


# ---- icons
def chat(d):
    d.form('M-12 -26 H12 A21 21 0 0 1 12 16 H0 L-17 29 L-15 16 A21 21 0 0 1 -12 -26 Z', WHITE, shade=6)
    for x in (-14, 0, 14):
        d.flat(circle(x, -5, 4.4), INK)


def send(d):
    d.form(corners((-8, 8), (-5, 27), (8, 13)), PAPER_DARK, shade=0)
    d.form(corners((-30, -2), (29, -25), (17, 22), (-8, 8)), WHITE, shade=7)
    d.line('M-8 8 L27 -23', width=3)


def block(d):
    d.limb(circle(0, 0, 23) + ' M-15 -15 L15 15', WHITE, width=8)


def flag(d):
    d.form('M-18 -24 C-4 -34 10 -14 28 -24 V6 C10 16 -4 -4 -18 6 Z', WHITE, shade=8)
    d.limb('M-20 -27 V28', WOOD, width=5, ink=3.5)


def bug(d):
    for side in (-1, 1):
        d.line(f'M{side * 16} -2 l{side * 13} -6 M{side * 18} 9 h{side * 13} M{side * 15} 19 l{side * 12} 8 '
               f'M{side * 5} -22 q{side * 3} -9 {side * 10} -9')
    d.form(circle(0, -14, 12), NIGHT, shade=0)
    d.form(oval(0, 9, 21, 22), CORAL, shade=7)
    d.line('M0 -12 V30', width=3)
    for x, y in ((-10, 2), (10, 2), (-9, 16), (9, 16)):
        d.flat(circle(x, y, 3.8), INK)


def survey(d):
    d.form(box(-24, -26, 48, 58, 7), WOOD, shade=6)
    d.form(box(-17, -19, 34, 44, 3), PAPER, shade=0, ink=3)
    d.form(box(-11, -32, 22, 14, 5), AMBER, shade=4, ink=3)
    for y in (-6, 11):
        d.line(f'M-11 {y} l4 4 l6 -8', TEAL, 3.5)
        d.line(f'M4 {y} h8', '#8a6f5a', 3)


def letter(d):
    d.form(corners((-29, -4), (0, -27), (29, -4)), PAPER_DARK, shade=0, ink=3)
    d.form(box(-20, -27, 40, 44, 4), WHITE, shade=5, ink=3)
    d.line('M-12 -17 h22 M-12 -9 h22 M-12 -1 h12', '#8a6f5a', 2.5)
    d.form('M-29 -4 L0 13 L29 -4 V24 Q29 29 24 29 H-24 Q-29 29 -29 24 Z', PAPER, shade=7, ink=3)
    d.form(circle(0, 14, 6), CORAL, shade=2, ink=3)


def mailbox():
    d = drawing(220, 220, center=True)
    d.flat(oval(0, 98, 72, 10), PAPER_DARK)
    d.form(box(-11, 10, 26, 90, 5), WOOD)
    d.form('M-44 -72 H46 A36 36 0 0 1 82 -36 V20 H-44 Z', TEAL, shade=16)
    d.form('M-78 20 V-36 A34 36 0 0 1 -10 -36 V20 Z', TEAL, shade=0)
    d.form('M-68 20 V-36 A24 26 0 0 1 -20 -36 V20 Z', NIGHT, shade=0, ink=3)
    d.form('M-78 20 H-10 L-22 46 Q-62 66 -92 46 Z', darker(TEAL), shade=0)
    d.limb('M14 -14 H62', WOOD, width=5, ink=3.5)
    d.form(box(46, -16, 22, 26, 4), CORAL, shade=6)
    d.form(circle(14, -14, 7), AMBER, shade=0, ink=3)
    d.glint(6, -56, 20, 4, alpha=.4)
    for x in (-30, 22):
        d.form(f'M{x} 100 l-4 -16 l9 7 l4 -15 l5 15 l8 -7 l-3 16 Z', LEAF, shade=5, ink=3)
    d.save('social/mailbox')


# ---- banners; the client writes the caption on the left half
def place(d, name, x, y, width, height):
    """Inlines a drawing of content/art, centred on a point."""
    prefix = name.replace('/', '_')
    svg = (ART / f'{name}.svg').read_text().replace('id="', f'id="{prefix}').replace('url(#', f'url(#{prefix}')
    d.put(svg.replace('<svg ', f'<svg x="{x - width / 2}" y="{y - height / 2}" width="{width}" height="{height}" ', 1))


def card(d, portrait, color, x, y, turn):
    with d.group(f'translate({x} {y}) rotate({turn})'):
        d.form(box(-90, -90, 180, 180, 34), AMBER, shade=5)
        d.form(box(-79, -79, 158, 158, 25), color, shade=0, inner=lambda: place(d, portrait, 0, 0, 158, 158))


def sparkles(d, *places):
    for x, y, r in places:
        d.flat(star(x, y, r, .3, 4), '#ffe06b')


def hills(d, color):
    d.flat('M0 186 Q90 150 190 184 T400 178 T612 170 V220 H0 Z', color, .55)
    d.flat('M0 206 Q140 182 280 204 T612 198 V220 H0 Z', color)


def welcome(d):
    d.flat(circle(306, 44, 44), '#fff2c4', .18)
    d.flat(circle(306, 44, 28), '#fff2c4')
    d.flat('M530 220 V52 h-8 V20 h18 v12 h14 V20 h18 v12 h14 V20 h18 V52 h-8 V220 Z', '#4b3f7d')
    d.flat('M554 104 V82 a9 9 0 0 1 18 0 v22 Z', '#ffd98a')
    hills(d, '#2b3560')
    sparkles(d, (40, 30, 7), (220, 24, 6))
    card(d, 'portrait/tavi', WATER, 428, 114, -5)


def packing(d):
    hills(d, '#1f4f5c')
    with d.group('translate(456 112) rotate(4)'):
        d.form(box(-124, -88, 248, 176, 24), WOOD, shade=12)
        cells = ((0, 0, 1, 2, TIERS[2]), (1, 0, 1, 1, TIERS[1]), (2, 0, 1, 2, TIERS[3]), (1, 1, 1, 1, TIERS[0]))
        for column, row, width, height, color in cells:
            d.form(box(-109 + 74 * column, -72 + 74 * row, 74 * width - 4, 74 * height - 4, 14), color, shade=6)
        place(d, 'equipment/sword_0_2_1', -74, 0, 66, 132)
        place(d, 'equipment/staff_0_3_1', 74, 0, 66, 132)
        place(d, 'common/potion', 0, -37, 60, 60)
        place(d, 'common/equipment_type_shield', 0, 37, 60, 60)
    sparkles(d, (322, 36, 12), (588, 196, 11), (36, 28, 7))


def featured(soldier):
    def paint(d):
        with d.group('translate(460 110)'):
            for turn in range(0, 360, 30):
                with d.group(f'rotate({turn})'):
                    d.flat(corners((0, 0), (-70, -540), (70, -540)), WHITE, .1)
        hills(d, darker(FEATURED[soldier][0]))
        card(d, f'soldier/{soldier}', TIERS[3], 460, 110, 5)
        sparkles(d, (338, 48, 14), (578, 40, 11), (584, 160, 15), (330, 168, 8))
    return paint


def write_png(svg, path):
    """Calls the libraries that the build links, so that drawing needs no further package."""
    rsvg, cairo, pointer = ctypes.CDLL('librsvg-2.so.2'), ctypes.CDLL('libcairo.so.2'), ctypes.c_void_p
    for function in (rsvg.rsvg_handle_new_from_data, cairo.cairo_image_surface_create, cairo.cairo_create):
        function.restype = pointer
    width, height = round(BANNER_WIDTH * BANNER_ZOOM), round(BANNER_HEIGHT * BANNER_ZOOM)
    picture = pointer(rsvg.rsvg_handle_new_from_data(svg, ctypes.c_size_t(len(svg)), None))
    surface = pointer(cairo.cairo_image_surface_create(0, width, height))
    area = (ctypes.c_double * 4)(0, 0, width, height)
    is_drawn = rsvg.rsvg_handle_render_document(picture, pointer(cairo.cairo_create(surface)), area, None)
    if not is_drawn or cairo.cairo_surface_write_to_png(surface, bytes(path)):
        raise OSError(f'{path} cannot be made')


def banner(name, sky, paint):
    d = drawing(BANNER_WIDTH, BANNER_HEIGHT)
    d.put(f'<linearGradient id="sky" x2="0" y2="1"><stop stop-color="{sky[0]}"/>'
          f'<stop offset="1" stop-color="{sky[1]}"/></linearGradient>')
    outline = box(1, 1, BANNER_WIDTH - 2, BANNER_HEIGHT - 2, 24)
    with d.inside(outline):
        d.flat(outline, 'url(#sky)')
        paint(d)
    BANNERS.mkdir(parents=True, exist_ok=True)
    write_png(d.text().encode(), BANNERS / f'{name}.png')


def draw():
    for icon in (chat, send, block, flag, bug, survey, letter):
        d = drawing(72, 72, center=True)
        icon(d)
        d.save(f'social/{icon.__name__}')
    mailbox()


# Not part of draw.py: a few pixels depend on the library's version, so each machine would write other files.
def draw_banners():
    banner('welcome', ('#2b2a63', '#e58a8a'), welcome)
    banner('packing', (NIGHT, TEAL), packing)
    for soldier, sky in FEATURED.items():
        banner(f'featured_{soldier}', sky, featured(soldier))


if __name__ == '__main__':
    draw()
    draw_banners()
