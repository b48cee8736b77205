/*
 * Fills a soldier's card from one table row. After bind has connected the named parts, set_info
 * rewrites the texts, grade, skills and new mark on each call, so the same card can serve one
 * soldier after another.
 */
#include "game/economy/gacha/screens/brief_info.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/widgets/obj_grade.h"
#include "game/meta/soldiers/widgets/skills/soldier_skill_icon_list.h"
#include "game/roster/soldiers/tables/soldier_data.h"

REGISTER_COMPONENT(ns_pick::page::brief_info);

namespace ns_pick::page {

void brief_info::bind(binder& b) {
    b.part("txt_job", txt_job_);
    b.part("txt_name", txt_name_);
    b.part("txt_stat_atk", txt_stat_atk_);
    b.part("txt_stat_hp", txt_stat_hp_);
    b.part("txt_desc", txt_desc_);
    b.part("grade", obj_grade_);
    b.part("skills", skill_list_);
    b.part("new", game_obj_new_);
}

void brief_info::set_info(const ns_unit::soldier::soldier_data& in_row, bool in_is_new) {
    set_visible_obj(game_obj_new_, in_is_new);
    set_text(txt_job_, in_row.job());
    set_text(txt_name_, in_row.name());
    set_text(txt_desc_, in_row.talk());
    // Both stats come from the row's base_stat, so the card shows table values and not those of a
    // soldier the player has raised.
    set_text(txt_stat_atk_, BBNumber(in_row.base_stat.attack).ToString());
    set_text(txt_stat_hp_, BBNumber(in_row.base_stat.hp).ToString());
    // The grade is hidden when its set_info returns false, so a failed grade doesn't leave the
    // previous soldier's on the card.
    set_visible_obj(obj_grade_, obj_grade_ && obj_grade_->set_info(in_row.grade));
    if (skill_list_) skill_list_->set_info(in_row, true);
}

}  // namespace ns_pick::page
