// The attendance boards. Each claim is recorded by its calendar day, so no day pays twice, however the clock
// moves. Rewards are delivered as mail.
#include "server/content_table.h"
#include "server/game_day.h"
#include "server/mail.h"
#include "server/subject.h"

namespace server {

namespace {

// The values also index RULES in rules_of, so the order there must match.
enum class board : int { WEEKDAY, NEWBIE, SPECIAL };  // stored in the database

constexpr int DAYS_A_WEEK = 7;
constexpr int64_t ATTENDANCE_MAIL_LIFETIME_SEC = 30 * 24 * 3600;

struct attendance_row {
    int day = -1;
    int reward_type = -1, reward_index = -1;
    int64_t amount = 0;
    // Two keys fill the same day, so a row can use either. A row with neither keeps -1, which no
    // claim asks for: the weekday board asks for 0 to 6, the counted boards for 1 and up.
    void fields(archive& a) {
        a("day", day);
        a("d", day);
        a("r_t", reward_type);
        a("r_i", reward_index);
        a("r_v", amount);
    }
};

struct board_rules {
    int mail_type;
    std::vector<attendance_row> rows;
};

// The tables are read once, at the first call, and stay for the life of the process, so the
// returned reference remains valid.
const board_rules& rules_of(board in_board) {
    static const board_rules RULES[] = {{10070, read_table<attendance_row>("data_attendance_daily")},
                                        {10069, read_table<attendance_row>("data_attendance_newbie")},
                                        {10091, read_table<attendance_row>("data_attendance_special")}};
    return RULES[static_cast<int>(in_board)];
}

// Takes the calendar's day number, not the day of the reward table.
bool is_claimed(request& in, board in_board, int64_t in_calendar_day) {
    return static_cast<bool>(
        in.data.query("SELECT 1 FROM attendance WHERE account = ? AND board = ? AND day = ?", in.account,
                      static_cast<int>(in_board), in_calendar_day));
}

// Mails the reward of a table day, unless today has been claimed. False if the table has no such day.
bool claim_today(request& in, board in_board, int in_table_day) {
    const board_rules& rules = rules_of(in_board);
    const auto row = std::ranges::find(rules.rows, in_table_day, &attendance_row::day);
    // Checked before the insert, so a day without a reward leaves no claim behind.
    if (row == rules.rows.end()) return false;
    // The primary key (account, board, day) decides who is paid: a second insert on the same day
    // is ignored and changes 0 rows, so no second mail goes out.
    if (in.data.change("INSERT OR IGNORE INTO attendance (account, board, day) VALUES (?, ?, ?)", in.account,
                       static_cast<int>(in_board), game_day::day_number(in.now)) > 0) {
        mail{.type = rules.mail_type,
             .reward_type = row->reward_type,
             .reward_index = row->reward_index,
             .amount = row->amount,
             .lifetime_sec = ATTENDANCE_MAIL_LIFETIME_SEC}
            .send(in, in.account);
    }
    // Also true if today was claimed before, so a repeated request gets the same answer as the
    // first, without a mail.
    return true;
}

// ---- the weekday board. Packets count from 1 for Sunday; the week and the table begin with Monday as 0.

int days_since_monday(int in_weekday) { return (in_weekday + DAYS_A_WEEK - 2) % DAYS_A_WEEK; }

reply get_weekday_board(request& in) {
    const int today = game_day::weekday(in.now);
    // Wednesday is 4, and (4 + 7 - 2) % 7 = 2, so Monday was two days ago. Sunday is 1 and gives
    // 6, which makes it the last day of its week, not the first.
    const int64_t monday = game_day::day_number(in.now) - days_since_monday(today);
    reply response(1, today);
    // The flags go out from Sunday to Saturday, but Sunday's is looked up at monday + 6, at the
    // end of the current week.
    for (int weekday = 1; weekday <= DAYS_A_WEEK; ++weekday)
        response.add(is_claimed(in, board::WEEKDAY, monday + days_since_monday(weekday)) ? 1 : 0);
    return response;
}

reply take_weekday_reward(request& in) {
    const int today = game_day::weekday(in.now);
    // The client's day must equal the server's, so a missed weekday cannot be claimed later.
    if (in.number("day") != today || !claim_today(in, board::WEEKDAY, days_since_monday(today)))
        return reply(0);
    return reply(1, today);
}

// ---- the counted boards, which advance by one for each day with a claim

bool is_eligible(request& in, board in_board) {
    // The special board is open only to accounts with a purchase value above 0; the others have no
    // condition.
    return in_board != board::SPECIAL ||
           in.data.query("SELECT purchase_value FROM accounts WHERE id = ?", in.account).integer(0) > 0;
}

int counted_board_day(request& in, board in_board) {
    // Today is left out of the count so that the number stays the same after today's claim. With
    // claims on days 100 and 101 and today being 103, it is 3 both before and after claiming, and
    // the missed day 102 costs nothing.
    const auto other_days =
        in.data.query("SELECT count(*) FROM attendance WHERE account = ? AND board = ? AND day != ?",
                      in.account, static_cast<int>(in_board), game_day::day_number(in.now));
    return static_cast<int>(other_days.integer(0)) + 1;
}

template <board BOARD>
reply get_counted_board(request& in) {
    if (!is_eligible(in, BOARD)) return reply(0);
    return reply(1, counted_board_day(in, BOARD),
                 is_claimed(in, BOARD, game_day::day_number(in.now)) ? 1 : 0);
}

template <board BOARD>
reply take_counted_reward(request& in) {
    const int day = counted_board_day(in, BOARD);
    // Once the count passes the table's last day, claim_today finds no row and the reply is 0, so
    // the board ends by itself.
    if (!is_eligible(in, BOARD) || in.number("day") != day || !claim_today(in, BOARD, day)) return reply(0);
    return reply(1, day);
}

const subject attendance_subject{
    "attendance",
    {"CREATE TABLE attendance (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "board INTEGER NOT NULL, day INTEGER NOT NULL, PRIMARY KEY (account, board, day)) WITHOUT ROWID"},
    {{"attendance_daily_refresh_req", get_weekday_board},
     {"attendance_daily_take_req", take_weekday_reward},
     {"attendance_newbie_refresh_req", get_counted_board<board::NEWBIE>},
     {"attendance_newbie_take_req", take_counted_reward<board::NEWBIE>},
     {"attendance_special_refresh_req", get_counted_board<board::SPECIAL>},
     {"attendance_special_take_req", take_counted_reward<board::SPECIAL>}}};

}  // namespace

}  // namespace server
