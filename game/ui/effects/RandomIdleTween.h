#pragma once
#include "engine/scene/component.h"

// Plays small random idle motions. Each of these is one kind; a pair of numbers is a random range.
//
//     <with component="RandomIdleTween" shake="4"/>                              trembles
//     <with component="RandomIdleTween" swing="-5 5" repeat="2 5"/>              sways, in degrees
//     <with component="RandomIdleTween" grow="1 1.2" wait="2 4" seconds="0.5 1"/>  breathes, times its size
//
// idle="idle": only while the animator on its node is in that state.
class RandomIdleTween : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void update() override;
    void became_inactive() override;

  private:
    routine play();

    std::string idle_state_;
    float shake_ = 0;
    vec2 swing_, grow_{1, 1};
    vec2 wait_{1, 3}, seconds_{0.4f, 0.8f}, repeat_{1, 1};
    float angle_ = 0;  // the rest angle, like the rest scale
    vec2 scale_;
    routine_handle playing_;
};
