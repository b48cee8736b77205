#include "engine/base/clocks.h"
#include "engine/net/http.h"
#include "game/app/game_info_mgr.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "server/accounts.h"
#include "server/game_day.h"
#include "server/service.h"
#include "tests/given/given.h"

namespace {

// The logged-in player on the embedded server; false without one.
struct server_player {
    server_player() {
        if (auto* service = dynamic_cast<server::service*>(http::backend())) {
            data = &service->data();
            account = server::accounts::find(*data, game_info_mgr::instance().uid());
        }
    }
    explicit operator bool() const { return account != 0; }

    server::database* data = nullptr;
    int64_t account = 0;
};

}  // namespace

// attendance taken|untaken: the weekday board counts the coming weeks as claimed, so that it never opens by
// itself, or forgets all claims. `cleared` and `run` include `taken`.
GIVEN(attendance) {
    constexpr int QUIET_DAYS = 70;
    const bool is_taken = in_words.text(0) == "taken";
    const server_player player;
    if (!player) return is_taken;
    if (!is_taken) {
        player.data->change("DELETE FROM attendance WHERE account = ?", player.account);
        ns_attendance::attendance_connect_mgr::instance().refresh_daily(false);
        return true;
    }
    const int64_t today = server::game_day::day_number(clocks::utc_seconds());
    for (int64_t day = today; day < today + QUIET_DAYS; ++day)
        player.data->change("INSERT OR IGNORE INTO attendance (account, board, day) VALUES (?, 0, ?)",
                            player.account, day);
    return true;
}

// gifts_mailed N: fails unless the weekday board has sent exactly so many mails
GIVEN(gifts_mailed) {
    const server_player player;
    return player &&
           player.data->query("SELECT count(*) FROM mails WHERE account = ? AND type = 10070", player.account)
                   .integer(0) == in_words.integer(0);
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

// board newbie|special: wakes that dormant attendance board and requests its state
GIVEN(board) {
    auto& boards = ns_attendance::attendance_mgr::instance();
    auto& requests = ns_attendance::attendance_connect_mgr::instance();
    if (in_words.text(0) == "newbie") return boards.newbie.table.load_data() && requests.refresh_newbie(true);

    const server_player buyer;
    if (!buyer) return false;
    buyer.data->change("UPDATE accounts SET purchase_value = 1 WHERE id = ?", buyer.account);
    game_info_mgr::instance().set_iap_value(1);
    return boards.special.table.load_data() && requests.refresh_special();
}

// season_result RANK RUBIES: an arena event has ended with that result, which the next login collects
GIVEN(season_result) {
    const server_player player;
    return player && player.data->change("INSERT INTO event_results VALUES (?, 1, 1250, ?, 1, 0, 1, ?)",
                                         player.account, in_words.integer(0), in_words.integer(1)) == 1;
}
