#pragma once
#include "engine/motion/movable.h"
#include "engine/motion/tween.h"

class binder;

// A simple animation declared in a template: a bobbing arrow, a pulsing badge, a card that slides in.
//
//     <picture component="mover" to_scale="1.1" seconds="0.6" repeat="0" back_and_forth="true" .../>
//     <panel component="mover" by="0 -40" to_alpha="0" arrives="true" seconds="0.15" ease="out_back" .../>
//
// It animates from the rest values to the given ones, or the other way if it `arrives`. It plays on every
// activation, unless it `waits` for play(). repeat="0" loops for ever.
class mover : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void became_inactive() override { stop(); }

    void play();  // from its start
    void pause() { tween_.speed(0); }
    void resume() { tween_.speed(1); }
    void set_speed(float in_speed) { tween_.speed(in_speed); }  // until it plays again
    void stop();                                                // back to rest
    bool is_playing() const { return tween_.is_running(); }

  private:
    void show(float in_part);

    vec2 by_, to_scale_{1, 1};
    float to_angle_ = 0, to_alpha_ = 1;
    float seconds_ = 0.5f, delay_ = 0;
    ease ease_ = ease::IN_OUT_SINE;
    float overshoot_ = EASE_OVERSHOOT;
    int repeat_ = 1;
    bool turns_back_ = false, arrives_ = false, waits_ = false, is_real_time_ = false;

    struct moved {
        rested value;
        vec2 rest, there;
    };
    std::vector<moved> moved_;
    tween tween_;
};
