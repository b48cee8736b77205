#include "game/social/mail/util_str.h"

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/text/markup.h"
#include "game/app/game_mgr.h"
#include "game/commerce/purchases/iap_data.h"
#include "game/core/text/markup.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/social/mail/message_box_info.h"
#include "game/social/mail/message_box_text_info_mgr.h"

namespace ns_message_box::util_str {

namespace {

using type = message_box_enum::type;

const std::string& text_of(std::string_view in_key) { return lang_mgr::instance().get_text(in_key); }

// The league of an arena season reward; -1 for every other type.
int season_league(type in_type) {
    const int number = static_cast<int>(in_type);
    const bool is_season = number >= message_box_enum::PVP_SEASON_REWARD_TYPE_MIN &&
                           number <= message_box_enum::PVP_SEASON_REWARD_TYPE_MAX;
    return is_season ? number - message_box_enum::PVP_SEASON_REWARD_TYPE_BASE : -1;
}

std::string_view title_key(type in_type) {
    switch (in_type) {
        case type::REWARD_NORMAL: return "REWARD";
        case type::GUILD_REWARD_DONATION: return "MSG_GUILD_DONATION_REWARD";
        case type::GUILD_REWARD_MISSION: return "MSG_GUILD_MISSION_REWARD";
        case type::GUILD_RAID_REWARD_SEASON: return "GUILD_RAID_SEASON_RESULT";
        case type::GUILD_RAID_REWARD_SEASON_USER: return "GUILD_RAID_SEASON_RESULT_USER";
        case type::GUILD_RAID_REWARD_BATTLE: return "MSG_GUILD_RAID_PLAY";
        case type::DAILY_REWARD_WEB_SHOP: return "MSG_WEB_SHOP_DAILY_TITLE";
        case type::IAP:
        case type::IAP_WEB_SHOP: return "MSG_PURCHASE_TITLE";
        case type::ATTENDANCE_NEWBIE_REWARD: return "ATTENDANCE_NEWBIE";
        case type::ATTENDANCE_REWARD: return "ATTENDANCE";
        case type::EVENT_PROMOTION_HERO:
        case type::EVENT_TEAM_LV:
        case type::EVENT_STAGE_CLEAR: return "MSG_EVENT_GIFT_TITLE";
        case type::IAP_CONDITION: return "MSG_IAP_CONDITION_TITLE";
        case type::ATTENDANCE_SPECIAL_REWARD: return "MSG_ATTENDANCE_SPECIAL_TITLE";
        case type::PVP_BATTLE_RESULT: return "MSG_PVP_REWARD_TITLE";
        default: return season_league(in_type) > 0 ? "MSG_PVP_REWARD_TITLE" : "";
    }
}

std::string str_title_iap(std::string_view in_product_id) {
    const auto* product = ns_iap::local_iap_data::instance().get_data(in_product_id);
    if (!product) return {};
    return product->category == ns_iap::iap_enum::category::DIA ? text_of("DIA") : product->title();
}

std::string with_product(std::string_view in_text, const message_box_info& in_mail) {
    return format_text(in_text, str_emphasis(str_title_iap(in_mail.str_params[0])));
}

std::string with_params(std::string_view in_text, const message_box_info& in_mail) {
    return format_text(in_text, in_mail.str_params[0], in_mail.str_params[1], in_mail.str_params[2]);
}

}  // namespace

std::string str_title_msg_common(type in_type) { return text_of(title_key(in_type)); }

std::string str_desc_msg_common(type in_type) {
    if (in_type == type::IAP || in_type == type::IAP_WEB_SHOP) return text_of("MSG_PURCHASE_DESC");
    const int league = season_league(in_type);
    if (league < 0) return text_of("MSG_REWARD_DESC");
    const std::string league_name = ns_pvp::pvp_mgr::instance().str_league(league, false);
    const std::string& season_reward = text_of("REWARD_SEASON");
    return league_name.empty() ? season_reward : str_label(league_name, season_reward);
}

std::string str_title(const message_box_info& in_mail) {
    const auto* cached = message_box_text_info_mgr::instance().get_item(in_mail.type);
    std::string text = cached && !cached->title.empty() ? cached->title : str_title_msg_common(in_mail.type);
    if (text.empty()) text = text_of("REWARD");
    const bool is_purchase = in_mail.type == type::IAP || in_mail.type == type::IAP_WEB_SHOP;
    return is_purchase ? with_product(text, in_mail) : with_params(text, in_mail);
}

std::string str_desc(const message_box_info& in_mail) {
    const auto* cached = message_box_text_info_mgr::instance().get_item(in_mail.type);
    const std::string text =
        cached && !cached->desc.empty() ? cached->desc : str_desc_msg_common(in_mail.type);
    return in_mail.type == type::IAP_WEB_SHOP ? with_product(text, in_mail) : with_params(text, in_mail);
}

// The markup goes first, because the cut could fall inside a tag.
std::string convert_desc(std::string_view in_text) {
    constexpr float ANY_TEXT_SIZE = 1;
    const std::string letters = marked_text::read(in_text, ANY_TEXT_SIZE).letters;
    const std::string line = replaced(replaced(letters, "\r\n", " "), "\n", " ");
    return util_lang::str_name_brief(line, message_box_enum::DESC_BRIEF_LENGTH_MAX);
}

std::string str_time(const message_box_info& in_mail) {
    if (in_mail.is_record()) {
        if (in_mail.str_time_record.empty()) return {};
        const bool is_taken = in_mail.state == message_box_enum::state::RECEIVED;
        return format_text(text_of(is_taken ? "TIME_TAKE" : "TIME_EXPIRED"),
                           format_text("{0}({1})", in_mail.str_time_record, game_mgr::instance().str_utc()));
    }
    if (!in_mail.use_expire || in_mail.expire_remain_sec <= 0) return {};
    return format_text(
        text_of("TIME_EXPIRATION_PERIOD"),
        ns_time::time_mgr::str_time(ns_time::time_enum::type::RECORD, in_mail.expire_remain_sec,
                                    "TIME_REMAIN", {.need_sec_ceiling = true}));
}

}  // namespace ns_message_box::util_str
