#include "game/app/game_info_mgr.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "server/database.h"
#include "server/game_day.h"
#include "server/request.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

// attendance taken|untaken: the weekday board counts the coming weeks as claimed, so that it never opens by
// itself, or forgets all claims. `cleared` and `run` include `taken`.
GIVEN(attendance) {
    constexpr int QUIET_DAYS = 70;
    if (!in_words.is_first_of(0, "taken", "untaken")) {
        const bool is_cleared = on_server([](server::request& in) {
            in.data.change("DELETE FROM attendance WHERE account = ?", in.account);
        });
        if (is_cleared) ns_attendance::attendance_connect_mgr::instance().refresh_daily(false);
        return is_cleared;
    }
    on_server([](server::request& in) {
        const int64_t today = server::game_day::day_number(in.now);
        for (int64_t day = today; in.account != 0 && day < today + QUIET_DAYS; ++day)
            in.data.change("INSERT OR IGNORE INTO attendance (account, board, day) VALUES (?, 0, ?)",
                           in.account, day);
    });
    return true;  // without a server or an account, no board opens
}

// gifts_mailed N [type T]: fails unless the server has sent exactly so many mails of that type; by default
// those of the weekday board
GIVEN(gifts_mailed) {
    constexpr int WEEKDAY_GIFT_MAIL = 10070;
    const int type = in_words.integer("type", WEEKDAY_GIFT_MAIL);
    int64_t count = -1;
    on_server([&](server::request& in) {
        const auto row =
            in.data.query("SELECT count(*) FROM mails WHERE account = ? AND type = ?", in.account, type);
        count = row.integer(0);
    });
    return count == in_words.integer(0);
}

// quest ID: that guide quest is the current one, without progress
GIVEN(quest) {
    auto& progress = ns_quest::quest_info_mgr::instance();
    const std::string id = in_words.text(0);
    progress.load_from_save_data({.current_id = id});
    progress.save();
    progress.refresh_quest();
    return progress.make_save_data().current_id == id;
}

// counted ID N: fails unless the current quest, that mission or that achievement has exactly this progress
GIVEN(counted) {
    const std::string id = in_words.text(0);
    const int expected = in_words.integer(1);
    if (const auto quest = ns_quest::quest_info_mgr::instance().make_save_data(); quest.current_id == id)
        return quest.current_count == expected;
    if (ns_mission::daily::local_data::instance().get_data(id))
        return ns_mission::daily::mission_daily_info_mgr::instance().get_item(id).progress_value == expected;
    const auto achievement = ns_achievement::achievement_info_mgr::instance().get_item(id);
    return achievement.detail_data() && achievement.progress_value == expected;
}

// mission_done ID...: those daily missions have reached their targets
GIVEN(mission_done) {
    using namespace ns_mission::daily;
    for (int i = 0; i < in_words.count(); ++i) {
        const mission_daily_data* mission = local_data::instance().get_data(in_words.text(i));
        if (!mission ||
            !mission_daily_info_mgr::instance().add_value(mission->condition, mission->complete_value))
            return false;
    }
    return true;
}

// board newbie|special: enables that dormant attendance board and requests its state
GIVEN(board) {
    auto& boards = ns_attendance::attendance_mgr::instance();
    auto& requests = ns_attendance::attendance_connect_mgr::instance();
    if (in_words.is_first_of(0, "newbie", "special"))
        return boards.newbie.table.load_data() && requests.refresh_newbie(true);

    on_server([](server::request& in) {
        in.data.change("UPDATE accounts SET purchase_value = 1 WHERE id = ?", in.account);
    });
    game_info_mgr::instance().set_iap_value(1);
    return boards.special.table.load_data() && requests.refresh_special();
}

// season_result RANK RUBIES: an arena event has ended with that result, which the next login collects
GIVEN(season_result) {
    return on_server([&](server::request& in) {
        in.data.change("INSERT INTO event_results VALUES (?, 1, 1250, ?, 1, 0, 1, ?)", in.account,
                       in_words.integer(0), in_words.integer(1));
    });
}
