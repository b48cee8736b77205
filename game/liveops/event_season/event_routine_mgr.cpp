/*
 * Puts event seasons into words and queues the popup for a finished one. The texts are built on
 * request from the countdowns in event_routine_info_mgr, so nothing is cached here. Both managers
 * subscribe in init to the change of player, which keeps one player's season records from being
 * shown to the next.
 */
#include "game/liveops/event_season/event_routine_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_event_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/event_season/standard_data_event_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_event_routine::standard_data_event_mgr)
CREATE_MANAGER(ns_event_routine::event_routine_mgr)

namespace ns_event_routine {

void standard_data_event_mgr::init() {
    on(game_event_mgr::instance().event_player_change, &standard_data_event_mgr::reset);
}

// The member pointer selects which of the record's three countdowns is read, so the public
// functions differ only in countdown and text key.
static std::string str_countdown(event_routine_enum::type in_type,
                                 ns_cooltime::cooltime_item event_routine_info::* in_countdown,
                                 std::string_view in_key) {
    const event_routine_info* info = event_routine_info_mgr::instance().get_item(in_type);
    if (!info) return {};
    return ns_time::time_mgr::str_time(ns_time::time_enum::type::TEXT,
                                       (info->*in_countdown).cooltime_remain_sec_int(), in_key);
}

void event_routine_mgr::init() {
    on(game_event_mgr::instance().event_player_change, &event_routine_mgr::reset_all);
}

bool event_routine_mgr::show_season_result(const event_routine_result_data& in_result) {
    // The result is captured by copy because the popup may open long after this call, when the
    // caller's local result is gone.
    const auto open = [in_result] {
        return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::EVENT_ROUTINE_SEASON_RESULT,
                                                    {in_result});
    };
    return ns_popup::popup_reserve_mgr::instance().add_data(
        {.type = ns_popup::popup_enum::reserve_type::EVENT_SEASON_RESULT,
         .do_process = open,
         .key = static_cast<int>(in_result.type),
         .is_first = true});
}

std::string event_routine_mgr::str_cooltime_season(type in_type, bool in_is_shop) const {
    std::string until_start =
        str_countdown(in_type, &event_routine_info::cooltime_start, "EVENT_START_COOLTIME_DESC");
    // Relies on str_time giving an empty text when the start countdown is not running; only then
    // is the end shown. in_is_shop changes the wording of the end, not that of the start.
    if (!until_start.empty()) return until_start;
    return str_countdown(in_type, &event_routine_info::cooltime_end,
                         in_is_shop ? "EVENT_RESET_COOLTIME" : "EVENT_END_COOLTIME_DESC");
}

std::string event_routine_mgr::str_cooltime_shop(type in_type) const {
    return str_countdown(in_type, &event_routine_info::cooltime_shop, "SHOP_CLOSE_COOLTIME");
}

// Reads the same shop countdown as str_cooltime_shop, under another text key.
std::string event_routine_mgr::str_cooltime_pick(type in_type) const {
    return str_countdown(in_type, &event_routine_info::cooltime_shop, "PICK_EVENT_CLOSE_COOLTIME");
}

std::string event_routine_mgr::str_title(type in_type) const {
    // Routines other than PVP have no title; the season result popup replaces the empty text with
    // a general one.
    if (in_type != type::PVP) return {};
    const auto& texts = lang_mgr::instance();
    return format_text(texts.get_text("EVENT_TITLE"), texts.get_text("EVENT_PVP_TITLE"));
}

}  // namespace ns_event_routine
