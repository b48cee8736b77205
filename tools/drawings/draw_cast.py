"""Writes the drawings and skeletons of the cast.

    python3 tools/drawings/draw_cast.py [NAME ...]                  all figures, or those named
    python3 tools/drawings/draw_cast.py --sheet FILE.svg [NAME ...] a contact sheet of them instead
"""
import argparse
import pathlib
import sys

from brushes import AMBER, INK, WHITE, box, darker, star
from cast import badges, bosses, cave_elites, cave_monsters, elites, monsters, props, soldiers, speakers
from cast.rig import canvas

PIECE = 'M14 22 H38 A13 13 0 1 1 58 22 H82 V44 A13 13 0 1 1 82 64 V92 H14 V66 A11 11 0 1 0 14 48 Z'  # a jigsaw piece


def soldier_pictures(index, f, emblem, color):
    piece = canvas(100, 100)
    with piece.at(-6, 4, size=.96):
        piece.form(PIECE, AMBER, 0, 0)
        with piece.inside(PIECE), piece.at(10, 14, size=.84):
            piece.paste(f.portrait(box(-20, -20, 140, 140)))
        piece.line(PIECE, INK, 4)
    icon = canvas(100, 100)
    with icon.filled(box(2, 2, 96, 96, 20), darker(color), 0):
        icon.flat(star(50, 50, 80, .5, 10), color)
        icon.glow(50, 50, 48, WHITE, .4)
        with icon.at(50, 50):
            emblem(icon)
    return {f'soldier/{index}': f.portrait(), f'soldier/soul_{index}': piece, f'soldier_skill/{index}_a': icon}


def cast():
    """Yields every figure with its pictures by path."""
    for index, make, emblem, color in soldiers.ROSTER + speakers.WARDENS:
        f = make().finish(emblem)
        yield f, soldier_pictures(index, f, emblem, color)
    others = [make().finish() for make in speakers.SPEAKERS]
    foes = (monsters, elites, cave_monsters, cave_elites, bosses)
    for f in others + [f for each in foes for f in each.figures()]:
        yield f, {f'portrait/{f.name}': f.portrait()} if f.portrait_view else {}


def chosen(names):
    """The named figures, or all, with their pictures by path."""
    figures = [(f, pictures) for f, pictures in cast() if not names or f.name in names]
    unknown = set(names) - {f.name for f, _ in figures}
    if unknown:
        sys.exit(f'No such figure: {", ".join(sorted(unknown))}')
    return figures


def contact_sheet(figures, width=1800):
    """Every figure and skin at rest. A second body is drawn over its first."""
    d, x, y, row_height, last = canvas(width, 0), 0, 0, 0, None
    for f in figures:
        for skin in [None, *f.skins]:
            if not f.name.endswith('_sub'):
                cell = f.frame[0] * .82
                if x + cell > width:
                    x, y, row_height = 0, y + row_height, 0
                row_height = max(row_height, f.frame[1] + f.frame[2])
                last, x = (x + cell / 2, y + f.frame[1]), x + cell
            with d.at(*last):
                f.paint(d, skin)
    d.height = y + row_height
    d.lines.insert(0, f'<path d="{box(0, 0, width, d.height)}" fill="#5d6b96"/>')
    return d.text()


def draw(names=()):
    props.draw_shared_effects()
    badges.draw()
    for f, pictures in chosen(names):
        f.save()
        for path, d in pictures.items():
            d.save(path)


if __name__ == '__main__':
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawTextHelpFormatter)
    parser.add_argument('--sheet', type=pathlib.Path)
    parser.add_argument('names', nargs='*')
    options = parser.parse_args()
    if options.sheet:
        options.sheet.write_text(contact_sheet(f for f, _ in chosen(options.names)))
    else:
        draw(options.names)
