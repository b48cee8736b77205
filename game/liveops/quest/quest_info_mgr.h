#pragma once
#include "game/core/manager.h"
#include "game/liveops/quest/quest_enum.h"

namespace ns_quest {

// How far the player is with the quest at hand.
// to be built with game/liveops
class quest_info_mgr : public manager<quest_info_mgr> {
  public:
    quest_enum::state current_state() const;
    // Reports progress; true when the current quest counted it.
    bool add_count(quest_enum::condition in_condition, int in_sub_index, int in_count);
    bool add_count(quest_enum::condition in_condition, int in_count) {
        return add_count(in_condition, -1, in_count);
    }
    bool set_step(quest_enum::guide in_guide, quest_enum::step in_step, int in_value = 0);
    int current_index() const { return 0; }
    void refresh_quest() {}
};

}  // namespace ns_quest
