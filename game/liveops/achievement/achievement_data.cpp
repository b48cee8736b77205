/*
 * Turns the rows of the achievement table into achievements with sorted levels. make_data checks
 * and converts each row, then load_complete groups the accepted rows by id into achievements_. The
 * groups hold pointers to the table's rows, not copies, so they depend on those rows staying in
 * place. get_data finds an achievement by id, and its get_detail_data finds a level.
 */
#include "game/liveops/achievement/achievement_data.h"

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/member_names.h"

REGISTER_TABLE(ns_achievement::local_data);

namespace ns_achievement {

constexpr char LANG_KEY_PREFIX[] = "ACHIEVEMENT_";

// In the order of the enumeration.
constexpr std::string_view CONDITION_NAMES[] = {
    "STAGE_REACHED_MAX",  "BACKPACK_STAR_TOTAL",      "TALENT_STAR_TOTAL",
    "HERO_PROMOTE_COUNT", "GEM_FUSION_COUNT",         "DUSKMIRE_FLOOR_MAX",
    "ARENA_WIN_COUNT",    "MIMIC_FOREST_CLEAR_COUNT", "BACKPACK_MERGE_COUNT"};
// Conditions are matched by position in the array. A missing name stops the build, but two swapped
// names would pass unnoticed, so a new condition needs its name at the same place as in the
// enumeration.
static_assert(std::ssize(CONDITION_NAMES) == static_cast<int>(achievement_enum::condition::END));

void json_data::fields(archive& a) {
    a("achievement_id", achievement_id);
    a("stage_num", stage_num);
    a("condition_type", condition_type);
    a("condition_value", condition_value);
    a("reward_ruby", reward_ruby);
}

// The id is trimmed because it serves as the grouping key and as part of the language key.
achievement_detail_data::achievement_detail_data(const json_data& in_row)
    : id(trimmed(in_row.achievement_id)),
      level(in_row.stage_num),
      condition(achievement_enum::condition{find_member_name(CONDITION_NAMES, in_row.condition_type)}),
      complete_value(in_row.condition_value),
      reward_data(ns_goods::goods_enum::goods_type::RUBY, in_row.reward_ruby) {}

// Each level shares its achievement's text; only the inserted target value differs.
std::string achievement_detail_data::str_desc() const {
    return format_text(lang_mgr::instance().get_text(LANG_KEY_PREFIX + id), str_num(complete_value));
}

const achievement_detail_data* achievement_data::get_detail_data(int in_level) const {
    const auto found = std::ranges::find(detail_list, in_level, &achievement_detail_data::level);
    return found == detail_list.end() ? nullptr : *found;
}

// The pointer leads into achievements_, so it is good only until load_complete runs again.
const achievement_data* local_data::get_data(std::string_view in_id) const {
    const auto found = std::ranges::find(achievements_, in_id, &achievement_data::id);
    return found == achievements_.end() ? nullptr : &*found;
}

// Levels and target values start at 1; a row with a lower one, an empty id, no condition or an
// invalid reward is left out.
std::optional<achievement_detail_data> local_data::make_data(json_data& in_row) {
    achievement_detail_data row(in_row);
    if (row.id.empty() || row.condition == achievement_enum::condition::NONE || row.level < 1 ||
        row.complete_value < 1 || !row.reward_data.is_valid())
        return std::nullopt;
    return row;
}

void local_data::load_complete() {
    achievements_.clear();
    for (const int key : index_list()) {
        const achievement_detail_data* row = get_data_using_list_index(key);
        const auto known = std::ranges::find(achievements_, row->id, &achievement_data::id);
        // The first row of an id decides its condition. Later rows with another condition or a
        // level already present are ignored: levels 2, 1, 2 are kept as 2, 1.
        if (known == achievements_.end())
            achievements_.push_back({row->id, row->condition, {row}});
        else if (known->condition == row->condition && !known->get_detail_data(row->level))
            known->detail_list.push_back(row);
    }
    // Rows may come in any order, so 2, 1 becomes 1, 2 here.
    for (achievement_data& each : achievements_)
        std::ranges::sort(each.detail_list, {}, &achievement_detail_data::level);
}

}  // namespace ns_achievement
