#pragma once
#include <functional>

#include "engine/scene/component.h"

class button;
class label;

namespace ns_reward {
class list_reward;
class reward_data;
}  // namespace ns_reward

namespace ns_mission {

class progress_gauge;

// A row of the mission popup, for a daily mission or an achievement.
class list_quest_mission : public component {
  public:
    enum class state : int { COMPLETE, ING, RECEIVED };

    struct contents {
        std::string id, title;
        const ns_reward::reward_data* reward = nullptr;  // of a table row
        int progress = 0, target = 1;
        bool is_received = false;
        bool is_move_locked = false;       // its button is grey, and tells what unlocks the place
        std::function<void()> take, move;  // without a move there is no button for it

        state look() const;
    };

    void bind(binder& b) override;
    void set_info(contents in_contents);

  private:
    void onTakeClick() { contents_.take(); }
    void onMoveClick() { contents_.move(); }

    contents contents_;
    ref<label> txt_title_;
    ref<progress_gauge> gauge_;
    ref<ns_reward::list_reward> reward_;
    ref<button> btn_move_;
    ref<node> btn_take_, obj_ing_, obj_received_, bg_complete_;
};

}  // namespace ns_mission
