"""Generates the tables of relics, shrines, blessings, destiny cards and traps:  python3 tools/tables/maze_events.py

A row is (id, ability, ratio ...). A bonus that needs a certain backpack or helps only the soldiers is larger than
one that always helps everything, so that each is the best pick for some party."""
from table_file import enum_values, write_table

ABILITY = enum_values('ability_index.h', 'index')

# The hundreds digit is the tier + 1. Worth about 6, 10 and 16% of the team's damage or survival.
RELICS = [
    (101, 'DAMAGE_ADD_ALL', 6),
    (102, 'HP_MAX_ADD_ALL', 7),
    (103, 'ATK_SPEED_ADD_ALL_REALTIME', 6),
    (104, 'CRITICAL_PROB_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK', 15),  # flurry
    (105, 'DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK', 10),  # bulwark
    (106, 'DAMAGE_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK', 9),  # marksman
    (107, 'ATK_SPEED_ADD_ALL_WHEN_WAND_EXIST_IN_BACKPACK', 9),  # storm
    (108, 'ATK_ADD_ALL_WHEN_WEAPON_KIND_3_IN_BACKPACK', 9),  # arsenal
    (109, 'FOOD_ADD_WHEN_STAGE_NEXT_FLOOR', 6),
    (110, 'COIN_ADD_AFTER_BATTLE_WIN', 60),
    (111, 'MAZE_OBJ_SHOW_MONSTER', 1),
    (112, 'HEAL_ALL_AFTER_BATTLE_WIN', 4),
    (113, 'MAZE_OBJ_TRAP_REMOVE', 15),
    (114, 'CRITICAL_PROB_ADD_ALL_PER_CHEST_OPEN', 2),
    (201, 'ATTACK_AGAIN_SWORD_SHORT_AFTER_ATTACK', 30),  # flurry
    (202, 'CRITICAL_RATIO_ADD_ALL', 45),  # flurry
    (203, 'SHIELD_ADD_TO_ALL_WHEN_BATTLE_START_DUNGEON_HALF', 4),  # bulwark
    (204, 'ATK_ADD_ALL_WHEN_MORE_DEF_THEN_WEAPON_IN_BACKPACK', 25),  # bulwark
    (205, 'DAMAGE_ADD_BACK_ALL_WHEN_BOW_EXIST_IN_BACKPACK', 30),  # marksman
    (206, 'COOLTIME_SUB_EQUIPMENT_BOW', 20),  # marksman
    (207, 'DAMAGE_ADD_AREA_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK', 35),  # storm
    (208, 'DAMAGE_ADD_ALL_TO_ENEMY_DEBUFF', 20),  # storm
    (209, 'DAMAGE_ADD_ALL_WHEN_WEAPON_KIND_4_IN_BACKPACK', 16),  # arsenal
    (210, 'RUNE_RATIO_ADD_IF_RUNE_EXIST', 10),  # arsenal
    (211, 'DAMAGE_ADD_ALL_PER_MIMIC_KILL', 7),
    (212, 'HP_MAX_ADD_ALL_PER_FLOOR_CLEAR', 5),
    (213, 'ATK_SPEED_ADD_ALL_PER_CHEST_OPEN', 2),
    (214, 'SHOP_EQUIPMENT_COST_SUB', 15),
    (215, 'SHOP_EQUIPMENT_PICK_PROB_MUL_TIER_3', 400),
    (301, 'ATK_SPEED_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK', 20),  # flurry
    (302, 'DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_DEF_KIND_3_IN_BACKPACK', 28),  # bulwark
    (303, 'ATK_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK', 20),  # marksman
    (304, 'DAMAGE_ADD_ALL_IF_MONSTER_2_OR_MORE_EXIST', 45),  # storm
    (305, 'ATK_ADD_ALL_WHEN_WEAPON_KIND_5_IN_BACKPACK', 28),  # arsenal
    (306, 'REVIVAL_ONCE', 40),
    (307, 'ATK_AND_HP_MAX_ADD_ALL', 9),
]
UNLIMITED_RELICS = (101, 102, 103)  # so that there is always something to offer
RELICS_WITH_OWN_TEXT = (113,)

# The hundreds digit is the tier + 1. Worth about 4, 6, 9 and 14%; tier 0 can be taken again and again.
SHRINE_REVIVAL, SHRINE_TIER_SPECIAL = 1, 99
SHRINES = [
    (SHRINE_REVIVAL, 'REVIVAL_SOLDIER_DIRECT', 50),
    (101, 'ATK_ADD_SOLDIER', 10),
    (102, 'HP_MAX_ADD_SOLDIER', 5),
    (103, 'CRITICAL_PROB_ADD_SOLDIER', 15),
    (104, 'DODGE_RATIO_ADD_SOLDIER', 4),
    (105, 'COOLTIME_SUB_SOLDIER', 8),
    (106, 'HEAL_SOLDIER_DIRECT', 40),
    (107, 'HEAL_RATIO_ADD_SOLDIER', 20),
    (108, 'FOOD_ADD_DIRECT', 8),
    (201, 'COOLTIME_SUB_EQUIPMENT_SWORD_SHORT', 15),  # flurry
    (202, 'SHIELD_ADD_EQUIPMENT_TYPE_SHIELD', 30),  # bulwark
    (203, 'ATK_ADD_EQUIPMENT_BOW', 18),  # marksman
    (204, 'ATK_ADD_EQUIPMENT_WAND', 22),  # storm
    (205, 'ATK_ADD_SOLDIER_WHEN_WEAPON_KIND_3_IN_BACKPACK', 18),  # arsenal
    (206, 'ATK_ADD_AND_HP_MAX_SUB_SOLDIER', 35, 8),
    (207, 'HP_MAX_ADD_AND_ATK_SUB_SOLDIER', 14, 15),
    (301, 'CRITICAL_PROB_ADD_SWORD_SHORT', 60),  # flurry
    (302, 'DAMAGE_HURT_REDUCE_ADD_SOLDIER_FRONT', 9),  # bulwark
    (303, 'DAMAGE_ADD_BACK_WHEN_ATTACK_BOW', 80),  # marksman
    (304, 'DAMAGE_ADD_WAND_TO_AREA', 100),  # storm
    (305, 'EQUIPMENT_VALUE_ADD_COMPOSE_LV_2_OR_MORE', 15),  # arsenal
    (401, 'ALL_STAT_ADD_SOLDIER', 7),
    (402, 'ATK_ADD_AND_HEAL_BLOCK_SOLDIER', 70),
    (403, 'COOLTIME_SUB_WHEN_SKILL_USE_SOLDIER', 40, 70),
    (404, 'DAMAGE_HURT_REDUCE_ADD_WHEN_HP_LOW', 50, 75),
]

# Percent chances of the tiers, from floor 1 up.
SHRINE_TIERS = [(70, 30, 0, 0), (55, 35, 10, 0), (40, 40, 17, 3), (30, 40, 23, 7), (20, 40, 28, 12), (15, 35, 33, 17),
                (10, 30, 38, 22)]
CHEST_TIERS = [(85, 15, 0), (65, 32, 3), (45, 45, 10), (30, 52, 18), (20, 55, 25), (15, 50, 35), (10, 50, 40)]
MIMIC_TIERS = [(55, 40, 5), (40, 50, 10), (25, 55, 20), (15, 55, 30), (10, 50, 40), (5, 50, 45), (0, 50, 50)]
MERCHANT_TIERS = [(60, 35, 5), (50, 40, 10), (40, 45, 15), (30, 50, 20), (25, 50, 25), (20, 50, 30), (15, 50, 35)]

# id, the focused option, the option for all
BLESSINGS = [
    (1, ('ATK_ADD_SOLDIER_MAX_ATK_1', 40), ('ATK_ADD_SOLDIER', 12)),
    (2, ('HP_MAX_ADD_SOLDIER_FRONT', 15), ('HP_MAX_ADD_SOLDIER', 9)),
    (3, ('ATK_SPEED_ADD_SOLDIER_BACK', 22), ('ATK_SPEED_ADD_SOLDIER_REALTIME', 12)),
    (4, ('DAMAGE_HURT_REDUCE_ADD_SOLDIER_MAX_HP_1', 20), ('DAMAGE_HURT_REDUCE_ADD_SOLDIER', 8)),
    (5, ('HEAL_SOLDIER_MIN_HP_RATIO_DIRECT', 100), ('HEAL_SOLDIER_DIRECT', 35)),
    (6, ('CRITICAL_PROB_ADD_SOLDIER_RANDOM_1', 60), ('CRITICAL_PROB_ADD_SOLDIER', 15)),
    (7, ('ATK_ADD_SOLDIER_BACK', 25), ('DAMAGE_ADD_ALL', 6)),
    (8, ('DAMAGE_HURT_REDUCE_ADD_SOLDIER_FRONT', 12), ('DODGE_RATIO_ADD_SOLDIER', 6)),
]

# id, percent chance of success, success, failure, first chapter
DESTINIES = [
    (1, 55, ('ATK_ADD_ALL', 12), ('ATK_SUB_ALL', 6), 1),
    (2, 60, ('HP_MAX_ADD_ALL', 12), ('HP_MAX_SUB_SOLDIER', 6), 1),
    (3, 65, ('COIN_ADD_DIRECT_USING_FORMULA', 30), ('COIN_SUB_DIRECT', 50), 1),
    (4, 50, ('ADVENTURE_ITEM_ADD_DIRECT', 1), ('HP_CURRENT_SUB_SOLDIER_RANDOM_1_DIRECT', 40), 1),
    (5, 70, ('FOOD_ADD_DIRECT', 10), ('FOOD_SUB_DIRECT', 8), 1),
    (6, 55, ('ATK_SPEED_ADD_ALL_REALTIME', 12), ('ATK_SPEED_SUB_ALL', 6), 1),
    (7, 75, ('HEAL_SOLDIER_RANDOM_1_DIRECT', 100), ('HP_CURRENT_SUB_ALL_USING_CURRRENT_DIRECT', 20), 1),
    (8, 60, ('ATK_ADD_SOLDIER_RANDOM_1', 100), ('HIT_SUB_ALL', 6), 1),
    (9, 65, ('ATK_SPEED_ADD_SOLDIER_RANDOM_1', 50), ('HP_CURRENT_SUB_ALL_USING_MAX_DIRECT', 25), 2),
    (10, 50, ('CRITICAL_PROB_ADD_ALL_REALTIME', 24), ('CRITICAL_PROB_SUB_ALL', 12), 2),
]

# id, ability, ratio, moves that it lasts (0: acts at once), draw weight, first floor
TRAPS = [
    (101, 'HP_CURRENT_SUB_ALL_USING_MAX_DIRECT', 10, 0, 30, 1),
    (102, 'FOOD_SUB_DIRECT', 4, 0, 20, 1),
    (103, 'COIN_SUB_DIRECT', 20, 0, 15, 2),
    (104, 'ATK_SUB_ALL', 15, 5, 15, 1),
    (105, 'ATK_SPEED_SUB_ALL', 15, 5, 12, 2),
    (106, 'HIT_SUB_ALL', 15, 5, 12, 3),
]


def relic_row(index, ability, ratio):
    return {'id': index, 'n': f'RELIC_{index}_NAME', 't': index // 100 - 1, 'ovl': 0 if index in UNLIMITED_RELICS else 1,
            'ab_i': ABILITY[ability], 'ab_r1': ratio, 'en': 1, 'd': f'RELIC_{index}_DESC' if index in RELICS_WITH_OWN_TEXT else ''}


def shrine_row(index, ability, ratio, second_ratio=-1):
    tier = SHRINE_TIER_SPECIAL if index == SHRINE_REVIVAL else index // 100 - 1
    return {'id': index, 'n': f'SHRINE_{index}_NAME', 't': tier, 'ovl': int(tier in (0, SHRINE_TIER_SPECIAL)),
            'ab_i': ABILITY[ability], 'ab_r1': ratio, 'ab_r2': second_ratio, 'en': 1}


def blessing_row(index, focus, spread):
    return {'id': index, 'n': f'BLESSING_{index}_NAME', 'de': f'BLESSING_{index}_DESC', 't1_ab_i': ABILITY[focus[0]],
            't1_ab_r': focus[1], 't2_ab_i': ABILITY[spread[0]], 't2_ab_r': spread[1], 'en': 1}


def destiny_row(index, chance, success, failure, chapter):
    return {'id': index, 'n': f'DESTINY_{index}_NAME', 'de': f'DESTINY_{index}_DESC', 's_ab_i': ABILITY[success[0]],
            's_ab_r': success[1], 'f_ab_i': ABILITY[failure[0]], 'f_ab_r_1': failure[1], 'pr': chance, 'ch': chapter, 'en': 1}


def trap_row(index, ability, ratio, moves, weight, floor):
    return {'id': index, 'n': f'TRAP_{index}_NAME', 'ab_i': ABILITY[ability], 'ab_r': ratio, 'tn': moves, 'p_of': weight,
            'ap': floor, 'en': 1}


def chance_rows(**tiers_by_prefix):
    for floor, chances in enumerate(zip(*tiers_by_prefix.values()), 1):
        yield {'fl': floor} | {f'{prefix}_{tier}': percent for prefix, percents in zip(tiers_by_prefix, chances)
                               for tier, percent in enumerate(percents, 1)}


if __name__ == '__main__':
    for name, make_row, rows in (('adventure_item', relic_row, RELICS), ('shrine', shrine_row, SHRINES), ('trap', trap_row, TRAPS),
                                 ('blessing', blessing_row, BLESSINGS), ('destiny', destiny_row, DESTINIES)):
        write_table('maze_obj_' + name, [make_row(*row) for row in rows])
    write_table('maze_obj_shrine_prob', chance_rows(p=SHRINE_TIERS))
    write_table('maze_obj_adventure_item_prob', chance_rows(ct_p=CHEST_TIERS, mm_p=MIMIC_TIERS, mc_p=MERCHANT_TIERS))
