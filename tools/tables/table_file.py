"""Writes a static table to content/tables, one row per line."""
import json
import pathlib
import re

TABLES = pathlib.Path(__file__).resolve().parents[2] / 'content' / 'tables'


def write_table(name, rows):
    """`rows`: dictionaries whose keys are the table's columns, in the order they should appear."""
    lines = ',\n'.join(json.dumps(row, ensure_ascii=False) for row in rows)
    (TABLES / f'{name}.json').write_text('{"infos":[\n' + lines + '\n]}\n')


def read_table(name):
    return json.loads((TABLES / f'{name}.json').read_text())['infos']


def enum_values(header, name):
    """The members of a C++ enumeration by name, so that scripts need not repeat its numbers."""
    source = next((TABLES.parents[1] / 'game').rglob(header)).read_text()
    body = re.search(r'enum class (?:\w+::)?' + name + r'\b[^{]*{([^}]*)}', re.sub(r'//.*', '', source)).group(1)
    values, number = {}, -1
    for member, given in re.findall(r'(\w+)(?:\s*=\s*(-?\d+))?', body):
        values[member] = number = int(given) if given else number + 1
    return values
