#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/clocks.h"
#include "engine/base/ref.h"

// Keyed callbacks that wait for frames or seconds; the shared implementation of typed timers and named
// delays. Callbacks may start and remove entries: a pass counts only those that existed when it began, and
// calls all that were due even if an earlier one removes them. Only destroying its owner cancels a due call.
template <class Key>
class countdowns {
  public:
    struct entry : pooled {
        Key key;
        ref<const referable> owner;
        pooled_callback complete;
        int frames = 0;        // 0: waits for seconds
        double seconds = 0;    // a float could not count frames off a week
        bool is_real = false;  // real time instead of game time
        std::function<void(float)> update = {};
        std::function<void()> update_sec = {};
        float since_update_sec = 0;
        bool is_over = false;

        bool is_there() const { return !is_over && owner; }
    };

    void start(entry in_entry) {
        entries_.push_back(std::make_unique<entry>(std::move(in_entry)));
        searched_.push_back(entries_.back().get());
    }

    entry* find(const Key& in_key) const {
        for (entry* each : searched_) {
            if (each->is_there() && each->key == in_key) return each;
        }
        return nullptr;
    }
    bool remove(const Key& in_key) {
        bool was_there = false;
        while (auto* each = find(in_key)) was_there = each->is_over = true;
        if (was_there) std::erase_if(searched_, [](entry* each) { return each->is_over; });
        return was_there;
    }
    void remove_all() {
        for (auto& each : entries_) each->is_over = true;
    }

    void pass_frame() {
        walk([](entry& each) { return each.frames > 0 && --each.frames == 0; });
    }
    void pass_seconds() {
        walk([](entry& each) {
            if (each.frames > 0) return false;
            float passed = each.is_real ? clocks::real_frame_time() : clocks::frame_time();
            each.seconds -= passed;
            if (each.update) each.update(static_cast<float>(each.seconds));
            if (each.update_sec && each.is_there() && (each.since_update_sec += passed) > 1) {
                each.since_update_sec = 0;
                each.update_sec();
            }
            return each.seconds <= 0 && each.is_there();
        });
    }

  private:
    template <class Count>
    void walk(Count in_count) {
        for (size_t i = 0, end = entries_.size(); i < end; ++i) {
            entry* each = entries_[i].get();
            if (each->is_there() && in_count(*each)) due_.push_back(each);
        }
        for (entry* each : due_) {
            each->is_over = true;
            if (each->owner) each->complete();
        }
        due_.clear();
        std::erase_if(searched_, [](entry* each) { return !each->is_there(); });
        std::erase_if(entries_, [](auto& each) { return !each->is_there(); });
    }

    std::vector<std::unique_ptr<entry>> entries_;  // in start order
    // Those not yet removed, so that restarting a key many times in one frame doesn't slow the search down.
    std::vector<entry*> searched_;
    std::vector<entry*> due_;
};
