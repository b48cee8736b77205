#pragma once
#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "engine/render/material.h"
#include "engine/scene/component.h"
#include "engine/ui/press_target.h"

class label;

// Something to tap. Templates name what a tap does, code listens to event_click:
//
//     <button style="primary" text="@BUY" click="onBuyClick"/>
//
//     sinks="true"              goes down by its shape's lip while held
//     repeats="true"            clicks when pressed, and while held again and again, ever faster
//     usable="false"            swallows taps, and looks like it
//     sound="coin"              for the gate; empty: the usual one
//     when_pressed="#2a1d3540"  a look for each state: a colour laid over everything on it and below,
//     when_disabled="gray 1"    or materials' values by their names. Also when_highlighted, when_selected.
//
// Parts "caption" are labels that show its text as well.
class button : public component, public press_target {
  public:
    enum class state : int { NORMAL, HIGHLIGHTED, PRESSED, SELECTED, DISABLED };

    event<button&> event_click;

    void bind(binder& b) override;
    void init() override;
    void update() override;
    void became_inactive() override;

    void press(const pointer& in_finger) override;
    void aim(bool in_would_click) override;
    void release(const pointer& in_finger) override;
    void click(const pointer& in_finger) override;
    void hover(bool in_is_over) override;

    bool is_usable() const { return is_usable_; }
    void set_usable(bool in_is);
    // Looks as if it weren't usable and clicks all the same, for a screen that then says why not.
    void set_gray(bool in_is);
    void set_selected(bool in_is);
    state now() const;

    std::string_view text() const;
    void set_text(std::string_view in_text);
    const std::string& sound() const { return sound_; }
    bool is_repeating() const {
        return repeats_done_ > 0;
    }  // true within the clicks after the first of a hold

    // Asked before every click of every button. False, and nothing happens. It also plays the sound.
    using gate = bool (*)(button& in_clicked);
    static void set_gate(gate in_gate);  // null: all may pass

  private:
    void try_click(vec2 in_place);
    void show_state();
    void sink(bool in_is_down);

    static constexpr int STATES = 5;
    material looks_[STATES];
    state shown_ = state::NORMAL;
    std::string click_;
    std::string sound_;
    std::vector<ref<label>> captions_;
    bool sinks_ = true;
    bool repeats_ = false;
    bool is_usable_ = true;
    bool is_gray_ = false;
    bool is_selected_ = false;
    bool is_hovered_ = false;
    bool is_held_ = false;  // and letting go would click

    vec2 rests_at_, sunk_to_;  // while it is down
    bool is_sunk_ = false;
    vec2 place_;  // of the finger, in the world
    int repeats_done_ = 0;
    float until_repeat_ = 0;
    float repeat_interval_ = 0;
};

// Does nothing where a template lacks it; then it is false.
bool set_text(const ref<button>& in_button, std::string_view in_text);
bool set_usable(const ref<button>& in_button, bool in_is);
