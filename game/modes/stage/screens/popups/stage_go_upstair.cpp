#include "engine/motion/timeline.h"
#include "engine/scene/binder.h"
#include "game/modes/stage/screens/popups/go_upstair_panels.h"
#include "game/modes/stage/steps/util_next_floor.h"
#include "game/ui/popups/popup.h"

namespace ns_stage::go_upstair {

// Shows the climb and what it brings, then starts the next floor by itself, when its timer or its timeline
// ends. The player cannot close it; the scene's reload removes it.
class stage_go_upstair : public ns_popup::popup {
  public:
    static constexpr float DELAY_NEXT_FLOOR_MIN = 2;  // real seconds

    void bind(binder& b) override {
        popup::bind(b);
        b.part("timeline", timeline_);
        b.part("info", info_);
        b.part("reward", reward_);
    }

    void init() override {
        set_is_hide_using_back_btn(false);
        set_is_hide_when_click_dark_layer(false);
    }

    void listen() override {
        if (timeline_) on(timeline_->event_stopped, &stage_go_upstair::onTimelineStopped);
    }

    bool set_info(const args&) override {
        if (info_) info_->refresh();
        if (reward_) reward_->refresh();
        stop_all();
        start(do_next_floor_after_delay());
        return true;
    }

  private:
    routine do_next_floor_after_delay() {
        co_await real_seconds(std::max(DELAY_NEXT_FLOOR_MIN, reward_ ? reward_->duration_total() : 0));
        do_next_floor();
    }

    // A timeline also stops when it is hidden.
    void onTimelineStopped(timeline& in_timeline) {
        if (in_timeline.body().is_active()) do_next_floor();
    }

    void do_next_floor() {
        if (did_click()) return;
        if (util_next_floor::do_next_floor())
            set_did_click(true);
        else
            hide();
    }

    ref<timeline> timeline_;
    ref<obj_go_upstair_info> info_;
    ref<obj_go_upstair_reward> reward_;
};
REGISTER_COMPONENT(ns_stage::go_upstair::stage_go_upstair);

}  // namespace ns_stage::go_upstair
