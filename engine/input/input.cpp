/*
 * Collects input events as they arrive and turns them into the state of one frame. The event
 * methods append to the reports and the *_next members, and begin_frame() moves these into the
 * members that the getters read. Held keys, the request for text and end_composing() act at once
 * instead. Finger events pass through take_finger_report(), which may leave some queued for a
 * later frame. All state is in `now`, without a lock, so calls from several threads mustn't
 * overlap.
 */
#include "engine/input/input.h"

#include <algorithm>
#include <optional>
#include <utility>

namespace {

struct finger_report {
    enum class kind : int { DOWN, MOVE, UP, CANCEL } what;
    int finger;
    vec2 position;
    touch::tool made_by = touch::tool::FINGER;
};

struct input_state {
    std::vector<finger_report> reports;
    std::vector<touch> touches;
    vec2 pointer;
    bool has_mouse = false;
    std::optional<area> text_place;

    // The *_next members collect events for the next frame.
    float wheel_next = 0, wheel = 0;
    std::string typed_next, typed;
    std::string composed_next, composed;
    // Composed text that is already typed, though the method hasn't committed it yet.
    std::string late_commit;
    bool is_method_reset = false;
    std::vector<std::string> pressed_next, pressed;
    std::vector<std::string> released_next, released;
    // key_down() and key_up() change it at once, so a modifier already counts for a key that
    // follows in the same frame.
    std::vector<std::string> held;
};
input_state now;

bool has_key(const std::vector<std::string>& in_keys, std::string_view in_key) {
    return std::find(in_keys.begin(), in_keys.end(), in_key) != in_keys.end();
}

// Returns false if this frame already has a conflicting event for the finger, so that this one waits a frame.
bool take_finger_report(const finger_report& in_report) {
    auto found = std::find_if(now.touches.begin(), now.touches.end(),
                              [&](const touch& each) { return each.finger == in_report.finger; });
    if (in_report.what == finger_report::kind::DOWN) {
        // A touch that ended in this frame must be erased before its finger can begin again, so
        // the new DOWN waits.
        if (found != now.touches.end()) return !found->is_over();  // a repeated "down" is ignored
        now.touches.push_back({in_report.finger, touch::phase::BEGAN, in_report.position, in_report.position,
                               in_report.made_by});
    } else if (found == now.touches.end()) {
        // Without a contact, a late UP or CANCEL is dropped, while a MOVE means a hovering
        // pointer.
        if (in_report.what != finger_report::kind::MOVE) return true;
        now.has_mouse = true;
    } else if (found->is_over()) {
        // A second UP or CANCEL has nothing left to end. A MOVE waits until the touch is erased
        // and then counts as a hover.
        return in_report.what != finger_report::kind::MOVE;
    } else if (found->state == touch::phase::BEGAN) {
        // BEGAN must stay visible for a whole frame. With DOWN and UP queued together, frame 1
        // shows BEGAN, frame 2 shows ENDED, and frame 3 no longer has the touch.
        return false;
    } else {
        if (in_report.position != found->position) found->state = touch::phase::MOVED;
        if (in_report.what == finger_report::kind::UP) found->state = touch::phase::ENDED;
        if (in_report.what == finger_report::kind::CANCEL) found->state = touch::phase::CANCELED;
        found->position = in_report.position;
    }
    now.pointer = in_report.position;
    return true;
}

}  // namespace

const std::vector<touch>& input::touches() { return now.touches; }
vec2 input::pointer() { return now.pointer; }
bool input::has_mouse() { return now.has_mouse; }
float input::wheel() { return now.wheel; }

bool input::is_pressed(std::string_view in_key) { return has_key(now.pressed, in_key); }
bool input::is_held(std::string_view in_key) { return has_key(now.held, in_key); }
bool input::is_released(std::string_view in_key) { return has_key(now.released, in_key); }
bool input::is_any_released() { return !now.released.empty(); }
const std::string& input::typed() { return now.typed; }

void input::touch_down(int in_finger, vec2 in_position, touch::tool in_tool) {
    now.reports.push_back({finger_report::kind::DOWN, in_finger, in_position, in_tool});
}
void input::touch_move(int in_finger, vec2 in_position) {
    now.reports.push_back({finger_report::kind::MOVE, in_finger, in_position});
}
void input::touch_up(int in_finger, vec2 in_position) {
    now.reports.push_back({finger_report::kind::UP, in_finger, in_position});
}
// Queues a CANCEL behind the events still waiting, for each current touch and for each DOWN that
// has no touch yet. A finger in both groups gets two, and the surplus one is dropped.
void input::cancel_touches() {
    for (auto& each : now.touches)
        now.reports.push_back({finger_report::kind::CANCEL, each.finger, each.position});
    // `end` is fixed before the loop appends, and `each` is a copy because push_back() may move
    // the vector's storage.
    for (size_t i = 0, end = now.reports.size(); i < end; ++i) {
        finger_report each = now.reports[i];
        if (each.what != finger_report::kind::DOWN) continue;
        now.reports.push_back({finger_report::kind::CANCEL, each.finger, each.position});
    }
}
void input::turn_wheel(float in_notches) { now.wheel_next += in_notches; }

void input::key_down(std::string_view in_key) {
    if (in_key == now.late_commit) now.late_commit.clear();  // the method dropped it, and this is a new one
    if (in_key == "backspace") now.typed_next += '\b';
    if (in_key == "delete") now.typed_next += '\x7f';
    const bool is_repeat = is_held(in_key);
    if (in_key == "enter" && !is_repeat) now.typed_next += '\n';  // a held one would submit again and again
    const bool selects = is_held("left_shift") || is_held("right_shift");
    const bool commands = is_held("left_ctrl") || is_held("right_ctrl");
    constexpr std::string_view CARET_KEYS[] = {"left", "right", "home", "end"};
    // CARET_KEYS must keep the order of the enum: "home" has index 2, so it gives 0x10 + 2,
    // CARET_HOME, or with shift 0x14 + 2, SELECT_HOME.
    if (auto* key = std::ranges::find(CARET_KEYS, in_key); key != std::end(CARET_KEYS))
        now.typed_next += static_cast<char>((selects ? SELECT_LEFT : CARET_LEFT) + (key - CARET_KEYS));
    if (commands && in_key == "a") now.typed_next += SELECT_ALL;
    if (is_repeat) return;
    now.held.emplace_back(in_key);
    now.pressed_next.emplace_back(in_key);
}
void input::key_up(std::string_view in_key) {
    if (std::erase(now.held, in_key) > 0) now.released_next.emplace_back(in_key);
}
void input::type(std::string_view in_text) {
    if (in_text == now.late_commit)
        now.late_commit.clear();
    else
        now.typed_next += in_text;
}

void input::compose(std::string_view in_text) {
    now.composed_next = in_text;
    // An empty text keeps late_commit, since a method may empty its composition just before it
    // commits.
    if (!in_text.empty()) now.late_commit.clear();
}
const std::string& input::composed() { return now.composed; }
void input::type_composed() {
    if (now.composed_next.empty()) return;
    now.typed_next += now.composed_next;
    now.late_commit = std::exchange(now.composed_next, {});
}
void input::end_composing() {
    now.late_commit = std::exchange(now.composed_next, {});
    // Otherwise a field that reads composed() later in this frame would still show text that is
    // already inserted.
    now.composed.clear();
    now.is_method_reset = true;
}
bool input::take_method_reset() { return std::exchange(now.is_method_reset, false); }

void input::paste(std::string_view in_text) {
    for (char each : in_text) {
        // The cast keeps UTF-8 bytes from 0x80 up from counting as control characters where char
        // is signed. Caret codes are dropped like a tab: "a\tb\nc" becomes "ab c".
        bool is_control = static_cast<unsigned char>(each) < ' ' || each == '\x7f';
        if (!is_control || each == '\n') now.typed_next += is_control ? ' ' : each;
    }
}

void input::ask_for_text(const area* in_place) {
    now.text_place = in_place ? std::optional(*in_place) : std::nullopt;
}
const area* input::text_place() { return now.text_place ? &*now.text_place : nullptr; }

void input::begin_frame() {
    // This must come before the reports: a touch left in BEGAN would hold back its finger's events
    // for good.
    std::erase_if(now.touches, [](const touch& each) { return each.is_over(); });
    for (auto& each : now.touches) each.state = touch::phase::STATIONARY;
    std::vector<int> waiting;  // keeps each finger's events in order
    std::erase_if(now.reports, [&](const finger_report& each) {
        // Once one event of a finger waits, its later ones wait untried, while other fingers go
        // on.
        bool is_to_wait = std::find(waiting.begin(), waiting.end(), each.finger) != waiting.end() ||
                          !take_finger_report(each);
        if (is_to_wait) waiting.push_back(each.finger);
        return !is_to_wait;
    });

    now.wheel = std::exchange(now.wheel_next, 0.0f);
    now.typed = std::exchange(now.typed_next, {});
    // Copied, not taken, because a composition lasts until the method changes it.
    now.composed = now.composed_next;
    now.pressed = std::exchange(now.pressed_next, {});
    now.released = std::exchange(now.released_next, {});
}

void input::clear() { now = {}; }
