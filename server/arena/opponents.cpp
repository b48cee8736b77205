// The players' snapshots, and who meets whom. A search repeats its offer until that battle has been fought,
// so that leaving and coming back finds no easier opponent.
#include "server/arena/opponents.h"

#include <algorithm>

#include "engine/base/rng.h"
#include "server/accounts.h"
#include "server/arena/leagues.h"
#include "server/arena/seasons.h"
#include "server/arena/snapshots.h"
#include "server/database.h"
#include "server/subject.h"

namespace server::arena {
namespace {

constexpr int LOT_RANGE = 1 << 30;  // each snapshot draws a lot, by which the search picks one at random
constexpr std::string_view NPC_UID = "cpu_team";

// An account that has not fought this season is placed by its latest earlier score, lowered once
// for each season since.
int find_own_league(request& in) {
    return league_of(season_record::find(in, in.account, season::current(in).number).score).league;
}

// Accepts a team only while the run has a round to fight, and files it under that round and the
// player's league at this moment. Sending it again for the same round replaces the row, which then
// has a new id and a new lot.
reply set_snapshot(request& in) {
    const run going = run::find(in);
    const snapshot team{std::string(in.text("data_equipment")), std::string(in.text("data_equipment_equip")),
                        std::string(in.text("data_soldier")), std::string(in.text("data_party"))};
    if (!going.has_round_due() || !team.is_acceptable()) return reply(0);
    in.data.change(
        "INSERT OR REPLACE INTO arena_snapshots (account, round, league, lot, equipment, placement, "
        "soldiers, lineups) "
        "VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
        in.account, going.round, find_own_league(in), rng::random_int(0, LOT_RANGE), team.equipment,
        team.placement, team.soldiers, team.lineups);
    return reply(1);
}

// Somebody with a snapshot of this round, from the nearest league that has one; 0 for nobody.
int64_t pick_player(request& in, const run& in_run, int in_league) {
    const int lot = rng::random_int(0, LOT_RANGE);
    // The player's own league comes first, then one below, one above, two below and two above.
    for (const int league_offset : {0, -1, 1, -2, 2}) {
        // The second pass wraps round to the lowest lot. With lots 10 and 50 in the league and 70
        // drawn, the first pass finds nothing and the second takes 10.
        for (const int lot_min : {lot, 0}) {
            // Leaves out the player and whoever won the last battle. A beaten_by of 0 matches no
            // account, so it excludes nobody else.
            const auto found = in.data.query(
                "SELECT account FROM arena_snapshots WHERE round = ? AND league = ? AND lot >= ? "
                "AND account NOT IN (?, ?) ORDER BY lot LIMIT 1",
                in_run.round, in_league + league_offset, lot_min, in.account, in_run.beaten_by);
            if (found) return found.integer(0);
        }
    }
    return 0;
}

// Replies 1 with a player's team, or 2 or 3 without one, after which the client can ask find_npc.
reply find_enemy(request& in) {
    constexpr int NPC_LEARNING = 2, NPC_FALLBACK = 3;
    constexpr int LEARNING_ROUND_LAST = 3, LEARNING_LEAGUE_LAST = 10;
    run going = run::find(in);
    if (!going.can_start_battle()) return reply(0);
    const int league = find_own_league(in);
    if (going.round <= LEARNING_ROUND_LAST && league <= LEARNING_LEAGUE_LAST) return reply(NPC_LEARNING);

    // A stored offer is kept, and only a battle's result clears it. If pick_player finds nobody,
    // the account stays 0, the query below has no row and the run is not stored, so the next
    // search draws again.
    if (!going.offer_account) going.offer_account = pick_player(in, going, league);
    const auto found = in.data.query(
        "SELECT uid, arena_snapshots.id, league, equipment, placement, soldiers, lineups, COALESCE(nickname, "
        "uid) "
        "FROM arena_snapshots JOIN accounts ON accounts.id = account WHERE account = ? AND round = ?",
        going.offer_account, going.round);
    if (!found) return reply(NPC_FALLBACK);
    // The id is read anew at each search because the opponent may have replaced the snapshot.
    // is_offered compares the client's number with this stored one.
    going.offer_number = found.integer(1);
    going.store(in);
    return reply(1, found.text(0), found.integer(1), found.integer(2), found.text(3), found.text(4),
                 found.text(5), found.text(6), found.text(7));
}

// A retry after a loss meets the round's next team.
int npc_number(const run& in_run) { return in_run.seed + in_run.round * run::HEARTS - in_run.hearts; }

// Without a snapshot for the current round, the rank is a default one.
team_rank find_own_rank(request& in, const run& in_run) {
    const auto own =
        in.data.query("SELECT soldiers, lineups FROM arena_snapshots WHERE account = ? AND round = ?",
                      in.account, in_run.round);
    return own ? snapshot{.soldiers = own.text(0), .lineups = own.text(1)}.rank() : team_rank();
}

// Stores nothing: the number follows from the run, so asking again before the battle names the
// same opponent.
reply find_npc(request& in) {
    const run going = run::find(in);
    const auto team = going.can_start_battle()
                          ? snapshot::of_npc(going.round, npc_number(going), find_own_rank(in, going))
                          : std::nullopt;
    if (!team) return reply(0);
    return reply(1, NPC_UID, npc_number(going), 0, team->equipment, team->placement, team->soldiers,
                 team->lineups);
}

// Only the saves that make up a team, and only those of the opponent on offer.
reply get_enemy_saves(request& in) {
    const run going = run::find(in);
    // The computer must be refused before is_offered, which accepts it. Otherwise its uid would
    // return the saves of the player in offer_account.
    if (in.text("enemy_uid") == NPC_UID ||
        !is_offered(in, going, in.text("enemy_uid"), in.number("enemy_no")))
        return reply(0);
    reply saves(1, 0, "-", 0);
    for (auto row = in.data.query(
             "SELECT name, text FROM saves WHERE account = ? AND name IN ('equipment', 'equipment_equip', "
             "'equipment_preset', 'equipment_hero', 'hero', 'soldier', 'party', 'party_preset', 'jewel', "
             "'jewel_equip', "
             "'jewel_preset', 'talent', 'profile', 'profile_frame', 'skin')",
             going.offer_account);
         row; row.next())
        saves.add(row.text(0), row.text(1));
    return saves.end();
}

// AUTOINCREMENT never reuses an id, so an old offer number cannot come to mean another snapshot.
// The index serves pick_player: round and league are matched exactly, and lots are then read in
// order.
const subject opponents_subject{
    "arena_opponents",
    {"CREATE TABLE arena_snapshots (id INTEGER PRIMARY KEY AUTOINCREMENT, "
     "account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, round INTEGER NOT NULL, league INTEGER "
     "NOT NULL, "
     "lot INTEGER NOT NULL, equipment TEXT NOT NULL, placement TEXT NOT NULL, soldiers TEXT NOT NULL, "
     "lineups TEXT NOT NULL, UNIQUE (account, round))",
     "CREATE INDEX arena_snapshots_by_lot ON arena_snapshots (round, league, lot, account)"},
    {{"pvp_battle_data_set_req", set_snapshot},
     {"pvp_find_enemy_req", find_enemy},
     {"pvp_find_npc_req", find_npc},
     {"pvp_enemy_data_get_req", get_enemy_saves}}};

}  // namespace

// The computer is always on offer: a client falls back to it when it cannot use a player's data.
bool is_offered(request& in, const run& in_run, std::string_view in_uid, int64_t in_number) {
    if (in_uid == NPC_UID) return in_number == npc_number(in_run);
    // The test for a nonzero account is needed because accounts::find returns 0 for an unknown
    // uid, which would equal an empty offer.
    return in_run.offer_account && in_number == in_run.offer_number &&
           accounts::find(in.data, in_uid) == in_run.offer_account;
}

}  // namespace server::arena
