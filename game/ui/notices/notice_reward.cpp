/*
 * Fills the reward banner from a positional argument list and starts its display time and its
 * sound. Title and picture are optional: an empty title hides its label, and a reward that can't
 * be shown gives its place to the medal.
 */
#include "game/ui/notices/notice_reward.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_data.h"
#include "game/economy/rewards/screens/list_reward.h"

namespace ns_notice {

REGISTER_COMPONENT(ns_notice::notice_reward);

void notice_reward::bind(binder& b) {
    notice_abstract::bind(b);
    b.part("title", txt_title_);
    b.part("reward", list_reward_);
    b.part("medal", medal_);
}

bool notice_reward::set_info(const args& in_args) {
    // All four arguments must be there, even for a banner without a title. With fewer it is
    // refused before a part changes or the sound plays.
    if (in_args.count() < 4) return false;
    auto title = convert_to_type<std::string>(in_args, 0);
    ::set_text(txt_title_, title);
    set_visible_obj(txt_title_, !title.empty());
    set_text(convert_to_type<std::string>(in_args, 1));

    auto reward = convert_to_type<ns_reward::reward_data>(in_args, 2);
    // Without a list_reward_ in the layout this is false as well, so the medal appears.
    bool has_reward =
        list_reward_ && list_reward_->set_info(reward, {.show_value = convert_to_type<bool>(in_args, 3)});
    set_visible_obj(list_reward_, has_reward);
    set_visible_obj(medal_, !has_reward);

    set_duration(DURATION);
    ns_sound::sound_helper::instance().play_effect_alarm();
    return true;
}

}  // namespace ns_notice
