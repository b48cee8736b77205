#pragma once
#include "game/battle/units/unit_enum.h"
#include "game/core/containers/args.h"
#include "game/core/manager.h"
#include "game/tutorial/tutorial_enum.h"
#include "game/ui/popups/popup_enum.h"

namespace ns_tutorial {

// One line of dialogue.
struct talk_line {
    std::string text;
    tutorial_enum::msg_type msg_type = tutorial_enum::msg_type::NORMAL;
    ns_unit::unit_enum::unit_type unit_type = ns_unit::unit_enum::unit_type::NONE;
    int unit_index = -1;
    tutorial_enum::talk_dir talk_dir = tutorial_enum::talk_dir::BTM_LEFT;
    std::string name;
    bool use_font_serif = false;
    bool is_unit_visible = true;
};

// Plays one guided sequence at a time.
// to be built with game/tutorial
class tutorial_mgr : public manager<tutorial_mgr> {
  public:
    tutorial_enum::index prev_index() const { return tutorial_enum::index::NONE; }  // the last that ended
    bool start_after_delay(tutorial_enum::index, bool /*in_is_force*/, float /*in_delay_sec*/) {
        return false;
    }
    bool is_playing(std::initializer_list<tutorial_enum::index> in_any_of) const;
    bool is_playing_anything() const;
    bool is_playing_shop() const {
        using enum tutorial_enum::index;
        return is_playing(
            {SHOP_BUY_EQUIP, EQUIPMENT_ROTATION, EQUIPMENT_COMPOSE, HINT_SHOP_LOCK, HINT_SHOP_REFRESH});
    }
    void check_popup_block_shop_tuto(
        ns_popup::popup_enum::index in_popup);  // ends a lesson in the shop that it would cover
    int boss_phase() const { return -1; }       // that the intro's boss shows
    bool count_intro_battle_ally_attack() { return false; }
    void reset_intro_battle_ally_attack_count() {}
    bool is_intro_complete() const;
    bool next_scene_after_intro_end(bool /*in_is_save*/) { return false; }
    bool abort();
    bool skip_confirm();  // the back key; false when it is not for the tutorial
    event<tutorial_enum::state, const args&>
        event_state_change;  // a command to the screens, with its argument
    event<tutorial_enum::index> event_start;
    event<tutorial_enum::index, bool> event_end;  // is_skip
    event<const talk_line&> event_talk_show;
    bool is_start_reserved() const { return false; }
    event<> event_tuto_boss_clear_end;
    event<> event_tuto_soldier_take_end;
    bool start(tutorial_enum::index, bool /*in_is_force*/ = false) { return false; }
    bool end(bool /*in_is_skip*/ = false) { return false; }
    bool next_step_if_playing(std::initializer_list<tutorial_enum::index>) { return false; }
    bool next_step_using_obj(node* /*in_target*/, float /*in_offset*/ = 0) { return false; }
};

}  // namespace ns_tutorial
