/*
 * Answers questions about monsters from their tables, and a few about units in battle. Most
 * lookups go through get_data or get_class_data and replace a missing row with a neutral value, so
 * callers can pass an index that has no row. Boss and elite picks choose a row for a stage, and
 * the conversions map a row's type to its in-game kind, template word or formation. The last
 * methods work on live units: one finds the enemy under a point, another opens its popup.
 */
#include "game/roster/monsters/monster_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/monsters/tables/table_words.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_unit::monster::monster_mgr)

namespace ns_unit::monster {

const monster_data* monster_mgr::get_data(int in_index) const {
    return local_data::instance().get_data(in_index);
}

const monster_data* monster_mgr::get_data_valid(int in_index) const {
    return local_data::instance().get_data_valid(in_index, true);
}

const monster_class_data* monster_mgr::get_class_data(int in_class_id) const {
    return local_data_class::instance().get_data(in_class_id);
}

const monster_data_pool* monster_mgr::get_data_pool(int in_stage) const {
    return local_data_pool::instance().get_data_using_stage(in_stage);
}

const monster_data_stage_set* monster_mgr::get_stage_set(int in_stage, int in_floor) const {
    return local_data_stage_set::instance().get_data_using_floor(in_stage, in_floor);
}

monster_mgr::type monster_mgr::get_type(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->type : type::NONE;
}

int monster_mgr::get_name_sub_type(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->name_sub_type : -1;
}

std::string monster_mgr::str_name(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->name() : std::string();
}

unit_enum::attack_range_type monster_mgr::get_attack_range_type(int in_class_id) const {
    auto* row = get_class_data(in_class_id);
    return row ? row->attack_range_type : unit_enum::attack_range_type::NONE;
}

const monster_data* monster_mgr::find_data_boss_stage(int in_stage) const {
    const auto bosses = local_data::instance().get_list(type::BOSS, in_stage);
    // A stage without bosses of its own gets the first boss, which is still null if that row is
    // missing.
    if (bosses.empty()) return get_data(monster_enum::INDEX_BOSS_1);
    // Stages cycle through the list: with 3 bosses, stage 7 takes entry 1 (7 % 3) and stage 9
    // takes entry 0. A negative stage is raised to 0 first, because the unsigned size would
    // otherwise turn it into a huge number.
    return bosses[std::max(in_stage, 0) % bosses.size()];
}

const monster_data* monster_mgr::find_data_elite(int in_stage, int in_index_exclude) const {
    auto& table = local_data::instance();
    auto* elite = table.random_data_using_type(type::ELITE, in_stage, in_index_exclude);
    // The fallback is not given the excluded index, so the exclusion applies to the first pick
    // only.
    return elite ? elite : table.random_data_fallback(type::ELITE, in_stage);
}

int monster_mgr::find_index_chapter_boss(int in_chapter) {
    // A chapter boss's id is its chapter.
    const bool has_boss = in_chapter >= monster_enum::INDEX_CHAPTER_BOSS_CHAPTER_1 &&
                          in_chapter <= monster_enum::INDEX_CHAPTER_BOSS_CHAPTER_5;
    // The chapter doubles as the row index, so the range check keeps other chapters from being
    // used as the index of some unrelated monster.
    return has_boss ? in_chapter : -1;
}

std::string monster_mgr::str_name_chapter_boss(int in_chapter) const {
    return table_words::normalize_id(str_name(find_index_chapter_boss(in_chapter)));
}

monster_mgr::type monster_mgr::convert_type(std::string_view in_grade) {
    // The result is cast straight to the enum, so the list of words has to stay in step with the
    // values of type.
    return static_cast<type>(
        table_words::find_word(in_grade, {unit_enum::STR_TYPE_NORMAL, unit_enum::STR_TYPE_ELITE,
                                          unit_enum::STR_TYPE_BOSS_STAGE, unit_enum::STR_TYPE_BOSS_CHAPTER}));
}

// The three boss types share one in-game kind, and is_boss_all relies on this mapping. NONE, which
// get_type gives for a missing row, becomes NORMAL and so does not count as a boss.
monster_mgr::type_ingame monster_mgr::convert_type_ingame(type in_type) {
    switch (in_type) {
        case type::ELITE: return type_ingame::ELITE;
        case type::BOSS:
        case type::BOSS_CHAPTER:
        case type::DUNGEON_BOSS: return type_ingame::BOSS;
        default: return type_ingame::NORMAL;
    }
}

std::string_view monster_mgr::get_file_str_type(type in_type) {
    switch (in_type) {
        case type::ELITE: return unit_enum::STR_TYPE_ELITE;
        case type::BOSS: return unit_enum::STR_TYPE_BOSS_STAGE;
        case type::BOSS_CHAPTER: return unit_enum::STR_TYPE_BOSS_CHAPTER;
        default: return unit_enum::STR_TYPE_NORMAL;
    }
}

std::string monster_mgr::str_type_ingame(type_ingame in_type) {
    if (in_type == type_ingame::BOSS) return lang_mgr::instance().get_text("BOSS");
    return lang_mgr::instance().get_text(in_type == type_ingame::ELITE ? "ELITE" : "NORMAL");
}

unit_enum::formation_type monster_mgr::get_formation_type(int in_row) {
    // Every row other than ROW_1 is the back, including the -1 that monster_make_data starts with.
    return in_row == monster_enum::ROW_1 ? unit_enum::formation_type::FRONT : unit_enum::formation_type::BACK;
}

int monster_mgr::get_monster_sub_type(const unit& in_unit) {
    return in_unit.is_monster() ? in_unit.data().unit_sub_type : -1;
}

// Where boxes overlap, the smallest one wins, so a small monster in front of a large boss can
// still be picked: a 2 x 2 box (area 4) beats a 4 x 3 one (area 12). Null if no box contains the
// point.
unit* monster_mgr::find_unit_using_pos(float in_x, float in_y) const {
    unit* smallest = nullptr;
    float smallest_area = 0;
    for (unit* enemy : ns_team::util_team_enemy::instance().get_unit_list()) {
        auto* view = enemy->unit_obj();
        // The view is tested for null before is_awake. A unit that fails a test has no box and is
        // skipped below, as is one whose view gives no rectangle.
        const auto box = enemy->is_monster() && view && view->is_awake() ? view->rect_world() : std::nullopt;
        // Points exactly on an edge count as inside.
        if (!box || in_x < box->x || in_x > box->right() || in_y < box->y || in_y > box->top()) continue;
        const float box_area = box->width * box->height;
        // The first hit is taken whatever its area, since there is nothing to compare it with yet.
        // On equal areas the earlier unit in the list stays.
        if (smallest && box_area >= smallest_area) continue;
        smallest = enemy;
        smallest_area = box_area;
    }
    return smallest;
}

bool monster_mgr::show_mini_info(unit& in_unit) {
    // False means that no popup was asked for: the unit is not a monster, or an intro scene is
    // current. Otherwise the result is the popup manager's.
    if (!in_unit.is_monster() || ns_scene::scene_mgr::instance().is_current_scene_intro_all()) return false;
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::MONSTER_MINI_INFO,
                                                {ref<unit>(&in_unit)});
}

}  // namespace ns_unit::monster
