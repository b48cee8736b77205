#include "game/social/mail/screens/mail_view.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/social/mail/message_box_info.h"
#include "game/social/mail/util_str.h"

namespace ns_message_box {

void mail_view::bind(binder& b) {
    b.part("txt_title", txt_title);
    b.part("txt_desc", txt_desc);
    b.part("txt_time", txt_time);
    b.part("reward", reward);
    b.part("letter", game_obj_letter);
    b.part("expired", game_obj_expired);
}

void mail_view::show(const message_box_info& in_mail, bool in_is_brief) {
    const std::string desc = util_str::str_desc(in_mail);
    set_text(txt_title, util_str::str_title(in_mail));
    set_text(txt_desc, in_is_brief ? label::plain(util_str::convert_desc(desc)) : desc);
    const std::string time = util_str::str_time(in_mail);
    set_text(txt_time, time);
    set_visible_obj(txt_time, !time.empty());

    const bool has_reward = reward && in_mail.is_reward_valid() && reward->set_info(in_mail.reward);
    if (has_reward) reward->set_complete(in_mail.state == message_box_enum::state::RECEIVED);
    set_visible_obj(reward, has_reward);
    set_visible_obj(game_obj_letter, !has_reward);
    set_visible_obj(game_obj_expired, in_mail.state == message_box_enum::state::PASSED);
}

}  // namespace ns_message_box
