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
    bool abort();
    bool skip_confirm();  // the back key; false when it is not for the tutorial
};

}  // namespace ns_tutorial
