"""Writes a static table to content/tables, one row per line."""
import json
import pathlib

TABLES = pathlib.Path(__file__).resolve().parents[2] / 'content' / 'tables'


def write_table(name, rows):
    """`rows`: dictionaries whose keys are the table's columns, in the order they should appear."""
    lines = ',\n'.join(json.dumps(row, ensure_ascii=False) for row in rows)
    (TABLES / f'{name}.json').write_text('{"infos":[\n' + lines + '\n]}\n')
