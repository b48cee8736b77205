// The texts and pictures of pvp_mgr.
#include "engine/base/format_text.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_data_result.h"
#include "game/modes/arena/pvp_mgr.h"

namespace ns_pvp {
namespace {

using league_type = pvp_enum::league_type;
using ns_time::time_mgr;

// The brief form is the bare time and ignores in_key.
std::string str_countdown(int in_seconds, std::string_view in_key, bool in_is_brief) {
    return in_is_brief
               ? time_mgr::str_time(time_mgr::type::NUM, in_seconds)
               : time_mgr::str_time(time_mgr::type::TEXT, in_seconds, in_key, {.need_sec_ceiling = true});
}

}  // namespace

league_type pvp_mgr::get_league_type(int in_league) {
    // Must come before the division, which truncates towards zero: the -1 of a missing record
    // would give -2 / 5 = 0 and pass for the lowest type.
    if (in_league < pvp_enum::LEAGUE_MIN || in_league > pvp_enum::LEAGUE_MAX) return league_type::NONE;
    // With five leagues to a type, leagues 1 to 5 give 0 and league 6 gives 1. The cap keeps
    // leagues beyond the first master block in the master type.
    return std::min(static_cast<league_type>((in_league - 1) / pvp_enum::LEAGUES_PER_TYPE),
                    league_type::MASTER);
}

std::string pvp_mgr::str_league(int in_league, bool in_is_brief) {
    const league_type type = get_league_type(in_league);
    if (type == league_type::NONE) return {};
    const std::string& name = lang_mgr::instance().get_text(
        format_text(in_is_brief ? "PVP_LEAGUE_B_{}" : "PVP_LEAGUE_{}", static_cast<int>(type)));
    const std::string sub = str_league_sub(in_league);
    // Master leagues have no number within their type, so their name stands alone, without the
    // hyphen.
    return name.empty() || sub.empty() ? name : name + "-" + sub;
}

// Within a type the numbers count down, from 5 to 1.
std::string pvp_mgr::str_league_sub(int in_league) {
    if (in_league < pvp_enum::LEAGUE_MIN || in_league >= pvp_enum::LEAGUE_MASTER_MIN) return {};
    // League 6 gives 5 - 5 % 5 = 5 and league 10 gives 5 - 9 % 5 = 1, so a higher league has the
    // lower number.
    return str_num(pvp_enum::LEAGUES_PER_TYPE - (in_league - 1) % pvp_enum::LEAGUES_PER_TYPE);
}

const sprite* pvp_mgr::get_pic_league(int in_league) {
    const league_type type = get_league_type(in_league);
    if (type == league_type::NONE) return nullptr;
    // Picture names count the types from 1, the text keys in str_league from 0: league 6 has the
    // picture pvp_league_2 but the text PVP_LEAGUE_1.
    return ns_atlas::atlas_mgr::instance().get_sprite(
        ns_atlas::atlas_enum::type::COMMON, format_text("pvp_league_{}", static_cast<int>(type) + 1));
}

std::string pvp_mgr::str_round(int in_round) {
    if (in_round < pvp_enum::ROUND_START) return {};
    // A round beyond the last is shown as the last.
    return format_text(lang_mgr::instance().get_text("ROUND_NO"), std::min(in_round, pvp_enum::ROUND_LAST));
}

// Any result other than a win or a loss gives an empty text.
std::string pvp_mgr::str_result_battle(pvp_enum::result_battle in_result) {
    if (in_result == pvp_enum::result_battle::WIN) return lang_mgr::instance().get_text("WIN");
    return in_result == pvp_enum::result_battle::LOSE ? lang_mgr::instance().get_text("LOSE") : std::string();
}

// The order is the priority: a season yet to start comes before the end of a running one, and the
// shop's countdown is left for when neither has time remaining. That one isn't tested for being
// above 0, so there is a text in every case.
std::string pvp_mgr::str_season_cooltime(bool in_is_brief) {
    const auto& countdowns = pvp_cooltime_info_mgr::instance();
    if (const int seconds = countdowns.remain_sec_int_start(); seconds > 0)
        return str_countdown(seconds, "SEASON_START_COOLTIME", in_is_brief);
    if (const int seconds = countdowns.remain_sec_int_end(); seconds > 0)
        return str_countdown(seconds, "SEASON_END_COOLTIME", in_is_brief);
    return str_countdown(countdowns.remain_sec_int_shop(), "SETTLEMENT_END_COOLTIME", in_is_brief);
}

// Counts the same seconds as the last case of str_season_cooltime, but under the shop's own text.
std::string pvp_mgr::str_cooltime_shop() {
    return str_countdown(pvp_cooltime_info_mgr::instance().remain_sec_int_shop(), "SHOP_CLOSE_COOLTIME",
                         false);
}

// League and rank share the first line, and the score has the second. The other parts follow after
// a blank line each.
std::string pvp_mgr::str_season_result_desc(const pvp_season_result_data& in_result) {
    const auto& lang = lang_mgr::instance();
    std::string text = format_text("{} {}\n{}", str_emphasis(str_league(in_result.league, false)),
                                   format_text(lang.get_text("RANK"), str_emphasis(in_result.rank)),
                                   format_text(lang.get_text("SCORE"), str_num(in_result.score)));
    const std::string rewards =
        ns_reward::reward_mgr::instance().str_reward(in_result.reward_data_list, 1, true);
    // The blank line is added along with the rewards, so a result without any doesn't leave a
    // double gap before the closing help text.
    if (!rewards.empty()) text += "\n\n" + rewards;
    return text + "\n\n" + lang.get_text("MESSAGE_BOX_REWARD_HELP");
}

}  // namespace ns_pvp
