/*
 * Carries a draw from request to grant. do_pick checks the request, rolls the results, and pays
 * and journals them in one write; then either a listener plays the reveal or pick_process commits
 * at once. The commit reads the journal rather than the request, so a draw left by an earlier
 * session takes the same path through check_pick_pending. The shared pick state goes to ANI when a
 * draw starts, and set_fail returns it to IDLE on the failures after that.
 */
#include "game/economy/gacha/util_pick.h"

#include "engine/base/format_text.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/util_mileage.h"
#include "game/economy/gacha/util_roll.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/scenes/front/lobby/strip/util_feed_report.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_pick::util_pick {

using ns_network::session;
using ns_reward::reward_data_list;
using ns_save_data::save_data_mgr;

namespace {

enum class failure { SILENT, NOTICE, DISCONNECT };

// Always returns false, so that callers can end with it in one expression. It frees the pick state
// first, since a state left at ANI would keep the gacha busy.
bool set_fail(failure in_failure) {
    pick_mgr::instance().set_current_pick_state(pick_enum::pick_state::IDLE);
    if (in_failure != failure::SILENT) ns_notice::notice_mgr::instance().show_error_notice();
    if (in_failure == failure::DISCONNECT) session::instance().disconnect("pick");
    return false;
}

bool is_ad(const pick_request& in_request) { return in_request.count_type == pick_enum::count_type::AD; }

// Starts the server's exception check, without waiting for its response.
bool start_pick(const pick_request& in_request) {
    // An ad draw uses its own label, and the same label must be used in both session calls below.
    // If check_exception returns false, a check of that label that is still under way also lets
    // the draw go on.
    const std::string_view label = is_ad(in_request) ? "pick_after_ad" : "pick";
    pick_mgr::instance().set_current_pick_state(pick_enum::pick_state::ANI);
    return session::instance().check_exception(label) || session::instance().is_exception_type_ing(label);
}

// Made when the draw is paid, so the journal keeps the banner's soldier and end time even if the
// banner ends before the commit.
pickup_booking make_pickup_booking(pick_enum::index in_page, int in_count) {
    const auto& banners = pickup_soldier_mgr::instance();
    const int soldier = banners.get_soldier_index(in_page);
    return {soldier, banners.get_end_time(soldier), in_count};
}

// An ad draw costs nothing here: the day's limit is ad_info_mgr's, and this count is only kept.
bool sub_cost(const pick_request& in_request) {
    if (is_ad(in_request)) {
        pick_info_mgr::instance().add_ad_count(in_request.page, 1);
        return true;
    }
    // A request without a cost fails here instead of being drawn for free.
    const auto cost = in_request.get_cost();
    return cost && ns_goods::goods_mgr::instance().sub_goods(
                       *cost, format_text("pick i {0}, t {1}", in_request.page, in_request.count_type));
}

bool do_confirm(const pick_draw& in_draw) {
    // The results are journaled before the player sees them, so restarting the game can't change
    // the roll.
    auto journal = pick_pending_data::make(in_draw);
    if (!journal.is_valid()) return set_fail(failure::NOTICE);
    if (is_pickup_page(journal.pick_index))
        journal.pickup = make_pickup_booking(journal.pick_index, journal.pick_count);

    auto& saves = save_data_mgr::instance();
    bool did_pay = false;
    // The cost comes first in the condition: if it can't be taken, no journal is set and there is
    // nothing to commit.
    saves.write_together(
        [&] { did_pay = sub_cost(in_draw.request) && pick_info_mgr::instance().set_pick_pending(journal); });
    if (!did_pay) return set_fail(failure::DISCONNECT);
    // Before any result is seen. A draw that an ad pays for is written together with its view.
    if (!is_ad(in_draw.request)) saves.save_now();
    saves.save_auto({.force = true});
    return true;
}

void add_progress(pick_enum::index in_page, int in_count) {
    using quest = ns_quest::quest_enum::condition;
    using namespace ns_mission::daily;
    // Soldier pages count for both the daily mission and the quest, the normal jewel page for its
    // quest alone. Other pages add no progress.
    if (is_type_soldier(in_page)) {
        mission_daily_info_mgr::instance().add_value(mission_daily_enum::condition::HERO_SUMMON, in_count);
        ns_quest::quest_info_mgr::instance().add_count(quest::HERO_SUMMON, -1, in_count);
    } else if (in_page == pick_enum::index::JEWEL_NORMAL) {
        ns_quest::quest_info_mgr::instance().add_count(quest::GEM_SUMMON, -1, in_count);
    }
}

void add_count_and_mileage(const pick_pending_data& in_journal, std::string_view in_reason) {
    const auto page = in_journal.pick_index;
    const int count = in_journal.pick_count;
    // Pickup pages return here, so they earn pickup mileage and no summon mileage. A journal
    // without a booking uses the banner as it is now.
    if (is_pickup_page(page))
        return util_mileage::book_pickup(in_journal.pickup.value_or(make_pickup_booking(page, count)),
                                         in_reason);

    // Only the normal soldier page feeds this counter, which the count reward is paid from. The
    // summon mileage below goes to every page that isn't a pickup page.
    if (page == pick_enum::index::SOLDIER_NORMAL)
        pick_info_mgr::instance().add_pick_count(pick_enum::main_type::SOLDIER, count);
    ns_user::user_info_mgr::instance().add_goods(ns_goods::goods_enum::goods_type::MILEAGE_SUMMON, count,
                                                 in_reason);
}

// False, and the journal stays, when nothing could be granted.
bool do_commit() {
    auto& record = pick_info_mgr::instance();
    // A copy, because book_draw clears the journal while its values are still needed for the
    // result, the event and the log. Callers must have checked that a journal is pending.
    const pick_pending_data journal = *record.get_pick_pending();
    const auto page = journal.pick_index;
    const std::string reason = format_text("pick_{0}", page);
    reward_data_list results = journal.make_draw().results;
    util_roll::convert_duplicates(results);  // a soldier may have joined since the roll

    reward_data_list granted;
    // Handed to claim so that the counters, the mileage and the clearing of the journal go with
    // the grants. Clearing it separately could grant a draw twice or lose it.
    const auto book_draw = [&] {
        add_count_and_mileage(journal, reason);
        add_progress(page, journal.pick_count);
        record.clear_pick_pending();
    };
    // The merged list is what gets granted, while the feed report and the result popup use the
    // unmerged one, with an entry for each result.
    if (!ns_reward::claim(results.merged(), reason, granted, book_draw)) return false;

    ns_lobby_strip::util_feed_report::report_pick(results);
    save_data_mgr::instance().save_auto();
    auto& gacha = pick_mgr::instance();
    gacha.set_current_pick_state(pick_enum::pick_state::PACKET_RECEIVED);
    // When a result is shown, the popup holds the state and returns it to IDLE on closing. Without
    // one nobody else would, so it is done here.
    if (gacha.auto_test().is_fast() || !gacha.show_result(page, journal.count_type, results))
        gacha.set_current_pick_state(pick_enum::pick_state::IDLE);
    gacha.event_pick_complete.raise(page);
    ns_log::log_connect_mgr::instance().pick_log(granted);
    return true;
}

}  // namespace

// Up to the banner check a refusal leaves the pick state alone, because nothing has started. From
// the cost check on, failures go through set_fail.
bool do_pick(const pick_request& in_request) {
    auto& gacha = pick_mgr::instance();
    if (convert_to_main_type(in_request.page) == pick_enum::main_type::NONE || in_request.pick_count() < 1 ||
        !gacha.is_pick_enable_state() || !pick_prob_mgr::instance().is_ready())
        return false;
    if (pick_info_mgr::instance().has_pick_pending()) {  // a new journal would overwrite a paid draw
        // Finishes the older draw instead of the requested one. The result is still false, so the
        // caller has to ask again for its own draw.
        check_pick_pending();
        return false;
    }
    if (!is_ad(in_request) && is_pickup_page(in_request.page) &&
        !pickup_soldier_mgr::instance().is_pickup_ing(in_request.page))
        return ns_notice::refuse("PICKUP_END");
    // start_pick has to come last: it changes the state and contacts the server, which should not
    // happen for a draw that can't be paid or isn't in the lobby.
    if (!in_request.has_cost(true) || !ns_scene::scene_mgr::instance().is_current_scene_lobby() ||
        !start_pick(in_request))
        return set_fail(failure::SILENT);

    const pick_draw draw{in_request, util_roll::make_results(in_request)};
    if (!do_confirm(draw)) return false;

    // With the result popup already open, as when drawing again from it, the new results go
    // straight into it.
    const bool skips_reveal =
        gacha.auto_test().is_fast() ||
        ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::PICK_RESULT_SOLDIER);
    // If a listener takes the reveal, the commit is left to a later pick_process call. If the
    // reveal is skipped or nobody takes it, the draw is committed right here.
    return (!skips_reveal && gacha.event_pick_ani_start.raise(draw)) || pick_process();
}

bool pick_process() {
    // The commit clears the journal, so a second call after the same reveal finds nothing and
    // grants nothing.
    if (!pick_info_mgr::instance().has_pick_pending()) return false;
    if (!game_info_mgr::instance().is_process_enable())
        return set_fail(failure::SILENT);  // the lobby retries
    return do_commit() || set_fail(failure::DISCONNECT);
}

// Unlike pick_process, which keeps the journal and disconnects when a commit fails, this drops it.
// While the game can't process yet, the journal stays for a later try.
bool check_pick_pending() {
    auto& record = pick_info_mgr::instance();
    if (!record.has_pick_pending() || !game_info_mgr::instance().is_process_enable()) return false;
    if (do_commit()) return true;
    record.clear_pick_pending();  // it can never give anything, and would block every later draw
    return false;
}

}  // namespace ns_pick::util_pick
