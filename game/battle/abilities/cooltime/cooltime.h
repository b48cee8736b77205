#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/event.h"
#include "game/battle/abilities/cooltime/cooltime_enum.h"

namespace ns_cooltime {

struct cooltime_options {
    bool is_buff_type = false;
    bool is_unique = false;  // restart the running entry of the type, if the new one outlasts it
    bool use_dispatch_1sec_passed = false;  // raise event_cooltime_1sec_passed
    bool use_dispatch_passed = false;       // raise event_cooltime_passed
    bool is_reset_force = false;            // restart a unique entry even with a shorter duration
};

// One running countdown. Times are in seconds.
struct cooltime_info {
    cooltime_enum::type type = cooltime_enum::type::NONE;
    int id = -1;
    float duration = 0;
    float current_time = 0;
    cooltime_options options;
    uint32_t serial = 0;  // unlike the id, not reused after a reset

    float remain_time() const { return duration - current_time; }
    bool is_complete() const { return !(duration > current_time); }
};

// The countdowns of one unit or team (attack interval, buffs, timed abilities), advanced by their owner.
// Event handlers may add, restart and remove entries, reset the list or destroy it during an update.
class cooltime : public referable {
  public:
    using type = cooltime_enum::type;

    // Returns the entry's id, or -1 for a duration of zero or below.
    int add_item(type in_type, float in_duration, cooltime_options in_options = {});
    // Advances all entries, or only those of one type, or only the buffs. False when the list is empty.
    bool update(float in_time_elapsed, type in_type = type::NONE, bool in_is_only_buff_type = false);
    // Advances the first entry of a type without events; it completes in the next update at the earliest.
    bool sub_current_remain_time(type in_type, float in_sec);

    // Removing raises no end event.
    std::vector<int> remove_item(type in_type);  // returns the removed ids
    type remove_item_by_id(int in_id);           // NONE when no entry has the id
    void reset_buff_cooltime();                  // drops the buff entries
    void reset();                                // drops everything; ids start again at 0

    const pooled_vector<cooltime_info>& items() const { return items_; }  // oldest first
    const cooltime_info* get_item(type in_type) const;                    // the first of the type
    float remain_time(type in_type) const;                                // of that one; 0 for none
    int get_use_count(type in_type) const;
    bool is_exist(type in_type) const { return get_item(in_type); }

    event<type, int> event_cooltime_end;                 // type, id; the entry is already gone
    event<type, float, int> event_cooltime_1sec_passed;  // type, seconds left, id; once per whole second
    event<type, float, int> event_cooltime_passed;       // type, seconds left, id; on every advance

  private:
    int take_id();
    cooltime_info* find(type in_type);
    cooltime_info* find_serial(uint32_t in_serial);
    bool advance(size_t in_position, float in_time_elapsed, pooled_vector<cooltime_info>& inout_completed);
    void complete(const cooltime_info& in_noted);

    pooled_vector<cooltime_info> items_;
    pooled_vector<cooltime_info> spare_;  // memory for the next update's completed entries
    int next_id_ = 0;
    uint32_t next_serial_ = 0;
};

}  // namespace ns_cooltime
