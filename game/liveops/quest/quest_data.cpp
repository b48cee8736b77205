/*
 * Turns the rows of the quest table into goals, and tells what each goal counts and how it reads
 * to the player. The text columns are looked up in name lists, where the position of a name is the
 * value of its enumeration member. make_data then drops unusable rows and numbers the others from
 * 0, and that number is the place in the chain that quest_info_mgr steps through. For progress,
 * is_target_value separates goals that must reach a value from goals that add up reports, and
 * sub_index() and count() follow from it.
 */
#include "game/liveops/quest/quest_data.h"

#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/member_names.h"
#include "game/modes/stage/stage_mgr.h"

REGISTER_TABLE(ns_quest::local_data);

namespace ns_quest {

namespace {

// Each list is in the order of its enumeration.
constexpr std::string_view CONDITION_NAMES[] = {"STAGE_CLEAR",
                                                "PARTY_ASSIGN",
                                                "HERO_LEVELUP",
                                                "IDLE_CLAIM",
                                                "HERO_SUMMON",
                                                "HERO_LEVEL_REACH",
                                                "EQUIP_UPGRADE",
                                                "GEM_SUMMON",
                                                "GEM_EQUIP",
                                                "HERO_TRANSCEND_REACH",
                                                "MIMIC_FOREST_FLOOR_CLEAR",
                                                "TALENT_GACHA",
                                                "TALENT_GACHA_CUMULATIVE",
                                                "ROULETTE_SPIN",
                                                "ARENA_SET_START",
                                                "ARENA_SET_CUMULATIVE",
                                                "BACKPACK_GACHA",
                                                "BACKPACK_GACHA_CUMULATIVE",
                                                "HONOR_SHOP_PURCHASE",
                                                "MIMIC_FOREST_ENTER"};
// name() indexes this list by condition, so a key must stand at the same place as its condition
// above. A cumulative goal shares the text of its plain one: places 11 and 12 both hold
// QUEST_TALENT_PICK.
constexpr std::string_view CONDITION_TEXT_KEYS[] = {"QUEST_STAGE_CLEAR_SPECIFIC",
                                                    "QUEST_PARTY_ASSIGN",
                                                    "QUEST_SOLDIER_LEVELUP",
                                                    "QUEST_OFFLINE_REWARD",
                                                    "QUEST_SOLDIER_PICK",
                                                    "QUEST_HERO_LEVEL_REACH",
                                                    "QUEST_EQUIPMENT_LEVELUP",
                                                    "QUEST_GEM_SUMMON",
                                                    "QUEST_EQUIP",
                                                    "QUEST_HERO_TRANSCEND_REACH",
                                                    "QUEST_MIMIC_FOREST_FLOOR_CLEAR",
                                                    "QUEST_TALENT_PICK",
                                                    "QUEST_TALENT_PICK",
                                                    "QUEST_ROULETTE_SPIN",
                                                    "QUEST_ARENA_SET_START",
                                                    "QUEST_ARENA_SET_START",
                                                    "QUEST_BACKPACK_CARD_PICK",
                                                    "QUEST_BACKPACK_CARD_PICK",
                                                    "QUEST_HONOR_SHOP_PURCHASE",
                                                    "QUEST_MIMIC_FOREST_ENTER"};
// NONE is -1 and the members count up from 0, so END equals their number, 20 here. This stops a
// build with a missing name, but can't notice two names in the wrong order.
static_assert(std::ssize(CONDITION_NAMES) == static_cast<int>(quest_enum::condition::END));
static_assert(std::size(CONDITION_TEXT_KEYS) == std::size(CONDITION_NAMES));

constexpr std::string_view TARGET_SCREEN_NAMES[] = {
    "MAIN_DUNGEON", "HERO_PARTY",   "HERO_MENU",  "IDLE_REWARD",  "HERO_SUMMON",       "HERO_TRANSCEND",
    "WORKSHOP",     "WORKSHOP_GEM", "GEM_SUMMON", "MIMIC_FOREST", "COLLECTION_TALENT", "COLLECTION_BACKPACK",
    "ROULETTE",     "BLOOD_ARENA",  "HONOR_SHOP"};
static_assert(std::ssize(TARGET_SCREEN_NAMES) == static_cast<int>(quest_enum::target_screen::END));

// No assertion ties this list to its enumeration, so a new reward type needs its name added here
// by hand, at the same place.
constexpr std::string_view REWARD_TYPE_NAMES[] = {"RUBY", "SUMMON_TICKET", "GEM_SUMMON_TICKET", "SOULSTONE"};

quest_enum::reward_type reward_type_of(const json_data& in_row) {
    return quest_enum::reward_type{find_member_name(REWARD_TYPE_NAMES, in_row.reward_type)};
}

// The row is kept whatever amount comes out. If the reward isn't valid, is_pending() is true and
// the chain steps over the row.
ns_reward::reward_data make_quest_reward(const json_data& in_row) {
    int amount = 0;
    read_number(trimmed(in_row.reward_value), amount);
    using goods = ns_goods::goods_enum::goods_type;
    switch (reward_type_of(in_row)) {
        case quest_enum::reward_type::RUBY: return {goods::RUBY, amount};
        case quest_enum::reward_type::SUMMON_TICKET: return {goods::PICK_KEY_SOLDIER, amount};
        case quest_enum::reward_type::GEM_SUMMON_TICKET: return {goods::PICK_KEY_JEWEL, amount};
        // Soulstones are pieces of one particular soldier, so this reward carries a soldier index
        // besides the amount.
        case quest_enum::reward_type::SOULSTONE:
            return {ns_reward::reward_enum::type::SOLDIER_PIECE, quest_data::REWARD_SOULSTONE_SOLDIER_INDEX,
                    amount};
        default: return {};
    }
}

}  // namespace

void json_data::fields(archive& a) {
    a("quest_id", quest_id);
    a("prev_quest_id", prev_quest_id);
    a("phase", phase);
    a("order", order);
    a("target_screen", target_screen);
    a("condition_type", condition_type);
    a("condition_value", condition_value);
    a("reward_type", reward_type);
    a("reward_value", reward_value);
}

// Leaves index at -1; make_data sets it once the row has been accepted.
quest_data::quest_data(const json_data& in_row)
    : id(trimmed(in_row.quest_id)),
      phase(in_row.phase),
      order(in_row.order),
      target_screen(quest_enum::target_screen{find_member_name(TARGET_SCREEN_NAMES, in_row.target_screen)}),
      condition(quest_enum::condition{find_member_name(CONDITION_NAMES, in_row.condition_type)}),
      condition_value(in_row.condition_value),
      reward_data(make_quest_reward(in_row)) {}

// Decides how condition_value is read. HERO_LEVEL_REACH with 30 gives a sub index of 30 and a
// count of 1: one report of level 30 or more is enough. HERO_SUMMON with 30 gives a sub index of
// -1 and a count of 30.
bool quest_data::is_target_value() const {
    using enum quest_enum::condition;
    return condition == STAGE_CLEAR || condition == HERO_LEVEL_REACH || condition == HERO_TRANSCEND_REACH ||
           condition == MIMIC_FOREST_FLOOR_CLEAR;
}

// add_count compares a report with this result, so one report of TALENT_GACHA serves both the
// plain and the cumulative goal. A further cumulative condition needs a case here, or it would
// wait for a report under its own name.
quest_enum::condition quest_data::hook_condition() const {
    using enum quest_enum::condition;
    switch (condition) {
        case TALENT_GACHA_CUMULATIVE: return TALENT_GACHA;
        case ARENA_SET_CUMULATIVE: return ARENA_SET_START;
        case BACKPACK_GACHA_CUMULATIVE: return BACKPACK_GACHA;
        default: return condition;
    }
}

std::string quest_data::name() const {
    const auto& texts = lang_mgr::instance();
    // For a stage goal the value is a stage number, which the player knows by chapter and stage.
    const std::string target = condition == quest_enum::condition::STAGE_CLEAR
                                   ? ns_stage::stage_mgr::instance().str_chapter_stage_brief(condition_value)
                                   : str_num(condition_value);
    // The condition must not be NONE, whose -1 would index before the list; make_data has rejected
    // such rows. Each text gets the same three values and picks by number: {0} the count, {1} the
    // word for jewel, {2} the target. For a goal of level 30, {0} is 1 and {2} is 30; for a goal
    // of 5 summons both are 5.
    return format_text(texts.get_text(CONDITION_TEXT_KEYS[static_cast<int>(condition)]),
                       str_emphasis(count()), str_emphasis(texts.get_text("JEWEL")), str_emphasis(target));
}

std::optional<quest_data> local_data::make_data(json_data& in_row) {
    quest_data row(in_row);
    // A value of at least 1 keeps a fresh goal, whose count is 0, from being complete at once.
    // Phase and order start at 1 and together make the log index: phase 2, order 5 gives 205. An
    // unknown target screen doesn't reject the row.
    if (row.id.empty() || row.condition == quest_enum::condition::NONE || row.condition_value < 1 ||
        row.phase < 1 || row.order < 1 || reward_type_of(in_row) == quest_enum::reward_type::NONE)
        return std::nullopt;
    // Advances for accepted rows only: if the third of four rows is rejected, the others get 0, 1
    // and 2. get_key() returns this number as the row's key.
    row.index = next_index_++;
    return row;
}

// No row has an empty id, so a save without one gets -1 and falls back on its stored index.
int local_data::get_index(std::string_view in_id) const {
    for (const int index : index_list()) {
        if (get_data_using_list_index(index)->id == in_id) return index;
    }
    return -1;
}

}  // namespace ns_quest
