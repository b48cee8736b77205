/*
 * Turns the rows of the daily mission table into checked missions and gauge steps. make_data
 * converts each written row, with names becoming enumerators by their position, and drops unusable
 * ones. load_complete then splits the rest into two lists of pointers to the loaded rows, which is
 * why both lists are rebuilt on every load.
 */
#include "game/liveops/mission/mission_daily_data.h"

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/member_names.h"

REGISTER_TABLE(ns_mission::daily::local_data);

namespace ns_mission::daily {

constexpr char LANG_KEY_PREFIX[] = "MISSION_DAILY_";

// Each list is in the order of its enumeration.
constexpr std::string_view CONDITION_NAMES[] = {
    "MAIN_MONSTER_KILL",  "HERO_SUMMON",        "AD_WATCH",        "IDLE_CLAIM",
    "OSKELD_DAILY_CLAIM", "MIMIC_FOREST_CLEAR", "ARENA_SET_START", "ALL_MISSIONS_COMPLETE"};
constexpr std::string_view TARGET_SCREEN_NAMES[] = {
    "MAIN_DUNGEON", "HERO_SUMMON", "AD", "IDLE_REWARD", "OSKELD", "MIMIC_FOREST", "BLOOD_ARENA"};
// The asserts catch a missing or extra name, but not two swapped ones, which would silently give
// missions the wrong condition or screen.
static_assert(std::ssize(CONDITION_NAMES) == static_cast<int>(mission_daily_enum::condition::END));
static_assert(std::ssize(TARGET_SCREEN_NAMES) == static_cast<int>(mission_daily_enum::target_screen::END));

void json_data::fields(archive& a) {
    a("mission_id", mission_id);
    a("slot", slot);
    a("target_screen", target_screen);
    a("condition_type", condition_type);
    a("condition_value", condition_value);
    a("reward_ruby", reward_ruby);
}

// Converts without rejecting anything: " idle_claim " gives position 3, an unknown text -1.
// make_data judges the result.
mission_daily_data::mission_daily_data(const json_data& in_row)
    : id(trimmed(in_row.mission_id)),
      slot(in_row.slot),
      target_screen(
          mission_daily_enum::target_screen{find_member_name(TARGET_SCREEN_NAMES, in_row.target_screen)}),
      condition(mission_daily_enum::condition{find_member_name(CONDITION_NAMES, in_row.condition_type)}),
      complete_value(in_row.condition_value),
      reward_data(ns_goods::goods_enum::goods_type::RUBY, in_row.reward_ruby) {}

std::string mission_daily_data::name() const {
    return format_text(lang_mgr::instance().get_text(LANG_KEY_PREFIX + id), str_num(complete_value));
}

const mission_daily_data* local_data::get_data(std::string_view in_id) const {
    const auto found = std::ranges::find(missions_, in_id, &mission_daily_data::id);
    return found == missions_.end() ? nullptr : *found;
}

const mission_daily_data* local_data::get_data_total(int in_step) const {
    return in_step >= 0 && in_step < std::ssize(total_list_) ? total_list_[in_step] : nullptr;
}

std::optional<mission_daily_data> local_data::make_data(json_data& in_row) {
    mission_daily_data row(in_row);
    // A gauge step needs no slot, as steps are not sorted by it. The target screen is not a reason
    // to drop a row.
    if (row.id.empty() || row.condition == mission_daily_enum::condition::NONE ||
        (row.slot < 1 && !row.is_bonus()) || row.complete_value < 1 || !row.reward_data.is_valid())
        return std::nullopt;
    return row;
}

void local_data::load_complete() {
    missions_.clear();
    total_list_.clear();
    for (const int key : index_list()) {
        const mission_daily_data* row = get_data_using_list_index(key);
        if (row->is_bonus())
            total_list_.push_back(row);
        else if (!get_data(row->id))
            missions_.push_back(row);
    }
    std::ranges::sort(missions_, {}, [](const auto* row) { return std::tie(row->slot, row->id); });
}

}  // namespace ns_mission::daily
