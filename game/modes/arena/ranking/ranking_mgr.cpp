/*
 * Opens the arena's ranking board and turns raw league, name, rank and score values into display
 * text. Opening takes two steps: show_manage turns to the connection manager, and
 * show_manage_after_packet, told whether the board is open, shows it or a locked message. The
 * formatters are static and keep no state of their own, but they read the current language and the
 * player's uid.
 */
#include "game/modes/arena/ranking/ranking_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_info_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/ranking/ranking_connect_mgr.h"
#include "game/net/session/session.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_ranking::ranking_mgr)

namespace ns_ranking {

bool ranking_mgr::check_use_enable(bool in_need_notice) const {
    using ns_contents_unlock::contents_unlock_mgr;
    return contents_unlock_mgr::instance().check_use_enable(contents_unlock_mgr::index::RANKING,
                                                            in_need_notice);
}

bool ranking_mgr::show_manage() {
    if (!ns_network::session::instance().is_online()) return ns_notice::refuse("DISCONNECT_DESC");
    return ranking_connect_mgr::instance().check_enable();
}

// A closed board still puts a message on screen, yet the result is false, because the board itself
// didn't open.
bool ranking_mgr::show_manage_after_packet(bool in_is_open) {
    auto& popups = ns_popup::popup_mgr::instance();
    if (in_is_open) return popups.show(ns_popup::popup_enum::index::RANKING_MANAGE);
    const auto& lang = lang_mgr::instance();
    popups.show_common_popup(lang.get_text("RANKING_LOCK_TITLE"), lang.get_text("RANKING_LOCK_DESC"));
    return false;
}

bool ranking_mgr::show_reward_overview_pvp() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::RANKING_REWARD_OVERVIEW_PVP);
}

// Shifts the league type by one, so the type with value 4 gives the master group 5. NONE is
// handled apart, or it would turn into an ordinary number instead of the value that page requests
// refuse.
int ranking_mgr::get_league_group(int in_league) {
    const auto type = ns_pvp::pvp_mgr::get_league_type(in_league);
    return type == ns_pvp::pvp_enum::league_type::NONE ? ranking_enum::LEAGUE_GROUP_NONE
                                                       : static_cast<int>(type) + 1;
}

std::string ranking_mgr::str_name(std::string_view in_name, std::string_view in_uid) {
    const std::string brief = util_lang::str_name_brief(in_name, ranking_enum::NAME_LEN_MAX);
    // An empty name is returned before the mark is added, so that the mark never stands alone.
    if (brief.empty() || !game_info_mgr::instance().is_me(in_uid)) return brief;
    return format_text("{0} ({1})", brief, lang_mgr::instance().get_text("ME"));
}

std::string ranking_mgr::str_rank(int in_rank, bool in_is_only_num) {
    if (in_rank < 1) return "-";
    if (in_is_only_num) return str_num(in_rank);
    // Rank 2 uses the text RANK_2 and rank 4 the plain RANK. Both receive the number as their
    // argument.
    const std::string key = is_ranker(in_rank) ? format_text("RANK_{}", in_rank) : "RANK";
    return format_text(lang_mgr::instance().get_text(key), str_num(in_rank));
}

std::string ranking_mgr::str_score(int in_score, bool in_is_only_num) {
    // An unset score of -1 is shown as 0.
    const std::string number = str_num(std::max(in_score, 0));
    return in_is_only_num ? number : format_text(lang_mgr::instance().get_text("SCORE"), number);
}

}  // namespace ns_ranking
