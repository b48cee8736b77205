"""Writes the tables of the talents, the cosmetics and the lucky wheel:  python3 tools/tables/collection.py"""
from table_file import enum_values, read_table, write_table

ABILITY = enum_values('ability_index.h', 'index')
GOODS = enum_values('goods_type.h', 'goods_type')
PICTURE_COUNT, FRAME_COUNT = 12, 8

# By tier: the ability and its amount for each star. A star is worth about 0.5, 0.8, 1.2 and 2 % of the team's
# damage or survival, so an ability that reaches only a part of them has a larger amount.
TALENTS = [
    [('RATIO_ADD_BACKPACK_WEAPON', 0.7), ('ATK_ADD_SOLDIER', 1.5), ('HP_MAX_ADD_SOLDIER', 0.5),
     ('RATIO_ADD_BACKPACK_DEF', 2), ('HEAL_RATIO_ADD_ALL', 2), ('COIN_ADD_WHEN_STAGE_START', 1)],
    [('ATK_ADD_SOLDIER_AFTER_BATTLE_START_TIMES', 2), ('DAMAGE_ADD_ALL_IF_ENEMY_HP_30', 3),
     ('DAMAGE_HURT_REDUCE_ADD_SOLDIER_FRONT', 1.2), ('ATK_ADD_SOLDIER_BACK', 3.5),
     ('FOOD_ADD_WHEN_STAGE_START', 1), ('DAMAGE_ADD_ALL_IF_MONSTER_2_OR_MORE_EXIST', 1.6)],
    [('DAMAGE_ADD_TO_MONSTER_BOSS', 2.4), ('CRITICAL_PROB_ADD_ALL_REALTIME', 2), ('DODGE_RATIO_ADD_ALL', 1),
     ('HEAL_ALL_IF_ENEMY_KILL', 0.6), ('EQUIPMENT_VALUE_ADD_COMPOSE_LV_2_OR_MORE', 2)],
    [('ATK_ADD_ALL', 2), ('DAMAGE_HURT_REDUCE_ADD_ALL', 2), ('ATK_SPEED_ADD_ALL_REALTIME', 2)],
]

# Four spins a day pay 100 rubies on average. The second wheel is closed.
WHEELS = [
    [('RUBY', 100), ('PICK_KEY_JEWEL', 1), ('PICK_KEY_BACKPACK_CARD', 30), ('RUBY', 50), ('PICK_KEY_SOLDIER', 1), ('TALENT_CRYSTAL', 30)],
    [('RUBY', 200), ('GOLD', 4000), ('PICK_KEY_BACKPACK_CARD', 20), ('RUBY', 100), ('SOLDIER_EXP', 1600), ('TALENT_CRYSTAL', 60)],
]


def talent_rows():
    text_keys = [row.get('d') for row in read_table('ability')]
    talents = [(tier, *talent) for tier, of_tier in enumerate(TALENTS) for talent in of_tier]
    for number, (tier, ability, amount) in enumerate(talents, 1):
        stars = {f'r_{star}': round(amount * star, 2) for star in range(1, 6)}
        yield {'id': number, 'n': f'TALENT_{number}_NAME', 'tr': tier, 'ab_i': ABILITY[ability], **stars, 'en': 1,
               'd': text_keys[ABILITY[ability]]}


if __name__ == '__main__':
    write_table('talent', talent_rows())
    write_table('profile', ({'i': i, 'en': 1} for i in range(PICTURE_COUNT)))
    write_table('profile_frame', ({'i': i, 'en': 1} for i in range(FRAME_COUNT)))
    write_table('data_skin', [{'i': 0, 'n': 'TAVI', 'f': read_table('unit_hero')[0]['f'], 'o': 0, 'en': 1}])
    for number, slots in enumerate(WHEELS, 1):
        write_table(f'data_roulette_{number}',
                    ({'i': i, 'r_t': 0, 'r_i': GOODS[goods], 'r_v': amount} for i, (goods, amount) in enumerate(slots)))
