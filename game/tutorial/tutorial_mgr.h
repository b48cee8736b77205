#pragma once
#include "game/core/manager.h"
#include "game/tutorial/tutorial_enum.h"

namespace ns_tutorial {

// Plays one guided sequence at a time.
// to be built with game/tutorial
class tutorial_mgr : public manager<tutorial_mgr> {
  public:
    event<tutorial_enum::index, bool> event_end;  // and whether it was skipped

    bool is_playing(std::initializer_list<tutorial_enum::index> in_any_of) const;
    bool is_playing_anything() const;
    bool abort();
    bool skip_confirm();  // the back key; false when it is not for the tutorial
};

}  // namespace ns_tutorial
