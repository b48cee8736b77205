/*
 * Checks a bot player's progress in two ways. The goods changes that the connect log announces are
 * summed by goods and reason, and the audit holds those sums against the table files, the server's
 * database and the player's own progress. Around a kill, the lasting stores are copied as text and
 * compared with what the next login loads. The caller has to keep step with the restarts:
 * before_kill() while the old game still runs, after_start() once the new one does, and
 * compare_once_loaded() again and again until the copy is used up. The sums span the whole life,
 * across its restarts.
 */
#include "tests/bot/life/ledger.h"

#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "engine/host/game_host.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/save_types.h"
#include "game/save/stores/user_info_mgr.h"
#include "server/content_table.h"
#include "server/service.h"
#include "tests/bot/player.h"

namespace bot {

namespace {

using goods = ledger::goods;

constexpr goods AUDITED_GOODS[] = {goods::RUBY,
                                   goods::SOLDIER_EXP,
                                   goods::PICK_KEY_SOLDIER,
                                   goods::PICK_KEY_JEWEL,
                                   goods::PICK_KEY_BACKPACK_CARD,
                                   goods::TALENT_CRYSTAL,
                                   goods::COIN_PVP,
                                   goods::ESSENCE_VELL};
constexpr int RUBIES_PER_SUMMON = 300, CELLAR_KEYS_A_DAY = 5;
constexpr std::string_view ARENA_WINS_ACHIEVEMENT = "A07";
constexpr int START_HOUR = 7;
constexpr int IDLE_RUBIES_PER_HOUR_MAX = 6;  // 5, and the talents' bonus

// The stores that hold lasting progress. A run's own state is compared on the screen, by the session.
constexpr std::string_view LASTING_STORES[] = {"user",          "equipment_hero", "soldier",     "party",
                                               "quest",         "mission_daily",  "achievement", "jewel",
                                               "jewel_equip",   "pick",           "shop_pvp",    "shop_vell",
                                               "backpack_card", "talent",         "roulette"};

// What is due is worked out from the table files, not by the code that pays it.
struct stage_row {
    int stage = 0, rubies = 0;
    void fields(archive& a) { a("st", stage), a("rw_r", rubies); }
};
struct quest_row {
    std::string reward, amount;
    void fields(archive& a) { a("reward_type", reward), a("reward_value", amount); }
};
struct achievement_row {
    std::string id;
    int level = 0, rubies = 0;
    void fields(archive& a) { a("achievement_id", id), a("stage_num", level), a("reward_ruby", rubies); }
};
struct mission_row {
    std::string id;
    int rubies = 0;
    void fields(archive& a) { a("mission_id", id), a("reward_ruby", rubies); }
};
struct league_row {
    int score = 0, win_coins = 0;
    void fields(archive& a) { a("score", score), a("win_coins", win_coins); }
};

// Each cleared stage counts once here, however often it was played. What replays pay is kept apart
// in replay_rubies_ and doubtful_rubies_.
int64_t rubies_due_for_stages() {
    int64_t due = 0;
    for (const stage_row& each : server::read_table<stage_row>("stage"))
        due += ns_stage::stage_info_mgr::instance().did_clear(each.stage) ? each.rubies : 0;
    return due;
}

// The current index serves as the number of finished quests: at index 3, rows 0, 1 and 2 are due.
// If the index went past the table, resize() would add rows with an empty reward, which count for
// nothing.
int64_t rubies_due_for_quests() {
    auto quests = server::read_table<quest_row>("quest_beta");
    quests.resize(ns_quest::quest_info_mgr::instance().current_index());
    int64_t due = 0;
    // The amount is parsed for ruby rows alone, so the text in other rows need not be a number.
    for (const quest_row& each : quests) due += each.reward == "ruby" ? std::stoi(each.amount) : 0;
    return due;
}

// A row is due once the achievement's level has passed it: at level 3, the rows of level 2 and
// below count, and the row of level 3 does not yet.
int64_t rubies_due_for_achievements() {
    int64_t due = 0;
    for (const achievement_row& each : server::read_table<achievement_row>("achievement"))
        due += each.level < ns_achievement::achievement_info_mgr::instance().get_item(each.id).level
                   ? each.rubies
                   : 0;
    return due;
}

}  // namespace

ledger::ledger(game_host& inout_host, server::service& inout_server)
    : host_(inout_host), server_(inout_server), start_ticks_(inout_host.clock().ticks) {
    // The hook captures this ledger, so the destructor has to clear it. The packet's name is only
    // the signal; the run's result is read from the database.
    server_.on_response = [this](std::string_view in_packet, http_response&) {
        if (in_packet == "pvp_end_req") note_arena_run_end();
    };
    after_start();
}

ledger::~ledger() { server_.on_response = {}; }

// Runs in the constructor and again after each successful restart. The sums in changes_ are kept,
// so bookings from before and after a restart add up under the same goods and reason.
void ledger::after_start() {
    on(ns_log::log_connect_mgr::instance().event_goods_change,
       [this](int in_goods, int64_t in_change, std::string_view in_reason) {
           changes_[{in_goods, std::string(in_reason)}] += in_change;
       });
}

// ---- kills

ledger::stores ledger::read_stores() {
    // The last stage is added by hand, next to the stores picked by name from the save types.
    stores read{{"last stage", std::to_string(ns_stage::stage_info_mgr::instance().last_stage())}};
    for (const ns_save_data::save_type& each : ns_save_data::save_types()) {
        if (std::ranges::count(LASTING_STORES, each.name))
            read[std::string(each.name)] = each.own().save_to_str();
    }
    return read;
}

// A game that is killed before its login has loaded nothing.
void ledger::before_kill() {
    // A copy that still waits for its comparison is kept. If a second kill comes before the first
    // was compared, the next login is still measured against the state before the first.
    if (!at_kill_.empty() || player::sees("logo")) return;
    at_kill_ = read_stores();
    if (player::sees("btn_speed")) at_kill_.erase("mission_daily");  // the fight is replayed, and counts anew
}

// Does nothing until the title's prompt or the tutorial shows, which is taken as the sign that the
// stores are loaded. Names missing from the copy, such as an erased mission_daily, are skipped. A
// difference is logged as an error and does not show up in audit(). Clearing the copy makes each
// one count for a single comparison.
void ledger::compare_once_loaded() {
    if (at_kill_.empty() || !(player::sees("txt_touch") || player::sees("tutorial"))) return;
    for (const auto& [name, now] : read_stores()) {
        if (at_kill_.contains(name) && now != at_kill_[name])
            log_error("bot", "a kill changed {} from\n  {}\ninto\n  {}", name, at_kill_[name], now);
    }
    at_kill_.clear();
}

// ---- rewards

void ledger::note_replay(int in_stage, bool in_is_won, bool in_can_be_swallowed) {
    // The stage must have a row in the table. A won replay raises both limits of the audit, a
    // doubtful one only the upper: with 100 rubies due, 20 from a won replay and 20 in doubt, 120
    // to 140 are accepted.
    const auto stages = server::read_table<stage_row>("stage");
    const int rubies = std::ranges::find(stages, in_stage, &stage_row::stage)->rubies;
    if (in_is_won)
        replay_rubies_ += rubies;
    else if (in_can_be_swallowed)
        doubtful_rubies_ += rubies;
}

// An empty reason matches every booking of the goods, and "mission" also takes in all reasons that
// begin with "mission_daily_". Spending is booked as a negative amount, so the sum can fall below
// zero.
int64_t ledger::booked(goods in_goods, std::string_view in_reason) const {
    int64_t sum = 0;
    for (const auto& [key, amount] : changes_) {
        if (key.first == static_cast<int>(in_goods) && key.second.starts_with(in_reason)) sum += amount;
    }
    return sum;
}

void ledger::note_arena_run_end() {
    const auto run =
        server_.data().query("SELECT seed, score_after, round - 1 FROM arena_runs WHERE is_ended");
    if (!run) return;
    // The last row whose score is reached wins, which relies on the table rising by score. With
    // rows at 0, 100 and 200, a score of 150 takes the row at 100. A run that ended in round 4 at
    // 10 coins a win is due 30. Storing by seed means that a repeated answer for the same run
    // replaces its entry instead of adding to it.
    for (const league_row& each : server::read_table<league_row>("pvp_league")) {
        if (each.score <= run.integer(1)) arena_coins_due_[run.integer(0)] = run.integer(2) * each.win_coins;
    }
}

std::string ledger::audit() const {
    std::string faults;
    // Both limits are included. Faults are gathered rather than returned at the first, so one
    // audit names them all.
    const auto expect = [&](std::string_view in_what, int64_t in_booked, int64_t in_least, int64_t in_most) {
        if (in_booked < in_least || in_booked > in_most)
            faults += format_text("\n  {}: {} instead of {} to {}", in_what, in_booked, in_least, in_most);
    };
    const auto expect_exactly = [&](std::string_view in_what, int64_t in_booked, int64_t in_due) {
        expect(in_what, in_booked, in_due, in_due);
    };

    for (const goods each : AUDITED_GOODS) {
        const int index = static_cast<int>(each);
        // This balances only if the ledger has heard of each change since the player owned
        // nothing.
        expect_exactly(format_text("goods {} held", index),
                       ns_user::user_info_mgr::instance().get_goods(each), booked(each, ""));
        const int64_t mailed =
            server_.data()
                .query("SELECT sum(amount) FROM mails WHERE taken AND reward_type = 0 AND reward_index = ?",
                       index)
                .integer(0);
        expect_exactly(format_text("goods {} from mail", index), booked(each, "msg"), mailed);
    }
    const int64_t stage_rubies = rubies_due_for_stages() + replay_rubies_;
    expect("rubies from stages", booked(goods::RUBY, "stage_clear"), stage_rubies,
           stage_rubies + doubtful_rubies_);
    expect_exactly("rubies from quests", booked(goods::RUBY, "quest"), rubies_due_for_quests());
    expect_exactly("rubies from achievements", booked(goods::RUBY, "achievement"),
                   rubies_due_for_achievements());
    // Each key spent and each 300 rubies spent must have given one point of mileage. With -2 keys
    // and -600 rubies booked, 2 + 2 = 4 are due.
    expect_exactly(
        "summons", booked(goods::MILEAGE_SUMMON, "pick_0"),
        -booked(goods::PICK_KEY_SOLDIER, "pick") - booked(goods::RUBY, "pick") / RUBIES_PER_SUMMON);

    int64_t arena_coins = 0;
    for (const auto& [seed, coins] : arena_coins_due_) arena_coins += coins;
    expect_exactly("coins from arena runs", booked(goods::COIN_PVP, "pvp_set_reward"), arena_coins);
    expect_exactly(
        "arena wins",
        ns_achievement::achievement_info_mgr::instance().get_item(ARENA_WINS_ACHIEVEMENT).progress_value,
        server_.data().query("SELECT sum(wins) FROM arena_scores").integer(0));

    // A play starts in the morning, and the days turn at midnight.
    const int64_t hours = (host_.clock().ticks - start_ticks_) / TICKS_PER_HOUR + 1,
                  days = (START_HOUR + hours) / 24 + 1;
    // These sources have only a ceiling, so the begun hour and the begun day count in full. After
    // 20.5 hours, hours is 21 and days is (7 + 21) / 24 + 1 = 2, which allows 126 rubies of idle
    // loot and 10 Cellar keys.
    expect("rubies from idle loot", booked(goods::RUBY, "offline_mode"), 0, hours * IDLE_RUBIES_PER_HOUR_MAX);
    for (const mission_row& each : server::read_table<mission_row>("mission_daily"))
        expect(each.id, booked(goods::RUBY, "mission_daily_" + each.id), 0, days * each.rubies);
    expect("Cellar keys", booked(goods::KEY_DUNGEON_MIMIC, "cooltime"), 0, days * CELLAR_KEYS_A_DAY);
    return faults.empty() ? "" : "the audit found wrong rewards:" + faults;
}

std::string ledger::report() const {
    std::string line;
    for (const std::string_view source :
         {"stage_clear", "quest", "achievement", "mission", "offline_mode", "roulette", "msg"})
        line += format_text(" rubies_{} {}", source, booked(goods::RUBY, source));
    return line;
}

// The index counts from 0 and the id from 1, so index 4 gives "5".
std::string ledger::quest() {
    return std::to_string(ns_quest::quest_info_mgr::instance().current_index() + 1);
}

}  // namespace bot
