#pragma once
#include "game/economy/rewards/reward_data.h"
#include "game/liveops/quest/quest_enum.h"
#include "game/roster/soldiers/soldier_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_quest {

// A row of the table "quest_beta" as it is written.
struct json_data {
    std::string quest_id, prev_quest_id;
    int phase = -1, order = -1;
    std::string target_screen, condition_type;
    int condition_value = -1;
    std::string reward_type, reward_value;
    void fields(archive& a);
};

// One goal of the guide-quest chain. A goal either counts reports, or is met by reaching a target value.
struct quest_data {
    static constexpr int LOG_INDEX_PHASE_MUL = 100;
    static constexpr int REWARD_SOULSTONE_SOLDIER_INDEX = ns_unit::soldier::soldier_enum::KARIN;

    int index = -1;  // its position in the table
    std::string id;
    int phase = -1, order = -1;
    quest_enum::target_screen target_screen = quest_enum::target_screen::NONE;
    quest_enum::condition condition = quest_enum::condition::NONE;
    int condition_value = -1;
    ns_reward::reward_data reward_data;

    explicit quest_data(const json_data& in_row);
    bool is_target_value() const;
    int sub_index() const { return is_target_value() ? condition_value : -1; }
    int count() const { return is_target_value() ? 1 : condition_value; }
    quest_enum::condition hook_condition() const;                // the report that it counts
    bool is_pending() const { return !reward_data.is_valid(); }  // the chain skips it
    int log_index() const { return phase * LOG_INDEX_PHASE_MUL + order; }
    std::string name() const;  // the goal, in the player's language
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<quest_data, json_data> {
  public:
    local_data() : local_data_abstract("quest_beta") {}
    int get_index(std::string_view in_id) const;  // of the first row with that id; -1 for none

  private:
    std::optional<quest_data> make_data(json_data& in_row) override;
    int get_key(int, const quest_data& in_data) const override { return in_data.index; }
    void load_complete() override { next_index_ = 0; }

    int next_index_ = 0;  // while loading; a rejected row leaves no gap, which would end the chain
};

}  // namespace ns_quest
