/*
 * Formats odds as text, and rolls an index from a group of weights that add_weight has gathered.
 */
#include "game/economy/gacha/pick_prob_data.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/core/text/number_texts.h"
#include "game/economy/rewards/reward_type.h"
#include "game/roster/soldiers/util_str.h"

namespace ns_pick {

static std::string str_prob_percent(float in_prob) {
    constexpr int DECIMALS = 4;
    return str_percent_after_convert(in_prob, {.decimals = DECIMALS});
}

std::string pick_prob_common_data::str_prob() const {
    return format_text("index {0} : {1}", index, str_prob_percent(prob));
}

std::string pick_prob_data::str_prob() const {
    using namespace ns_unit::soldier;
    if (reward_type != ns_reward::reward_enum::type::SOLDIER) return {};
    return format_text("{0} : {1}", util_str::str_grade(static_cast<soldier_enum::grade>(star)),
                       str_prob_percent(prob));
}

// Adding an index again raises its weight instead of making a second entry: 2 and then 3 for the
// same index give one entry of 5.
bool pick_prob_weight_group::add_weight(int in_index, int in_weight) {
    if (in_index < 0) return false;
    auto found = std::ranges::find(list_, in_index, &pick_prob_weight_data::index);
    if (found == list_.end()) found = list_.insert(found, {in_index});
    found->weight += in_weight;
    return true;
}

int pick_prob_weight_group::weight_total() const {
    int total = 0;
    for (const auto& entry : list_) total += entry.weight;
    return total;
}

// Subtracts each weight from the roll until it falls below zero, so an index is hit in proportion
// to its weight. With weights 3 and 1, a roll of 2 becomes -1 at the first entry, while a roll of
// 3 becomes 0 there and -1 at the second.
int pick_prob_weight_group::random_index() const {
    const int total = weight_total();
    if (total <= 0) return -1;
    int rolled = random_value(0, total);
    for (const auto& entry : list_) {
        if (entry.is_valid() && (rolled -= entry.weight) < 0) return entry.index;
    }
    return -1;
}

}  // namespace ns_pick
