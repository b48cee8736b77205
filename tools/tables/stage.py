"""Generates the tables stage, stage_maze and stage_event_room:  python3 tools/tables/stage.py"""
from table_file import write_table

CHAPTER_LAST_STAGE = {1: 10, 2: 30, 3: 40, 4: 120}
FLOORS_FROM_STAGE = {1: 3, 2: 4, 5: 5, 10: 6, 16: 7}
LAST_PLAYABLE_STAGE = 30  # the rows above it serve the tower and the Mimic Cellar

FOOD_START, FOOD_PER_CLIMB, FOOD_PER_WIN = 25, 12, 1
FIRST_JEWEL_BOX_STAGE = 7
# The boss's attack and HP by stage, on top of the monsters' factors; 1 where none is given.
BOSS_FACTORS = {
    1: (0.6, 0.8),  # a new player who buys only the sword and the shield of the tutorial must win
    2: (0.85, 1.05),  # met before the first upgrade, and perhaps with a supporter in front
    5: (0.95, 1.1), 7: (1, 1.05), 8: (1.1, 1.1), 10: (1.45, 1.2), 11: (1.3, 0.95), 12: (1.2, 0.85), 13: (0.95, 1.05),
    14: (0.65, 1), 15: (1.05, 1.2), 16: (1.15, 0.7), 17: (1.2, 0.74), 18: (1.05, 0.7), 19: (2.4, 1.25),
    20: (1.6, 0.75), 21: (0.9, 1.1), 22: (1, 1.15), 23: (1.45, 0.95), 24: (1.25, 0.75), 25: (1.1, 0.9), 26: (0.65, 1),
    27: (1.4, 1.05), 28: (1.35, 0.8), 29: (1.05, 1), 30: (1.8, 0.95),
}
# From this stage on, the floors from this one up have a third monster.
CROWDED_FROM_STAGE, CROWDED_FROM_FLOOR = 11, 3

ATTACK_PER_FLOOR, HP_PER_FLOOR = 0.15, 0.4
# The monsters' attack and HP by stage, on top of their level; stages in between are interpolated.
# Tuned with tools/autoplay against the targets in docs/pacing.md.
STAGE_FACTORS = {
    1: (0.3, 0.5), 2: (0.5, 0.7), 3: (0.75, 0.9), 4: (0.77, 0.93), 5: (0.8, 0.76), 6: (0.75, 0.9), 9: (0.7, 0.88),
    10: (1, 0.9),  # the first wall, which is its boss
    11: (0.97, 1.45), 12: (0.95, 1.32), 13: (0.83, 1.06), 14: (1.19, 0.95), 15: (1.07, 0.94), 16: (0.77, 1.22),
    17: (0.63, 1.24),
    18: (1.1, 1.2), 19: (1.03, 0.84), 20: (0.93, 1.06),  # the second
    21: (0.84, 0.87), 22: (0.98, 0.78), 23: (0.73, 1.11), 24: (0.78, 1.03), 25: (0.59, 0.87), 26: (1.08, 0.73),
    27: (0.71, 0.78), 28: (0.66, 0.93), 29: (0.69, 0.8),
    30: (0.71, 0.99),  # the last playable stage, decided by its boss
    31: (0.72, 0.58),  # and above
}


def floor_count(stage):
    return FLOORS_FROM_STAGE[max(first for first in FLOORS_FROM_STAGE if first <= stage)]


def stage_factors(stage):
    below = max(known for known in STAGE_FACTORS if known <= stage)
    above = min((known for known in STAGE_FACTORS if known >= stage), default=below)
    share = (stage - below) / max(above - below, 1)
    return [low + (high - low) * share for low, high in zip(STAGE_FACTORS[below], STAGE_FACTORS[above])]


def idle_card_keys(stage):
    """After the story there are more, so that the first generation of cards is complete within half a year."""
    return 2 if stage < LAST_PLAYABLE_STAGE else 12


def stage_rows():
    first = 1
    for chapter, last in CHAPTER_LAST_STAGE.items():
        for s in range(first, last + 1):
            yield {
                'id': s, 'st': s, 'ct': chapter, 'ct_st': s - first + 1,
                'fd': FOOD_START, 'fd_f': FOOD_PER_CLIMB, 'fd_k': FOOD_PER_WIN,
                'rw_g': 400 * s, 'rw_e': 150 * s, 'rw_bp': 10, 'rw_tc': 40, 'rw_b': 3 * s,
                'rw_j': 1 if s >= FIRST_JEWEL_BOX_STAGE else 0, 'rw_r': 100,
                'rw_t_g': 40 * s, 'rw_t_e': 15 * s, 'rw_t_bp': idle_card_keys(s), 'rw_t_tc': 5, 'rw_t_b': 1 + s // 5,
                'rw_t_j': 8, 'rw_t_r': 5,
            }
        first = last + 1


def monster_count(stage, floor):
    if stage == 1:
        return 1
    return 3 if stage >= CROWDED_FROM_STAGE and floor >= CROWDED_FROM_FLOOR else 2


def floor_layout(stage, floor):
    """Columns, rows, monster cells, and the ranges of chests, traps and shrines."""
    if floor == floor_count(stage):
        return 1, 3, 0, (0, 0), (0, 0), (1, 1)
    monsters = monster_count(stage, floor)
    return 1 + monsters, 3, monsters, (1, 2), (0, 1), (0, 1)  # a column for each, so that few rooms are empty


def floor_row(stage, floor):
    columns, rows, monsters, chests, traps, shrines = floor_layout(stage, floor)
    attack, hp = stage_factors(stage)
    boss_attack, boss_hp = BOSS_FACTORS.get(stage, (1, 1))
    level = 2 * stage - 1
    return {
        'id': stage, 'fl': floor, 'sz_x': columns, 'sz_y': rows,
        'du_lv': stage, 'bs_lv': level, 'mt_1_lv': level, 'mt_1_ct': monsters, 'mt_2_ct': 0,
        'of_mt_a': round(attack * (1 + ATTACK_PER_FLOOR * (floor - 1)), 4),
        'of_mt_h': round(hp * (1 + HP_PER_FLOOR * (floor - 1)), 4),
        'of_bs_a': float(boss_attack), 'of_bs_h': float(boss_hp),
        'ct_mn': chests[0], 'ct_mx': chests[1], 'tr_mn': traps[0], 'tr_mx': traps[1],
        'sh_mn': shrines[0], 'sh_mx': shrines[1],
    }


def event_room_rows():
    for floors in sorted(set(FLOORS_FROM_STAGE.values())):
        yield {'fl': floors, 'bd': 1, 'fl_mn': 2, 'fl_mx': min(4, floors - 1), 'bl_ct': 1, 'ft_ct': 1}
        if floors >= 7:
            yield {'fl': floors, 'bd': 2, 'fl_mn': 5, 'fl_mx': 6, 'bl_ct': 0, 'ft_ct': 1}


if __name__ == '__main__':
    stages = list(stage_rows())
    write_table('stage', stages)
    write_table('stage_maze', [floor_row(row['st'], floor)
                               for row in stages for floor in range(1, floor_count(row['st']) + 1)])
    write_table('stage_event_room', event_room_rows())
