/*
 * Turns a finger's press, aim and release into a held state, and clicks into calls that must pass
 * the usable flag and, if gated, the gate before listeners and the named action hear of them. The
 * held, usable, gray and selected flags combine into one visible state, and show_state swaps the
 * drawables' materials when it changes. Sinking is separate: hold sinks the face at once, and a
 * routine raises it after letting go. Another routine clicks repeatedly while the button is held.
 */
#include "engine/ui/button.h"

#include "engine/base/clocks.h"
#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "engine/motion/ease.h"
#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/scene/styles.h"
#include "engine/text/label.h"

REGISTER_COMPONENT(button);
REGISTER_ELEMENT("button", "rectangle shape label button");

namespace {

constexpr float REPEAT_GAINS = 0.1f, SHORTEST_REPEAT = 0.01f;
constexpr float RISE_SECONDS = 0.12f;

button::gate button_gate = nullptr;

// "#2a1d3540", or "gray 1 glow 0.2".
bool read_button_look(std::string_view in_text, material& out) {
    if (color over; styles::read_color(in_text, over)) {
        out.tint = over;
        return true;
    }
    if (in_text.empty()) return true;
    auto words = split(in_text, " ");
    // Words come in pairs of name and value, so "gray 1 glow" fails at its third word for want of
    // a number.
    for (size_t i = 0; i < words.size(); i += 2) {
        float value = 0;
        if (i + 1 == words.size() || !read_number(words[i + 1], value) || !out.set(words[i], value))
            return false;
    }
    return true;
}

// Visits the button's own drawables, skipping nested buttons.
template <class Visit>
void visit_button_face(node& in_node, Visit in_visit) {
    for (component* each : in_node.components()) {
        if (auto* seen = dynamic_cast<drawable*>(each)) in_visit(*seen);
    }
    for (node* each : in_node.children()) {
        if (!each->get<button>()) visit_button_face(*each, in_visit);
    }
}

// Only the button's own shape takes a disabled look's colour. Captions keep theirs, since they say what is
// missing.
material disabled_content(const drawable& in_part, const material& in_look) {
    material look = in_look;
    look.tint = material().tint;
    return dynamic_cast<const label*>(&in_part) ? material() : look;
}

}  // namespace

void button::set_gate(gate in_gate) { button_gate = in_gate; }

void button::bind(binder& b) {
    click_.bind(b, "click");
    b.value("sound", sound_);
    b.value("gated", is_gated_);
    b.value("sinks", sinks_);
    b.value("repeats", repeats_);
    b.value("leads_back", leads_back_);
    b.value("first_repeat", first_repeat_);
    b.value("usable", is_usable_);
    b.parts("caption", captions_);
    constexpr std::string_view LOOKS[STATES] = {"", "when_pressed", "when_selected", "when_disabled"};
    // NORMAL has no attribute and keeps a default material, so the loop begins at 1. The order of
    // LOOKS must follow the enum, whose value is the index.
    for (size_t i = 1; i < STATES; ++i) {
        std::string text;
        if (b.value(LOOKS[i], text) && !read_button_look(text, looks_[i]))
            b.unreadable(LOOKS[i], "is neither a colour nor a material's values");
    }
}

void button::init() {
    // It goes in front, so text() reads the button's own label before a caption part.
    if (auto* own = body().get<label>()) captions_.insert(captions_.begin(), own);
    show_state();
}

void button::became_inactive() {
    // hold(false) would start the rise routine, so the flag is cleared here and the face put back
    // at once.
    is_held_ = false;
    sink(0);
    show_state();
}

// ---- input

void button::press(const pointer& in_finger) {
    if (!is_usable_ || !in_finger.may_click) return;
    // repeat loops on is_held_, so this comes first.
    hold(true);
    if (repeats_) repeating_ = start(repeat(in_finger.place));
}

void button::aim(bool in_would_click) { hold(in_would_click && is_usable_); }
void button::release(const pointer&) { hold(false); }

void button::click(const pointer& in_finger) {
    // A repeating button has already clicked on the press.
    if (!repeats_) try_click(in_finger.place);
}

void button::tap() { try_click(body().world_position()); }

void button::try_click(vec2 in_place) {
    if (!is_usable_) return;
    // The gate or a listener may destroy the button, so the ref is tested before members are used
    // again.
    ref<button> self = this;
    if (is_gated_ && button_gate && !button_gate(*this)) return;
    if (self) event_click.raise(*this);
    action_call call;
    call.place = in_place;
    if (self) click_.call(body(), call);
}

void button::hold(bool in_is_held) {
    if (in_is_held == is_held_) return;
    is_held_ = in_is_held;
    // A rise still running from the last release would pull the face up under the new press.
    stop(rising_);
    if (in_is_held)
        sink(1);
    else
        rising_ = start(rise());
    if (!in_is_held) stop(repeating_);  // until the next press
    show_state();
}

routine button::repeat(vec2 in_place) {
    try_click(in_place);
    // With the default of 0.2 the waits are 0.2, 0.1 and then 0.01 seconds. `passed` restarts from
    // 0, so a long frame brings one click, not several.
    float interval = first_repeat_, passed = 0;
    while (is_held_) {
        co_await next_frame();
        passed += clocks::real_frame_time();
        if (passed < interval) continue;
        passed = 0;
        interval = std::max(interval - REPEAT_GAINS, SHORTEST_REPEAT);
        is_repeating_ = true;
        try_click(in_place);
        is_repeating_ = false;
    }
}

// ---- appearance

// Even the quickest tap visibly presses it.
routine button::rise() {
    for (float passed = 0; passed < RISE_SECONDS; passed += clocks::real_frame_time()) {
        sink(1 - eased(ease::IN_QUAD, passed / RISE_SECONDS));
        co_await next_frame();
    }
    sink(0);
}

void button::sink(float in_part) {
    auto* face = sinks_ ? body().get<shape>() : nullptr;
    if (!face || face->form().lip <= 0) return;
    face->set_sunk(in_part);
    // The shape sinks by itself through set_sunk, so the other drawables are shifted by the same
    // distance to stay on it.
    vec2 shift{0, -face->sunk_by()};
    visit_button_face(body(), [&](drawable& each) {
        if (&each != face) each.set_shift(shift);
    });
}

// Disabled outranks pressed, and pressed outranks selected, so a gray button that still clicks
// shows no pressed look.
button::state button::now() const {
    if (!is_usable_ || is_gray_) return state::DISABLED;
    if (is_held_) return state::PRESSED;
    return is_selected_ ? state::SELECTED : state::NORMAL;
}

// A drawable with its own material keeps it.
void button::show_state() {
    // The old state is kept because its look tells which drawables still wear the button's
    // material.
    const state was = std::exchange(shown_, now());
    if (shown_ == was) return;
    const auto* face = body().get<shape>();
    const auto look_of = [&](const drawable& in_part, state in_state) {
        const material& look = looks_[static_cast<size_t>(in_state)];
        return in_state == state::DISABLED && &in_part != face ? disabled_content(in_part, look) : look;
    };
    visit_button_face(body(), [&](drawable& each) {
        const material before = look_of(each, was);
        material own = each.look(), next = look_of(each, shown_);
        if (own.shine != before.shine) next.shine = own.shine;  // a running shine continues in every state
        // Shine is evened out before the comparison, so a drawable whose shine alone differs still
        // counts as wearing the old look.
        own.shine = before.shine;
        if (own == before) each.set_look(next);
    });
}

void button::set_usable(bool in_is) {
    is_usable_ = in_is;
    if (!in_is) hold(false);
    // hold returns early if the button wasn't held, so the state is refreshed here too.
    show_state();
}

void button::set_gray(bool in_is) {
    is_gray_ = in_is;
    show_state();
}

void button::set_selected(bool in_is) {
    is_selected_ = in_is;
    show_state();
}

std::string_view button::text() const {
    for (auto& each : captions_) {
        if (each) return each->text();
    }
    return {};
}

void button::set_text(std::string_view in_text) {
    for (auto& each : captions_) ::set_text(each, in_text);
}

bool set_text(const ref<button>& in_button, std::string_view in_text) {
    if (in_button) in_button->set_text(in_text);
    return bool(in_button);
}

bool set_usable(const ref<button>& in_button, bool in_is) {
    if (in_button) in_button->set_usable(in_is);
    return bool(in_button);
}
