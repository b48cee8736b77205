#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/event.h"
#include "engine/render/material.h"
#include "engine/ui/named_action.h"
#include "engine/ui/press_target.h"

class label;

// A button. Templates name its action, and code can listen to event_click:
//
//     <button style="primary" text="@BUY" click="onBuyClick"/>
//
//     sinks="false"             stays up while held; else it goes down by its shape's lip
//     repeats="true"            clicks when pressed, and again and again while held, ever faster
//     first_repeat="0.5"        seconds before the second of these clicks
//     usable="false"            swallows taps, and looks like it
//     sound="equip"             for the gate, which knows the names; "none" is silent, empty the usual one
//     leads_back="true"         closes a page that has nothing to lose: see press_target::leads_back
//     gated="false"             clicks even while the game's gate lets nothing pass
//     when_pressed="#2a1d3540"  the look of a state, applied to everything on the button: a tint,
//     when_disabled="gray 1"    or material values by name. Also when_selected.
//
// Its text is that of a label on its own node, and of all parts "caption".
class button : public component, public press_target {
  public:
    enum class state : int { NORMAL, PRESSED, SELECTED, DISABLED };

    event<button&> event_click;

    void bind(binder& b) override;
    void init() override;
    void became_inactive() override;

    void press(const pointer& in_finger) override;
    void aim(bool in_would_click) override;
    void release(const pointer& in_finger) override;
    void click(const pointer& in_finger) override;
    bool leads_back() const override { return leads_back_; }

    bool is_usable() const { return is_usable_; }
    void set_usable(bool in_is);
    // Looks disabled but still clicks, so that the screen can say why it can't be used.
    void set_gray(bool in_is);
    void set_selected(bool in_is);
    state now() const;

    std::string_view text() const;
    void set_text(std::string_view in_text);
    const std::string& sound() const { return sound_; }
    bool is_repeating() const { return is_repeating_; }  // true during the auto-repeat clicks of a hold
    void tap();                                          // a simulated click, which also passes the gate

    // A global check before every click, which also plays the sound. Returning false cancels the click.
    using gate = bool (*)(button& in_clicked);
    static void set_gate(gate in_gate);  // null allows all

  private:
    static constexpr size_t STATES = 4;

    void try_click(vec2 in_place);
    void hold(bool in_is_held);
    routine repeat(vec2 in_place);
    routine rise();
    void sink(float in_part);
    void show_state();

    material looks_[STATES];
    state shown_ = state::NORMAL;
    named_action click_;
    std::string sound_;
    std::vector<ref<label>> captions_;
    routine_handle repeating_, rising_;
    float first_repeat_ = 0.2f;
    bool is_gated_ = true;
    bool sinks_ = true;
    bool repeats_ = false;
    bool leads_back_ = false;
    bool is_repeating_ = false;
    bool is_usable_ = true;
    bool is_gray_ = false;
    bool is_selected_ = false;
    bool is_held_ = false;
};

// Null-safe setters, which return false without a button.
bool set_text(const ref<button>& in_button, std::string_view in_text);
bool set_usable(const ref<button>& in_button, bool in_is);
