/*
 * Fills a popup with a title, a text and one row for each reward that can be shown. The rows are
 * made from a template and remembered in rewards_, so that the next set_info can remove them.
 */
#include "game/ui/popups/common_reward_popup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/screens/list_reward.h"

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::common_reward_popup);

void common_reward_popup::bind(binder& b) {
    popup::bind(b);
    b.part("title", txt_title_);
    b.part("message", txt_desc_);
    b.rows("reward", reward_);
}

bool common_reward_popup::set_info(const args& in_args) {
    if (in_args.count() < 3) return false;
    set_text(txt_title_, convert_to_type<std::string>(in_args, 0));
    set_text(txt_desc_, convert_to_type<std::string>(in_args, 1));
    // The fourth argument may be missing, which is why three are enough above; the back key then
    // closes the popup.
    set_is_hide_using_back_btn(convert_to_type<bool>(in_args, 3, true));
    // Without this, a second call would add its rows to those of the first.
    dispose_game_obj_list(rewards_);
    auto rewards = convert_to_type<ns_reward::reward_data_list>(in_args, 2);
    for (auto& each : rewards.items()) {
        ref<ns_reward::list_reward> made = reward_.make<ns_reward::list_reward>();
        // A row that refuses its reward is removed, so there may be fewer rows than rewards, or
        // none. set_info succeeds all the same.
        if (made && !made->set_info(each)) dispose(made);
        if (made) rewards_.push_back(made);
    }
    return true;
}

void common_reward_popup::update() {
    // Enter works like the close button, even where the back key was switched off.
    if (is_enter_released()) onCloseClick();
}

}  // namespace ns_popup
