/*
 * Turns one argument list into a line of picture, text and value. The type in argument 0 decides
 * which of the other arguments count: a reward gets its picture and name from reward_mgr, a stat
 * from stat_mgr, and a plain text has neither picture nor value. All three kinds go through
 * show_line before the duration is set.
 */
#include "game/ui/notices/toast_msg.h"

#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/units/stat_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/reward_data.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/ui/notices/notice_enum.h"

using ns_reward::reward_data;
using ns_reward::reward_mgr;
using ns_unit::stat_enum;
using ns_unit::stat_mgr;

namespace ns_notice {

REGISTER_COMPONENT(ns_notice::toast_msg);

void toast_msg::bind(binder& b) {
    notice_abstract::bind(b);
    b.part("picture", img_pic_);
    b.part("value", txt_value_);
}

bool toast_msg::set_info(const args& in_args) {
    using type = notice_enum::toast_type;
    // Read before the type is known, since a plain toast uses it as its line and a stat toast as
    // its value. A reward toast ignores it.
    auto text = convert_to_type<std::string>(in_args, 1);
    switch (convert_to_type<type>(in_args, 0)) {
        case type::REWARD: {
            auto reward = convert_to_type<reward_data>(in_args, 2);
            if (!reward.is_valid()) return false;
            auto& rewards = reward_mgr::instance();
            // The plus is added here: a str_value() of "50" is shown as "+50". A stat's value is
            // shown just as the caller wrote it.
            show_line(rewards.get_pic(reward), rewards.str_reward(reward, false),
                      format_text("+{}", reward.str_value()));
            break;
        }
        case type::STAT: {
            auto stat = convert_to_type<stat_enum::index>(in_args, 3, stat_enum::index::NONE);
            if (stat == stat_enum::index::NONE) return false;
            show_line(stat_mgr::instance().get_stat_icon(stat), stat_mgr::instance().str_name(stat), text);
            break;
        }
        case type::NORMAL: show_line(nullptr, text, {}); break;
    }
    return set_duration(DURATION);
}

// Sets every part each time, so that nothing of an earlier toast stays. An empty value hides its
// label.
void toast_msg::show_line(const sprite* in_pic, std::string_view in_text, std::string_view in_value) {
    set_img(img_pic_, in_pic);
    set_text(in_text);
    ::set_text(txt_value_, in_value);
    set_visible_obj(txt_value_, !in_value.empty());
}

}  // namespace ns_notice
