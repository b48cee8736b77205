/*
 * Draws the selected soldier from three sources: the fixed data row, the computed stat display
 * and, where there is one, the player's own soldier_info. set_info fills the whole view and passes
 * the index on to the action buttons, which decide for themselves whether to appear.
 * show_effect_levelup is separate and plays on whatever figure set_info placed last.
 */
#include "game/meta/soldiers/screens/manage/overview.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/scene_objects/figures/unit_ui.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/screens/manage/soldier_buttons.h"
#include "game/meta/soldiers/widgets/obj_grade.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/meta/soldiers/widgets/skills/soldier_skill_icon_list.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/soldier_stat_display.h"
#include "game/roster/soldiers/util_str.h"

namespace ns_soldier_ui::manage {

using namespace ns_unit::soldier;

REGISTER_COMPONENT(ns_soldier_ui::manage::overview);

void overview::bind(binder& b) {
    b.part("txt_job", txt_job_);
    b.part("txt_name", txt_name_);
    b.part("txt_etc", txt_etc_);
    b.part("txt_lv", txt_lv_);
    b.part("txt_atk", txt_atk_);
    b.part("txt_hp", txt_hp_);
    b.part("grade", obj_grade_);
    b.part("figure", obj_unit_);
    b.part("skills", skill_list_);
    b.part("effect_levelup", game_obj_effect_levelup_);
    b.parts("action", buttons_);
}

bool overview::set_info(int in_soldier_index) {
    constexpr float FIGURE_SCALE = 0.8f;
    const soldier_data* row = soldier_mgr::instance().get_data(in_soldier_index);
    const auto stats = make_stat_display(in_soldier_index, soldier_mgr::team_type::MY_TEAM);
    // Returns before a widget is changed, so after a false result the view still shows the soldier
    // from the last successful call.
    if (!row || !stats) return false;

    // A soldier without an entry for the player still gets its skills shown, built from the data
    // row alone.
    if (const auto* info = soldier_info_mgr_my::instance().get_item(in_soldier_index))
        skill_list_->set_info(*info);
    else
        skill_list_->set_info(*row, false);
    set_text(txt_job_, row->job());
    set_text(txt_name_, soldier_mgr::instance().str_name(in_soldier_index));
    set_text(txt_etc_, ns_unit::unit_mgr::str_faction(row->faction) + "/" +
                           ns_equipment::util_str::str_type(row->equipment_type));
    set_text(txt_lv_, util_str::str_lv(stats->lv, stats->transcendence, stats->awakening));
    set_text(txt_atk_, stats->str_attack());
    set_text(txt_hp_, stats->str_hp());
    obj_grade_->set_info(row->grade);
    obj_unit_->set_info_soldier(in_soldier_index, FIGURE_SCALE, ns_unit::unit_enum::model_type::NORMAL);
    // Each button stores the index and updates its own visibility, so the buttons must get it on
    // every call, or they would go on acting on the soldier shown before.
    for (auto& action : buttons_) action->set_info(in_soldier_index);
    return true;
}

void overview::show_effect_levelup() {
    // Hiding first makes the next line a real change even if the effect is still visible from the
    // last level-up, so that quick repeats can start it anew.
    set_visible_obj(game_obj_effect_levelup_, false);
    set_visible_obj(game_obj_effect_levelup_, true);
    // There may be no figure object at this moment; then the cheer is skipped and the effect still
    // shows.
    if (auto* figure = obj_unit_->obj()) figure->ani_play("cheer", false);
}

}  // namespace ns_soldier_ui::manage
