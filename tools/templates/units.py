"""Writes the one-line templates of monsters, soldiers and the hero from their tables:  python3 tools/templates/units.py

Each line names a shared template in content/prefab/unit/. The chapter bosses' templates are written by hand."""
import json
import pathlib

CONTENT = pathlib.Path(__file__).resolve().parents[2] / 'content'
UNITS = CONTENT / 'prefab' / 'unit'

SHAKE_BY_GRADE = {'normal': 1, 'elite': 1.5, 'boss_stage': 2.2}  # factor on the camera shake of its hits
KINDS = {'fencing_prawn': 'eagle_swordman', 'beetle_mount': 'king_crab_archer',
         'frog_choir': 'slime_undead_magician'}  # figures that behave like another, whose kind they share
FIGURES = {'ui': (1.8, 'idle'), 'ui_mid': (1.3, 'idle'), 'frame': (1, 'frame')}  # folder: scale, first clip
CUT_IN_SCALE = 1.2


def rows(table):
    return json.loads((CONTENT / 'tables' / f'{table}.json').read_text())['infos']


def write(path, line):
    file = UNITS / f'{path}.xml'
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(line + '\n')


def write_figure(kind, folder, name):
    size, clip = FIGURES[folder]
    write(f'{kind}/{folder}/{name}', f'<use template="unit/common/figure" figure="{name}" size="{size}" plays="{clip}"/>')


for row in rows('unit_monster_v2'):
    name, grade = row['filename'], row['grade']
    if grade in SHAKE_BY_GRADE:
        kind = KINDS.get(name, name)
        if not (UNITS / 'monster' / 'kind' / f'{kind}.xml').exists():
            kind = 'plain'
        write(f'monster/{grade}/{name}',
              f'<use template="unit/monster/kind/{kind}" figure="{name}" shake="{SHAKE_BY_GRADE[grade]}"/>')

for row in rows('unit_soldier'):
    for folder in FIGURES:
        write_figure('soldier', folder, row['f'])
    write(f'soldier/battle/{row["f"]}', f'<figure figure="unit/{row["f"]}" size="0" scale="{CUT_IN_SCALE}"/>')

for row in rows('unit_hero'):
    for folder in ('ui', 'ui_mid'):
        write_figure('hero', folder, row['f'])
