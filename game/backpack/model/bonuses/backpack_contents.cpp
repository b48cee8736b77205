/*
 * Counts the placed items of a team once and answers later questions from the cached result. of()
 * rebuilds a team's counts when they were dropped by invalidate() or belong to another scene;
 * add() feeds each item into the public totals and the private tables together, so they stay in
 * agreement. The count methods then only read those tables.
 */
#include "game/backpack/model/bonuses/backpack_contents.h"

#include <numeric>

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"

namespace ns_equipment {

namespace {

struct contents_cache : manager<contents_cache> {
    struct entry {
        scene_enum::index scene;
        backpack_contents contents;
    };
    // Indexed by the team's number. An empty slot means the counts must be made again.
    std::array<std::optional<entry>, static_cast<int>(team_type::END)> by_team;
};

}  // namespace

const backpack_contents& backpack_contents::of(team_type in_team) {
    static const backpack_contents NOTHING;
    // Other teams share one permanently empty object, so callers can use the result without a
    // test.
    if (in_team != team_type::MY_TEAM && in_team != team_type::ENEMY_TEAM) return NOTHING;

    const scene_enum::index scene = ns_scene::scene_mgr::instance().current_scene_index();
    auto& cached = contents_cache::instance().by_team[static_cast<int>(in_team)];
    // Comparing the scene renews the counts after a scene change even if nobody called
    // invalidate().
    if (!cached || cached->scene != scene) {
        backpack_contents contents;
        for (const equipment_info* item :
             equipment_mgr::instance().make_equipment_list(true, equipment_enum::main_type::NONE, in_team)) {
            contents.add(*item);
        }
        cached = {scene, contents};
    }
    return cached->contents;
}

void backpack_contents::invalidate() {
    // The exists() test avoids creating the cache merely to empty it.
    if (contents_cache::exists()) contents_cache::instance().by_team = {};
}

void backpack_contents::add(const equipment_info& in_item) {
    const equipment_enum::type type = in_item.type();
    const equipment_enum::main_type main_type = in_item.main_type();
    const auto type_position = static_cast<size_t>(type);
    const auto main_type_position = static_cast<size_t>(main_type);
    // The cast to size_t turns a negative number into a huge one, so one comparison covers both
    // ends. Leaving before the first counter changes keeps totals and tables consistent.
    if (type_position >= by_type_.size() || main_type_position >= by_main_type_.size()) return;

    // Has to come before by_type_ is raised below, or no type would ever count as new. Two weapons
    // of one type raise weapon_kinds by 1.
    if (!has(type)) {
        weapon_kinds += main_type == equipment_enum::main_type::WEAPON;
        def_kinds += equipment_enum::is_def(main_type);
    }
    melee += equipment_enum::is_melee(type);
    ranged += equipment_enum::is_ranged(type);
    def += equipment_enum::is_def(main_type);
    ++by_type_[type_position][in_item.compose_lv()];
    ++by_main_type_[main_type_position];
    ++all_[in_item.compose_lv()];
}

int backpack_contents::count(equipment_enum::type in_type, int in_compose_lv) const {
    const auto position = static_cast<size_t>(in_type);
    if (position >= by_type_.size() || in_compose_lv > equipment_enum::COMPOSE_LV_MAX) return 0;
    const by_level& counts = by_type_[position];
    // If a type has 2 items at level 0, 1 at level 1 and none above, a negative level gives 3 and
    // level 1 gives 1.
    return in_compose_lv < 0 ? std::reduce(counts.begin(), counts.end()) : counts[in_compose_lv];
}

int backpack_contents::count(equipment_enum::main_type in_main_type) const {
    const auto position = static_cast<size_t>(in_main_type);
    return position < by_main_type_.size() ? by_main_type_[position] : 0;
}

int backpack_contents::count_lv_min(int in_compose_lv) const {
    // Clamping makes a negative level count everything, while a level above the maximum starts at
    // the end and gives 0.
    return std::reduce(all_.begin() + std::clamp<int>(in_compose_lv, 0, all_.size()), all_.end());
}

}  // namespace ns_equipment

CREATE_MANAGER(ns_equipment::contents_cache)
