/*
 * Plays clips on numbered tracks and blends them into one pose. play() appends an entry to a
 * track, advance() moves the entries on and raises their events, and pose() lays them over each
 * other from the lowest track up, oldest entry first. Listeners may call play() or clear() in the
 * middle of an update, so entries taken off a track move to ended_ and live until the next
 * advance().
 */
#include "engine/motion/skeleton_state.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/base/clocks.h"

skeleton_state::entry* skeleton_state::play(std::string_view in_clip, bool in_is_loop, float in_mix,
                                            int in_track) {
    const auto* found = data_.find_animation(in_clip);
    if (!found || in_track < 0) return nullptr;
    auto made = std::make_unique<entry>();
    made->what_ = found;
    // A clip of length 0 can't loop: run() subtracts the length once per pass and would never
    // finish.
    made->is_loop_ = in_is_loop && found->what->length > 0;
    made->mix_ = in_mix;
    made->began_ = clocks::frame();
    // This may move the tracks in memory, also during an event, so run() looks its track up again
    // after raising one.
    if (in_track >= static_cast<int>(tracks_.size())) tracks_.resize(static_cast<size_t>(in_track) + 1);
    track& on = tracks_[static_cast<size_t>(in_track)];
    // The former clip stays in the entries and fades out, but is no longer current.
    on.current = made.get();
    on.entries.push_back(std::move(made));
    is_changed_ = true;
    return on.current;
}

void skeleton_state::play_next(const clip& in_ended, int in_track) {
    // An unknown name in the clip's "next" leaves the track as it ended.
    const auto* next = data_.find_animation(in_ended.next);
    if (next) play(in_ended.next, next->what->is_loop, MIX, in_track);
}

skeleton_state::entry* skeleton_state::current(int in_track) const {
    return in_track >= 0 && in_track < static_cast<int>(tracks_.size())
               ? tracks_[static_cast<size_t>(in_track)].current
               : nullptr;
}

void skeleton_state::clear() {
    for (auto& each : tracks_) {
        std::move(each.entries.begin(), each.entries.end(), std::back_inserter(ended_));
        each.entries.clear();
        each.current = nullptr;
    }
}

bool skeleton_state::advance(float in_seconds) {
    // Entries retired by the previous update are freed here, when its callbacks are over.
    ended_.clear();
    bool is_changed = std::exchange(is_changed_, false);
    // The size is read anew each time, as a listener may add a track.
    for (size_t i = 0; i < tracks_.size(); ++i) is_changed |= run(static_cast<int>(i), in_seconds * speed_);
    return is_changed || is_changed_;
}

// A listener may replace this track's clip; its remaining events are then dropped.
bool skeleton_state::run(int in_track, float in_seconds) {
    size_t place = static_cast<size_t>(in_track);
    entry* now = tracks_[place].current;
    if (now) {
        const clip& what = *now->what_->what;
        // A new entry starts at -1, so that a call at time 0 falls into its first span. Spans
        // exclude their start and include their end, which keeps a call from firing twice.
        float after = now->time_;
        float until = now->time() + (now->began_ == clocks::frame() ? 0 : in_seconds);
        auto call = [&](float in_until) {
            for (auto& each : what.calls) {
                if (each.time > after && each.time <= in_until && current(in_track) == now)
                    event_call.raise(*now, each);
            }
            return current(in_track) == now;
        };
        auto complete = [&] {
            now->is_complete_ = true;
            // Cleared before the event, so that a listener sees the track as free and can play on
            // it.
            if (!now->is_loop_) tracks_[place].current = nullptr;
            event_complete.raise(*now);
            const auto& entries = tracks_[place].entries;
            // The following clip starts only if no listener has played or cleared anything on this
            // track.
            bool is_left_alone = !tracks_[place].current && !entries.empty() && entries.back().get() == now;
            if (is_left_alone) play_next(what, in_track);
            return current(in_track) == now;
        };
        // One round per completed pass. At length 1, going from 0.9 to 2.2 covers the calls after
        // 0.9 up to 1, then a whole pass, then those up to 0.2, with two completions.
        while (now->is_loop_ && until >= what.length) {
            if (!call(what.length) || !complete()) return true;
            after = -1;
            until -= what.length;
        }
        // A clip that doesn't loop stops at its end and stays in the entries, so the figure holds
        // its last pose.
        now->time_ = std::min(until, what.length);
        if (call(now->time_) && until >= what.length) complete();
    }

    auto& entries = tracks_[place].entries;
    if (entries.empty()) return false;
    for (auto& each : entries) {
        // The current clip has already moved, and the newest is either that one, ended, or started
        // by a listener just now.
        if (each.get() == now || each == entries.back()) continue;
        each->time_ = each->time() + in_seconds;
        if (each->is_loop_) each->time_ = std::fmod(each->time_, each->length());
    }
    entry& newest = *entries.back();
    // Taken before the step, so the update that completes the fade still counts as a change.
    const bool was_mixing = newest.mixed_ < newest.mix_;
    if (newest.began_ != clocks::frame()) newest.mixed_ += in_seconds;
    // At full weight the newest entry hides the older ones.
    if (entries.size() > 1 && newest.mixed_ >= newest.mix_) {
        std::move(entries.begin(), entries.end() - 1, std::back_inserter(ended_));
        entries.erase(entries.begin(), entries.end() - 1);
    }
    return now || was_mixing;
}

void skeleton_state::pose(const std::vector<int>& in_worn, skeleton_pose& inout_pose) const {
    bool is_first = true;
    for (auto& track : tracks_) {
        bool is_lowest = &track == &tracks_[0];
        for (auto& each : track.entries) {
            // The first entry of track 0 has nothing below it to blend with. Otherwise 0.05 of 0.1
            // seconds gives a weight of 0.5.
            float weight =
                (is_first && is_lowest) || each->mix_ <= 0 ? 1 : std::min(each->mixed_ / each->mix_, 1.0f);
            // Drawings can't be blended, so the newest clip's choice applies from the start of the
            // fade.
            if (is_lowest) inout_pose.drawings = in_worn;
            lay(*each, weight, is_lowest, inout_pose);
            is_first = false;
        }
    }
}

// Track 0 sets the whole pose: whatever its clip doesn't animate returns to rest.
void skeleton_state::lay(const entry& in_entry, float in_weight, bool in_is_lowest,
                         skeleton_pose& inout_pose) const {
    const std::vector<float>& rest = data_.rest();
    std::vector<float>& values = inout_pose.values;
    // The pose's values must already be as many as the rest values.
    for (size_t i = 0; in_is_lowest && i < rest.size(); ++i) {
        values[i] = in_weight == 1 ? rest[i] : values[i] + (rest[i] - values[i]) * in_weight;
    }
    for (auto& track : in_entry.what_->tracks) {
        if (track.slot >= 0) {
            const clip::key* key = track.curve->last_before(in_entry.time());
            if (key)
                inout_pose.drawings[static_cast<size_t>(track.slot)] =
                    track.drawings[key - &track.curve->keys[0]];
            continue;
        }
        float value[4];
        track.curve->at(in_entry.time(), value);
        value[0] *= track.facing;
        for (int i = 0; i < track.count; ++i) {
            size_t place = static_cast<size_t>(track.first + i);
            float to = movable::combined(track.about_rest, rest[place], value[i]);
            // On track 0 the value is already partly back at rest. From 10 with rest 0, target 20
            // and weight 0.5 it was brought to 5, and adding 20 * 0.5 gives 15. A higher track
            // goes from 10 to 15 directly.
            values[place] += (to - (in_is_lowest ? rest[place] : values[place])) * in_weight;
        }
    }
}
