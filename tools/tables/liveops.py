"""Writes the guide quests, daily missions, achievements, attendance boards and the stage pass."""
from table_file import enum_values, write_table

GOODS = enum_values('goods_type.h', 'goods_type')

QUEST_SCREENS = {
    'stage_clear': 'main_dungeon', 'party_assign': 'hero_party', 'hero_levelup': 'hero_menu',
    'hero_level_reach': 'hero_menu', 'hero_transcend_reach': 'hero_transcend', 'hero_summon': 'hero_summon',
    'idle_claim': 'idle_reward', 'equip_upgrade': 'workshop', 'gem_summon': 'gem_summon', 'gem_equip': 'workshop_gem',
    'mimic_forest_enter': 'mimic_forest', 'mimic_forest_floor_clear': 'mimic_forest',
    'talent_gacha': 'collection_talent', 'talent_gacha_cumulative': 'collection_talent',
    'backpack_gacha': 'collection_backpack', 'backpack_gacha_cumulative': 'collection_backpack',
    'roulette_spin': 'roulette', 'arena_set_start': 'blood_arena', 'arena_set_cumulative': 'blood_arena',
    'honor_shop_purchase': 'honor_shop',
}
RUBIES, KEY, JEWEL_KEY = ('ruby', 100), ('summon_ticket', 1), ('gem_summon_ticket', 1)
# Aldo's. They pay for each transcendence that a quest asks for.
PIECES, MORE_PIECES = ('soulstone', 10), ('soulstone', 15)
# What goals that take days pay: each is worth about a summon, as is a KEY.
SUMMON, JEWEL_KEYS = ('ruby', 300), ('gem_summon_ticket', 10)

# One list for each chapter. A counted goal counts only while it is current, so the quest before it pays its
# cost, or its cost renews daily. The wheel opens with the eleventh quest (contents_unlock). Saves hold a quest's
# number, so a goal may be replaced by another, but new quests go at the end.
QUESTS = [
    [('stage_clear', 1, RUBIES), ('hero_levelup', 2, RUBIES),
     ('stage_clear', 2, KEY), ('hero_summon', 1, RUBIES), ('party_assign', 1, RUBIES),
     ('stage_clear', 3, KEY), ('idle_claim', 1, RUBIES), ('hero_level_reach', 5, PIECES),
     ('stage_clear', 4, KEY), ('equip_upgrade', 2, RUBIES), ('roulette_spin', 1, KEY),
     ('stage_clear', 5, KEY), ('talent_gacha', 1, RUBIES), ('hero_level_reach', 10, PIECES),
     ('stage_clear', 6, KEY), ('backpack_gacha', 1, ('summon_ticket', 5)), ('hero_summon', 5, RUBIES),
     ('stage_clear', 7, JEWEL_KEY), ('gem_summon', 1, RUBIES), ('gem_equip', 1, KEY),
     ('stage_clear', 8, KEY), ('hero_summon', 1, KEY), ('hero_level_reach', 14, PIECES),
     ('stage_clear', 9, KEY), ('hero_transcend_reach', 1, RUBIES),
     ('stage_clear', 10, ('ruby', 300))],
    [('arena_set_start', 1, RUBIES), ('mimic_forest_enter', 1, KEY), ('mimic_forest_floor_clear', 1, RUBIES),
     ('stage_clear', 11, KEY), ('talent_gacha_cumulative', 3, RUBIES),
     ('stage_clear', 12, KEY), ('backpack_gacha_cumulative', 2, RUBIES),
     ('stage_clear', 14, JEWEL_KEY), ('equip_upgrade', 6, RUBIES),
     ('stage_clear', 16, KEY), ('honor_shop_purchase', 1, RUBIES),
     ('stage_clear', 18, MORE_PIECES), ('talent_gacha_cumulative', 5, MORE_PIECES), ('hero_transcend_reach', 2, RUBIES),
     ('stage_clear', 20, KEY), ('stage_clear', 23, JEWEL_KEY), ('hero_level_reach', 45, RUBIES),
     ('stage_clear', 26, KEY), ('stage_clear', 30, ('ruby', 500))],
    # After the story: a new goal every few days, for about half a year.
    [('hero_level_reach', 60, SUMMON), ('arena_set_cumulative', 2, KEY), ('talent_gacha_cumulative', 3, SUMMON),
     ('hero_transcend_reach', 3, SUMMON), ('hero_level_reach', 70, KEY), ('backpack_gacha_cumulative', 3, SUMMON),
     ('mimic_forest_floor_clear', 5, KEY), ('hero_level_reach', 80, SUMMON), ('gem_summon', 10, JEWEL_KEYS),
     ('hero_level_reach', 90, SUMMON), ('mimic_forest_floor_clear', 8, KEY),
     ('equip_upgrade', 15, SUMMON), ('hero_level_reach', 100, ('ruby', 900)),
     ('talent_gacha_cumulative', 5, SUMMON), ('hero_level_reach', 105, SUMMON), ('hero_transcend_reach', 4, KEY),
     ('mimic_forest_floor_clear', 11, KEY),
     ('backpack_gacha_cumulative', 5, SUMMON), ('hero_level_reach', 110, SUMMON), ('arena_set_cumulative', 3, KEY),
     ('hero_level_reach', 115, SUMMON), ('equip_upgrade', 15, SUMMON), ('hero_level_reach', 120, JEWEL_KEYS),
     ('gem_summon', 10, KEY), ('hero_level_reach', 125, SUMMON), ('talent_gacha_cumulative', 5, SUMMON),
     ('hero_level_reach', 130, KEY), ('mimic_forest_floor_clear', 14, SUMMON), ('arena_set_cumulative', 3, JEWEL_KEYS),
     ('hero_level_reach', 135, SUMMON), ('backpack_gacha_cumulative', 5, KEY), ('hero_level_reach', 140, SUMMON),
     ('equip_upgrade', 15, SUMMON), ('hero_level_reach', 145, KEY), ('talent_gacha_cumulative', 5, SUMMON),
     ('hero_level_reach', 150, ('ruby', 1500)), ('arena_set_cumulative', 3, SUMMON), ('hero_level_reach', 155, SUMMON),
     ('mimic_forest_floor_clear', 17, KEY), ('backpack_gacha_cumulative', 5, JEWEL_KEYS),
     ('hero_level_reach', 160, SUMMON), ('equip_upgrade', 15, KEY), ('hero_level_reach', 165, SUMMON),
     ('talent_gacha_cumulative', 5, SUMMON), ('hero_level_reach', 170, KEY), ('gem_summon', 10, SUMMON),
     ('hero_level_reach', 175, SUMMON), ('hero_transcend_reach', 15, SUMMON), ('hero_level_reach', 180, KEY),
     ('arena_set_cumulative', 3, SUMMON), ('backpack_gacha_cumulative', 5, KEY), ('hero_level_reach', 185, SUMMON),
     ('mimic_forest_floor_clear', 20, KEY), ('talent_gacha_cumulative', 5, SUMMON),
     ('hero_level_reach', 190, JEWEL_KEYS), ('equip_upgrade', 15, SUMMON), ('gem_summon', 10, KEY),
     ('hero_level_reach', 195, SUMMON), ('arena_set_cumulative', 3, KEY), ('hero_level_reach', 200, ('ruby', 1500))],
]

MISSIONS = [('main_monster_kill', 15, 'main_dungeon'), ('hero_summon', 1, 'hero_summon'), ('ad_watch', 1, 'ad'),
            ('idle_claim', 1, 'idle_reward'), ('mimic_forest_clear', 1, 'mimic_forest'),
            ('arena_set_start', 1, 'blood_arena')]
MISSION_RUBIES, GAUGE_STEPS, STEP_RUBIES = 50, (2, 3, 4), 100

ACHIEVEMENTS = [('stage_reached_max', (5, 10, 15, 22, 30)),
                ('backpack_star_total', (5, 15, 30, 60, 100, 180, 270, 360)),
                ('talent_star_total', (5, 10, 20, 35, 50, 65, 80, 100)),
                ('hero_promote_count', (2, 5, 10, 20, 35, 80, 150, 240)),
                ('gem_fusion_count', (2, 5, 15, 30, 60, 120, 200, 300)),
                ('duskmire_floor_max', (3, 6, 10, 15, 25, 35, 45, 60)),
                ('arena_win_count', (5, 20, 50, 120, 250, 600, 1500, 4000)),
                ('mimic_forest_clear_count', (3, 10, 25, 60, 120, 300, 600, 1000)),
                ('backpack_merge_count', (10, 50, 150, 400, 1000, 2000, 3500, 5000))]
ACHIEVEMENT_RUBIES = (50, 100, 150, 200, 300, 300, 400, 500)

WEEKDAY_BOARD = [('RUBY', 100), ('PICK_KEY_BACKPACK_CARD', 30), ('RUBY', 150), ('PICK_KEY_JEWEL', 1), ('RUBY', 200),
                 ('TALENT_CRYSTAL', 100), ('PICK_KEY_SOLDIER', 2)]

# Dormant: the client loads none of these three.
NEWBIE_BOARD = [('PICK_KEY_SOLDIER', 2), ('GOLD', 5000), ('RUBY', 300), ('SOLDIER_EXP', 2000), ('PICK_KEY_JEWEL', 2),
                ('RUBY', 500), ('PICK_KEY_SOLDIER', 5)]
SPECIAL_BOARD = [('RUBY', 100), ('PICK_KEY_SOLDIER', 1), ('RUBY', 150), ('PICK_KEY_JEWEL', 1), ('RUBY', 200),
                 ('PICK_KEY_BACKPACK_CARD', 30), ('PICK_KEY_SOLDIER', 3)]
EVENT_BOARD = [('RUBY', 100), ('GOLD', 5000), ('PICK_KEY_SOLDIER', 1), ('RUBY', 100), ('KEY_DUNGEON_MIMIC', 1),
               ('PICK_KEY_JEWEL', 1), ('PICK_KEY_SOLDIER', 3), ('RUBY', 150), ('GOLD', 10000), ('PICK_KEY_JEWEL', 2),
               ('RUBY', 200), ('KEY_PVP', 1), ('PICK_KEY_SOLDIER', 3), ('PICK_KEY_SOLDIER_S', 1)]
PASS_STAGES, PASS_RUBIES = (5, 10, 15, 20, 25, 30), 200


def quests():
    rows = []
    for phase, goals in enumerate(QUESTS, 1):
        for order, (condition, value, (reward, amount)) in enumerate(goals, 1):
            rows.append({'quest_id': f'Q{len(rows) + 1:02}', 'prev_quest_id': rows[-1]['quest_id'] if rows else '',
                         'phase': phase, 'order': order, 'target_screen': QUEST_SCREENS[condition],
                         'condition_type': condition, 'condition_value': value,
                         'reward_type': reward, 'reward_value': str(amount)})
    return rows


def missions():
    def row(name, slot, screen, condition, value, rubies):
        return {'mission_id': name, 'slot': slot, 'target_screen': screen, 'condition_type': condition,
                'condition_value': value, 'reward_ruby': rubies}

    return ([row(f'D_S{n}', n, screen, condition, value, MISSION_RUBIES)
             for n, (condition, value, screen) in enumerate(MISSIONS, 1)] +
            [row(f'D_T{n}', 0, '', 'all_missions_complete', value, STEP_RUBIES) for n, value in enumerate(GAUGE_STEPS, 1)])


def achievements():
    return [{'achievement_id': f'A{n:02}', 'stage_num': level, 'condition_type': condition,
             'condition_value': target, 'reward_ruby': rubies}
            for n, (condition, targets) in enumerate(ACHIEVEMENTS, 1)
            for level, (target, rubies) in enumerate(zip(targets, ACHIEVEMENT_RUBIES), 1)]


def board(rewards, day_key, first_day):
    return [{day_key: day, 'r_t': 0, 'r_i': GOODS[goods], 'r_v': amount}
            for day, (goods, amount) in enumerate(rewards, first_day)]


if __name__ == '__main__':
    write_table('quest_beta', quests())
    write_table('mission_daily', missions())
    write_table('achievement', achievements())
    write_table('data_attendance_daily', board(WEEKDAY_BOARD, 'day', 0))
    write_table('data_attendance_newbie', board(NEWBIE_BOARD, 'd', 1))
    write_table('data_attendance_special', board(SPECIAL_BOARD, 'd', 1))
    write_table('data_attendance_event', board(EVENT_BOARD, 'd', 1))
    write_table('data_parade_stage', [{'i': i, 't': stage, 'ct': i % 2, 'id_dia': '-', 'r1_t': 0, 'r1_i': GOODS['RUBY'],
                                       'r1_v': PASS_RUBIES} for i, stage in enumerate(PASS_STAGES)])
