// The ranking board of each league group: the accounts that have fought this season, and ten computer rivals.
#include "server/arena/ranking.h"

#include <algorithm>
#include <random>

#include "engine/base/format_text.h"
#include "server/accounts.h"
#include "server/arena/leagues.h"
#include "server/database.h"
#include "server/subject.h"

namespace server::arena {
namespace {

constexpr int RIVALS_PER_GROUP = 10;
constexpr int BOARD_ROWS_MAX = 60;  // the client shows 50 ranks, in pages of 20

// By league group. They are short enough for the client to show "(CPU)" behind them, and none is one of
// util_npc_make's, which fight in the player's own league.
constexpr std::string_view RIVAL_NAMES[LEAGUE_GROUP_COUNT][RIVALS_PER_GROUP] = {
    {"Bea", "Cleo", "Finn", "Gus", "Ida", "Kit", "Milo", "Olga", "Theo", "Wim"},
    {"Alma", "Dirk", "Fern", "Hugo", "Jan", "Lena", "Nils", "Pia", "Rolf", "Vera"},
    {"Bram", "Edda", "Gwen", "Ines", "Joss", "Lars", "Moss", "Otto", "Tara", "Yuri"},
    {"Dara", "Emil", "Hob", "Ivan", "Juna", "Koa", "Maud", "Remy", "Sven", "Tove"},
    {"Cato", "Enzo", "Isa", "Jory", "Lumi", "Nell", "Rosa", "Udo", "Yoko", "Zeno"}};

// Players and computer rivals share this type, so that make_board can merge them into one list.
struct board_row {
    std::string uid, name;
    int score = 0;
    int skin = 0, profile = 0;
};

// The same rivals all season long. Each starts low in the group and climbs steadily to a score of its own.
std::vector<board_row> make_rivals(const season& in_season, int in_group) {
    constexpr int TOP_GROUP_SPAN = 2000, SCORE_STEP = 5;
    constexpr double START_SHARE = 0.3;  // of its climb, at the season's start
    const score_range scores = scores_of_group(in_group);
    // A group from 1000 up to 2000 has bands of 100. The top group ends at INT_MAX, so its span is
    // cut to 2000 and its bands are 200.
    const int band = std::min(scores.end - scores.min, TOP_GROUP_SPAN) / RIVALS_PER_GROUP;
    // A group without a league in the table has an empty range. A band of 0 would also divide by
    // zero in the loop.
    if (band < 1) return {};
    // The share is 0.3 with the whole season left, 0.65 at half time and 1 at the end.
    const double share = 1 - (1 - START_SHARE) * static_cast<double>(in_season.seconds_left) / SEASON_SEC;

    // The seed differs for each season and group, and the engine's sequence is fixed by the C++
    // standard. The board and find_rank can therefore compute the same rivals separately, with
    // nothing stored.
    std::mt19937 random(in_season.number * LEAGUE_GROUP_COUNT + in_group);
    const size_t first_name = random() % RIVALS_PER_GROUP;
    std::vector<board_row> rivals;
    for (int i = 0; i < RIVALS_PER_GROUP; ++i) {
        constexpr size_t NAME_STRIDE = 7;  // shares no factor with the number of names
        // Each rival's goal lies in a band of its own, which spreads them over the group. With
        // band 100, i = 3, a remainder of 42 and share 0.65, the climb is 222, rounded down to
        // 220.
        const int climb = static_cast<int>(share * (band * i + random() % band));
        // With first_name 4 the names run 4, 1, 8 and so on, and none repeats within the group.
        rivals.push_back({.uid = format_text("cpu_rival_{}_{}", in_group, i),
                          .name = std::string(
                              RIVAL_NAMES[in_group - 1][(first_name + NAME_STRIDE * i) % RIVALS_PER_GROUP]),
                          .score = scores.min + climb / SCORE_STEP * SCORE_STEP});
    }
    return rivals;
}

// Builds the board from its top down to the given number of rows. Fetching that many players is
// enough, since the rivals can only push them further down.
std::vector<board_row> make_board(request& in, int in_group, int64_t in_row_count) {
    const season now = season::current(in);
    const score_range scores = scores_of_group(in_group);
    std::vector<board_row> board;
    // Commas in a nickname become spaces because get_ranking_page joins the name with other values
    // by commas. A nickname equal to the uid is sent as an empty name.
    for (auto row =
             in.data.query("SELECT uid, replace(COALESCE(NULLIF(nickname, uid), ''), ',', ' '), score, skin, "
                           "profile FROM arena_scores "
                           "JOIN accounts ON id = account WHERE season = ? AND score >= ? AND score < ? "
                           "ORDER BY score DESC, account LIMIT ?",
                           now.number, scores.min, scores.end, in_row_count);
         row; row.next())
        board.push_back({row.text(0), row.text(1), static_cast<int>(row.integer(2)),
                         static_cast<int>(row.integer(3)), static_cast<int>(row.integer(4))});
    // The board is in descending order, and each rival goes behind the players with the same
    // score.
    for (const board_row& rival : make_rivals(now, in_group))
        board.insert(std::ranges::upper_bound(board, rival.score, std::greater(), &board_row::score), rival);
    if (std::ssize(board) > in_row_count) board.resize(in_row_count);
    return board;
}

reply get_ranking_page(request& in) {
    constexpr int NO_TEAM_LEVEL = 0;
    // The limits also keep the group inside RIVAL_NAMES, which make_rivals indexes with it.
    const int group = static_cast<int>(std::clamp<int64_t>(in.number("league_group"), 1, LEAGUE_GROUP_COUNT));
    const int64_t first = std::clamp<int64_t>(in.number("start_index"), 0, BOARD_ROWS_MAX);
    // A page that starts at 20 with 20 rows needs a board of 40, because ranks depend on the rows
    // above.
    const auto board =
        make_board(in, group, first + std::clamp<int64_t>(in.number("count"), 0, BOARD_ROWS_MAX - first));

    reply page(1);
    for (int64_t index = 0, rank = 1; index < std::ssize(board); ++index) {
        const board_row& row = board[index];
        // Must run before the skip below, so that a page starting amid equal scores has their
        // rank. Scores 90, 80, 80, 70 get ranks 1, 2, 2, 4.
        if (index > 0 && row.score < board[index - 1].score) rank = index + 1;
        if (index < first) continue;
        page.add(row.uid, index, rank, row.score, league_of(row.score).league,
                 format_text("0,{},{},{},{}", row.name, NO_TEAM_LEVEL, row.skin, row.profile));
    }
    return page.end();
}

reply get_record(request& in) {
    const int64_t account = accounts::find(in.data, in.text("uid"));
    if (!account) return reply(0);
    const season now = season::current(in);
    const auto record = season_record::find(in, account, now.number);
    // An account that has not fought this season gets rank 0, with the score it carried over.
    return reply(1, in.text("uid"), record.is_ranked ? find_rank(in, now, record.score) : 0, record.score,
                 league_of(record.score).league, record.wins, record.losses);
}

reply is_ranking_open(request&) { return reply(1, 1); }

// Sent around an account's deletion, which removes its scores by itself.
reply remove_from_ranking(request&) { return reply(1); }

// The empty list means no tables of its own: the scores and their counts belong to the seasons'
// subject.
const subject ranking_subject{"arena_ranking",
                              {},
                              {{"ranking_enable_req", is_ranking_open, access::ANYBODY},
                               {"ranking_pvp_get_redis_req", get_ranking_page, access::ANYBODY},
                               {"ranking_pvp_remove_redis_req", remove_from_ranking},
                               {"pvp_record_get_redis_req", get_record, access::ABOUT_PLAYER}}};

}  // namespace

int find_rank(request& in, const season& in_season, int in_score) {
    const int group = league_of(in_score).group();
    // Sums one row per distinct score instead of one per account. Only strictly higher scores
    // count, so equal ones share a rank, as on the board.
    const int64_t accounts_ahead =
        in.data
            .query("SELECT sum(count) FROM arena_score_counts WHERE season = ? AND score > ? AND score < ?",
                   in_season.number, in_score, scores_of_group(group).end)
            .integer(0);
    const auto rivals_ahead = std::ranges::count_if(
        make_rivals(in_season, group), [&](const board_row& each) { return each.score > in_score; });
    // Two accounts and one rival ahead make rank 4.
    return static_cast<int>(1 + accounts_ahead + rivals_ahead);
}

}  // namespace server::arena
