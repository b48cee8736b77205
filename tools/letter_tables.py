#!/usr/bin/env python3
"""Writes engine/base/letter_tables.inc from Debian's package unicode-data:

    tools/letter_tables.py > engine/base/letter_tables.inc
"""


def read_letters(path="/usr/share/unicode/UnicodeData.txt"):
    kinds, capitals, before = {}, {}, 0
    with open(path, encoding="ascii") as lines:
        for line in lines:
            code, name, kind, *_, capital, _, _ = line.split(";")
            code = int(code, 16)
            for each in range(before if name.endswith("Last>") else code, code + 1):
                kinds[each] = kind[0]
            if capital:
                capitals[code] = int(capital, 16)
            before = code
    return kinds, capitals


def ranges_of(kind, kinds):
    ranges = []
    for code in sorted(code for code in kinds if kinds[code] == kind):
        if ranges and ranges[-1][1] == code - 1:
            ranges[-1][1] = code
        else:
            ranges.append([code, code])
    return ranges


def capital_runs(capitals):
    """Groups runs of adjacent or alternating letters that have the same offset to their capitals."""
    runs = []
    for code, capital in sorted(capitals.items()):
        if runs:
            first, last, step, away = runs[-1]
            if away == capital - code and code - last in ([1, 2] if first == last else [step]):
                runs[-1][1:3] = code, code - last
                continue
        runs.append([code, code, 1, capital - code])
    return runs


def write(declared, rows):
    print(f"constexpr {declared}[] = {{")
    line = "   "
    for row in rows:
        cell = " {" + ", ".join(str(each) for each in row) + "},"
        if len(line + cell) > 110:
            print(line)
            line = "   "
        line += cell
    print(line + "\n};")


kinds, capitals = read_letters()
print("// Written by tools/letter_tables.py.")
write("letter_range LETTERS", ranges_of("L", kinds))
write("letter_range NUMBERS", ranges_of("N", kinds))
write("capital_run CAPITALS", capital_runs(capitals))
