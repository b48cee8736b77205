/*
 * Keeps a list of running countdowns and advances them in two passes. The first moves the times
 * on, raises the progress events and notes copies of the entries that ran out; the second removes
 * those entries and raises their end events. Since handlers may change or destroy the list at
 * either stage, the code works by position, copy and serial and holds no pointer into the list
 * across an event.
 */
#include "game/battle/abilities/cooltime/cooltime.h"

#include <algorithm>
#include <cmath>

#include "game/battle/abilities/buffs/buff_enum.h"

namespace ns_cooltime {

namespace {

constexpr int COOLTIME_ID_MAX = 1'000'000;

}  // namespace

int cooltime::add_item(type in_type, float in_duration, cooltime_options in_options) {
    if (in_duration <= 0 || in_type <= type::NONE || in_type >= type::END) return -1;

    if (cooltime_info* running = in_options.is_unique ? find(in_type) : nullptr) {
        // With 2 seconds left, a new duration of 3 restarts the entry and a duration of 1 does
        // not, unless forced. A restarted entry keeps its id, its serial and the options it was
        // first added with.
        if (in_options.is_reset_force || in_duration > running->remain_time()) {
            running->duration = in_duration;
            running->current_time = 0;
        }
        return running->id;
    }
    items_.push_back({in_type, take_id(), in_duration, 0, in_options, next_serial_++});
    return items_.back().id;
}

// A buff's stat change is keyed by its countdown's id, so the two ids that stats reserve are skipped.
int cooltime::take_id() {
    using ns_buff::buff_enum;
    while (next_id_ == buff_enum::ID_TYPE_INFINITY || next_id_ == buff_enum::ID_TYPE_INFINITY_REVISE)
        ++next_id_;
    // The id 1,000,000 is the last one before numbering goes back to 0.
    return std::exchange(next_id_, next_id_ < COOLTIME_ID_MAX ? next_id_ + 1 : 0);
}

// The pass goes by position up to the starting length: entries that handlers add wait for the next pass, and
// when a handler removes one, the entry that moves into its place may be missed this time.
bool cooltime::update(float in_time_elapsed, type in_type, bool in_is_only_buff_type) {
    const size_t count_at_start = items_.size();
    if (count_at_start == 0) return false;

    const ref<cooltime> alive = this;
    // Taking over the spare memory saves an allocation. An update started from within a handler
    // finds spare_ empty and builds a list of its own.
    pooled_vector<cooltime_info> completed = std::move(spare_);
    for (size_t i = 0; i < count_at_start && i < items_.size(); ++i) {
        if (in_type != type::NONE && items_[i].type != in_type) continue;
        if (in_is_only_buff_type && !items_[i].options.is_buff_type) continue;
        if (!advance(i, in_time_elapsed, completed)) return true;
    }
    for (const cooltime_info& noted : completed) {
        complete(noted);
        if (!alive) return true;
    }
    completed.clear();
    spare_ = std::move(completed);
    return true;
}

// False when a handler destroyed the list.
bool cooltime::advance(size_t in_position, float in_time_elapsed,
                       pooled_vector<cooltime_info>& inout_completed) {
    const float prev_time = items_[in_position].current_time;
    items_[in_position].current_time += in_time_elapsed;
    const cooltime_info entry = items_[in_position];  // a copy: handlers may move or remove the original

    const ref<cooltime> alive = this;
    if (entry.options.use_dispatch_passed)
        event_cooltime_passed.raise(entry.type, entry.remain_time(), entry.id);
    if (entry.options.use_dispatch_1sec_passed) {
        // Counts the whole seconds crossed in this step: going from 0.9 to 2.2 gives 2 - 0 = 2
        // ticks, both with the same seconds left. The cap at the duration drops ticks past the
        // end: with a duration of 3, going from 2.9 to 4.5 gives 3 - 2 = 1.
        const float last_second = std::floor(std::min(entry.current_time, entry.duration));
        for (int ticks = static_cast<int>(last_second - std::floor(prev_time)); ticks > 0 && alive; --ticks)
            event_cooltime_1sec_passed.raise(entry.type, entry.remain_time(), entry.id);
    }
    if (!alive) return false;
    if (entry.is_complete()) inout_completed.push_back(entry);
    return true;
}

// An entry that a handler restarted in the meantime stays. One that a handler removed still gets its end
// event.
void cooltime::complete(const cooltime_info& in_noted) {
    // The search goes by serial because a handler may have reset the list and added an entry that
    // got the same id again. That newer entry must not be taken for the noted one.
    if (const cooltime_info* entry = find_serial(in_noted.serial)) {
        if (!entry->is_complete()) return;
        // Erased before the event, so that a handler adding the same unique type gets a new entry
        // instead of restarting this one.
        items_.erase(items_.begin() + (entry - items_.data()));
    }
    event_cooltime_end.raise(in_noted.type, in_noted.id);
}

bool cooltime::sub_current_remain_time(type in_type, float in_sec) {
    cooltime_info* entry = find(in_type);
    if (!entry || in_sec <= 0) return false;
    // May pass the duration, which leaves the remaining time below zero until an update completes
    // the entry.
    entry->current_time += in_sec;
    return true;
}

std::vector<int> cooltime::remove_item(type in_type) {
    std::vector<int> ids;
    for (const cooltime_info& entry : items_) {
        if (entry.type == in_type) ids.push_back(entry.id);
    }
    std::erase_if(items_, [&](const cooltime_info& entry) { return entry.type == in_type; });
    return ids;
}

cooltime::type cooltime::remove_item_by_id(int in_id) {
    const auto entry = std::ranges::find(items_, in_id, &cooltime_info::id);
    if (entry == items_.end()) return type::NONE;
    const type removed = entry->type;
    items_.erase(entry);
    return removed;
}

void cooltime::reset_buff_cooltime() {
    std::erase_if(items_, [](const cooltime_info& entry) { return entry.options.is_buff_type; });
}

void cooltime::reset() {
    items_.clear();
    // The serial counter runs on, which lets an update in progress tell old entries from new ones.
    next_id_ = 0;
}

const cooltime_info* cooltime::get_item(type in_type) const {
    const auto entry = std::ranges::find(items_, in_type, &cooltime_info::type);
    return entry == items_.end() ? nullptr : &*entry;
}

int cooltime::get_use_count(type in_type) const {
    return static_cast<int>(std::ranges::count(items_, in_type, &cooltime_info::type));
}

// The cast is valid because items_ is not const in this method. The pointer holds only until
// items_ changes.
cooltime_info* cooltime::find(type in_type) { return const_cast<cooltime_info*>(get_item(in_type)); }

cooltime_info* cooltime::find_serial(uint32_t in_serial) {
    const auto entry = std::ranges::find(items_, in_serial, &cooltime_info::serial);
    return entry == items_.end() ? nullptr : &*entry;
}

float cooltime::remain_time(type in_type) const {
    const cooltime_info* entry = get_item(in_type);
    return entry ? entry->remain_time() : 0;
}

}  // namespace ns_cooltime
