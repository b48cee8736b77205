/*
 * Resolves the curves of a clip to nodes and properties in begin(), then writes their values and
 * fires the clip's timed calls as time passes. advance() moves the time, set_time() applies the
 * values there, and call() runs the events in between. Writing a value or firing a call can run
 * code that begins or resets this same player. So beginnings_ counts each begin() and rest(), and
 * a method that finds the count changed gives up its work.
 */
#include "engine/motion/clip_player.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "engine/motion/animator.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/component.h"
#include "engine/scene/node.h"

namespace {

// A direct child wins over deeper nodes; otherwise the first match in depth-first order is taken.
node* find_clip_node(const node& in_top, std::string_view in_name) {
    if (node* direct = in_top.child(in_name)) return direct;
    for (node* each : in_top.children()) {
        if (node* found = find_clip_node(*each, in_name)) return found;
    }
    return nullptr;
}

// Catches up to where it would be had it started on time.
void play_clip_text(node* in_node, const clip::key& in_key, float in_time) {
    // For a key at 0.5 that is reached at 0.53, the started clip is set to 0.03.
    float passed = in_time - in_key.time;
    if (auto* found = in_node ? in_node->get<animator>() : nullptr) {
        if (found->play(in_key.text) && passed > 0) found->set_time(passed);
    } else if (auto* figure = in_node ? in_node->get<skeleton>() : nullptr) {
        auto* begun = figure->play(in_key.text);
        if (begun && passed > 0) begun->set_time(passed);
    }
}

}  // namespace

// A rebound name wins over the tree, and one bound to no node gives null without an error.
node* clip_player::find(std::string_view in_name) const {
    for (auto& each : replaced_) {
        if (each.name == in_name) return each.by.get();
    }
    if (!top_ || in_name.empty()) return top_.get();
    node* found = find_clip_node(*top_, in_name);
    if (!found)
        log_error("motion", "clip '{}': there is no '{}' below '{}'", clip_->name, in_name, top_->name());
    return found;
}

// Activating a node runs its hooks, which may start or reset a clip on this player. So each list is iterated
// as a copy.

void clip_player::begin(const clip& in_clip, node& in_top) {
    int beginning = ++beginnings_;
    clip_ = &in_clip;
    top_ = &in_top;
    time_ = -1;
    pooled_vector<moved> before = std::exchange(moved_, {}), made;
    made.reserve(in_clip.curves.size());
    for (auto& curve : in_clip.curves) {
        node* which = find(curve.who);
        const movable* what = curve.is_text() ? nullptr : movable::find(curve.what);
        if (curve.is_text() ? curve.what != "plays" : !what) {
            log_error("motion", "clip '{}': unknown node property '{}'", in_clip.name, curve.what);
        }
        referable* carrier = which && what ? what->carrier(*which, nullptr) : nullptr;
        // A property that the previous clip moved hands over its rested value, so that the
        // displaced value isn't mistaken for the rest value.
        auto known = std::find_if(before.begin(), before.end(),
                                  [&](auto& each) { return carrier && each.value.is_of(*what, carrier); });
        made.push_back({&curve, {}, curve.is_text() ? which : nullptr});
        if (known != before.end())
            std::swap(made.back().value, known->value);
        else if (carrier)
            made.back().value = rested(*what, *carrier);
    }
    // These must leave before set_time(0), where new entries learn their rest values: a clip on
    // "position" may follow one on "x".
    for (auto& each : before) each.value.leave();
    if (beginning != beginnings_) return;
    moved_ = std::move(made);
    set_time(0);
    // Back to -1, so that the first advance() also fires calls at time 0.
    if (beginning == beginnings_) time_ = -1;
}

void clip_player::set_time(float in_time) {
    int beginning = beginnings_;
    time_ = in_time;
    pooled_vector<moved> now = std::exchange(moved_, {});
    for (auto& each : now) {
        if (each.curve->is_text()) {
            const clip::key* key = each.curve->last_before(in_time);
            if (std::exchange(each.applied, key) != key && key)
                play_clip_text(each.player.get(), *key, in_time);
        } else {
            float value[4];
            each.curve->at(in_time, value);
            each.value.put(value);
        }
    }
    if (beginning == beginnings_) return std::swap(moved_, now);
    for (auto& each : now) each.value.leave();
}

void clip_player::rest() {
    ++beginnings_;
    clip_ = nullptr;
    time_ = -1;
    for (auto& each : std::exchange(moved_, {})) each.value.leave();
}

// Fires the calls after in_after, up to and including in_until. False means that the clip was
// replaced or dropped, or that its node is gone.
bool clip_player::call(float in_after, float in_until) {
    int beginning = beginnings_;
    for (auto& each : clip_->calls) {
        if (each.time <= in_after || each.time > in_until) continue;
        if (node* from = top_.get()) from->act(each.name, {from, each.number, each.text});
        if (beginning != beginnings_ || !top_ || !clip_) return false;
    }
    return true;
}

bool clip_player::advance(float in_seconds) {
    if (!clip_ || !top_) return false;
    const clip& now = *clip_;
    float after = time_, until = time() + in_seconds;
    // With length 1, time 0.9 and a step of 0.3, this fires the calls in (0.9, 1], then goes on
    // from -1 to 0.2, so that calls at 0 fire in the new round too.
    while (now.is_loop && now.length > 0 && until >= now.length) {
        if (!call(after, now.length)) return false;
        after = -1;
        until -= now.length;
        // Forgotten, so that text keys play again in the new round.
        for (auto& each : moved_) each.applied = nullptr;
    }
    int beginning = beginnings_;
    set_time(std::min(until, now.length));
    return beginning == beginnings_ && call(after, time_) && until >= now.length;
}

void clip_player::set_node(std::string_view in_name, node* in_node) {
    auto found =
        std::find_if(replaced_.begin(), replaced_.end(), [&](auto& each) { return each.name == in_name; });
    if (found == replaced_.end()) found = replaced_.insert(found, {std::string(in_name), {}});
    found->by = in_node;
}
