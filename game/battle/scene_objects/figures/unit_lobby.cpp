/*
 * Shows a lobby figure and lets it speak through a bubble and a voice. The base class handles
 * clicks and talking, and asks the soldier or hero subclass for the index and the line. A click is
 * just passed on through event_click; the listener decides whether to call show_talk.
 */
#include "game/battle/scene_objects/figures/unit_lobby.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/widgets/obj_bubble.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/roster/soldiers/soldier_mgr.h"

REGISTER_COMPONENT(ns_unit::soldier::soldier_lobby);
REGISTER_COMPONENT(ns_unit::hero::hero_lobby);

namespace ns_unit {

void unit_lobby::bind(binder& b) {
    b.optional_part("obj_unit", obj_unit_);
    b.part("bubble", obj_bubble_);
    b.action("onClick", &unit_lobby::onClick);
}

void unit_lobby::onClick() { event_click.raise(*this); }

// The voice plays even when the figure has no bubble.
void unit_lobby::show_talk() {
    show_bubble();
    ns_sound::sound_helper::instance().play_effect_voice(
        unit_type(), unit_index(), ns_sound::sound_enum::voice_type::PERSONALITY, false);
}

bool unit_lobby::show_bubble() { return obj_bubble_ && obj_bubble_->set_info(str_talk(), BUBBLE_SHOW_SEC); }

void unit_lobby::hide_bubble() { set_visible_obj(obj_bubble_, false); }

bool unit_lobby::is_show_bubble() const { return obj_bubble_ && obj_bubble_->is_show(); }

// make_obj needs both the part bound by the base class and the slot, so neither bind may be left
// out.
void soldier::soldier_lobby::bind(binder& b) {
    unit_lobby::bind(b);
    b.value("slot", slot_);
}

bool soldier::soldier_lobby::make_obj() {
    const bool is_large = ns_scene::scene_mgr::instance().is_current_scene_dungeon();  // or the arena
    // A missing part or a failed set_info_soldier hides the figure, so an earlier soldier doesn't
    // stay on display.
    const bool is_shown =
        obj_unit_ && obj_unit_->set_info_soldier(unit_index(), is_large ? UNIT_SCALE_PVP : UNIT_SCALE_NORMAL,
                                                 unit_enum::model_type::NORMAL);
    set_visible_obj(obj_unit_, is_shown);
    return is_shown;
}

// Looked up on each call and not stored, so talk and voice follow a lineup change even before
// make_obj is called again.
int soldier::soldier_lobby::unit_index() const {
    return ns_party::party_info_mgr_my::instance().get_soldier_index(slot_);
}

std::string soldier::soldier_lobby::str_talk() const {
    const auto* row = soldier_mgr::instance().get_data(unit_index());
    return row ? row->talk() : std::string();
}

std::string hero::hero_lobby::str_talk() const { return lang_mgr::instance().get_text("TAVI_TALK"); }

}  // namespace ns_unit
