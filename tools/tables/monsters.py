"""Writes the monster tables (content/tables/unit_monster*.json).

A monster is a look and a stage range; its class holds the numbers. From stage 11 the inhabitants of the caves take
the place of those of the halls.
"""
import sys
from collections import namedtuple
from pathlib import Path

from table_file import write_table

CAVES_FROM = 11
NEVER = 999  # a first stage that no run reaches: the monster appears only where code names it
OPEN_END = -1
NO_SHOT, ARROW, HEX_BOLT, SPIT, SPARK, STONE, CARD, BUBBLE, ORDER = range(-1, 8)  # rows of bullet_unit

# Row, choice and count; a count of 0 hits everyone.
ONE_FRONT, ONE_BACK, EVERYONE = ("FRONT", "RANDOM", 1), ("BACK", "RANDOM", 1), ("ALL", "ALL", 0)
MELEE, RANGED = "MELEE", "RANGED"

# "trick" is what it does in a fight; the text MONSTER_TRICK_... of that name adds which items help (docs/pacing.md).
Class = namedtuple("Class", "id name trick attack hp interval_sec reach target passives defence", defaults=[MELEE, ONE_FRONT, (), 0])
CLASSES = [
    # The halls
    Class(1, "grunt", "crowd", 70, 170, 3),
    Class(2, "brute", "crowd", 115, 230, 4.5, passives=["HEAL_SELF"]),
    Class(3, "guard", "shell", 55, 200, 3.5, passives=["SHIELD_SELF_START"], defence=20),
    Class(4, "archer", "bully", 55, 120, 3, RANGED, ONE_BACK, ["FIRST_CD_CUT"]),
    Class(5, "hexer", "hexer", 50, 140, 3.5, RANGED, passives=["DEBUFF_ATK"]),
    Class(6, "spitter", "crowd", 50, 140, 3.5, RANGED, passives=["POISON_TARGET"]),
    Class(7, "sneak", "bully", 50, 130, 3, MELEE, ONE_BACK, ["CRIT_OPENER"]),
    Class(8, "healer", "nurse", 40, 160, 4, RANGED, passives=["HEAL_ALLY_LOWEST"]),
    Class(9, "storm", "crowd", 35, 140, 4.5, RANGED, EVERYONE, ["DEBUFF_ASPD_ALL"]),
    Class(10, "ember", "crowd", 55, 170, 3.5, passives=["DMG_REFLECT_BURN"]),
    # The caves. Each asks for another answer; docs/pacing.md has what was measured.
    Class(11, "swarm", "nurse", 60, 130, 3, passives=["HEAL_ALLY_LOWEST"]),
    Class(12, "licker", "leech", 95, 240, 4, passives=["SALT_LICK"]),
    Class(13, "wall", "shell", 30, 180, 3.5, passives=["SHIELD_SELF_START"], defence=20),
    Class(14, "slinger", "brittle", 130, 60, 3, RANGED, ONE_BACK, ["FIRST_CD_CUT"]),
    Class(15, "gloomer", "hexer", 60, 150, 3, RANGED, passives=["BAD_FORTUNE"]),
    Class(16, "briner", "poisoner", 20, 110, 3.5, RANGED, passives=["BRINE"]),
    Class(17, "prowler", "bully", 105, 115, 7, MELEE, ONE_BACK, ["CRIT_OPENER"]),
    Class(18, "bather", "nurse", 35, 140, 3, RANGED, passives=["HOT_BATH"]),
    Class(19, "chimer", "brittle", 60, 60, 4.5, RANGED, EVERYONE, ["CHIME"]),
    Class(20, "lamp", "burner", 45, 145, 3.5, passives=["HOT_GLASS"]),
    # Elites
    Class(31, "champion", "fencer", 120, 400, 3.5),
    Class(32, "commander", "commander", 75, 300, 4, RANGED, passives=["BUFF_ATK_ALLY_ALL"]),
    Class(33, "bulwark", "shielder", 75, 420, 3.5, RANGED, ONE_BACK, ["SHIELD_ALLY_ALL"]),
    Class(34, "plague", "poisoner", 35, 380, 4, RANGED, EVERYONE, ["POISON_ALL", "HEAL_ALLY_ALL"]),
    Class(35, "big_grunt", "pounder", 40, 300, 3),
    Class(36, "jeweller", "shielder", 140, 360, 6, RANGED, passives=["NEW_SHIELD"]),
    # Stage bosses
    Class(41, "brawler", "pounder", 140, 1300, 3),
    Class(42, "duellist", "bully", 190, 1130, 5, MELEE, ONE_BACK, ["CRIT_OPENER"]),
    Class(43, "colossus", "shielder", 300, 1000, 6, passives=["NEW_SHIELD"], defence=15),
    Class(44, "wyrm", "poisoner", 22, 1150, 4, RANGED, EVERYONE, ["FOG"]),
    # Mimics
    Class(51, "mimic", "pounder", 110, 450, 3),
    Class(52, "grand_mimic", "pounder", 250, 2000, 3),
]

Monster = namedtuple("Monster", "id file class_id first_stage shot", defaults=[NO_SHOT])
HALLS = {
    "normal": [
        Monster(1101, "pot_slime", 1, 1),
        Monster(1102, "capling", 2, 2),
        Monster(1103, "pebble_guard", 3, 2),
        Monster(1104, "bone_archer", 4, 3, ARROW),
        Monster(1105, "lich_slime", 5, 7, HEX_BOLT),
        Monster(1106, "spit_slime", 6, 6, SPIT),
        Monster(1107, "imp", 7, 3),
        Monster(1108, "moth_nurse", 8, 6, SPARK),
        Monster(1109, "thunder_cloud", 9, 8),
        Monster(1110, "wick", 10, 9),
    ],
    "elite": [
        Monster(2101, "eagle_swordman", 31, 1),
        Monster(2102, "goblin_captain", 32, 3, ARROW),
        Monster(2103, "king_crab_archer", 33, 6, SPIT),
        Monster(2104, "slime_undead_magician", 34, 6, SPIT),
    ],
}
# Each stands in for the one of the halls whose id is 100 lower.
CAVES = {
    "normal": [
        Monster(1201, "bucket_newt", 11, CAVES_FROM),
        Monster(1202, "salt_mole", 12, CAVES_FROM),
        Monster(1203, "geode_crab", 13, CAVES_FROM),
        Monster(1204, "sling_bat", 14, CAVES_FROM, STONE),
        Monster(1205, "gloom_worm", 15, CAVES_FROM, CARD),
        Monster(1206, "brine_frog", 16, CAVES_FROM, SPIT),
        Monster(1207, "tailcoat_spider", 17, CAVES_FROM),
        Monster(1208, "bath_snail", 18, CAVES_FROM, BUBBLE),
        Monster(1209, "chime_lamp", 19, CAVES_FROM),
        Monster(1210, "lantern_angler", 20, CAVES_FROM),
    ],
    "elite": [
        Monster(2201, "fencing_prawn", 31, CAVES_FROM),
        Monster(2202, "foreman_badger", 32, CAVES_FROM, ORDER),
        Monster(2203, "beetle_mount", 36, CAVES_FROM, SPIT),
        Monster(2204, "frog_choir", 34, CAVES_FROM, SPIT),
    ],
}
OTHERS = {
    "normal": [Monster(1001, "mimic", 51, 1), Monster(10003, "imp", 7, NEVER)],
    "elite": [Monster(10001, "big_pot_slime", 35, NEVER)],
    "boss_stage": [
        Monster(101, "mushroom_fighter", 41, 1),
        Monster(102, "sir_rattle", 42, 2),
        Monster(103, "moss_golem", 43, 2),
        Monster(104, "fog_wyrm", 44, CAVES_FROM, HEX_BOLT),
        Monster(1002, "grand_mimic", 52, 1),
    ],
    "boss_chapter": [
        Monster(1, "lord_gloam", 111, 1, HEX_BOLT),
        Monster(2, "mudgrum", 121, 1),
        Monster(3, "squallmaw", 131, 1),
        Monster(4, "cinderhorn", 141, 1),
    ],
}
# A stage boss attacks with a skill: multiple of its attack.
BOSS_BLOWS = {101: 1.13, 102: 1.55, 103: 1.25, 104: 1.17, 1002: 1.13}

# A chapter boss's skill hits everyone; its damage is split over its hits. Effect: kind, value, seconds.
SKILL_BY_PHASE = [(0.7, 9), (0.8, 8)]  # total damage ratio, cooldown in seconds
SKILL_HIT_INTERVAL_SEC = 0.15
Phase = namedtuple("Phase", "attack hp interval_sec hits effect passives", defaults=[("-", 0, 0), ()])
CHAPTER_BOSSES = {
    "gloam": [Phase(100, 900, 3, 1), Phase(110, 1100, 3, 4)],
    "mudgrum": [Phase(110, 800, 3.5, 1, ("SLOW", 0.2, 4)),
                Phase(120, 900, 3.5, 2, ("SLOW", 0.25, 4), ["GAUGE_HASTE_THRESHOLD"])],
    "squallmaw": [Phase(110, 800, 3.5, 1, ("BLEED", 0.3, 6), ["LIFESTEAL_ON_BLEED"]),
                  Phase(120, 900, 3.5, 2, ("BLEED", 0.5, 6), ["LIFESTEAL_ON_BLEED"])],
    "cinderhorn": [Phase(110, 800, 3.5, 4, ("BURN", 0.05, 3), ["TAUNT_IGNORE"]),
                   Phase(120, 900, 3.5, 3, ("BURN", 0.06, 4), ["TAUNT_IGNORE"])],
}

# Value (a fraction; 1 for a plain switch), seconds, and the effect unless it is the name.
PASSIVES = {
    "HEAL_SELF": (0.08, 0), "SHIELD_SELF_START": (0.3, 0), "FIRST_CD_CUT": (0.5, 0), "DEBUFF_ATK": (0.15, 4),
    "POISON_TARGET": (0.15, 3), "CRIT_OPENER": (1, 0), "HEAL_ALLY_LOWEST": (0.15, 0), "DEBUFF_ASPD_ALL": (0.15, 4),
    "DMG_REFLECT_BURN": (0.1, 3), "BUFF_ATK_ALLY_ALL": (0.15, 4), "SHIELD_ALLY_ALL": (0.06, 0), "POISON_ALL": (0.1, 3),
    "HEAL_ALLY_ALL": (0.04, 0), "SKILL_GAUGE_START": (0.4, 0), "GAUGE_HASTE_THRESHOLD": (0.5, 0),
    "LIFESTEAL_ON_BLEED": (0.6, 0), "TAUNT_IGNORE": (1, 0),
    "SALT_LICK": (0.2, 0, "HEAL_SELF"), "BAD_FORTUNE": (0.4, 8, "DEBUFF_ATK"), "BRINE": (0.5, 6, "POISON_ALL"),
    "HOT_BATH": (0.3, 0, "HEAL_ALLY_LOWEST"), "CHIME": (0.25, 5, "DEBUFF_ASPD_ALL"), "HOT_GLASS": (0.4, 4, "DMG_REFLECT_BURN"),
    "NEW_SHIELD": (0.12, 0, "SHIELD_ALLY_ALL"), "FOG": (0.35, 5, "POISON_ALL"),
}

# First level, then attack and HP growth per level.
GROWTH_BANDS = [(1, 0.055, 0.06), (20, 0.04, 0.04), (40, 0.03, 0.03)]

# Last stage, then up to five classes; a repeated class is drawn more often. Each new class is met among known ones.
POOLS = [
    (1, "grunt"),
    (2, "grunt grunt brute guard"),
    (3, "grunt brute archer archer sneak"),
    (5, "grunt brute guard archer sneak"),
    (6, "grunt brute guard spitter healer"),
    (7, "brute guard sneak hexer spitter"),
    (8, "grunt guard sneak storm archer"),
    (9, "ember brute grunt healer hexer"),
    (10, "ember guard sneak storm spitter"),
    # The Glimmer Caves
    (12, "swarm swarm licker briner"),
    (14, "swarm licker lamp gloomer bather"),
    (16, "prowler prowler swarm briner slinger"),
    (18, "licker lamp swarm bather briner"),
    (21, "prowler licker wall slinger chimer"),
    (24, "lamp lamp prowler briner gloomer"),
    (27, "swarm wall licker chimer bather"),
    (30, "prowler lamp licker slinger chimer"),
    # The Windy Roost
    (40, "swarm prowler wall chimer slinger"),
    # The Ember Forge
    (120, "lamp lamp prowler licker bather"),
]

# Themed stages, one line-up per floor: two in front, one at the back. None leaves a place empty.
STAGE_SETS = {
    (5, 1, "ambush"): [(1107, 1107, None), (1103, 1107, 1104), (1103, 1103, 1104), (1102, 1107, 1104), (1107, 1107, 1104)],
}
# In the caves a theme has two for the front and two for the back. Its first floor shows three of them.
CAVE_THEMES = {
    13: ("shooting_gallery", 1203, 1201, 1204, 1209),
    15: ("salty_kitchen", 1201, 1202, 1206, 1208),
    17: ("tea_dance", 1207, 1201, 1206, 1204),
    19: ("bathing_day", 1202, 1201, 1208, 1205),
    22: ("glass_concert", 1203, 1210, 1209, 1206),
    25: ("night_light", 1210, 1207, 1205, 1208),
    27: ("last_gallery", 1203, 1207, 1204, 1208),
    29: ("rush_hour", 1201, 1202, 1209, 1206),
}
for stage, (theme, a, b, c, d) in CAVE_THEMES.items():
    STAGE_SETS[stage, 2, theme] = [(a, b, c), (a, a, c), (b, a, d), (b, b, c), (a, a, d), (b, b, d)]


def target_columns(target):
    return dict(zip(("target_scope", "target_select", "target_count"), target))


def class_row(kind, active="-", next_phase=-1):
    passives = [f"MP_{effect}" for effect in kind.passives] + ["-"] * 3
    return {"monster_class_id": kind.id, "class_type": kind.name, "class_category": kind.trick, "atk_type": kind.reach,
            "cooldown": kind.interval_sec, "atk_base": kind.attack, "hp_base": kind.hp,
            "crit_bonus": 0, "acc_bonus": 0, "def_bonus": kind.defence, "eva_bonus": 0, **target_columns(kind.target),
            "active_skill_id": active, **{f"passive_skill_id_{slot + 1}": passives[slot] for slot in range(3)},
            "next_phase_id": next_phase}


def boss_phases():
    for chapter, (name, phases) in enumerate(CHAPTER_BOSSES.items(), 1):
        for number, phase in enumerate(phases, 1):
            yield 100 + 10 * chapter + number, name, number, phase, number < len(phases)


def class_rows():
    yield from map(class_row, CLASSES)
    for class_id, name, number, phase, has_next in boss_phases():
        kind = Class(class_id, f"{name}_{number}", "chapter_boss", phase.attack, phase.hp, phase.interval_sec,
                     RANGED if name == "gloam" else MELEE, passives=["SKILL_GAUGE_START", *phase.passives])
        yield class_row(kind, f"MA_{class_id}", class_id + 1 if has_next else -1)


def active_rows():
    for class_id, _, number, phase, _ in boss_phases():
        ratio, cooldown_sec = SKILL_BY_PHASE[number - 1]
        yield {"ma_id": f"MA_{class_id}", **target_columns(EVERYONE), "cooldown": cooldown_sec,
               "dmg_mul": round(ratio / phase.hits, 3), "hit_count": phase.hits, "tick_interval": SKILL_HIT_INTERVAL_SEC,
               **dict(zip(("effect_type", "effect_value", "effect_dur"), phase.effect))}


def boss_blow_rows():
    for boss in OTHERS["boss_stage"]:
        yield {"b_i": boss.id, "t": 0, "sk_i": 0, "sk_r": BOSS_BLOWS[boss.id], "sk_c": 1, "sk_d": 0, "sk_p": 1}


def korean_particle_type(name_key):
    """1 if the Korean name ends in a vowel, which selects the particle that follows it."""
    lines = (Path(__file__).parents[2] / "content/lang/kr/monsters.txt").read_text().splitlines()
    name = next((line for line in lines if line.startswith(f"{name_key} = ")), None)
    if not name:
        sys.exit(f"{name_key} needs a Korean name first, in content/lang/kr/monsters.txt")
    return int((ord(name[-1]) - ord("가")) % 28 == 0)  # syllables come in groups of 28; the first has no final consonant


def monster_row(monster, grade, last_stage=OPEN_END, fallback=-1):
    name_key = f"MONSTER_{monster.id}_NAME"
    return {"monster_id": monster.id, "name_lang": name_key, "filename": monster.file, "grade": grade,
            "monster_class_id": monster.class_id, "bullet_type": monster.shot, "stage_start": monster.first_stage,
            "stage_end": last_stage, "fallback_id": fallback, "enable": 1, "name_sub_type": korean_particle_type(name_key)}


def monster_rows():
    for grade in HALLS:
        yield from (monster_row(monster, grade, CAVES_FROM - 1) for monster in HALLS[grade])
        yield from (monster_row(monster, grade, fallback=monster.id - 100) for monster in CAVES[grade])
    for grade, monsters in OTHERS.items():
        yield from (monster_row(monster, grade) for monster in monsters)


def pool_rows():
    first = 1
    for pool_id, (last, classes) in enumerate(POOLS, 1):
        yield {"pool_id": pool_id, "stage_start": first, "stage_end": last,
               **{f"class_{slot}": name for slot, name in enumerate(classes.split(), 1)}}
        first = last + 1


def stage_set_rows():
    for (stage, chapter, theme), floors in STAGE_SETS.items():
        for slot, monsters in enumerate(floors, 1):
            yield {"stage": stage, "chapter": chapter, "slot": slot, "set_id": f"{theme}_{slot}", "count": sum(map(bool, monsters)),
                   **{f"monster_{place}": monster or -1 for place, monster in enumerate(monsters, 1)}}


if __name__ == "__main__":
    write_table("unit_monster_v2", monster_rows())
    write_table("unit_monster_class_v2", class_rows())
    write_table("unit_monster_skill_active", active_rows())
    write_table("unit_monster_skill_passive", (
        {"mp_id": f"MP_{name}", "effect_type": effect[0] if effect else name, "value": value,
         "duration": f"{seconds}s" if seconds else "-"} for name, (value, seconds, *effect) in PASSIVES.items()))
    write_table("unit_monster_skill", boss_blow_rows())
    write_table("unit_monster_lv_v2", ({"monster_level": lv, "atk_inc": attack, "hp_inc": hp} for lv, attack, hp in GROWTH_BANDS))
    write_table("unit_monster_pool_v2", pool_rows())
    write_table("unit_monster_stage_set", stage_set_rows())
