#pragma once
#include "game/economy/rewards/reward_data.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_attendance {

// One day's reward on an attendance board.
struct attendance_data {
    int day = -1;  // from 1; on the weekday board a day_enum::day
    int reward_type = -1, reward_index = -1;
    int64_t reward_value = -1;
    void fields(archive& a);

    ns_reward::reward_data reward_data() const;
};

class attendance_table : public local_json_data::local_data_abstract<attendance_data> {
  public:
    explicit attendance_table(std::string in_name) : local_data_abstract(std::move(in_name)) {}
    const attendance_data* get_data_using_day(int in_day) const;  // null for none
};

// The weekday board's table, the only one that the boot loads.
class local_data_daily : public manager<local_data_daily>, public attendance_table {
  public:
    local_data_daily() : attendance_table("data_attendance_daily") {}
};

}  // namespace ns_attendance
