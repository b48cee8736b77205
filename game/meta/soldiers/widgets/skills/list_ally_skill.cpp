/*
 * Fills a skill icon from three kinds of data and keeps the description for a later tap. Each
 * set_info reduces its argument to an id, a lock flag and a tooltip for set_info_common, which
 * updates the parts; onClick shows the stored text.
 */
#include "game/meta/soldiers/widgets/skills/list_ally_skill.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/node_helpers.h"
#include "game/roster/soldiers/soldier_data_ability.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_soldier_ui {

REGISTER_COMPONENT(ns_soldier_ui::list_ally_skill);

namespace {

// Passives have no icons of their own: "202_p_3" takes "p_3", which all soldiers share.
const sprite* find_skill_icon(std::string_view in_id) {
    // The match includes the leading underscore, which the + 1 below skips: in "202_p_3" it is
    // found at 3, and substr(4) gives "p_3". Other ids are looked up whole.
    const size_t passive = in_id.find("_p_");
    return ns_unit::soldier::soldier_mgr::instance().get_pic_skill(
        passive == std::string_view::npos ? in_id : in_id.substr(passive + 1));
}

}  // namespace

void list_ally_skill::bind(binder& b) {
    b.part("skill_picture", img_icon_);
    b.part("skill_lock", game_obj_lock_);
    b.action("onSkillClick", &list_ally_skill::onClick);
}

void list_ally_skill::set_info(const ns_unit::soldier::soldier_data_skill& in_skill) {
    set_info_common(in_skill.id, in_skill.is_lock, in_skill.str_tooltip());
}

void list_ally_skill::set_info(const ns_unit::soldier::soldier_data_ability& in_ability) {
    set_info_common(in_ability.id, in_ability.is_lock, in_ability.str_tooltip());
}

void list_ally_skill::set_info(const ns_ability::ability_stat_data& in_ability) {
    set_info_common({}, false, ns_ability::util_str::str_ability(in_ability));
}

void list_ally_skill::set_info_common(std::string_view in_id, bool in_is_lock, std::string in_tooltip) {
    str_tooltip_ = std::move(in_tooltip);
    // Without an icon the picture stays as it is, be it the template's or one from an earlier
    // call.
    if (const sprite* icon = find_skill_icon(in_id)) set_img(img_icon_, icon);
    // Look and lock are set in both directions, so a reused widget loses the grey of a locked
    // skill.
    img_icon_->set_look(in_is_lock ? material::GRAY : material::NORMAL);
    set_visible_obj(game_obj_lock_, in_is_lock);
}

void list_ally_skill::onClick() { ns_notice::notice_mgr::instance().show_tooltip(this, str_tooltip_); }

}  // namespace ns_soldier_ui
