/*
 * Keeps one buff store per team and battle scene and routes every call to the right one. Sources
 * fill the stores through add, usually when refresh asks their refresher to rebuild them, and the
 * getters read totals, single parts or records back. Calls that name a scene use exactly that
 * scene's store; the getters without one go through current_store, except has_ability_bool, which
 * asks for the current battle scene. A team or scene without a store gives false, zero or null
 * instead of failing.
 */
#include "game/battle/abilities/team/global_buff_mgr.h"

#include <algorithm>

#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_store.h"
#include "game/battle/abilities/team/util_buff_abstract.h"
#include "game/battle/abilities/util_operation.h"
#include "game/device/lang/lang_mgr.h"

CREATE_MANAGER(ns_global_buff::global_buff_mgr)

namespace ns_global_buff {

using ns_scene::scene_mgr;
using total_type = global_buff_store::total_type;

namespace {

// store() uses a team's enum value as its position in this list, so the order here has to follow
// the enum.
constexpr ns_team::team_enum::team_type STORE_TEAMS[] = {ns_team::team_enum::team_type::MY_TEAM,
                                                         ns_team::team_enum::team_type::ENEMY_TEAM};

bool is_store_part(global_buff_enum::part in_part) {
    // Both NONE (-1) and END (11) are refused, which leaves 0 to 10 as parts that a store can be
    // asked for.
    return in_part > global_buff_enum::part::NONE && in_part < global_buff_enum::part::END;
}

BBNumber read_total(const global_buff_store* in_store, ability_index in_index, total_type in_type,
                    bool in_is_check_enable = true) {
    return in_store ? in_store->get_ratio_total(in_index, in_type, in_is_check_enable) : BBNumber::Zero;
}

// Kinds can be summed only when their rows agree on how ratios are converted.
bool is_ability_type_same(ns_ability::ability_span in_list) {
    const auto& abilities = ns_ability::ability_mgr::instance();
    // An empty list, or a first index without a row, leaves this null and makes the result false.
    const auto* first = in_list.empty() ? nullptr : abilities.get_data(in_list.front());
    return first && std::ranges::all_of(in_list, [&](ability_index in_index) {
               const auto* row = abilities.get_data(in_index);
               return row && row->operation_type_part == first->operation_type_part &&
                      row->is_percent_ratio == first->is_percent_ratio;
           });
}

}  // namespace

global_buff_mgr::global_buff_mgr() : scenes_(scene_mgr::battle_scene_index_list()) {
    // The stores lie team by team, with the scenes in the order of scenes_. With 3 scenes, the
    // second team's stores take positions 3 to 5. store() computes its position from this layout,
    // so both must change together.
    for (team_type team : STORE_TEAMS) {
        for (size_t i = 0; i < scenes_.size(); ++i)
            stores_.push_back(std::make_unique<global_buff_store>(team));
    }
}

// Defined here, where global_buff_store is a complete type, as destroying the unique_ptr elements
// requires.
global_buff_mgr::~global_buff_mgr() = default;

global_buff_store* global_buff_mgr::store(team_type in_team, scene_index in_scene) const {
    // A negative team value wraps to a huge size_t, so this one comparison refuses values below
    // and above the range.
    if (static_cast<size_t>(in_team) >= std::size(STORE_TEAMS)) return nullptr;
    for (size_t i = 0; i < scenes_.size(); ++i) {
        // For team 1 and the scene at position 2 of 3, this picks 1 * 3 + 2 = 5.
        if (scenes_[i] == in_scene) return stores_[static_cast<size_t>(in_team) * scenes_.size() + i].get();
    }
    return nullptr;
}

const global_buff_store* global_buff_mgr::current_store(team_type in_team) const {
    const global_buff_store* found = store(in_team, scene_mgr::instance().current_scene_index());
    // Scenes outside the battle list have no store of their own, so they read the buffs of GAME.
    // An unknown team still ends in null, because the fallback looks it up the same way.
    return found ? found : store(in_team, scene_index::GAME);
}

void global_buff_mgr::init() {
    // A change of player empties only MY_TEAM's stores, in all battle scenes; the enemy team's
    // stay as they are.
    on(game_event_mgr::instance().event_player_change, [this] { reset(team_type::MY_TEAM); });
}

bool global_buff_mgr::add(scene_index in_scene, part in_part, const record& in_record,
                          team_type in_maker_team, int in_maker_unit_id) {
    global_buff_store* found = store(in_maker_team, in_scene);
    // The maker's team selects the store, whichever team the record is aimed at.
    if (!found || !in_record.is_valid() || !in_record.is_global_buff()) return false;
    // A record with a positive ratio_sub is kept apart from the parts, so in_part isn't checked
    // and the unit id isn't recorded. get_multi_data reads such records back.
    if (!in_record.ratio_sub.IsZeroOrBelow()) return found->add_multi(in_record);
    return is_store_part(in_part) && found->add(in_part, in_record, in_maker_unit_id);
}

bool global_buff_mgr::add(scene_index in_scene, part in_part, std::span<const record> in_records,
                          team_type in_maker_team, int in_maker_unit_id) {
    for (const record& each : in_records) add(in_scene, in_part, each, in_maker_team, in_maker_unit_id);
    // True says only that there was something to add; a record refused by the single add doesn't
    // change the result.
    return !in_records.empty();
}

bool global_buff_mgr::remove(scene_index in_scene, part in_part, ns_ability::ability_maker in_maker,
                             ability_index in_index) {
    if (!is_store_part(in_part)) return false;
    bool is_removed = false;
    // The arguments name no team, so both teams' stores are searched, and a removal from either
    // one counts.
    for (team_type team : STORE_TEAMS) {
        if (global_buff_store* found = store(team, in_scene))
            is_removed |= found->remove(in_part, in_maker, in_index);
    }
    return is_removed;
}

void global_buff_mgr::reset(team_type in_team) {
    for (scene_index scene : scenes_) {
        if (global_buff_store* found = store(in_team, scene)) found->reset();
    }
}

bool global_buff_mgr::reset_part(team_type in_team, scene_index in_scene, part in_part) {
    global_buff_store* found = store(in_team, in_scene);
    if (!found || !is_store_part(in_part)) return false;
    found->reset_part(in_part);
    return true;
}

bool global_buff_mgr::refresh(main_type in_source, refresh_options in_options) {
    // Without a scene, the rebuild is for the current battle scene and the player's own team.
    return refresh(in_source, scene_mgr::instance().get_current_battle_scene_index(), team_type::MY_TEAM,
                   in_options);
}

bool global_buff_mgr::refresh(main_type in_source, scene_index in_scene, team_type in_team,
                              refresh_options in_options) {
    lib_util_buff::util_buff_abstract* refresher = get_util_buff(in_source);
    // A source without a refresher gives false. Otherwise the result is the refresher's own.
    return refresher && refresher->refresh(in_scene, in_team, in_options);
}

bool global_buff_mgr::refresh_all(scene_index in_scene, team_type in_team, refresh_options in_options) {
    if (in_scene == scene_index::NONE || in_team == team_type::NONE) return false;
    // The enemy team gets team buffs only in PvP scenes. Returning before the reset leaves its
    // stores untouched elsewhere.
    if (in_team == team_type::ENEMY_TEAM && !scene_mgr::is_scene_pvp(in_scene)) return false;
    // Emptying comes first, so that entries of a source that no longer grants anything don't
    // survive. It covers the team's stores in all battle scenes, while the loop asks for in_scene
    // only.
    reset(in_team);
    // Forced on so that the sources rebuild now and not in the next frame, when the stores would
    // still be empty for callers. The options are a copy, so the caller's stay unchanged.
    in_options.is_direct = true;
    for (int source = 0; source < static_cast<int>(main_type::END); ++source)
        refresh(static_cast<main_type>(source), in_scene, in_team, in_options);
    return true;
}

void global_buff_mgr::refresh_all_force(scene_index in_scene) {
    // The enemy team can be passed for any scene, because refresh_all turns it down outside PvP.
    for (team_type team : STORE_TEAMS) refresh_all(in_scene, team);
}

BBNumber global_buff_mgr::get_team_buff_ratio(ability_index in_index, team_type in_team,
                                              bool in_is_check_enable) const {
    return read_total(current_store(in_team), in_index, total_type::COMBINED, in_is_check_enable);
}

BBNumber global_buff_mgr::get_team_buff_ratio(scene_index in_scene, ability_index in_index, team_type in_team,
                                              bool in_is_check_enable) const {
    // Unlike the overload without a scene, this one doesn't fall back to GAME: a scene without a
    // store reads as zero.
    return read_total(store(in_team, in_scene), in_index, total_type::COMBINED, in_is_check_enable);
}

BBNumber global_buff_mgr::get_team_buff_ratio_sum_raw(ability_index in_index, team_type in_team) const {
    return read_total(current_store(in_team), in_index, total_type::SUM_RAW);
}

BBNumber global_buff_mgr::get_team_buff_ratio_sum_raw_growth(ability_index in_index,
                                                             team_type in_team) const {
    return read_total(current_store(in_team), in_index, total_type::SUM_RAW_GROWTH);
}

BBNumber global_buff_mgr::get_team_buff_ratio_without_growth(ability_index in_index,
                                                             team_type in_team) const {
    return read_total(current_store(in_team), in_index, total_type::COMBINED_WITHOUT_GROWTH);
}

std::optional<global_buff_total_data> global_buff_mgr::get_team_buff_ratio_detail(
    ns_ability::ability_span in_list, team_type in_team, bool in_is_check_enable) const {
    const global_buff_store* found = current_store(in_team);
    // Mixed kinds give no breakdown, since the first row's operation and percent setting are
    // applied to the whole list below.
    if (!found || !is_ability_type_same(in_list)) return std::nullopt;

    // The check above has already refused an empty list and a first index without a row, so
    // front() and the dereference are valid.
    const auto& row = *ns_ability::ability_mgr::instance().get_data(in_list.front());
    global_buff_total_data detail;
    for (int i = 0; i < global_buff_enum::PART_COUNT; ++i) {
        const auto each = static_cast<part>(i);
        // Nothing else here writes detail.ratio_total, so the total is whatever these calls make
        // of it. Parts are visited in enum order, which also puts the items in that order.
        const BBNumber converted = ns_ability::util_operation::calc_operation_part(
            found->get_part_ratio(each, in_list, in_is_check_enable), row.operation_type_part,
            row.is_percent_ratio, detail.ratio_total);
        // Parts that convert to zero are left out; get_ratio on the result answers zero for them
        // anyway.
        if (!converted.IsZero()) detail.items.push_back({each, converted});
    }
    return detail;
}

BBNumber global_buff_mgr::get_ratio_buff_atk(part in_part, scene_index in_scene, team_type in_team,
                                             ns_ability::ability_enum::buff_atk_type in_attack) const {
    const global_buff_store* found = store(in_team, in_scene);
    // The part is checked before the container is fetched, so NONE and END give zero without
    // reaching the store.
    const auto* container = found && is_store_part(in_part) ? found->team_container(in_part) : nullptr;
    return container ? container->get_ratio_buff_atk(in_attack) : BBNumber::Zero;
}

bool global_buff_mgr::has_ability_bool(ability_index in_index) const {
    return has_ability_bool(scene_mgr::instance().get_current_battle_scene_index(), in_index,
                            team_type::MY_TEAM);
}

bool global_buff_mgr::has_ability_bool(scene_index in_scene, ability_index in_index,
                                       team_type in_team) const {
    const global_buff_store* found = store(in_team, in_scene);
    const auto* held = found ? found->find(in_index) : nullptr;
    // Holding the index isn't enough: the entry must have the effect type ETC. An ability held
    // with another effect type reads as false.
    return held && held->effect_type == ns_ability::ability_enum::effect_type::ETC;
}

const global_buff_mgr::record* global_buff_mgr::get_ability_stat_data(ability_index in_index,
                                                                      team_type in_team) const {
    const global_buff_store* found = current_store(in_team);
    const auto* held = found ? found->find(in_index) : nullptr;
    // Only PROB entries are handed out. The pointer leads into the found entry and not to a copy,
    // so don't keep it past a change to the store.
    return held && held->effect_type == ns_ability::ability_enum::effect_type::PROB ? &held->data : nullptr;
}

const global_buff_mgr::record* global_buff_mgr::get_multi_data(ability_index in_index,
                                                               team_type in_team) const {
    const global_buff_store* found = current_store(in_team);
    return found ? found->find_multi(in_index) : nullptr;
}

ns_unit::stat_enum::buff_type global_buff_mgr::get_buff_type(part in_part) {
    return converter_stat_buff_global_buff_part::get_stat_buff_type(in_part);
}

bool global_buff_mgr::is_growth_part(part in_part) {
    // Relies on the enum's order: values 5 to 10 are growth, while MAZE_OBJ_TRAP at 4 is not. A
    // new growth part has to be placed inside this range, or the test must be extended.
    return in_part >= part::MAZE_OBJ_ADVENTURE_ITEM && in_part <= part::TALENT;
}

std::string global_buff_mgr::str_part(part in_part) {
    switch (in_part) {
        // Only BUFF goes through the language table; the other parts return fixed identifiers, and
        // NONE and END an empty string.
        case part::BUFF: return lang_mgr::instance().get_text("BUFF");
        case part::SOLDIER_PASSIVE: return "soldier_passive";
        case part::SOLDIER_HAVE: return "soldier_have";
        case part::SOLDIER_AWAKENING: return "soldier_awakening";
        case part::MAZE_OBJ_TRAP: return "maze_obj_trap";
        case part::MAZE_OBJ_ADVENTURE_ITEM: return "maze_obj_adventure_item";
        case part::MAZE_OBJ_SHRINE: return "maze_obj_shrine";
        case part::MAZE_OBJ_BLESSING: return "maze_obj_blessing";
        case part::MAZE_OBJ_DESTINY: return "maze_obj_destiny";
        case part::JEWEL: return "jewel";
        case part::TALENT: return "talent";
        default: return {};
    }
}

}  // namespace ns_global_buff
