"""Writes how skills and shots look (content/tables/skill*.json, bullet*.json). Their strength is in the unit tables.

The rows of "skill", "bullet" and "bullet_unit" are found by position: never reorder them.
"""
from table_file import enum_values, write_table

SKILL = enum_values("skill_index.h", "index")
SKILL_OBJ = enum_values("skill_obj_enum.h", "index")
BULLET = enum_values("bullet_enum.h", "index")

# Seconds from a phase's start to its effect and to its end. A battle pauses meanwhile, so they are short.
CAST, QUICK_HIT = (0.15, 0.3), (0.15, 0.45)
PHASE_SEC = {"BOSS_KALLIOS_1_IMPACT": (0.55, 1.1), "BOSS_KALLIOS_2_IMPACT": (0.6, 1.3)}

SLASH, ARROW, BASH, SPELL = (f"SOLDIER_LEGEND_{number}_IMPACT" for number in range(1, 5))
OWN = "SOLDIER_IMPACT"
FILES = {OWN: "soldier/{0}"}  # {0}: the file name of the skill's user
LIGHT, HEAVY, QUAKE = (0.3, 0.15), (0.6, 0.2), (1.2, 0.5)  # camera shake: strength, seconds

# Cast, impact, shake. Only the Wardens have a cast phase; other soldiers have their cut-in.
LOOKS = {
    "MONSTER_COMMON": ("COMMON_CAST", "MONSTER_COMMON_IMPACT", HEAVY),
    "BOSS_KALLIOS_1": ("NONE", "BOSS_KALLIOS_1_IMPACT", QUAKE),
    "BOSS_KALLIOS_2": ("NONE", "BOSS_KALLIOS_2_IMPACT", QUAKE),
    "SOLDIER_LEGEND_1": ("SOLDIER_LEGEND_1_CAST", SLASH, HEAVY),
    "SOLDIER_LEGEND_2": ("SOLDIER_LEGEND_2_CAST", ARROW, HEAVY),
    "SOLDIER_LEGEND_3": ("SOLDIER_LEGEND_3_CAST", BASH, HEAVY),
    "SOLDIER_LEGEND_4": ("SOLDIER_LEGEND_4_CAST", SPELL, HEAVY),
    "SOLDIER_KARIN": ("NONE", OWN, LIGHT),  # Aldo
    "SOLDIER_ELENA": ("NONE", OWN, LIGHT),  # Mirel
    "SOLDIER_JOY": ("NONE", OWN, LIGHT),  # Wren
    "SOLDIER_TIRA": ("NONE", OWN, HEAVY),  # Brogan
    "SOLDIER_GORSK": ("NONE", OWN, LIGHT),  # short swords
    "SOLDIER_ARINA": ("NONE", OWN, LIGHT),  # swords
    "SOLDIER_RON": ("NONE", OWN, HEAVY),  # axes
    "SOLDIER_MUMU": ("NONE", OWN, LIGHT),  # bows
    "SOLDIER_RIEN": ("NONE", OWN, LIGHT),  # wands
    "SOLDIER_MOMO": ("NONE", OWN, LIGHT),  # staves
    "SOLDIER_MIU": ("NONE", OWN, HEAVY),  # shields and armour
}

LINEAR, CURVE = 0, 1
ROUND, POINTED = 0, 1  # a pointed shot turns along its path
# Speed added to the default in world units a second, path, shape. Position 5 names no kind and only holds its place.
SHOTS = {"MONSTER_ARCHER": (10, LINEAR, POINTED), "MONSTER_UNDEAD_MAGICIAN": (7, LINEAR, ROUND),
         "MONSTER_SLIME_GREEN": (6, CURVE, ROUND), "ARROW_MY": (12, LINEAR, POINTED),
         "PARTICLE_FIREBALL_PINK": (8, LINEAR, ROUND), "ARROW_ENEMY": (12, LINEAR, POINTED),
         "MONSTER_STONE": (12, LINEAR, ROUND), "MONSTER_CARD": (7, LINEAR, ROUND), "MONSTER_BUBBLE": (5, CURVE, ROUND),
         "MONSTER_ORDER": (10, LINEAR, ROUND)}
UNIT_SHOTS = ["MONSTER_ARCHER", "MONSTER_UNDEAD_MAGICIAN", "MONSTER_SLIME_GREEN", "PARTICLE_FIREBALL_PINK", "MONSTER_STONE",
              "MONSTER_CARD", "MONSTER_BUBBLE", "MONSTER_ORDER"]


def members(enumeration):
    return [(name, number) for name, number in enumeration.items() if name not in ("NONE", "END")]


def active_row(name, number):
    cast, impact, (shake, shake_sec) = LOOKS[name]
    return {"i": number, "so_c": SKILL_OBJ[cast], "so_p": -1, "so_i": SKILL_OBJ[impact], "sh_a": shake, "sh_t": shake_sec,
            "a_t": 0, "o_t": 0, "t_t": 0, "s_t": 0, "t_tm": 1, "b_i": -1, "d_t": 0, "i_pr": 1}


def phase_row(name, number):
    effect_sec, end_sec = PHASE_SEC.get(name, CAST if name.endswith("_CAST") else QUICK_HIT)
    return {"i": number, "fn": FILES.get(name, name.lower()), "t_ef": effect_sec, "t_d": end_sec}


def bullet_row(position):
    shots = {BULLET[name]: shot for name, shot in SHOTS.items()}
    return {"i": position, **dict(zip(("s_o", "m_t", "s"), shots.get(position, (0, LINEAR, ROUND))))}


if __name__ == "__main__":
    write_table("skill", ({"i": number, "d": "SKILL_ATTACK_DESC", "u_t": 0, "u_t_i": number} for _, number in members(SKILL)))
    write_table("skill_active", (active_row(*member) for member in members(SKILL)))
    write_table("skill_passive", [{"i": 0, "a_i": -1}])  # no skill is passive, but a table needs a row to load
    write_table("skill_obj", (phase_row(*member) for member in members(SKILL_OBJ)))
    write_table("bullet", map(bullet_row, range(BULLET["END"])))
    write_table("bullet_unit", ({"i": row, "bu1_i": BULLET[name], "bu2_i": -1} for row, name in enumerate(UNIT_SHOTS)))
