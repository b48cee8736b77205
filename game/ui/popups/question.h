#pragma once
#include <functional>
#include <string>

#include "game/economy/rewards/reward_data.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_popup {

// What a common popup tells or asks; it takes nothing else as its argument.
//
//     popups.show_common_confirm_popup(*this, {.title = "@SELL", .text = "@SELL_CONFIRM",
//                                              .yes = [this] { sell(); }, .is_loss = true});
struct question {
    std::string title, text;
    std::string label = "@CONFIRM";  // of common_confirm_popup's button
    std::function<void()> yes, no;
    bool is_hide_using_back_btn = true;
    bool has_cross = false;             // common_popup's, which gives no answer
    bool is_loss = false;               // accepting loses something
    ns_reward::reward_data_list goods;  // of a purchase
    ns_reward::reward_data cost;

    bool is_same(const question& in_other) const { return title == in_other.title && text == in_other.text; }
    bool is_mere_message() const { return !text.empty() && !yes && !no; }  // nothing follows from it
};

}  // namespace ns_popup
