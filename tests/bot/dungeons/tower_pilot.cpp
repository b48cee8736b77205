/*
 * Plays tower floors from the lobby and checks what the lobby shows after each try. watch_lobby
 * reads a standing, compares it with the one kept in last_, and books a try when floor, resting
 * soldiers or essence have moved. audit_try then holds the difference against the tower's rules,
 * so it has to run before last_ is overwritten. lobby_move enters the tower or recovers soldiers
 * until watch_lobby sets a result.
 */
#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "game/modes/dungeons/tower/dungeon_vell_enum.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/bot/common_moves.h"
#include "tests/bot/dungeons/dungeon_pilot.h"

namespace bot {

namespace {
constexpr int PARTY_SIZE = 4;
constexpr int ESSENCE_PER_FLOOR = 10, FLOORS_PER_EXTRA_ESSENCE = 10;
}  // namespace

tower_pilot::standing tower_pilot::standing::read() {
    const bool is_top_cleared = reads("btn_enter", "SWEEP");
    // With SWEEP on the button the shown floor counts as climbed too: a shown 50 reads as 51, so
    // it differs from a 50 read before the floor was cleared.
    return {.floor = player::number("txt_floor") + is_top_cleared,
            .resting = player::number("txt_resting"),
            .essence = ns_user::user_info_mgr::instance().essence_vell()};
}

bool tower_pilot::is_saved_in(std::string_view in_file) const {
    return contains_any(in_file, {"dungeon_vell", "equipment"});
}

// A player knows how many soldiers they own.
bool tower_pilot::has_rested_party() {
    int owned = 0;
    for (const auto& entry : ns_unit::soldier::soldier_info_mgr_my::instance().items())
        owned += entry.item->is_alive();
    // With 11 owned and 8 resting, 3 are left, which is too few for a party of 4.
    return owned - player::number("txt_resting") >= PARTY_SIZE;
}

// For free once a day, and then for sand, until the evening has been long enough.
bool tower_pilot::can_recover() const {
    constexpr int TRIES_MAX = 8;
    using tower = ns_dungeon_vell::dungeon_vell_enum;
    // The free recovery is not held to TRIES_MAX; paying in sand is.
    return reads("recover/price", "FREE") ||
           (booked_tries_ < TRIES_MAX &&
            ns_user::user_info_mgr::instance().sand_vell() >= tower::RECOVER_GOODS_COST);
}

void tower_pilot::watch_lobby() {
    const standing now = standing::read();
    // Zero means that no standing has been read yet. The first one is just the baseline and books
    // no try.
    if (first_floor_ == 0) {
        first_floor_ = now.floor;
    } else if (now.resting > last_.resting || now.floor != last_.floor || now.essence != last_.essence) {
        audit_try(now);
        ++booked_tries_;
        // Lets lobby_move tell whether the game is still in the run in which the last try was
        // booked.
        run_count_at_booking_ = run_count_;
    }
    last_ = now;

    const bool is_top_cleared = reads("btn_enter", "SWEEP");
    // Comes after the booking, so the last try counts. A single floor climbed since the first
    // reading makes it a "clear", whether or not the top was reached.
    if (is_top_cleared || !(has_rested_party() || can_recover()))
        result_ = now.floor > first_floor_ ? "clear" : "defeat";
}

// One try uses up one party, and either pays for one floor or pays nothing.
void tower_pilot::audit_try(const standing& in_now) const {
    const int climbed = in_now.floor - last_.floor;
    // The bonus goes by the floor before the climb, in whole tens: from floor 27 to 28 it is 1 *
    // (10 + 27 / 10) = 12 essence. A failed try makes it 0.
    const int64_t essence_due = climbed * (ESSENCE_PER_FLOOR + last_.floor / FLOORS_PER_EXTRA_ESSENCE);
    if (in_now.resting != last_.resting + PARTY_SIZE || climbed < 0 || climbed > 1 ||
        in_now.essence != last_.essence + essence_due)
        log_error("bot", "a try on floor {} climbed {}, paid {} essence and used up {} soldiers", last_.floor,
                  climbed, in_now.essence - last_.essence, in_now.resting - last_.resting);
}

move tower_pilot::lobby_move() {
    // If neither a party nor a recovery were left, watch_lobby would have set the result already.
    move chosen = tap_move(player_, {has_rested_party() ? "btn_enter" : "recover"});
    // On the way back to a shop that a restart closed, the shop is what has to look the same.
    if (run_count_ == run_count_at_booking_) {
        chosen.view = [] {
            const auto& tower = ns_dungeon_vell::dungeon_vell_info_mgr::instance();
            return format_text("{}, {}, shop {}, {} with {} HP left", player::text("txt_floor"),
                               player::text("txt_resting"), player::text("txt_lv"),
                               player::text("boss_bars/txt_name"), tower.monster_hp().ToString());
        };
    }
    return chosen;
}

std::string tower_pilot::report() const {
    return format_text("stage tower-{} floors {} tries {} fight {}", first_floor_, last_.floor - first_floor_,
                       booked_tries_, fights_.seconds());
}

}  // namespace bot
