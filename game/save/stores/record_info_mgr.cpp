/*
 * Keeps the player's lifetime counters and one-time marks in a single record, which fields()
 * writes and reads and load_from_save_data() repaires. Setters change the record in memory and
 * then call save(); the setters of counts and play time also raise an event for listeners.
 */
#include "game/save/stores/record_info_mgr.h"

#include "game/app/game_event_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_record::record_info_mgr)

namespace ns_record {

void record_info_mgr::saved_data::fields(archive& a) {
    a("play_time", play_time);
    a("hunt_monster_count", hunt_monster_count);
    a("hunt_boss_count", hunt_boss_count);
    a("rebirth_count", rebirth_count);
    a("parade_newbie_take_count", parade_newbie_take_count);
    a("play_count_pvp", play_count_pvp);
    a("did_buy_iap", did_buy_iap);
    a("did_nickname_change", did_nickname_change);
    a("compose_count", compose_count);
    a("rotation_count", rotation_count);
    // Reading starts from an empty list, so the check for emptiness alone would skip a stored one.
    if (a.is_reading() || !reset_end_hours.empty()) a("reset_end_hours", reset_end_hours);
    if (a.is_reading() || !nickname_requested.empty()) a("nickname_requested", nickname_requested);
}

bool record_info_mgr::load_from_save_data(const saved_data& in_data) {
    data_ = in_data;
    // The counters go on from the loaded value: a play_time of 2'147'483'647 becomes 1'000'000'000
    // and can be raised again without overflow.
    ns_save_data::limit_counts(data_.play_time, data_.hunt_monster_count, data_.hunt_boss_count,
                               data_.rebirth_count, data_.parade_newbie_take_count, data_.compose_count,
                               data_.rotation_count);
    data_.play_count_pvp = 0;
    return true;
}

void record_info_mgr::set_play_time(int in_seconds) {
    constexpr int SAVED_EVERY = 30;
    data_.play_time = in_seconds;
    // Of the calls with 29, 30 and 31 only the one with 30 saves, while the event is raised for
    // each.
    if (in_seconds % SAVED_EVERY == 0) save();
    game_event_mgr::instance().event_play_time_refresh.raise();
}

void record_info_mgr::set_nickname_requested(std::string_view in_name) {
    if (data_.nickname_requested == in_name) return;
    data_.nickname_requested = in_name;
    save();
}

bool record_info_mgr::note_reset(size_t in_period, int64_t in_end_hour) {
    auto& hours = data_.reset_end_hours;
    // The list only grows: noting period 2 in an empty list makes three entries, with 0 for
    // periods 0 and 1.
    hours.resize(std::max(hours.size(), in_period + 1));
    if (std::exchange(hours[in_period], in_end_hour) == in_end_hour) return false;
    save();
    return true;
}

void record_info_mgr::set_count(int64_t& inout_count, int64_t in_count) {
    inout_count = in_count;
    save();
    game_event_mgr::instance().event_record_refresh.raise();
}

void record_info_mgr::set_mark(bool& inout_mark, bool in_is) {
    if (inout_mark == in_is) return;
    inout_mark = in_is;
    save();
}

}  // namespace ns_record
