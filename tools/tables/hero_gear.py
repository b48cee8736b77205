"""Generates the tables of the hero's gear and of jewels:  python3 tools/tables/hero_gear.py"""
from table_file import enum_values, read_table, write_table

TIER_STARTS = [1, 11, 21, 51, 101]  # the last one is reached after two months
LEVEL_MAX = 300


def gear_row(n):
    """Total level n. The shown level keeps rising across tiers, because the team power counts it."""
    rating = round(n * (20 + 40 * (n - 1) / (LEVEL_MAX - 1)), 2)  # worth effective level n in the damage formulas
    return {'lv_t': n, 'tr': sum(start <= n for start in TIER_STARTS), 'lv': n, 'ct_g': 15 * n * n, 'ct_bp': n + n * n // 20,
            'st_atk': 2 * n, 'st_hp': 2 * n, 'st_cr': rating, 'st_h': rating, 'st_def': rating, 'st_dg': rating}


PART_COLUMNS = ['en_w', 'en_a', 'en_g', 'en_h', 'en_c', 'en_b']
PARTS_BY_LETTER = {'A': ['en_w', 'en_g', 'en_b'], 'B': ['en_a', 'en_h', 'en_c']}
WORTH_BY_TIER = [0.3, 0.5, 0.8, 1.2, 2, 3]  # percent of the team's damage or survival

# Id, ability, and its ratio per percent of worth: a bonus that helps less often is larger. A part has up to seven
# sockets and takes each kind once, so each letter needs seven kinds.
JEWELS = [
    ('A1', 'ATK_ADD_ALL', 1),
    ('A2', 'ATK_SPEED_ADD_ALL_REALTIME', 1),
    ('A3', 'CRITICAL_RATIO_ADD_ALL', 5),
    ('A4', 'DAMAGE_ADD_TO_MONSTER_BOSS', 2),
    ('A5', 'ATK_ADD_ALL_STACK_PER_SEC', 0.6),
    ('A6', 'DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK', 1.5),
    ('A7', 'DAMAGE_ADD_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK', 1.5),
    ('B1', 'HP_MAX_ADD_ALL', 1),
    ('B2', 'DAMAGE_HURT_REDUCE_ADD_ALL', 1),
    ('B3', 'SHIELD_RATIO_ADD_ALL', 3),
    ('B4', 'HEAL_RATIO_ADD_ALL', 3),
    ('B5', 'HP_MAX_ADD_SOLDIER_FRONT', 1.5),
    ('B6', 'DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_ATTACK_AREA', 3),
    ('B7', 'DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK', 1.5),
]
ABILITY = enum_values('ability_index.h', 'index')
ABILITY_ROWS = read_table('ability')


def jewel_row(jewel_id, ability, factor):
    row = {'id': jewel_id, 'ab_i': ABILITY[ability]}
    row |= {column: int(column in PARTS_BY_LETTER[jewel_id[0]]) for column in PART_COLUMNS}
    row |= {f'ab_r_{tier}': round(worth * factor + 1e-9, 1) for tier, worth in enumerate(WORTH_BY_TIER)}
    return row | {'i_e': 1, 'd': ABILITY_ROWS[ABILITY[ability]]['d']}


if __name__ == '__main__':
    write_table('equipment_hero', [gear_row(n) for n in range(1, LEVEL_MAX + 1)])
    write_table('jewel', [jewel_row(*jewel) for jewel in JEWELS])
