#pragma once
#include "game/save/saved.h"

namespace ns_record {

// The player's lifetime statistics.
class record_info_mgr : public ns_save_data::saved_mgr<record_info_mgr> {
  public:
    struct saved_data {
        int play_time = 0;
        int64_t hunt_monster_count = 0;
        int64_t hunt_boss_count = 0;
        int rebirth_count = 0;
        int parade_newbie_take_count = 0;
        int play_count_pvp = 0;  // unused, always 0
        bool did_buy_iap = false;
        bool did_nickname_change = false;
        int compose_count = 0;
        int rotation_count = 0;
        std::vector<int64_t> reset_end_hours;  // by period
        std::string nickname_requested;
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(const saved_data& in_data);

    int play_time() const { return data_.play_time; }  // seconds
    void set_play_time(int in_seconds);
    int64_t hunt_monster_count() const { return data_.hunt_monster_count; }
    void set_hunt_monster_count(int64_t in_count) { set_count(data_.hunt_monster_count, in_count); }
    int64_t hunt_boss_count() const { return data_.hunt_boss_count; }
    void set_hunt_boss_count(int64_t in_count) { set_count(data_.hunt_boss_count, in_count); }
    int rebirth_count() const { return data_.rebirth_count; }
    int parade_newbie_take_count() const { return data_.parade_newbie_take_count; }

    bool did_buy_iap() const { return data_.did_buy_iap; }
    void set_did_buy_iap(bool in_did) { set_mark(data_.did_buy_iap, in_did); }
    bool did_nickname_change() const { return data_.did_nickname_change; }
    void set_did_nickname_change(bool in_did) { set_mark(data_.did_nickname_change, in_did); }

    // The name of a change that the server may have booked and the player hasn't paid for yet.
    const std::string& nickname_requested() const { return data_.nickname_requested; }
    void set_nickname_requested(std::string_view in_name);

    // Stage runs only. Saved with the next other change.
    int compose_count() const { return data_.compose_count; }
    void add_compose_count() { ++data_.compose_count; }
    int rotation_count() const { return data_.rotation_count; }
    void add_rotation_count() { ++data_.rotation_count; }

    // Notes the reset of a period (0 day, 1 week, 2 month) that ends in this hour of server time. False if it
    // was noted before.
    bool note_reset(size_t in_period, int64_t in_end_hour);

  private:
    void set_count(int64_t& inout_count, int64_t in_count);
    void set_mark(bool& inout_mark, bool in_is);

    saved_data data_;
};

}  // namespace ns_record
