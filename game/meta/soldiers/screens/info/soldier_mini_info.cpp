/*
 * Fills the popup for one soldier of one team and keeps it current. set_info and set_soldier store
 * the index and the team, and refresh then reads the data again and redraws the whole view, skill
 * rows included. The same refresh runs when soldier_mgr reports a change, so an open popup follows
 * the soldier. In the arena the level text and the awakening row are treated differently from
 * elsewhere.
 */
#include "game/meta/soldiers/screens/info/soldier_mini_info.h"

#include <map>

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/widgets/obj_grade.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/meta/soldiers/widgets/skills/list_ally_skill_info.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/soldier_stat_display.h"
#include "game/roster/soldiers/util_skill.h"
#include "game/roster/soldiers/util_str.h"

namespace ns_soldier_ui::mini_info {

using namespace ns_unit::soldier;

REGISTER_COMPONENT(ns_soldier_ui::mini_info::soldier_mini_info);

namespace {

// Lets passive and "have" abilities share one sorted container. is_have remembers which list an
// entry came from, since that decides how its row is filled.
struct ability_entry {
    soldier_data_ability data;
    bool is_have;
};

}  // namespace

void soldier_mini_info::bind(binder& b) {
    popup::bind(b);
    b.part("figure", obj_unit_);
    b.part("title", txt_title_);
    b.part("txt_lv", txt_lv_);
    b.part("txt_atk", txt_atk_);
    b.part("txt_hp", txt_hp_);
    b.part("grade", obj_grade_);
    b.rows("skill", skill_template_);
}

void soldier_mini_info::listen() {
    on(soldier_mgr::instance().event_refresh, [this](int in_index) {
        // An index of -1 concerns all soldiers, so it redraws too; a change to another soldier is
        // ignored.
        if (in_index == -1 || in_index == soldier_index_) refresh();
    });
}

bool soldier_mini_info::set_info(const args& in_args) {
    // NONE stands for "not given", whether the argument is absent or was passed as such, and falls
    // back to the player's own team.
    const auto team = convert_to_type(in_args, 1, team_type::NONE);
    return set_soldier(convert_to_type(in_args, 0, -1), team == team_type::NONE ? team_type::MY_TEAM : team);
}

bool soldier_mini_info::set_soldier(int in_soldier_index, team_type in_team) {
    soldier_index_ = in_soldier_index;
    team_ = in_team;
    // refresh is virtual, so this call and the event handler both reach a subclass's version.
    // soldier_detail relies on that to update its buttons as well.
    return refresh();
}

bool soldier_mini_info::refresh() {
    const soldier_data* row = soldier_mgr::instance().get_data(soldier_index_);
    const auto stats = make_stat_display(soldier_index_, team_);
    // Both lookups come before the first widget is set, so an unknown soldier leaves the previous
    // contents in place.
    if (!row || !stats) return false;
    obj_unit_->set_info_soldier(soldier_index_, 1, ns_unit::unit_enum::model_type::MID);
    set_text(txt_title_, format_text("{0}({1}/{2})", soldier_mgr::instance().str_name(soldier_index_),
                                     ns_unit::unit_mgr::str_faction(row->faction),
                                     ns_equipment::util_str::str_type(row->equipment_type)));
    // Levels and awakenings rest in the arena.
    const bool is_arena = ns_scene::scene_mgr::instance().is_current_scene_pvp();
    set_text(txt_lv_, is_arena ? ns_unit::unit_mgr::str_awakening(stats->transcendence)
                               : util_str::str_lv(stats->lv, stats->transcendence, stats->awakening));
    // In the arena the label carries the transcendence alone, so at 0 it is hidden; at 1 it shows,
    // and outside the arena it is visible at any value.
    set_visible_obj(txt_lv_, !is_arena || stats->transcendence > 0);
    set_text(txt_atk_, stats->str_attack());
    set_text(txt_hp_, stats->str_hp());
    obj_grade_->set_info(row->grade);

    // info can be null. For a soldier that is absent or not unlocked, the skill rows are built
    // with nullopt instead of a transcendence, which differs from passing 0.
    const soldier_info* info = soldier_info_mgr::get_item(team_, soldier_index_);
    make_skill_items(*row, info && info->is_alive() ? std::optional(info->transcendence()) : std::nullopt);
    // The bonus can hold a value only if info is not null, so the next line may dereference info.
    // This must follow make_skill_items, which clears the list and would remove the row again.
    if (const auto bonus = info && !is_arena ? info->ability_data_awakening() : std::nullopt)
        add_skill_item().set_info_awakening(info->awakening(), *bonus);
    return true;
}

void soldier_mini_info::make_skill_items(const soldier_data& in_row, std::optional<int> in_transcendence) {
    dispose_game_obj_list(skill_items_);
    if (const auto skill = util_skill::make_data_skill(in_row, in_transcendence))
        add_skill_item().set_info_active(*skill);

    // Entries with the same key keep the order of insertion, so passives precede "have" abilities
    // on a tie. A passive at 3 with "have" abilities at 1 and 3 gives: "have" at 1, passive at 3,
    // "have" at 3.
    std::multimap<int, ability_entry> entries;  // by the transcendence that unlocks them
    for (auto& each : util_ability_passive::make_ability_list(in_row, in_transcendence))
        entries.insert({each.transcendence_need_first, {each, false}});
    for (auto& each : util_ability_have::make_ability_list(in_row, in_transcendence))
        entries.insert({each.transcendence_need_first, {each, true}});
    for (auto& [need, entry] : entries) {
        if (entry.is_have)
            add_skill_item().set_info_have(entry.data);
        else
            add_skill_item().set_info_passive(entry.data);
    }
}

// The list holds refs to the rows, so the returned row stays where it is when the list grows, and
// the next make_skill_items can dispose of it.
list_ally_skill_info& soldier_mini_info::add_skill_item() {
    return *skill_items_.emplace_back(skill_template_.make<list_ally_skill_info>());
}

}  // namespace ns_soldier_ui::mini_info
