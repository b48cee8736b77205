#pragma once
#include <functional>

#include "game/economy/gacha/pick_request.h"
#include "game/ui/popups/popup.h"

class timeline;

namespace ns_pick::page {

// Base of the popups that reveal a draw's results one by one. Opened with the pick_draw and, optionally, a
// callback. However it closes, it then commits the draw exactly once, or calls the callback in place of that.
// A scene change does neither; the next lobby entry then commits the draw.
class pick_ani_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override { set_is_hide_when_click_dark_layer(false); }
    void destroyed() override;

    bool set_info(const args& in_args) override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  protected:
    virtual bool is_ani_type(ns_reward::reward_enum::type in_type) const = 0;
    virtual bool do_ani_pick(const ns_reward::reward_data& in_reward) = 0;  // false ends the whole show
    virtual void do_ani_skip() { do_next_pick(); }

    void do_next_pick();
    void do_next_pick_after(float in_seconds);  // of game time; replaces an earlier wait
    // Stops the last timeline and plays this one. Returns its length in seconds.
    float play_director(const ref<timeline>& in_director, float in_speed);

    pick_draw draw_;
    int current_index_pick_ = -1;
    ref<timeline> director_current_;

  private:
    bool reveal_next();
    routine next_after(float in_seconds);
    void do_complete();
    void do_finish();
    void onSkipClick();
    void onSkipAllClick();
    void onSound(const action_call& in_call);

    std::function<void()> callback_complete_;
    bool is_unfinished_ = false;
};

}  // namespace ns_pick::page
