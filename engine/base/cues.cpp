/*
 * Keeps open cues in a list and looks them up by id, so a handle stays usable when entries move or
 * disappear.
 */
#include "engine/base/cues.h"

#include <algorithm>

cue cues::ask(float in_limit, std::function<void()> in_then) {
    cue asked;
    asked.asked_by_ = this;
    asked.id_ = ++last_id_;
    open_.push_back({asked.id_, in_limit, false, std::move(in_then)});
    return asked;
}

void cues::pass(float in_seconds) {
    // Due ids are collected first, because a callback may ask for or resolve other cues and so
    // change open_ during the loop.
    std::vector<uint32_t> due;
    for (auto& each : open_) {
        if ((each.left -= in_seconds) <= 0) due.push_back(each.id);
    }
    ref<cues> self = this;  // a callback may destroy the owner
    for (uint32_t id : due) {
        if (self) resolve(id);
    }
}

cues::pending* cues::find(uint32_t in_id) {
    auto found = std::find_if(open_.begin(), open_.end(), [in_id](auto& each) { return each.id == in_id; });
    return found == open_.end() ? nullptr : &*found;
}

void cues::resolve(uint32_t in_id) {
    pending* resolved = find(in_id);
    if (!resolved) return;
    // The callback is moved out and its entry erased before it runs, so a done() from inside finds
    // nothing. No member is touched after the call, as the callback may destroy this object.
    auto then = std::move(resolved->then);
    open_.erase(open_.begin() + (resolved - open_.data()));
    then();
}

void cue::take() {
    if (auto* asked = asked_by_ ? asked_by_->find(id_) : nullptr) asked->is_taken = true;
}

bool cue::taken() const {
    auto* asked = asked_by_ ? asked_by_->find(id_) : nullptr;
    // A cue that is no longer open counts as taken, so a caller that completes untaken cues leaves
    // it alone.
    return !asked || asked->is_taken;
}

void cue::done() {
    if (asked_by_) asked_by_->resolve(id_);
}
