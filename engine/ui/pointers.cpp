/*
 * Turns the frame's touches into calls on press and drag targets. update() takes each touch
 * through begin_press(), move() and end_press(), which share one finger_press per finger, and then
 * passes on the wheel. Hit testing walks the drawables from the top down, and targets are sought
 * from the hit node upwards. Targets are held as refs and looked up again through listening()
 * before a press or drag call, since a handler may disable or destroy them. The click series and
 * the time of the last screen change together decide whether a tap counts.
 */
#include "engine/ui/pointers.h"

#include <limits>
#include <optional>

#include "engine/base/clocks.h"
#include "engine/input/input.h"
#include "engine/render/camera.h"
#include "engine/render/canvas.h"
#include "engine/render/drawable.h"
#include "engine/render/group.h"
#include "engine/render/renderer.h"
#include "engine/ui/drag_target.h"
#include "engine/ui/press_target.h"

namespace {

// One finger, from touch down to release.
struct finger_press {
    int finger = -1;  // -1 once cancelled
    vec2 position, press;
    vec2 place;  // in the world, at the last call
    double began = 0;
    ref<camera> view;
    ref<node> pressed, over;
    ref<component> target;  // a press_target
    // The drag_targets, nearest first; during a drag, only the one that accepted it.
    std::vector<ref<component>> draggers;
    float drag_begins = pointers::DRAG_BEGINS;  // as the nearest of them wants it
    bool has_left = false;                      // moved beyond the tap threshold
    bool is_dragging = false;
    // Starts as true, so that the first aim() tells the target only if the click doesn't count, as
    // after an ignored press.
    bool is_aimed = true;
    bool may_click = true;
};

// Clicks that follow each other at one place. All times are in real time.
struct click_series {
    std::optional<vec2> place;  // of the last one; empty if the next one belongs to them wherever it is
    // The first press of the series, and the latest press or release in it.
    double began = -1, touched = -1;
};

struct pointers_state {
    std::vector<finger_press> presses;
    click_series series;
    double screen_changed_at = -1;
    // What came up later is unread: nothing, until the player first leaves the window.
    double read_until = std::numeric_limits<double>::infinity();
};
pointers_state fingers;

// An inactive or destroyed target is dropped for the rest of the press.
template <class T>
T* listening(ref<component>& inout_which) {
    component* which = inout_which.get();
    if (which && !which->is_awake()) which = nullptr, inout_which = nullptr;
    return dynamic_cast<T*>(which);
}

template <class Visit>
void visit_under(vec2 in_position, Visit in_visit) {
    const auto& all = renderer::in_drawing_order();
    camera* view = nullptr;
    vec2 place = camera::to_world(view, in_position);
    // What is drawn last lies on top, so the walk goes backwards. The world position is converted
    // again only where the camera changes from one drawable to the next.
    for (size_t i = all.size(); i-- > 0;) {
        drawable& each = *all[i];
        if (!each.takes_touches()) continue;
        if (camera* its = each.view(); its != view) {
            view = its;
            place = camera::to_world(view, in_position);
        }
        if (!each.is_seen_at(place)) continue;
        bool is_passed_through = false;
        // One group that takes no touches, at the node or anywhere above it, lets the touch
        // through to whatever lies below.
        for (node* at = &each.body(); at && !is_passed_through; at = at->parent()) {
            auto* rules = at->get<group>();
            is_passed_through = rules && !rules->takes_touches();
        }
        if (!is_passed_through && !in_visit(each)) return;
    }
}

drawable* topmost_under(vec2 in_position) {
    drawable* found = nullptr;
    visit_under(in_position, [&](drawable& each) {
        found = &each;
        return false;
    });
    return found;
}

component* press_target_at(node* in_node) {
    component* found = nullptr;
    for (; in_node; in_node = in_node->parent()) {
        // The climb goes on after a target is found, because an unusable group further up still
        // rules it out.
        if (auto* rules = in_node->get<group>(); rules && !rules->is_usable()) return nullptr;
        for (component* each : in_node->components()) {
            if (!found && each->is_awake() && dynamic_cast<press_target*>(each)) found = each;
        }
    }
    return found;
}

std::vector<ref<component>> drag_targets_at(node* in_node) {
    std::vector<ref<component>> found;
    for (; in_node; in_node = in_node->parent()) {
        for (component* each : in_node->components()) {
            if (each->is_awake() && dynamic_cast<drag_target*>(each)) found.emplace_back(each);
        }
        // Drops only what was found at or below the unusable group. Drag targets above it still
        // count, so a list can be dragged by a disabled item in it.
        if (auto* rules = in_node->get<group>(); rules && !rules->is_usable()) found.clear();
    }
    return found;
}

pointer pointer_of(finger_press& inout_press) {
    vec2 before = inout_press.place;
    // Each call moves the stored place on, and the old one becomes place_before. Handlers can thus
    // take the difference as the movement since the last call.
    inout_press.place = camera::to_world(inout_press.view.get(), inout_press.position);
    return {inout_press.finger,
            inout_press.position,
            inout_press.press,
            inout_press.place,
            before,
            inout_press.pressed.get(),
            inout_press.over.get(),
            static_cast<float>(clocks::real_time() - inout_press.began),
            inout_press.may_click};
}

void aim(finger_press& inout_press) {
    // The finger must be over the same target that it went down on. Sliding off withdraws the aim,
    // and sliding back restores it as long as the click is still allowed.
    bool is_aimed = inout_press.may_click && inout_press.target &&
                    inout_press.target == press_target_at(inout_press.over.get());
    if (is_aimed == inout_press.is_aimed) return;
    inout_press.is_aimed = is_aimed;
    if (auto* target = listening<press_target>(inout_press.target)) target->aim(is_aimed);
}

bool continues_series(vec2 in_position) {
    // At 2 pixels per unit, a touch up to 120 pixels away and up to 0.55 s later continues the
    // series.
    const click_series& last = fingers.series;
    return clocks::real_time() - last.touched <= pointers::SERIES_SEC &&
           (!last.place ||
            (in_position - *last.place).length() <= pointers::ONE_PLACE * canvas::pixels_per_unit());
}

bool leads_back_at(vec2 in_position) {
    drawable* under = topmost_under(in_position);
    auto* target = dynamic_cast<press_target*>(press_target_at(under ? &under->body() : nullptr));
    return target && target->leads_back();
}

void note_click(vec2 in_position) {
    // Both press and release come here, so the pause is counted from the release, and holding a
    // finger down for long doesn't end the series.
    fingers.series.place = in_position;
    fingers.series.touched = clocks::real_time();
}

void begin_press(const touch& in_touch) {
    finger_press begun;
    begun.finger = in_touch.finger;
    begun.position = begun.press = in_touch.position;
    begun.began = clocks::real_time();
    drawable* under = topmost_under(in_touch.position);
    begun.view = under ? under->view() : camera::main();
    if (under) begun.pressed = begun.over = &under->body();
    begun.place = camera::to_world(begun.view.get(), begun.position);
    begun.may_click = !pointers::is_ignored(in_touch.position);
    begun.target = press_target_at(begun.pressed.get());
    // Must come before note_click(), after which every press would seem to continue the series and
    // its start would never move on.
    if (!continues_series(in_touch.position)) fingers.series.began = begun.began;
    note_click(in_touch.position);
    begun.draggers = drag_targets_at(begun.pressed.get());
    if (!begun.draggers.empty())
        begun.drag_begins = listening<drag_target>(begun.draggers.front())->drag_begins();
    for (auto& other : fingers.presses) {
        // Another finger already holds this target. The new one presses nothing, but keeps its
        // drag targets.
        if (begun.target && other.target == begun.target) begun.target = nullptr;
    }
    size_t index = fingers.presses.size();
    fingers.presses.push_back(std::move(begun));
    // This reference survives a handler that calls clear(), which resets the entries but keeps the
    // vector's storage.
    finger_press& now = fingers.presses[index];

    if (now.may_click) pointers::event_press.raise(pointer_of(now));
    // A list that this touch stops drops the click, so that what lies under the finger isn't pressed.
    for (size_t i = 0; i < now.draggers.size(); ++i) {
        if (auto* each = listening<drag_target>(now.draggers[i])) each->potential_drag(pointer_of(now));
    }
    if (auto* target = listening<press_target>(now.target)) target->press(pointer_of(now));
    aim(now);
}

bool is_dragged_already(const ref<component>& in_target) {
    return std::any_of(fingers.presses.begin(), fingers.presses.end(), [&](finger_press& each) {
        return each.is_dragging && !each.draggers.empty() && each.draggers.front() == in_target;
    });
}

void begin_drag(finger_press& inout_press) {
    // The list is taken out while its targets are asked, nearest first, and the first to accept
    // becomes its only entry.
    auto asked = std::exchange(inout_press.draggers, {});
    pointer finger = pointer_of(inout_press);
    for (auto& each : asked) {
        if (is_dragged_already(each)) {  // the finger goes along with another one's swipe
            inout_press.may_click = false;
            // The list stays empty here, so this finger won't start a drag of its own later in the
            // press.
            return;
        }
        auto* target = listening<drag_target>(each);
        if (!target || !target->begin_drag(finger)) continue;
        inout_press.draggers = {each};
        inout_press.is_dragging = true;
        inout_press.may_click = false;
        return;
    }
    // Nobody accepted, so the next movement asks them all again.
    inout_press.draggers = std::move(asked);
}

void move(finger_press& inout_press, vec2 in_position) {
    bool has_moved = in_position != inout_press.position;
    inout_press.position = in_position;
    float pixels = canvas::pixels_per_unit();
    const float distance = (in_position - inout_press.press).length();
    // Stays set once the finger has gone too far, even if it returns. With 14 units at 2 pixels
    // each, that is beyond 28 pixels.
    inout_press.has_left |= distance > inout_press.drag_begins * pixels;

    // Within the tap threshold, a finger counts as where it went down, so that jitter at a button's edge
    // doesn't cancel it.
    drawable* under = topmost_under(inout_press.has_left ? in_position : inout_press.press);
    inout_press.over = under ? &under->body() : nullptr;

    if (!inout_press.is_dragging) {
        if (inout_press.has_left && has_moved) begin_drag(inout_press);
    } else if (has_moved) {
        // While is_dragging is set, the list holds exactly the target that accepted, so front()
        // exists even if that target is gone.
        if (auto* target = listening<drag_target>(inout_press.draggers.front()))
            target->drag(pointer_of(inout_press));
    }
    // Comes after begin_drag(), which forbids the click once a drag starts, so the press target
    // learns that it is no longer aimed at.
    aim(inout_press);
}

void end_press(finger_press& inout_press, bool in_is_canceled) {
    note_click(inout_press.position);
    pointer finger = pointer_of(inout_press);
    finger.is_canceled = in_is_canceled;
    if (auto* target = listening<press_target>(inout_press.target)) target->release(finger);
    if (inout_press.is_dragging) {
        if (auto* target = listening<drag_target>(inout_press.draggers.front())) target->end_drag(finger);
    } else if (inout_press.is_aimed && inout_press.may_click && !in_is_canceled) {
        // Looked up again, since release() may have disabled the target or called clear(), and
        // then there is no click.
        if (auto* target = listening<press_target>(inout_press.target)) target->click(finger);
    }
    inout_press = {};  // another finger may press the same thing in this very frame
}

void turn_wheel() {
    if (input::wheel() == 0) return;
    drawable* under = topmost_under(input::pointer());
    for (auto& each : drag_targets_at(under ? &under->body() : nullptr)) {
        // The nearest target that uses the wheel ends the search; one that declines passes it on
        // to the next above.
        auto* target = listening<drag_target>(each);
        if (target && target->turn_wheel(input::wheel())) return;
    }
}

}  // namespace

void pointers::update() {
    for (size_t i = 0; i < input::touches().size(); ++i) {
        touch now = input::touches()[i];
        if (now.state == touch::phase::BEGAN) begin_press(now);
        for (size_t k = 0; k < fingers.presses.size(); ++k) {
            finger_press& each = fingers.presses[k];
            if (each.finger != now.finger || now.state == touch::phase::BEGAN) continue;
            // A lifted finger is moved first, so that its last position decides what it is over
            // before the click is judged.
            if (now.is_over() || now.state == touch::phase::MOVED) move(each, now.position);
            if (now.is_over()) end_press(each, now.state == touch::phase::CANCELED);
        }
    }
    // Entries are removed only here, when no handler runs that was given one by reference.
    std::erase_if(fingers.presses, [](const finger_press& each) {
        auto is_its = [&](const touch& one) { return one.finger == each.finger; };
        return std::none_of(input::touches().begin(), input::touches().end(), is_its);
    });
    turn_wheel();
}

std::vector<node*> pointers::under(vec2 in_position) {
    std::vector<node*> found;
    visit_under(in_position, [&](drawable& each) {
        found.push_back(&each.body());
        return true;
    });
    return found;
}

bool pointers::is_on_ui(vec2 in_position) {
    drawable* top = topmost_under(in_position);
    return top && top->body().find_above<canvas>();
}

vec2 pointers::place_for(const node& in_node, vec2 in_position) {
    return camera::to_world(in_node.find_above<canvas>() ? camera::of_screens() : camera::main(),
                            in_position);
}

void pointers::screen_changed() { fingers.screen_changed_at = clocks::real_time(); }

void pointers::content_changed() {
    screen_changed();
    for (auto& each : fingers.presses) each.may_click = false;
}

void pointers::set_focus(bool in_has_focus) {
    const double now = clocks::real_time();
    if (!in_has_focus) {
        // Even an ignored click shows that the player saw what was there when he came back.
        const bool has_clicked = fingers.series.touched > fingers.read_until;
        // Suppose the player returns at 10.0 s, which marks the screen as changed, and leaves at
        // 10.5. After a click at 10.2 this stays at 10.0, and the change counts as read. Without
        // one it falls to 9.5, and the change is still unread when he next returns.
        fingers.read_until = std::max(has_clicked ? fingers.read_until : -1, now - UNREAD_SEC);
    } else if (fingers.screen_changed_at > fingers.read_until) {
        // Set before content_changed() stamps the screen, so that is_ignored() finds the series no
        // younger than the change. Having no place, it takes in the next click wherever it lands,
        // if that comes within 0.55 s.
        fingers.series = {.place = std::nullopt, .began = now, .touched = now};
        content_changed();                               // the click may have arrived before the focus
        fingers.read_until = fingers.screen_changed_at;  // if he clicks before he leaves again
    }
}

bool pointers::is_ignored(vec2 in_position) {
    // If the screen changed at 10.0 s, a tap at 10.3 is ignored when its series began at 9.8 and
    // was last touched at 9.9. After a pause since 9.6 it would count.
    return clocks::real_time() - fingers.screen_changed_at < UNREAD_SEC &&
           fingers.series.began <= fingers.screen_changed_at && continues_series(in_position) &&
           !leads_back_at(in_position);
}

bool pointers::is_screen_new() { return clocks::real_time() - fingers.screen_changed_at < SERIES_SEC; }

void pointers::drop_click(int in_finger) {
    for (auto& each : fingers.presses) {
        if (each.finger == in_finger) each.may_click = false;
    }
}

void pointers::clear() {
    // Reset in place instead of erased, because the calling function may still hold a reference to
    // its entry. update() removes it afterwards.
    for (auto& each : fingers.presses) each = {};  // may be called from a press handler
    // Only the vector is carried over; the series and the times go back to their defaults.
    fingers = {.presses = std::move(fingers.presses)};
}
