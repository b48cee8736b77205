#pragma once
#include "game/core/manager.h"
#include "game/tutorial/tutorial_enum.h"
#include "game/ui/popups/popup_enum.h"

namespace ns_tutorial {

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
    void check_popup_block_shop_tuto(
        ns_popup::popup_enum::index in_popup);  // ends a lesson in the shop that it would cover
    int boss_phase() const { return -1; }       // that the intro's boss shows
    bool count_intro_battle_ally_attack() { return false; }
    void reset_intro_battle_ally_attack_count() {}
    bool abort();
    bool skip_confirm();  // the back key; false when it is not for the tutorial
    event<tutorial_enum::state> event_state_change;
    event<> event_tuto_boss_clear_end;
    event<> event_tuto_soldier_take_end;
    bool start(tutorial_enum::index, bool /*in_is_force*/ = false) { return false; }
    bool end(bool /*in_is_skip*/ = false) { return false; }
    bool next_step_if_playing(std::initializer_list<tutorial_enum::index>) { return false; }
    bool next_step_using_obj(node* /*in_target*/, float /*in_offset*/ = 0) { return false; }
};

}  // namespace ns_tutorial
