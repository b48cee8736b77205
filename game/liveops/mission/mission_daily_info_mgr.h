#pragma once
#include "game/core/containers/data_struct.h"
#include "game/liveops/mission/mission_enum.h"
#include "game/save/saved.h"

namespace ns_mission::daily {

struct mission_daily_data;

// Today's progress on one mission. It may pass the target.
struct mission_daily_info {
    std::string id;
    int progress_value = 0;
    bool is_receive_reward = false;
    void fields(archive& a);
};

// The steps of the total gauge that were taken today.
struct mission_total_info {
    std::vector<int> take_id_list;
    void fields(archive& a);
};

// The player's progress on today's missions. Features report to add_value; the daily reset clears it.
class mission_daily_info_mgr : public ns_save_data::saved_mgr<mission_daily_info_mgr> {
  public:
    struct saved_data {
        data_struct<int, mission_daily_info> items;  // the old form, keyed by number; read only to migrate it
        data_struct<std::string, mission_daily_info> items_v2;
        mission_total_info total_info;
        int record_take_count = 0;
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool add_value(mission_daily_enum::condition in_condition,
                   int in_value);  // true if any mission counted it
    void reset_items();            // the daily reset

    mission_daily_info get_item(std::string_view in_id) const;  // no progress if there is no record
    bool is_total_take_id_exist(int in_step) const;
    int reward_receive_count() const;  // missions taken today: the gauge's value
    int record_take_count() const { return data_.record_take_count; }  // missions and steps ever taken

    // Record a reward that has been granted.
    void set_receive(std::string_view in_id);
    void add_total_take_id(int in_step);

  private:
    bool add_progress(const mission_daily_data& in_mission, int in_value);
    void store(const mission_daily_info& in_info);

    saved_data data_;
};

}  // namespace ns_mission::daily
