#pragma once
#include <string>
#include <vector>

#include "game/core/numbers/random.h"
#include "game/economy/rewards/reward_enum.h"

// Records for lists of probabilities, where 1 is certain. The draws do not use them: they roll on the
// server's rows, in util_roll.
namespace ns_pick {

struct pick_prob_common_data {
    int index = -1;
    float prob = 0;

    bool is_valid() const { return prob > 0; }
    std::string str_prob() const;  // "index 3 : 12.5%"
};

struct pick_prob_data {
    ns_reward::reward_enum::type reward_type = ns_reward::reward_enum::NONE;
    int star = -1;  // a soldier's grade
    float prob = 0;

    bool is_valid() const { return prob > 0; }
    std::string str_prob() const;  // "S : 4%"; empty unless it is for a soldier
};

// Rolls one record. The probabilities are not scaled, so a list that adds up to less than 1 can give null.
template <class Record>
const Record* roll_prob_data(const std::vector<Record>& in_records) {
    const float rolled = random_value(0.0f, 1.0f);
    float reached = 0;
    for (const Record& record : in_records) {
        if (record.is_valid() && rolled <= (reached += record.prob)) return &record;
    }
    return nullptr;
}

struct pick_prob_weight_data {
    int index = -1;
    int weight = 0;

    bool is_valid() const { return index >= 0 && weight > 0; }
};

// Collects weights by index, and rolls an index in proportion to them.
class pick_prob_weight_group {
  public:
    bool add_weight(int in_index, int in_weight);  // false for a negative index
    int weight_total() const;
    int random_index() const;  // -1 when nothing has weight
    bool is_valid() const { return !list_.empty(); }

  private:
    std::vector<pick_prob_weight_data> list_;
};

}  // namespace ns_pick
