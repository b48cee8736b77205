/*
 * Fills a row that describes one skill, ability or awakening step. Each setter decides whether the
 * icon is visible, and gives set_texts a description with an optional entry, from which title and
 * lock are taken. Where the data has no fitting title, the setter builds a temporary entry of its
 * own.
 */
#include "game/meta/soldiers/widgets/skills/list_ally_skill_info.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/widgets/skills/list_ally_skill.h"
#include "game/roster/soldiers/soldier_data_ability.h"
#include "game/roster/soldiers/util_str.h"
#include "game/ui/effects/util_ani.h"

namespace ns_soldier_ui {

using namespace ns_unit::soldier;

REGISTER_COMPONENT(ns_soldier_ui::list_ally_skill_info);

void list_ally_skill_info::bind(binder& b) {
    b.part("skill_icon", list_skill_);
    b.part("skill_title", txt_title_);
    b.part("skill_desc", txt_desc_);
    b.part("lock", game_obj_lock_);
    b.part("txt_lock", txt_lock_);
}

void list_ally_skill_info::set_info_active(const soldier_data_skill& in_skill) {
    set_visible_obj(list_skill_, true);
    list_skill_->set_info(in_skill);
    set_texts(&in_skill, in_skill.str_desc());
}

void list_ally_skill_info::set_info_passive(const soldier_data_ability& in_ability) {
    set_visible_obj(list_skill_, true);
    list_skill_->set_info(in_ability);
    set_texts(&in_ability, in_ability.str_desc());
}

void list_ally_skill_info::set_info_have(const soldier_data_ability& in_ability) {
    set_visible_obj(list_skill_, false);
    // A copy of the base part alone: the new name doesn't reach the caller's data, while the lock
    // and the transcendence needed carry over.
    soldier_data_entry entry = in_ability;  // titled by when it acts: it has no name of its own
    entry.name = util_str::str_ability_effect_type(soldier_enum::ability_effect_type::HAVE);
    set_texts(&entry, in_ability.str_desc());
}

void list_ally_skill_info::set_info_awakening(int in_awakening,
                                              const ns_ability::ability_stat_data& in_ability) {
    set_visible_obj(list_skill_, false);
    soldier_data_entry entry;
    entry.name = lang_mgr::instance().get_text("AWAKENING");
    // The awakening step goes in as the entry's level, and the lock is cleared so that the row
    // shows as open.
    entry.lv = in_awakening;
    entry.is_lock = false;
    set_texts(&entry, ns_ability::util_str::str_ability(in_ability));
}

void list_ally_skill_info::set_info_passive(const ns_ability::ability_stat_data& in_ability) {
    // Must come first, because it hides the icon that the next lines show and fill.
    set_info_etc(in_ability);
    set_visible_obj(list_skill_, true);
    list_skill_->set_info(in_ability);
}

void list_ally_skill_info::set_info_etc(const ns_ability::ability_stat_data& in_ability) {
    set_visible_obj(list_skill_, false);
    // Without an entry, set_texts hides the title and the lock.
    set_texts(nullptr, ns_ability::util_str::str_ability(in_ability));
}

void list_ally_skill_info::ani_succ() { util_ani::ani_play_origin(body().get<animator>(), "success"); }

// The entry is only read during the call, so a pointer to a local one will do. Null means a
// description alone.
void list_ally_skill_info::set_texts(const soldier_data_entry* in_entry, std::string_view in_desc) {
    set_text(txt_desc_, in_desc);
    set_visible_obj(txt_title_, in_entry);
    set_visible_obj(game_obj_lock_, in_entry && in_entry->is_lock);
    // The title and lock texts keep their old contents here; their next use with an entry rewrites
    // both.
    if (!in_entry) return;
    set_text(txt_title_, in_entry->str_title());
    // Written for open entries too; is_lock decides only whether the lock node is visible.
    set_text(txt_lock_, util_str::str_transcendence_lock(in_entry->transcendence_need));
}

}  // namespace ns_soldier_ui
