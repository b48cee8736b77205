/*
 * Translates ability kinds to and from the buffs, stats, items, factions, rows, tiers and
 * countdowns they are tied to. The hand-written SOLDIER_BONUSES feeds two arrays built at compile
 * time: BONUS_OF_KIND leads from a kind to its row, and KINDS from a change and a group of
 * soldiers back to a kind. The getters further down are thin fronts over find_bonus and find_kind,
 * or over short pair tables that converter_abstract scans. Nothing is written at run time, so the
 * calls need no set-up and may come in any order.
 */
#include "game/battle/abilities/converters/converter_ability.h"

#include <array>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_abstract.h"
#include "game/battle/flow/skills/skill_index.h"

namespace {

namespace ability_pairs {

using enum ability_index;
using buff = ns_buff::buff_enum::index;
using cooltime = ns_cooltime::cooltime_enum::type;
using item = ns_equipment::equipment_enum::type;
using faction = ns_unit::unit_enum::faction;
using formation = ns_unit::unit_enum::formation_type;
using source = ns_unit::stat_enum::buff_type;
using part = ns_global_buff::global_buff_enum::part;

// What a kind changes for the soldiers that it serves.
enum class change {
    // These numbers index the outer array of KINDS, so they have to count up from 0 with END last,
    // which gives the size. ATTACK, HP and ATTACK_SPEED are reported by get_stat, and
    // CRITICAL_PROB to HEAL by get_buff; a new value needs a case in one of those switches, or
    // both answer NONE.
    ATTACK,
    HP,
    ATTACK_SPEED,
    CRITICAL_PROB,
    DAMAGE,
    DAMAGE_HURT_REDUCE,
    SHIELD,
    HEAL,
    // Has no case in get_stat or get_buff, so both give NONE for such a kind, while get_faction
    // still answers.
    COOLTIME,
    END
};

// The soldiers that a kind serves: bearers of an item type, or members of a faction or a row.
struct served_soldiers {
    // The constructors are implicit so that a row of SOLDIER_BONUSES can name an item, a faction
    // or a formation directly, and a getter can pass its argument straight to find_kind. Each sets
    // one field and leaves the other two at NONE, which position() relies on.
    constexpr served_soldiers(item in_item) : carried(in_item) {}
    constexpr served_soldiers(faction in_faction) : of(in_faction) {}
    constexpr served_soldiers(formation in_formation) : row(in_formation) {}

    // Items first, then factions and rows; -1 for none.
    constexpr int position() const {
        // An item outside the range, END included, falls through both remaining tests, because its
        // faction and row are NONE, and ends at -1 instead of landing on a faction's position.
        if (carried > item::NONE && carried < item::END) return static_cast<int>(carried);
        if (of > faction::NONE && of < faction::END) return FACTIONS + static_cast<int>(of);
        // Only NONE is ruled out for a row. COUNT takes BACK as the highest row, so a formation
        // numbered above BACK would need COUNT to grow with it.
        return row == formation::NONE ? -1 : ROWS + static_cast<int>(row);
    }
    // The offsets keep the three groups from overlapping in one index. If item::END were 10 and
    // faction::END 3, ROWS would be 13: faction 1 would sit at 10 + 1 = 11 and row 1 at 13 + 1 =
    // 14. With BACK as 1, COUNT would be 15, just enough for that last position.
    static constexpr int FACTIONS = static_cast<int>(item::END);
    static constexpr int ROWS = FACTIONS + static_cast<int>(faction::END);
    static constexpr int COUNT = ROWS + 1 + static_cast<int>(formation::BACK);

    // get_equipment_type, get_faction and get_formation_type hand these out unchanged, so the NONE
    // defaults are what a caller sees for a kind tied to another sort of group.
    item carried = item::NONE;
    faction of = faction::NONE;
    formation row = formation::NONE;
};

// One row of the list. BONUS_OF_KIND stores the addresses of these rows, so the list must keep
// static storage, as a namespace-scope constant does.
struct soldier_bonus {
    ability_index kind;
    change what;
    served_soldiers whom;
};

// Every kind that serves only some soldiers. Of two for the same change and soldiers, the first is the plain
// one, and the other counts them.
constexpr soldier_bonus SOLDIER_BONUSES[] = {
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, change::ATTACK, item::SWORD_SHORT},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD, change::ATTACK, item::SWORD},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_AXE, change::ATTACK, item::AXE},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_BOW, change::ATTACK, item::BOW},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_WAND, change::ATTACK, item::WAND},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_STAFF, change::ATTACK, item::STAFF},
    {ATK_ADD_SOLDIER_USING_FACTION_ORDER, change::ATTACK, faction::ORDER},
    {ATK_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::ATTACK, faction::NEUTRAL},
    {ATK_ADD_SOLDIER_USING_FACTION_CHAOS, change::ATTACK, faction::CHAOS},
    {ATK_ADD_SOLDIER_BACK, change::ATTACK, formation::BACK},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_ORDER, change::ATTACK, faction::ORDER},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_NEUTRAL, change::ATTACK, faction::NEUTRAL},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_CHAOS, change::ATTACK, faction::CHAOS},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, change::HP, item::SWORD_SHORT},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SWORD, change::HP, item::SWORD},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_AXE, change::HP, item::AXE},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_BOW, change::HP, item::BOW},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_WAND, change::HP, item::WAND},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_STAFF, change::HP, item::STAFF},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, change::HP, item::SHIELD},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, change::HP, item::ARMOR},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_POTION, change::HP, item::POTION},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_ORDER, change::HP, faction::ORDER},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::HP, faction::NEUTRAL},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_CHAOS, change::HP, faction::CHAOS},
    {HP_MAX_ADD_SOLDIER_FRONT, change::HP, formation::FRONT},
    {ATK_SPEED_ADD_SOLDIER_USING_EQUIPMENT_BOW, change::ATTACK_SPEED, item::BOW},
    {ATK_SPEED_ADD_SOLDIER_USING_EQUIPMENT_WAND, change::ATTACK_SPEED, item::WAND},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_ORDER, change::ATTACK_SPEED, faction::ORDER},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::ATTACK_SPEED, faction::NEUTRAL},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_CHAOS, change::ATTACK_SPEED, faction::CHAOS},
    {ATK_SPEED_ADD_SOLDIER_BACK, change::ATTACK_SPEED, formation::BACK},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, change::CRITICAL_PROB, item::SWORD_SHORT},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD, change::CRITICAL_PROB, item::SWORD},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_AXE, change::CRITICAL_PROB, item::AXE},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_BOW, change::CRITICAL_PROB, item::BOW},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_WAND, change::CRITICAL_PROB, item::WAND},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_STAFF, change::CRITICAL_PROB, item::STAFF},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_ORDER, change::CRITICAL_PROB, faction::ORDER},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::CRITICAL_PROB, faction::NEUTRAL},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_CHAOS, change::CRITICAL_PROB, faction::CHAOS},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, change::DAMAGE, item::SWORD_SHORT},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD, change::DAMAGE, item::SWORD},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_AXE, change::DAMAGE, item::AXE},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_BOW, change::DAMAGE, item::BOW},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_WAND, change::DAMAGE, item::WAND},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_STAFF, change::DAMAGE, item::STAFF},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_ORDER, change::DAMAGE, faction::ORDER},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::DAMAGE, faction::NEUTRAL},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_CHAOS, change::DAMAGE, faction::CHAOS},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, change::DAMAGE_HURT_REDUCE,
     item::SWORD_SHORT},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD, change::DAMAGE_HURT_REDUCE, item::SWORD},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_AXE, change::DAMAGE_HURT_REDUCE, item::AXE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_BOW, change::DAMAGE_HURT_REDUCE, item::BOW},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_WAND, change::DAMAGE_HURT_REDUCE, item::WAND},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_STAFF, change::DAMAGE_HURT_REDUCE, item::STAFF},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, change::DAMAGE_HURT_REDUCE, item::ARMOR},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_ORDER, change::DAMAGE_HURT_REDUCE, faction::ORDER},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::DAMAGE_HURT_REDUCE, faction::NEUTRAL},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_CHAOS, change::DAMAGE_HURT_REDUCE, faction::CHAOS},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, change::SHIELD, item::SHIELD},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, change::SHIELD, item::ARMOR},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION, change::SHIELD, item::POTION},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, change::SHIELD, faction::ORDER},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::SHIELD, faction::NEUTRAL},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_CHAOS, change::SHIELD, faction::CHAOS},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, change::HEAL, item::SHIELD},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, change::HEAL, item::ARMOR},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION, change::HEAL, item::POTION},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, change::HEAL, faction::ORDER},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_NEUTRAL, change::HEAL, faction::NEUTRAL},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_CHAOS, change::HEAL, faction::CHAOS},
    {COOLTIME_SUB_SOLDIER_USING_FACTION_ORDER, change::COOLTIME, faction::ORDER},
    {COOLTIME_SUB_SOLDIER_USING_FACTION_NEUTRAL, change::COOLTIME, faction::NEUTRAL},
    {COOLTIME_SUB_SOLDIER_USING_FACTION_CHAOS, change::COOLTIME, faction::CHAOS},
};

// Both directions are looked up for every hit, so each is an array.
constexpr auto BONUS_OF_KIND = [] {
    // The empty braces matter: they null the entry of each kind that has no row, and find_bonus
    // passes that null on as its answer.
    std::array<const soldier_bonus*, ns_ability::ABILITY_COUNT> bonuses{};
    // If a kind were listed twice, its later row would win here. A kind numbered at or above
    // ABILITY_COUNT would write outside the array, which constant evaluation rejects at compile
    // time.
    for (const soldier_bonus& each : SOLDIER_BONUSES) bonuses[static_cast<int>(each.kind)] = &each;
    return bonuses;
}();
constexpr auto KINDS = [] {
    std::array<std::array<ability_index, served_soldiers::COUNT>, static_cast<int>(change::END)> kinds;
    // The array starts uninitialised, so each cell must be filled before the test below reads it;
    // constant evaluation does not allow the read otherwise. The cells nobody claims keep NONE,
    // which becomes the result of find_kind.
    for (auto& each : kinds) each.fill(NONE);
    for (const soldier_bonus& each : SOLDIER_BONUSES) {
        // A row whose soldiers have position -1 would index outside the array and so fail to
        // compile.
        ability_index& kind = kinds[static_cast<int>(each.what)][each.whom.position()];
        // The first row for a cell wins, so the order of SOLDIER_BONUSES matters.
        // ATK_ADD_SOLDIER_USING_FACTION_ORDER comes before ATK_ADD_SOLDIER_USING_PER_FACTION_ORDER
        // and takes the cell for ATTACK and ORDER. The second kind finds the cell taken and can be
        // reached only from kind to row, through BONUS_OF_KIND. The pair tables below work the
        // other way round: there the last match wins.
        if (kind == NONE) kind = each.kind;
    }
    return kinds;
}();

// Gives null both for a number outside the enumeration and for a valid kind without a row, so
// callers test one thing. NONE and END are those of ability_index, brought in by the using enum
// above. The check stops at END while the array is sized by ABILITY_COUNT, which therefore must
// not be smaller than END.
const soldier_bonus* find_bonus(ability_index in_kind) {
    return in_kind > NONE && in_kind < END ? BONUS_OF_KIND[static_cast<int>(in_kind)] : nullptr;
}

ability_index find_kind(change in_what, served_soldiers in_whom) {
    // The position is tested before it is used, as -1 would index outside the array. in_what is
    // not tested, so callers must pass a real change and never END.
    const int position = in_whom.position();
    return position < 0 ? NONE : KINDS[static_cast<int>(in_what)][position];
}

// Each tier has one kind, so both directions are exact. Tier 1 has no pair and gives the -1 of
// converter_abstract.
constexpr converter_pair<ability_index, int> TIER[] = {
    {SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_2, 2},
    {SHOP_EQUIPMENT_PICK_PROB_MUL_TIER_3, 3},
    {SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_4, 4},
    {SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_5, 5},
};

// Several kinds share a buff, so the way back from a buff is not an inverse. The scan runs from
// the end: ATK_SUB gives ATK_SUB_ENEMY_ALL_DURING_AGRO_MYSELF and ATK_ADD gives
// ATK_ADD_AFTER_HURT_STACK_3_MYSELF. Appending or reordering rows can change those answers.
constexpr converter_pair<ability_index, buff> APPLIED_BUFF[] = {
    {ATK_SUB_ENEMY_AFTER_ATTACK_MYSELF, buff::ATK_SUB},
    {ATK_SUB_AFTER_HURT_MYSELF, buff::ATK_SUB},
    {ATK_SUB_ENEMY_AFTER_HURT_DURING_AGRO_MYSELF, buff::ATK_SUB},
    {ATK_SUB_ENEMY_ALL_DURING_AGRO_MYSELF, buff::ATK_SUB},
    {ATK_ADD_AFTER_ATTACK_STACK_MYSELF, buff::ATK_ADD},
    {ATK_ADD_IF_ENEMY_KILL_MYSELF, buff::ATK_ADD},
    {ATK_ADD_AFTER_HURT_STACK_5_MYSELF, buff::ATK_ADD},
    {ATK_ADD_AFTER_HURT_STACK_3_MYSELF, buff::ATK_ADD},
};

// No countdown and no buff appears twice here, so going there and back returns the starting value.
// A second row for a buff would break that.
constexpr converter_pair<cooltime, buff> BUFF_COOLTIME[] = {
    {cooltime::BUFF_AGRO, buff::AGRO},
    {cooltime::BUFF_ATK_ADD, buff::ATK_ADD},
    {cooltime::BUFF_ATK_SUB, buff::ATK_SUB},
    {cooltime::BUFF_DAMAGE_ADD, buff::DAMAGE_ADD},
    {cooltime::BUFF_POISON, buff::POISON},
    {cooltime::BUFF_ATK_SPEED_SUB, buff::ATK_SPEED_SUB},
    {cooltime::BUFF_DAMAGE_ADD_STACK, buff::DAMAGE_ADD_STACK},
    {cooltime::BUFF_DODGE_ADD, buff::DODGE_ADD},
    {cooltime::BUFF_ATK_SPEED_ADD, buff::ATK_SPEED_ADD},
    {cooltime::BUFF_DEF_ADD, buff::DEF_ADD},
    {cooltime::BUFF_DEF_SUB, buff::DEF_SUB},
    {cooltime::BUFF_HEAL_RECEIVE_SUB, buff::HEAL_RECEIVE_SUB},
    {cooltime::BUFF_BLEED, buff::BLEED},
    {cooltime::BUFF_BURN, buff::BURN},
};

// Also one to one. The source MYSELF, under which buff_stat pushes a soldier's own attack bonuses,
// has no row because those do not come out of the team-wide store; looking it up gives -1.
constexpr converter_pair<source, part> SOURCE_PART[] = {
    {source::BUFF, part::BUFF},
    {source::SOLDIER_PASSIVE, part::SOLDIER_PASSIVE},
    {source::SOLDIER_HAVE, part::SOLDIER_HAVE},
    {source::SOLDIER_AWAKENING, part::SOLDIER_AWAKENING},
    {source::MAZE_OBJ_TRAP, part::MAZE_OBJ_TRAP},
    {source::MAZE_OBJ_ADVENTURE_ITEM, part::MAZE_OBJ_ADVENTURE_ITEM},
    {source::MAZE_OBJ_SHRINE, part::MAZE_OBJ_SHRINE},
    {source::MAZE_OBJ_BLESSING, part::MAZE_OBJ_BLESSING},
    {source::MAZE_OBJ_DESTINY, part::MAZE_OBJ_DESTINY},
    {source::JEWEL, part::JEWEL},
    {source::TALENT, part::TALENT},
};

}  // namespace ability_pairs

using ability_pairs::change;
using ability_pairs::find_bonus;
using ability_pairs::find_kind;
using ability_pairs::soldier_bonus;
using ns_buff::buff_enum;
using ns_cooltime::cooltime_enum;
using ns_equipment::equipment_enum;
using ns_global_buff::global_buff_enum;
using ns_skill::skill_enum;
using ns_unit::stat_enum;
using ns_unit::unit_enum;

}  // namespace

// Only BOW and WAND have rows for this change, so BOW gives
// ATK_SPEED_ADD_SOLDIER_USING_EQUIPMENT_BOW, while SWORD reaches a cell still holding NONE.
ability_index converter_ability_atk_speed_add::get_ability_soldier(equipment_enum::type in_type) {
    return find_kind(change::ATTACK_SPEED, in_type);
}
ability_index converter_ability_atk_speed_add::get_ability_soldier(unit_enum::faction in_faction) {
    return find_kind(change::ATTACK_SPEED, in_faction);
}

// There is no overload for items because the COOLTIME rows name factions only.
ability_index converter_ability_cooltime_sub_add::get_ability_soldier(unit_enum::faction in_faction) {
    return find_kind(change::COOLTIME, in_faction);
}

ability_index converter_ability_critical_prob_add::get_ability_soldier(equipment_enum::type in_type) {
    return find_kind(change::CRITICAL_PROB, in_type);
}
ability_index converter_ability_critical_prob_add::get_ability_soldier(unit_enum::faction in_faction) {
    return find_kind(change::CRITICAL_PROB, in_faction);
}

ability_index converter_ability_damage_add::get_ability_soldier(equipment_enum::type in_type) {
    return find_kind(change::DAMAGE, in_type);
}
ability_index converter_ability_damage_add::get_ability_soldier(unit_enum::faction in_faction) {
    return find_kind(change::DAMAGE, in_faction);
}

// The kinds found here are the reducing ones, DAMAGE_HURT_REDUCE, although the namespace speaks of
// adding. ARMOR has a row here besides the six weapons.
ability_index converter_ability_damage_hurt_add::get_ability_soldier(equipment_enum::type in_type) {
    return find_kind(change::DAMAGE_HURT_REDUCE, in_type);
}
ability_index converter_ability_damage_hurt_add::get_ability_soldier(unit_enum::faction in_faction) {
    return find_kind(change::DAMAGE_HURT_REDUCE, in_faction);
}

// Healing, like shielding below, has item rows for SHIELD, ARMOR and POTION only, so a weapon type
// gives NONE.
ability_index converter_ability_heal_add::get_ability_soldier(equipment_enum::type in_type) {
    return find_kind(change::HEAL, in_type);
}
ability_index converter_ability_heal_add::get_ability_soldier(unit_enum::faction in_faction) {
    return find_kind(change::HEAL, in_faction);
}

ability_index converter_ability_shield_add::get_ability_soldier(equipment_enum::type in_type) {
    return find_kind(change::SHIELD, in_type);
}
ability_index converter_ability_shield_add::get_ability_soldier(unit_enum::faction in_faction) {
    return find_kind(change::SHIELD, in_faction);
}

// NONE has two causes here: the kind has no row, or its row changes a stat or a cooltime.
// DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_AXE gives DAMAGE, whereas ATK_ADD_SOLDIER_USING_EQUIPMENT_AXE
// gives NONE and is answered by get_stat.
buff_enum::index converter_ability_to_buff::get_buff(ability_index in_index) {
    const soldier_bonus* bonus = find_bonus(in_index);
    if (!bonus) return buff_enum::index::NONE;
    switch (bonus->what) {
        case change::CRITICAL_PROB: return buff_enum::index::CRITICAL_PROB;
        case change::DAMAGE: return buff_enum::index::DAMAGE;
        case change::DAMAGE_HURT_REDUCE: return buff_enum::index::DAMAGE_HURT_REDUCE;
        case change::SHIELD: return buff_enum::index::SHIELD;
        case change::HEAL: return buff_enum::index::HEAL;
        default: return buff_enum::index::NONE;
    }
}

// Complements get_buff: no change has a case in both switches, so a kind never yields both a stat
// and a buff.
stat_enum::index converter_ability_to_stat::get_stat(ability_index in_index) {
    const soldier_bonus* bonus = find_bonus(in_index);
    if (!bonus) return stat_enum::index::NONE;
    switch (bonus->what) {
        case change::ATTACK: return stat_enum::index::ATTACK;
        case change::HP: return stat_enum::index::HP;
        case change::ATTACK_SPEED: return stat_enum::index::ATTACK_SPEED;
        default: return stat_enum::index::NONE;
    }
}

// A kind with a row can still give NONE, when the row names a faction or a formation:
// ATK_ADD_SOLDIER_BACK has no item, and only get_formation_type answers for it.
equipment_enum::type converter_ability_to_equipment::get_equipment_type(ability_index in_index) {
    const soldier_bonus* bonus = find_bonus(in_index);
    return bonus ? bonus->whom.carried : equipment_enum::type::NONE;
}

// The PER_FACTION kinds answer here as well, since each has its own entry in BONUS_OF_KIND even
// though KINDS passes them over.
unit_enum::faction converter_ability_to_faction::get_faction(ability_index in_index) {
    const soldier_bonus* bonus = find_bonus(in_index);
    return bonus ? bonus->whom.of : unit_enum::faction::NONE;
}

unit_enum::formation_type converter_ability_to_formation::get_formation_type(ability_index in_index) {
    const soldier_bonus* bonus = find_bonus(in_index);
    return bonus ? bonus->whom.row : unit_enum::formation_type::NONE;
}

ability_index converter_ability_equipment_tier::get_ability_index(int in_tier) {
    return converter_abstract(ability_pairs::TIER).get_type1(in_tier);
}

// The result is a plain int, so a kind outside the table comes back as -1 and has to be tested
// before it is used as a tier.
int converter_ability_equipment_tier::get_equipment_tier(ability_index in_index) {
    return converter_abstract(ability_pairs::TIER).get_type2(in_index);
}

ability_index converter_ability_buff::get_ability_index(buff_enum::index in_buff) {
    return converter_abstract(ability_pairs::APPLIED_BUFF).get_type1(in_buff);
}

buff_enum::index converter_ability_buff::get_buff_index(ability_index in_index) {
    return converter_abstract(ability_pairs::APPLIED_BUFF).get_type2(in_index);
}

// A buff without a countdown gives the enumeration value numbered -1. That is NONE only as long as
// NONE keeps that number, and the same holds for the other pair-table getters that return an
// enumeration.
cooltime_enum::type converter_cooltime_buff::get_cooltime_type(buff_enum::index in_buff) {
    return converter_abstract(ability_pairs::BUFF_COOLTIME).get_type1(in_buff);
}

buff_enum::index converter_cooltime_buff::get_buff_index(cooltime_enum::type in_type) {
    return converter_abstract(ability_pairs::BUFF_COOLTIME).get_type2(in_type);
}

stat_enum::buff_type converter_stat_buff_global_buff_part::get_stat_buff_type(
    global_buff_enum::part in_part) {
    return converter_abstract(ability_pairs::SOURCE_PART).get_type1(in_part);
}

global_buff_enum::part converter_stat_buff_global_buff_part::get_global_buff_part(
    stat_enum::buff_type in_type) {
    return converter_abstract(ability_pairs::SOURCE_PART).get_type2(in_type);
}

// The arguments are unnamed because the answer does not depend on them: this and the two groups
// below give NONE for any input, which callers can handle like a missing pair.
ability_index converter_ability_skill::get_ability_index(skill_enum::index) { return ability_index::NONE; }
skill_enum::index converter_ability_skill::get_skill_index(ability_index) { return skill_enum::index::NONE; }

ability_index converter_ability_stat::get_ability_type(stat_enum::index) { return ability_index::NONE; }
stat_enum::index converter_ability_stat::get_stat_type(ability_index) { return stat_enum::index::NONE; }

cooltime_enum::type converter_cooltime_ability::get_cooltime_type(ability_index) {
    return cooltime_enum::type::NONE;
}
ability_index converter_cooltime_ability::get_ability_type(cooltime_enum::type) {
    return ability_index::NONE;
}
