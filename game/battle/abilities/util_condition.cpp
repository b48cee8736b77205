/*
 * Tells whether the condition of an ability is met and words that state for the screens. Backpack
 * conditions are passed to the equipment manager, the floor is compared with a limit, and lineup
 * conditions are judged here from party counts. The lineup answer is optional, so one switch tells
 * both whether a kind has such a condition and whether it holds. The text functions fix the team
 * to the player's and also treat a blocked soldier heal as not active.
 */
#include "game/battle/abilities/util_condition.h"

#include "engine/base/format_text.h"
#include "game/app/game_enum.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/triggers/util_ability_per_sec.h"
#include "game/battle/abilities/util_buff_calc.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"

namespace ns_ability::util_condition_state {

using enum ability_index;
using ns_equipment::equipment_mgr;
using ns_party::party_mgr;
using faction = ns_unit::unit_enum::faction;
using role = ns_unit::unit_enum::role;

namespace {

constexpr int KINDS_NEEDED = 3;  // of factions, weapons or defence items

// None for a kind whose condition is not about the lineup.
std::optional<bool> is_ok_party(team_type in_team, ability_index in_index) {
    // One member of the role or faction is enough; the generic parameter lets the same test serve
    // both.
    const auto has = [&](auto in_role_or_faction) {
        return party_mgr::instance().get_party_count(in_team, in_role_or_faction) > 0;
    };
    switch (in_index) {
        case DAMAGE_HURT_REDUCE_ADD_SOLDIER_TANKER:
        case HP_MAX_ADD_SOLDIER_MELEE: return has(role::TANKER) || has(role::SUB_TANKER);
        case ATK_ADD_SOLDIER_RANGED:
        case DAMAGE_HURT_REDUCE_ADD_SOLDIER_RANGED_DURING_SOLDIER_FRONT_ALIVE:
            return has(role::DEALER) || has(role::SUPPORTER);
        case ATK_ADD_SOLDIER_USING_PER_FACTION_ORDER:
        case ATK_ADD_SOLDIER_USING_PER_FACTION_NEUTRAL:
        case ATK_ADD_SOLDIER_USING_PER_FACTION_CHAOS:
            // The faction comes from the converter, so a further kind of this sort needs an entry
            // there as well as a case here.
            return has(converter_ability_to_faction::get_faction(in_index));
        case ATK_ADD_SOLDIER_IF_FACTION_ALL_EXIST: return count_faction_kind(in_team) == KINDS_NEEDED;
        // An empty answer is not the same as false. Returning false here would make is_target
        // treat each ability as conditional.
        default: return std::nullopt;
    }
}

}  // namespace

bool is_target(ability_index in_index) {
    // For the lineup just the presence of an answer counts, not its value, so the team passed here
    // does not affect the result.
    return in_index == ATK_ADD_ALL_WHEN_FLOOR_5_OR_LESS ||
           equipment_mgr::is_ability_condition_target(in_index) ||
           is_ok_party(team_type::MY_TEAM, in_index).has_value();
}

bool is_target_preview(ability_index in_index) {
    // The kind taken out here is still a target for is_target, so append_state words its state
    // while append_state_preview leaves its text alone.
    return in_index != DAMAGE_HURT_REDUCE_ADD_SOLDIER_RANGED_DURING_SOLDIER_FRONT_ALIVE &&
           is_target(in_index);
}

bool is_ok(team_type in_team, ability_index in_index) {
    using namespace ns_unit::util_ability_per_sec;
    if (in_team == team_type::NONE) return false;
    // Backpack kinds are settled here for good and never reach the lineup test.
    if (equipment_mgr::is_ability_condition_target(in_index))
        return equipment_mgr::instance().is_ability_condition_ok(in_team, in_index);
    if (in_index == ATK_ADD_ALL_WHEN_FLOOR_5_OR_LESS)
        return get_floor_stack() <= FLOOR_PIONEER_MAX;  // also before a run
    // A kind without any condition also ends as false. Ask is_target first, as is_not_ok does,
    // before reading false as "not met".
    return is_ok_party(in_team, in_index).value_or(false);
}

std::optional<condition_count> get_count(team_type in_team, ability_index in_index) {
    if (in_team == team_type::NONE) return std::nullopt;
    switch (in_index) {
        case DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_DEF_KIND_3_IN_BACKPACK:
            return condition_count{equipment_mgr::instance().calc_count_kind_def(in_team), KINDS_NEEDED};
        case ATK_ADD_SOLDIER_WHEN_WEAPON_KIND_3_IN_BACKPACK:
            return condition_count{equipment_mgr::instance().calc_count_kind_weapon(in_team), KINDS_NEEDED};
        case ATK_ADD_SOLDIER_IF_FACTION_ALL_EXIST:
            // The total is the same constant that is_ok_party compares with, so a shown "2/3" goes
            // together with a condition that is not met.
            return condition_count{count_faction_kind(in_team), KINDS_NEEDED};
        default: return std::nullopt;
    }
}

int count_faction_kind(team_type in_team) {
    int count = 0;
    // The comparison adds 0 or 1 per faction, however many members it has: four of ORDER and one
    // of CHAOS count as 2.
    for (faction each : {faction::ORDER, faction::NEUTRAL, faction::CHAOS})
        count += party_mgr::instance().get_party_count(in_team, each) > 0;
    return count;
}

}  // namespace ns_ability::util_condition_state

namespace ns_ability::util_condition {

namespace {

constexpr auto PLAYER_TEAM = ns_team::team_enum::team_type::MY_TEAM;
constexpr std::string_view STR_COLOR_NOT_OK = game_enum::STR_COLOR_STAT_DOWN;
constexpr std::string_view STR_SEPARATOR = "\u00a0· ";  // never begins a line

bool has_state(const ability_stat_data& in_record) {
    // A blocked heal has a state to show even though its kind may have no condition, and the lobby
    // rule below does not hide it.
    if (is_healing_in_vain(in_record)) return true;
    // The lobby still holds the last run's backpack, which says nothing about the next one.
    return util_condition_state::is_target(in_record.index) &&
           !(ns_scene::scene_mgr::instance().is_current_scene_lobby() &&
             ns_equipment::equipment_mgr::is_ability_condition_target(in_record.index));
}

std::string str_state(const ability_stat_data& in_record) {
    const auto& texts = lang_mgr::instance();
    return is_not_ok(in_record)
               ? str_color(texts.get_text("T4_CONDITION_NOT_OK"), STR_COLOR_NOT_OK)
               : str_color(texts.get_text("T4_CONDITION_OK"), ability_enum::STR_COLOR_ABILITY);
}

}  // namespace

bool is_healing_in_vain(const ability_stat_data& in_record) {
    // The kinds are listed by hand, so a new ability that heals nobody but soldiers has to be
    // added here to be marked as useless.
    switch (in_record.index) {
        case ability_index::HEAL_SOLDIER_DIRECT:
        case ability_index::HEAL_SOLDIER_RANDOM_1_DIRECT:
        case ability_index::HEAL_SOLDIER_MIN_HP_RATIO_DIRECT:
        case ability_index::HEAL_RATIO_ADD_SOLDIER:
        case ability_index::HEAL_ALL_AFTER_BATTLE_WIN: return util_buff_heal::is_blocked(PLAYER_TEAM);
        default: return false;
    }
}

bool is_not_ok(const ability_stat_data& in_record) {
    // The block is tested first and outweighs a condition that is met. The is_target test keeps
    // unconditional kinds from being reported as not met.
    return is_healing_in_vain(in_record) || (util_condition_state::is_target(in_record.index) &&
                                             !util_condition_state::is_ok(PLAYER_TEAM, in_record.index));
}

std::string str_count(const ability_stat_data& in_record) {
    const auto progress = util_condition_state::get_count(PLAYER_TEAM, in_record.index);
    return progress ? format_text("{0}/{1}", progress->count, progress->total) : std::string();
}

std::string append_state(std::string in_text, const ability_stat_data& in_record) {
    // An empty text stays empty, so a state never appears without the ability it belongs to.
    if (in_text.empty() || !has_state(in_record)) return in_text;
    return in_text + " " + str_bracket(str_state(in_record));
}

std::string append_state_preview(std::string in_text, const ability_stat_data& in_record) {
    // Unlike append_state this does not go through has_state: backpack kinds get their state in
    // the lobby too, and a blocked heal without a condition gets none.
    if (in_text.empty() || !util_condition_state::is_target_preview(in_record.index)) return in_text;
    std::string count = str_count(in_record);
    // The separator is added just when there is a count to separate; otherwise the bracket holds
    // the state alone.
    if (!count.empty()) count += STR_SEPARATOR;
    return in_text + " " + str_bracket(count + str_state(in_record));
}

}  // namespace ns_ability::util_condition
