#pragma once
#include <vector>

#include "engine/base/ref.h"
#include "engine/scene/component.h"

class animator;
class label;

// The widgets that show how a run stands. Their clips are in content/motion/arena/.
namespace ns_pvp {

// The run's hearts: one animator for each, with the clips "idle", "empty" and "lost".
class heart_list : public component {
  public:
    enum class state { EMPTY, IDLE, LOSE };

    void bind(binder& b) override;
    std::string readable_text() const override { return std::to_string(heart_); }

    void make_items(int in_heart);
    void make_items(int in_heart_prev, int in_heart);  // one after the other; the lost one breaks
    static state calc_state(int in_number, int in_heart_prev, int in_heart);  // numbers count from 1

  private:
    routine show_in_turn(int in_heart_prev);
    void show_item(int in_number, int in_heart_prev);

    std::vector<ref<animator>> items_;
    int heart_ = 0;
};

// The rounds won. Its node has an animator with the clips "idle" and "get".
class obj_trophy : public component {
  public:
    void bind(binder& b) override;
    void set_info(int in_win_count, bool in_is_new_win = false);

  private:
    ref<label> txt_value_;
};

// Counts up to the run's coins, and then shows what the round added.
class obj_coin_add : public component {
  public:
    static constexpr float TWEEN_DURATION = 0.7f;

    void bind(binder& b) override;
    void set_info(int in_coin, int in_coin_add);

  private:
    ref<label> txt_value_, txt_value_add_;
};

// The chest of a run's result. Its clip "open" calls onRewardShow, which raises event_result_reward_show.
class obj_reward_chest : public component {
  public:
    void bind(binder& b) override;
    void set_info();  // closed, and dropping in
    void do_open();   // only once

  private:
    void onRewardShow();

    bool did_open_ = false;
};

}  // namespace ns_pvp
