"""Writes content/tables/equipment_type.json, and equipment.json from each type's base numbers and the tier and merge curves.

Row order is fixed, because saves hold the row's position: generation * 36 + type * 4 + tier, then the runes,
then LATER_ITEMS.
"""
from collections import namedtuple

from table_file import write_table

WEAPON, SHIELD, ARMOR, POTION, RUNE = range(5)  # main type: what an item does in battle
FRONT, BACK, ANY_ROW = 0, 1, 2  # target range
RANDOM, LOWEST_HP, EVERYONE = 0, 1, 2  # target choice
NO_TARGET = (-1, -1, -1, 0)

Item = namedtuple("Item", "key main_type shape cooldown_sec value price target")  # target: range, choice, count, correction
ITEMS = [
    Item("SWORD_SHORT", WEAPON, 1, 2.5, 28, 10, (FRONT, RANDOM, 1, 1)),
    Item("SWORD", WEAPON, 2, 3.5, 60, 15, (FRONT, RANDOM, 1, 1)),
    Item("AXE", WEAPON, 17, 4.5, 85, 15, (FRONT, RANDOM, 2, 0.8)),
    Item("BOW", WEAPON, 18, 4, 90, 20, (BACK, LOWEST_HP, 1, 1)),
    Item("WAND", WEAPON, 1, 4, 44, 10, (ANY_ROW, RANDOM, 2, 0.85)),
    Item("STAFF", WEAPON, 2, 5, 85, 15, (ANY_ROW, EVERYONE, 0, 0.8)),
    Item("SHIELD", SHIELD, 4, 4, 20, 16, NO_TARGET),
    Item("ARMOR", ARMOR, 4, 0, 120, 16, NO_TARGET),
    Item("POTION", POTION, 0, 5, 35, 8, NO_TARGET),
]
# Key, price, enabled. The gold rune is retired; its row stays so that old saves can be refunded.
RUNES = [("FORCE", 8, 1), ("SPEED", 15, 1), ("GOLD", 25, 0), ("RESONANCE", 15, 1), ("TWINS", 25, 1)]
LATER_ITEMS = [
    # New item types go above this line, so that no existing row moves. Their type numbers follow the runes'.
]

VALUE_BY_GENERATION = [1, 1.25]
VALUE_BY_TIER = [1, 1.6, 2.5, 4]
VALUE_BY_MERGE_LEVEL = [1, 1.9, 3.6]
PRICE_BY_TIER = [1, 1.8, 2.6, 3.8]

# (generation, key, tier) -> shape. The intro battle's fixed layout needs a slim axe and bow.
SHAPE_OVERRIDES = {(1, "AXE", 3): 1, (1, "BOW", 3): 2}


def round_half_up(number):
    return int(number + 0.5)


def type_rows():
    types = [(item.key, item.main_type, 1) for item in ITEMS]
    types += [(f"RUNE_{key}", RUNE, enabled) for key, _, enabled in RUNES]
    types += [(item.key, item.main_type, 1) for item in LATER_ITEMS]
    for number, (key, main_type, enabled) in enumerate(types):
        yield {"t": number, "n": f"EQUIPMENT_TYPE_{key}", "m_t": main_type, "en": enabled}


def row(name, item_type, generation, tier, shape, price, cooldown_sec, values, target, enabled):
    return {"n": name, "t": item_type, "gn": generation, "tr": tier, "ap_t": shape, "pr_b": price, "pr_s": price // 2,
            "ct": cooldown_sec, **dict(zip(("b_lv_1", "b_lv_2", "b_lv_3"), values)),
            **dict(zip(("tg_rg", "tg_t", "tg_c", "tg_cr"), target)), "en": enabled}


def tier_rows(item, item_type, generation):
    for tier, tier_factor in enumerate(VALUE_BY_TIER):
        values = [round_half_up(item.value * VALUE_BY_GENERATION[generation] * tier_factor * merge) for merge in VALUE_BY_MERGE_LEVEL]
        shape = SHAPE_OVERRIDES.get((generation, item.key, tier), item.shape)
        yield row(f"EQUIPMENT_{item.key}_{tier}_NAME", item_type, generation, tier, shape,
                  round_half_up(item.price * PRICE_BY_TIER[tier]), item.cooldown_sec, values, item.target, 1)


def rows():
    generations = range(len(VALUE_BY_GENERATION))
    for generation in generations:
        for item_type, item in enumerate(ITEMS):
            yield from tier_rows(item, item_type, generation)
    for item_type, (key, price, enabled) in enumerate(RUNES, start=len(ITEMS)):
        yield row(f"EQUIPMENT_TYPE_RUNE_{key}", item_type, 0, 0, 0, price, 0, [0, 0, 0], NO_TARGET, enabled)
    for item_type, item in enumerate(LATER_ITEMS, start=len(ITEMS) + len(RUNES)):
        for generation in generations:
            yield from tier_rows(item, item_type, generation)


if __name__ == "__main__":
    write_table("equipment_type", type_rows())
    write_table("equipment", ({"i": index, **fields} for index, fields in enumerate(rows())))
