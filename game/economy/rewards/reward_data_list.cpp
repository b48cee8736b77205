/*
 * Collects rewards, merges equal ones on request, and looks them up or sums them by type and
 * index. The constructor and the other add_item forms go through the single add_item, which turns
 * invalid rewards away. The non-const items() bypasses that check, so the lookups test validity
 * again.
 */
#include "game/economy/rewards/reward_data_list.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/core/numbers/random.h"
#include "game/core/text/number_texts.h"
#include "game/core/text/util_string.h"
#include "game/economy/rewards/reward_variants.h"

namespace ns_reward {

reward_data_list::reward_data_list(std::span<const reward_data> in_rewards, bool in_is_merge) {
    for (const reward_data& reward : in_rewards) add_item(reward, in_is_merge);
}

bool reward_data_list::add_item(const reward_data& in_reward, bool in_is_merge, receive_type in_mark) {
    if (!in_reward.is_valid()) return false;
    if (const reward_data* found = in_is_merge ? get_item(in_reward.type(), in_reward.index()) : nullptr) {
        // get_item gives a const pointer, so its distance from the start serves as the position to
        // change: 100 held and 50 added gives 150.
        items_[found - items_.data()].set_value(found->value() + in_reward.value());
        return true;
    }
    // Growing the vector can move its entries, so a pointer from get_item must not be kept across
    // an add.
    items_.emplace_back(in_reward).set_receive_type(in_mark);
    return true;
}

bool reward_data_list::add_item(const reward_data_list& in_rewards, bool in_is_merge, receive_type in_mark) {
    const std::vector<reward_data> rewards = in_rewards.items_;  // the source may be this list
    for (const reward_data& reward : rewards) add_item(reward, in_is_merge, in_mark);
    // Tells whether there was anything to add, not whether it was accepted.
    return !rewards.empty();
}

bool reward_data_list::add_item(const reward_prob_data& in_reward, bool in_is_force, bool in_is_merge,
                                receive_type in_mark) {
    // A forced reward skips the roll, but an invalid one is still refused.
    return (in_is_force || is_random_prob_ok(in_reward.prob)) &&
           add_item(in_reward.reward, in_is_merge, in_mark);
}

// The leading :: is needed, as a plain shuffle would find this member.
void reward_data_list::shuffle() { ::shuffle(items_); }

bool reward_data_list::is_valid() const {
    // The test for empty is needed because all_of is true for an empty list.
    return !items_.empty() && std::ranges::all_of(items_, &reward_data::is_valid);
}

const reward_data* reward_data_list::get_item(int in_position) const {
    return in_position >= 0 && in_position < count() ? &items_[in_position] : nullptr;
}

const reward_data* reward_data_list::get_item(reward_enum::type in_type, int in_index) const {
    for (const reward_data& item : items_) {
        if (item.is_valid() && item.is(in_type, in_index)) return &item;
    }
    return nullptr;
}

// Without merging, entries of 100 and 50 gold give 100 here and 150 from get_value_total.
BBNumber reward_data_list::get_value(reward_enum::type in_type, int in_index) const {
    const reward_data* found = get_item(in_type, in_index);
    return found ? found->value() : BBNumber::Zero;
}

BBNumber reward_data_list::get_value_total(reward_enum::type in_type, int in_index) const {
    BBNumber total;
    for (const reward_data& item : items_) {
        if (item.is_valid() && item.is(in_type, in_index)) total += item.value();
    }
    return total;
}

std::string reward_data_list::str_reward_debug() const {
    if (items_.empty()) return {};
    std::string lines;
    BBNumber total;
    for (const reward_data& item : items_) {
        if (!item.is_valid()) continue;
        // Adds up across types: 100 gold and 3 pieces count as 103.
        total += item.value();
        // If add_str doesn't take the reward's own text, a raw line of type, index and amount
        // stands in for it.
        if (!util_string::add_str(item.str_debug(), lines))
            util_string::add_str(
                format_text("{0}|{1}|{2}", name_of(item.type()), item.index(), item.str_value()), lines);
    }
    // Shows the total twice, as BBNumber writes it and as a whole number rounded up.
    return format_text("{0}\nCOUNT_TOTAL : {1} / real {2}", lines, total.ToString(),
                       str_num(static_cast<int64_t>(BBNumber::Ceiling(total))));
}

}  // namespace ns_reward
