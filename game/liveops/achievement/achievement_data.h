#pragma once
#include "game/economy/rewards/reward_data.h"
#include "game/liveops/achievement/achievement_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_achievement {

// A row of the table "achievement" as it is written.
struct json_data {
    std::string achievement_id;
    int stage_num = -1;
    std::string condition_type;
    int condition_value = -1, reward_ruby = -1;
    void fields(archive& a);
};

// One level of an achievement. Its target is absolute: taking a level never resets the measure.
struct achievement_detail_data {
    std::string id;
    int level = -1;
    achievement_enum::condition condition = achievement_enum::condition::NONE;
    int complete_value = -1;
    ns_reward::reward_data reward_data;

    explicit achievement_detail_data(const json_data& in_row);
    std::string str_desc() const;
};

struct achievement_data {
    std::string id;
    achievement_enum::condition condition = achievement_enum::condition::NONE;
    std::vector<const achievement_detail_data*> detail_list;  // ascending by level; never empty

    const achievement_detail_data* get_detail_data(int in_level) const;  // null for none
    const achievement_detail_data& last_detail_data() const { return *detail_list.back(); }
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<achievement_detail_data, json_data> {
  public:
    local_data() : local_data_abstract("achievement") {}

    // In table order. Unlike the levels, these are rebuilt by a reload: keep an id, not a pointer.
    const std::vector<achievement_data>& achievements() const { return achievements_; }
    const achievement_data* get_data(std::string_view in_id) const;  // null for none

  private:
    std::optional<achievement_detail_data> make_data(json_data& in_row) override;
    void load_complete() override;

    std::vector<achievement_data> achievements_;
};

}  // namespace ns_achievement
