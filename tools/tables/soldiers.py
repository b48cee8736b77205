"""Writes the soldier and hero tables (content/tables/unit_soldier*.json, unit_hero.json).

Stats and skill ratios follow from a soldier's role and grade; what makes each one different is in SOLDIERS.
Ability values are written as the player reads them (15 is 15%, 0.5 is half a second).
"""
from collections import namedtuple

from table_file import enum_values, read_table, write_table

ABILITY = enum_values("ability_index.h", "index")
BUFF = enum_values("buff_enum.h", "index")
IS_PERCENT = {row["i"]: row.get("i_p") == 1 for row in read_table("ability")}

ORDER, NEUTRAL, CHAOS = range(3)
FACTION_NAMES = ["ORDER", "NEUTRAL", "CHAOS"]
TANKER, SUB_TANKER, DEALER, SUPPORTER = range(4)
WEAPONS = ["SWORD_SHORT", "SWORD", "AXE", "BOW", "WAND", "STAFF", "SHIELD", "ARMOR"]
FRONT, BACK, ANY_ROW = range(3)
RANDOM, LOWEST_HP, EVERYONE = range(3)

# Attack, HP and skill cooldown in seconds, by role.
ROLE_STATS = {TANKER: (30, 600, 5), SUB_TANKER: (36, 480, 5), DEALER: (48, 340, 5), SUPPORTER: (36, 380, 6)}
GRADE_FACTORS = [1, 1.15, 1.3]
SKILL_PERCENT_PER_SEC = 25
SKILL_GROWTH_PER_LEVEL = 0.1
TAUNT_SEC_BY_LEVEL = [2.5, 2.75, 3, 3.25, 3.5]
LEVEL_MAX = 300
TRANSCENDENCE_MAX = 15
PIECES_PER_TRANSCENDENCE = 20  # times the step, but for grade S, which is drawn too rarely
PIECES_PER_DUPLICATE = [10, 25, 60]
POWDER_PER_PIECE = [1, 2, 5]

# A count of 0 hits everyone in range. `share` is each target's part of the single-target damage.
Target = namedtuple("Target", "range choice count share")
ONE_FRONT = Target(FRONT, RANDOM, 1, 1)
ONE_BACK = Target(BACK, RANDOM, 1, 1)
ANY_ONE = Target(ANY_ROW, RANDOM, 1, 1)
WEAKEST = Target(ANY_ROW, LOWEST_HP, 1, 1)
ANY_TWO = Target(ANY_ROW, RANDOM, 2, 0.65)
FRONT_ROW = Target(FRONT, EVERYONE, 0, 0.65)
ALL_FOES = Target(ANY_ROW, EVERYONE, 0, 0.5)

Buff = namedtuple("Buff", "kind percent seconds stacks", defaults=[-1])
TAUNT = Buff("AGRO", 100, TAUNT_SEC_BY_LEVEL[0])

# `passives` are the soldier's own three: slot 1 (three levels), slot 4 (two) and slot 5 (one).
# `extras` are further columns of the active skill's row.
Soldier = namedtuple("Soldier", "id name faction role weapon target buff passives extras", defaults=[(), {}])
SOLDIERS = [
    Soldier(101, "mirel", CHAOS, SUPPORTER, "STAFF", ALL_FOES, Buff("ATK_SUB", 12, 4), [
        ("SOLDIER_ACTIVE_SKILL_DEBUFF_RATIO_ADD_PER_STACK_MYSELF", 2, 4, 6),
        ("DAMAGE_ADD_WHEN_ATTACK_MULTI_MYSELF", 15, 25),
        ("SOLDIER_ACTIVE_SKILL_DEBUFF_ATK_SUB_RATIO_SET_MYSELF", 22)]),
    Soldier(102, "brogan", NEUTRAL, SUB_TANKER, "AXE", FRONT_ROW, Buff("DAMAGE_ADD", 8, 4, 2), [
        ("ATK_ADD_AFTER_HURT_STACK_3_MYSELF", 5, 7, 10),
        ("HURT_HP_CONVERT_TO_ATK_MYSELF", 25, 40),
        ("DAMAGE_ADD_ONCE_AFTER_HURT_MYSELF", 40)]),
    Soldier(103, "pell", ORDER, TANKER, "ARMOR", ONE_FRONT, TAUNT, [
        ("DAMAGE_HURT_REDUCE_ADD_DURING_AGRO_MYSELF", 15, 20, 25),
        ("SHIELD_ADD_TO_MYSELF_WHEN_HP_LOW_MYSELF", 20, 30),
        ("AGRO_DURATION_ADD_MYSELF", 1)]),
    Soldier(104, "nettle", CHAOS, DEALER, "SWORD_SHORT", ONE_FRONT, Buff("POISON", 8, 4), [
        ("POISON_RATIO_ADD_MYSELF", 20, 35, 50),
        ("ATK_AND_ATK_SPEED_SUB_DURING_POISON_MYSELF", 6, 10),
        ("EXPLOSION_AFTER_POISON_END_MYSELF", 70)]),
    Soldier(105, "odo", ORDER, DEALER, "BOW", ONE_BACK, None, [
        ("DAMAGE_ADD_WHEN_ATTACK_SAME_ENEMY_RESET_IF_TARGET_CHANGE_MYSELF", 10, 14, 18),
        ("ATTACK_SUB_AFTER_SKILL_USE_MYSELF", 30, 50),
        ("SKILL_USE_WHEN_SKILL_USE_SECOND_TIMES_MYSELF", 3)]),
    Soldier(106, "tansy", NEUTRAL, SUPPORTER, "WAND", ONE_FRONT, None, [
        ("HEAL_AFTER_SKILL_USE_MYSELF", 6, 8, 10),
        ("SHIELD_ADD_TO_MIN_HP_TARGET_WHEN_SKILL_MYSELF", 4, 6),
        ("HEAL_ALL_AFTER_ATTACK_MYSELF", 3)]),

    Soldier(201, "corra", ORDER, DEALER, "SWORD", ONE_FRONT, Buff("ATK_SPEED_ADD", 15, 7, 2), [
        ("ATK_COOLTIME_FIRST_SUB_RATIO_MYSELF", 30, 45, 60),
        ("ATTACK_AGAIN_AFTER_CRITICAL_MYSELF", 50, 80),
        ("SKILL_USE_AGAIN_MYSELF", 25)]),
    Soldier(202, "aldo", ORDER, TANKER, "SHIELD", ONE_FRONT, TAUNT, [
        ("SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF", 8, 12, 16),
        ("ATK_SUB_ENEMY_AFTER_HURT_DURING_AGRO_MYSELF", 8, 12),
        ("SHIELD_ADD_TO_ALL_AFTER_HURT_DURING_AGRO_MYSELF", 6)]),
    Soldier(203, "fizzwick", CHAOS, DEALER, "WAND", ANY_TWO, Buff("BURN", 8, 3), [
        ("DAMAGE_ADD_WHEN_ATTACK_MULTI_MYSELF", 10, 15, 20),
        ("ATK_COOLTIME_SUB_AFTER_ATTACK_MULTI_MYSELF", 0.5, 0.8),
        ("DAMAGE_ADD_ONCE_AFTER_ATTACK_MULTI_MYSELF", 40)], {"dv": 1}),
    Soldier(204, "umber", NEUTRAL, TANKER, "ARMOR", ONE_FRONT, Buff("DEF_ADD", 100, 4.5, 1), [
        ("SHIELD_ADD_TO_MYSELF_WHEN_SKILL_USE_SECOND_TIMES_MYSELF", 12, 16, 20),
        ("COUNTER_TO_ATTACKER_AFTER_HURT_USING_SHIELD_DAMAGE_MYSELF", 40, 70),
        ("DAMAGE_HURT_REDUCE_ADD_WHEN_FRONT_LINE_ALONE_MYSELF", 35)]),
    Soldier(205, "soot", CHAOS, SUB_TANKER, "SWORD_SHORT", ONE_FRONT, Buff("DODGE_ADD", 200, 4.5, 1), [
        ("DODGE_AFTER_CRITICAL_MYSELF", 60, 80, 100),
        ("DAMAGE_ADD_ONCE_AFTER_DODGE_MYSELF", 50, 80),
        ("CRITICAL_PROB_ADD_AFTER_DODGE_MYSELF", 60)], {"cr_p_ad": 15}),
    Soldier(206, "bellamy", ORDER, SUPPORTER, "STAFF", ONE_FRONT, Buff("ATK_ADD", 15, 6), [
        ("DAMAGE_HURT_REDUCE_ADD_ALL_SINGLE_TARGET_AFTER_SKILL_USE_MYSELF", 6, 9, 12),
        ("ATK_COOLTIME_FIRST_SUB_RATIO_MYSELF", 30, 50),
        ("ATK_ADD_ALL_AFTER_SKILL_USE_MYSELF", 12)]),
    Soldier(207, "quillon", NEUTRAL, SUPPORTER, "WAND", ANY_ONE, Buff("ATK_SPEED_SUB", 25, 6), [
        ("ATK_COOLTIME_FIRST_SUB_RATIO_MYSELF", 40, 55, 70),
        ("SOLDIER_ACTIVE_SKILL_DEBUFF_RATIO_ADD_PER_STACK_MYSELF", 5, 10),
        ("SOLDIER_ACTIVE_SKILL_DEBUFF_TARGET_2_MYSELF", 2)], {"dv": 1}),
    Soldier(208, "wren", NEUTRAL, DEALER, "BOW", WEAKEST, None, [
        ("CRITICAL_RATIO_ADD_MYSELF", 15, 25, 35),
        ("DAMAGE_ADD_TO_ENEMY_HP_LOW_MYSELF", 20, 30),
        ("ATK_COOLTIME_SUB_AFTER_ENEMY_KILL_MYSELF", 2.5)], {"cr_p_ad": 20}),

    Soldier(301, "solvei", ORDER, SUB_TANKER, "SWORD", ONE_FRONT, Buff("DAMAGE_ADD", 12, 4, 2), [
        ("SHIELD_ADD_TO_ALL_WHEN_SKILL_USE_AND_HP_LOW_MYSELF", 5, 7, 9),
        ("DAMAGE_HURT_REDUCE_ADD_WHEN_HP_LOW_MYSELF", 20, 30),
        ("SKILL_USE_WHEN_SKILL_USE_SECOND_TIMES_MYSELF", 2)]),
    Soldier(302, "grimble", CHAOS, TANKER, "SHIELD", ONE_FRONT, TAUNT, [
        ("HEAL_AFTER_HURT_DURING_AGRO_MYSELF", 20, 27, 35),
        ("ATK_SUB_ENEMY_ALL_DURING_AGRO_MYSELF", 6, 10),
        ("HEAL_AFTER_ATTACK_MYSELF", 6)]),
    Soldier(303, "thessa", NEUTRAL, DEALER, "BOW", ONE_FRONT, Buff("BLEED", 40, 5, 1), [
        ("DAMAGE_ADD_WHEN_ATTACK_SAME_ENEMY_MYSELF", 6, 9, 12),
        ("ATK_ADD_IF_ENEMY_KILL_MYSELF", 12, 20),
        ("DAMAGE_ADD_WHEN_ENEMY_HP_50_MYSELF", 40)], {"pn": 1, "ag_ig": 1}),
    Soldier(304, "marigold", ORDER, SUPPORTER, "STAFF", ALL_FOES, None, [
        ("SHIELD_ADD_TO_ALL_WHEN_SKILL_TIMED_MYSELF", 3, 4, 5),
        ("HEAL_ALL_IF_ENEMY_KILL_MYSELF", 5, 8),
        ("HEAL_AFTER_SKILL_USE_MYSELF", 10)]),
    Soldier(305, "vorna", CHAOS, DEALER, "AXE", ONE_FRONT, Buff("DAMAGE_ADD_STACK", 4, 600, 5), [
        ("ATK_ADD_AFTER_ATTACK_STACK_MYSELF", 4, 6, 8),
        ("ATK_SPEED_ADD_WHEN_HP_LOW_MYSELF", 25, 40),
        ("DAMAGE_ADD_ONCE_AFTER_ENEMY_KILL_MYSELF", 100)]),
    Soldier(306, "old_burl", NEUTRAL, SUB_TANKER, "AXE", ONE_FRONT, Buff("HEAL_RECEIVE_SUB", 50, 6, 1), [
        ("HEAL_AFTER_ATTACK_MYSELF", 3, 4, 5),
        ("ATK_ADD_AFTER_HURT_STACK_5_MYSELF", 5, 8),
        ("HP_MAX_ADD_WHEN_BATTLE_START_MYSELF", 25)], {"sh_db": 1}),
]
# They fight only in the intro battle, so they have no passives and cannot be owned.
WARDENS = [
    Soldier(901, "auric", ORDER, SUB_TANKER, "SWORD", ONE_FRONT, None),
    Soldier(902, "sefa", ORDER, DEALER, "BOW", ONE_FRONT, None),
    Soldier(903, "halden", ORDER, TANKER, "SHIELD", ONE_FRONT, None),
    Soldier(904, "ione", ORDER, SUPPORTER, "STAFF", ONE_FRONT, None),
]
# Lord Gloam casts every 1.5 s, or after every third attack, and his third spell ends the intro battle.
# With these cooldowns each Warden and the backpack get a turn, and he is hit before his first spell.
WARDEN_COOLDOWN_SEC = {901: 1.2, 902: 1.4, 903: 1.7, 904: 1.9}
# Rows of the skill table. Everybody else uses the row of their weapon; armour shares the shield's.
OWN_SKILLS = {901: 3, 902: 4, 903: 5, 904: 6, 202: 7, 101: 8, 208: 9, 102: 10}
FIRST_WEAPON_SKILL = 11

WEAPON_ABILITIES = {"SHIELD": "SHIELD_ADD_EQUIPMENT_TYPE_SHIELD", "ARMOR": "HP_MAX_ADD_EQUIPMENT_TYPE_ARMOR"}
WEAPON_PASSIVE_PERCENT = (6, 9, 12)
WEAPON_OWNED_PERCENT = (1, 2, 3)
FACTION_ABILITIES = {TANKER: "HP_MAX_ADD", SUB_TANKER: "DAMAGE_HURT_REDUCE_ADD", DEALER: "ATK_ADD", SUPPORTER: "ATK_SPEED_ADD"}
FACTION_PASSIVE_PERCENT = (4, 6, 8)
SOLDIER_OWNED_PERCENT = (1, 2)
# What these give while owned in place of a better weapon: ratings of the hero's gear, and help in the run's shop.
OWNED_ABILITIES = {
    207: ("SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_2", 1, 2, 3),
    301: ("VALUE_ADD_CRITICAL_EQUIPMENT_HERO", 20, 40, 60),
    302: ("SHOP_EQUIPMENT_SELL_COST_ADD", 5, 10, 15),
    303: ("VALUE_ADD_HIT_EQUIPMENT_HERO", 20, 40, 60),
    304: ("SHOP_EQUIPMENT_REFRESH_FREE_ADD", 1, 2, 3),
    305: ("VALUE_ADD_DODGE_EQUIPMENT_HERO", 20, 40, 60),
    306: ("VALUE_ADD_DEFENSE_EQUIPMENT_HERO", 20, 40, 60),
}
SHARED_ABILITY_GRADE_FACTORS = [1, 1.25, 1.5]


def grade_of(soldier):
    return min(soldier.id // 100 - 1, 2)


def weapon_ability(soldier):
    return WEAPON_ABILITIES.get(soldier.weapon, f"ATK_ADD_EQUIPMENT_{soldier.weapon}")


def by_grade(soldier, values):
    return [value * SHARED_ABILITY_GRADE_FACTORS[grade_of(soldier)] for value in values]


def soldier_row(soldier):
    attack, hp, cooldown_sec = ROLE_STATS[soldier.role]
    factor = GRADE_FACTORS[grade_of(soldier)]
    key = soldier.name.upper()
    weapon = WEAPONS.index(soldier.weapon)
    playable = int(soldier in SOLDIERS)
    row = {"i": soldier.id, "n": f"HERO_{key}", "f": soldier.name, "j": f"HERO_JOB_{key}", "tk": f"HERO_TALK_{key}",
           "g": grade_of(soldier), "ft": soldier.faction, "rl": soldier.role, "ep": weapon,
           "st_a": round(attack * factor), "st_h": round(hp * factor), "st_a_s": cooldown_sec,
           "sk_i": OWN_SKILLS.get(soldier.id, FIRST_WEAPON_SKILL + min(weapon, WEAPONS.index("SHIELD"))),
           "i_e": playable, "p_e": playable, "s_a": f"{soldier.id}_a"}
    if playable:
        row |= {f"s_p_{slot}": f"{soldier.id}_p_{slot}" for slot in range(1, 6)}
        row |= {f"s_h_{slot}": f"{soldier.id}_h_{slot}" for slot in range(1, 3)}
    return row


def active_row(soldier):
    cooldown_sec = WARDEN_COOLDOWN_SEC.get(soldier.id, ROLE_STATS[soldier.role][2])
    percent = SKILL_PERCENT_PER_SEC * cooldown_sec * soldier.target.share
    levels = [round(percent * (1 + SKILL_GROWTH_PER_LEVEL * level)) for level in range(5)]
    buff = soldier.buff or Buff("NONE", 0, 0)
    key = f"HERO_SKILL_{soldier.name.upper()}" if soldier in SOLDIERS else "HERO_SKILL_WARDEN"
    return {"id": f"{soldier.id}_a", "n": f"{key}_NAME", "d": f"{key}_DESC", "sk_r": levels[0], "sk_c": cooldown_sec,
            **{f"v_{level}": value for level, value in enumerate(TAUNT_SEC_BY_LEVEL if buff == TAUNT else levels, 1)},
            "tg_rg": soldier.target.range, "tg_t": soldier.target.choice, "tg_c": soldier.target.count,
            "bf_i": BUFF[buff.kind], "bf_r": buff.percent, "bf_d": buff.seconds, "bf_st_mx": buff.stacks,
            **{"dv": 0, "sh_db": 0, "cr_p_ad": 0, "ag_ig": 0, "pn": 0} | soldier.extras, "en": 1}


def ability_columns(ability, values):
    values = [*values, 0, 0][:3]
    return {"ab_i": ABILITY[ability], **{f"r_{level}": round(value, 4) for level, value in enumerate(values, 1)}, "en": 1}


def passive_rows(soldier):
    own = f"HERO_PASSIVE_{soldier.name.upper()}"
    faction = FACTION_NAMES[soldier.faction]
    first, fourth, fifth = soldier.passives
    passives = [
        (f"{own}_1", *first),
        (f"HERO_PASSIVE_WEAPON_{soldier.weapon}", weapon_ability(soldier), *by_grade(soldier, WEAPON_PASSIVE_PERCENT)),
        (f"HERO_PASSIVE_FACTION_{faction}", f"{FACTION_ABILITIES[soldier.role]}_SOLDIER_USING_FACTION_{faction}",
         *by_grade(soldier, FACTION_PASSIVE_PERCENT)),
        (f"{own}_4", *fourth),
        (f"{own}_5", *fifth),
    ]
    for slot, (name, ability, *values) in enumerate(passives, 1):
        scale = 0.01 if IS_PERCENT[ABILITY[ability]] else 1  # this table writes 5% as 0.05
        yield {"id": f"{soldier.id}_p_{slot}", "n": name, **ability_columns(ability, [value * scale for value in values])}


def have_rows(soldier):
    stat = "HP_MAX_ADD_SOLDIER" if soldier.role in (TANKER, SUB_TANKER) else "ATK_ADD_SOLDIER"
    yield {"id": f"{soldier.id}_h_1", **ability_columns(stat, by_grade(soldier, SOLDIER_OWNED_PERCENT))}
    ability, *values = OWNED_ABILITIES.get(soldier.id, (weapon_ability(soldier), *by_grade(soldier, WEAPON_OWNED_PERCENT)))
    yield {"id": f"{soldier.id}_h_2", **ability_columns(ability, values)}


def level_cost(level):
    return 10 + 5 * level + level * level // 4


if __name__ == "__main__":
    grades = range(len(GRADE_FACTORS))
    write_table("unit_soldier", map(soldier_row, SOLDIERS + WARDENS))
    write_table("unit_soldier_active", map(active_row, SOLDIERS + WARDENS))
    write_table("unit_soldier_passive", (row for soldier in SOLDIERS for row in passive_rows(soldier)))
    write_table("unit_soldier_have", (row for soldier in SOLDIERS for row in have_rows(soldier)))
    write_table("unit_soldier_lv", ({"lv": lv, "e": level_cost(lv), "g": level_cost(lv)} for lv in range(1, LEVEL_MAX + 1)))
    write_table("unit_soldier_soul", ({"g": g, "st": PIECES_PER_DUPLICATE[g], "pw": POWDER_PER_PIECE[g]} for g in grades))
    write_table("unit_soldier_transcendence", ({"tr": g, "lv": lv, "m_c": PIECES_PER_TRANSCENDENCE * (1 if g == 2 else lv)}
                                               for g in grades for lv in range(1, TRANSCENDENCE_MAX + 1)))
    write_table("unit_hero", [{"i": 0, "n": "HERO_TAVI", "f": "tavi", "j": "HERO_JOB_TAVI", "st_a": 1, "st_h": 1, "st_a_s": 0}])
