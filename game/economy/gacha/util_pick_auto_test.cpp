/*
 * Repeats one draw request in a coroutine and measures each round. run() prepares the round,
 * starts the draw, waits until the pick state is free again and checks that the journal is gone.
 * The helpers report trouble by calling fail(), which ends in stop() and clears is_running_, so
 * run() has to test that flag after each of them. The figures gather in tally_ and come out as one
 * report.
 */
#include "game/economy/gacha/util_pick_auto_test.h"

#include "engine/base/clocks.h"
#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_pick {

bool util_pick_auto_test::toggle(pick_enum::index in_page, pick_enum::count_type in_count_type,
                                 mode in_mode) {
    // A second toggle stops the test whatever its arguments are; it doesn't switch to the new page
    // or mode.
    if (is_running_) return stop("toggled off");
    if (in_page == pick_enum::index::NONE || in_count_type == pick_enum::count_type::NONE) return false;
    request_ = {in_page, in_count_type};
    mode_ = in_mode;
    // Cleared at the start rather than in stop(), so the figures of the last run can still be read
    // afterwards.
    tally_ = {};
    is_running_ = true;
    on(game_event_mgr::instance().event_save_to_server_succ, [this] { ++tally_.count_save_succ; });
    start(run());
    return true;
}

routine util_pick_auto_test::run() {
    constexpr float SEC_NEXT_REAL = 0.5f, SEC_NEXT_FAST = 0.1f;
    while (tally_.count_start < COUNT_MAX) {
        prepare_round();
        if (!is_running_) co_return;
        // The clock starts before start_draw, so the waits between retries count towards the
        // round's time.
        const double began = clocks::real_time();
        co_await start_draw();
        if (is_running_) co_await wait_for_round_end();
        if (!is_running_) co_return;
        // The pick state can be idle although the commit failed. A journal that is still there
        // gives that away.
        if (pick_info_mgr::instance().has_pick_pending()) co_return fail("the journal was not cleared");

        const double took = clocks::real_time() - began;
        tally_.time_sec_total += took;
        tally_.time_sec_max = std::max(tally_.time_sec_max, took);
        // count_start rose when the draw began and this one rises after the checks, so a failed
        // round shows up as a difference between the two.
        ++tally_.count_succ;
        co_await real_seconds(is_fast() ? SEC_NEXT_FAST : SEC_NEXT_REAL);
    }
    stop("finished");
}

void util_pick_auto_test::prepare_round() {
    constexpr int GOODS_ADD_VALUE = 100'000;
    constexpr int SAVE_QUEUE_WARN = 3, SAVE_QUEUE_STOP = 8;
    if (game_info_mgr::instance().is_error()) return fail("the game is in its error state");

    const int queued_saves = ns_save_data::save_data_connect_mgr::instance().save_queue_count();
    tally_.save_queue_max = std::max(tally_.save_queue_max, queued_saves);
    // A queue of 3 to 7 is counted as a warning, and 8 ends the test. The maximum is noted before
    // that, so the report includes the value that stopped it.
    if (queued_saves >= SAVE_QUEUE_STOP) return fail("the uploads do not keep up");
    if (queued_saves >= SAVE_QUEUE_WARN) ++tally_.count_save_queue_warn;

    // Tops up when the request has a cost that can't be paid now, so a long run doesn't end for
    // lack of goods.
    if (const auto cost = request_.get_cost(); cost && !request_.has_cost(false))
        ns_goods::goods_mgr::instance().add_goods(cost->type(), cost->index(), GOODS_ADD_VALUE,
                                                  "pick_auto_test");
}

routine util_pick_auto_test::start_draw() {
    constexpr int RETRY_COUNT_MAX = 5;
    constexpr float SEC_RETRY = 0.5f;
    for (int retries = 0; !pick_mgr::instance().do_pick(request_); ++retries) {
        // The first try and five retries make six attempts with 2.5 seconds of waiting in all. The
        // sixth refusal fails the test.
        if (retries == RETRY_COUNT_MAX) co_return fail("the draw does not start");
        ++tally_.count_retry;
        co_await real_seconds(SEC_RETRY);
    }
    ++tally_.count_start;
}

routine util_pick_auto_test::wait_for_round_end() {
    constexpr float SEC_WATCHDOG_REAL = 30, SEC_WATCHDOG_FAST = 15, SEC_RESULT_CLOSE = 1.5f;
    // One deadline for the whole round, including the time the result popup is left open. In fast
    // mode do_pick commits at once and leaves the state idle, so the loop normally ends at its
    // first test.
    const double deadline = clocks::real_time() + (is_fast() ? SEC_WATCHDOG_FAST : SEC_WATCHDOG_REAL);
    while (pick_mgr::instance().is_pick_process_ing()) {
        if (clocks::real_time() > deadline) co_return fail("watchdog");
        if (pick_mgr::instance().pick_state() == pick_enum::pick_state::RESULT) {
            co_await real_seconds(SEC_RESULT_CLOSE);
            // Closing the popup sets the state back to IDLE, which is what ends this loop.
            ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::PICK_RESULT_SOLDIER);
        }
        co_await next_frame();
    }
}

void util_pick_auto_test::fail(std::string_view in_reason) {
    log_error("pick_auto_test", "{}: round {}, mode {}, state {}, journal {}", in_reason, tally_.count_start,
              mode_, pick_mgr::instance().pick_state(), pick_info_mgr::instance().has_pick_pending());
    stop(in_reason);
}

bool util_pick_auto_test::stop(std::string_view in_reason) {
    // The flag falls before anything else, so a repeated stop does nothing and can't show a second
    // report.
    if (!std::exchange(is_running_, false)) return false;
    stop_all();
    off(game_event_mgr::instance().event_save_to_server_succ);
    // The average divides by at least 1, since a test may stop before any round has succeeded.
    const std::string report = format_text(
        "Draw test, {0}: {1} of {2} rounds, {3} retries, average {4} s, longest {5} s; "
        "{6} uploads, at most {7} queued, {8} queue warnings",
        in_reason, tally_.count_succ, tally_.count_start, tally_.count_retry,
        static_cast<float>(tally_.time_sec_total / std::max(tally_.count_succ, 1)),
        static_cast<float>(tally_.time_sec_max), tally_.count_save_succ, tally_.save_queue_max,
        tally_.count_save_queue_warn);
    log_info("pick_auto_test", "{}", report);
    ns_notice::notice_mgr::instance().show_error_notice_using_str(report);
    return true;
}

}  // namespace ns_pick
