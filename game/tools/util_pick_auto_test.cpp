/*
 * Repeats the backpack card pick a set number of times, taking a random candidate each time. The
 * screen's own events drive the loop: when it is ready a card is selected after a short pause, and
 * when it hides the next pick begins. While a step waits for the screen, a watchdog ends the run
 * if nothing happens. Every ending goes through stop_picks, which logs the state.
 */
#include "game/tools/util_pick_auto_test.h"

#include "engine/base/log.h"
#include "game/core/numbers/random.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_backpack_card::util_pick_auto_test)

namespace ns_backpack_card {

namespace {

// One delay serves as the pause before a step and as the watchdog after it, so each replaces the last.
constexpr std::string_view PICK_TEST_ID = "backpack_card_pick_auto_test";
constexpr float SEC_WATCHDOG = 10, SEC_SELECT = 0.3f, SEC_NEXT = 0.5f;
constexpr int GOODS_ADD_VALUE = 1000;

}  // namespace

void util_pick_auto_test::init() {
    auto& cards = backpack_card_mgr::instance();
    on(cards.event_pick_popup_ready, &util_pick_auto_test::onPopupReady);
    on(cards.event_pick_popup_hide, &util_pick_auto_test::onPopupHide);
    on(cards.event_page_leave, &util_pick_auto_test::onPageLeave);
}

void util_pick_auto_test::start_picks(int in_count_max) {
    count_ = 0;
    count_max_ = in_count_max;
    is_running_ = true;
    next_pick();
}

void util_pick_auto_test::next_pick() {
    // Checked before counting, so a maximum of 0 finishes without a pick.
    if (count_ >= count_max_) return stop_picks("finished", false);
    ++count_;
    auto& goods = ns_goods::goods_mgr::instance();
    const ns_reward::reward_data cost = backpack_card_mgr::instance().calc_pick_cost();
    // Goods are added only when the cost can't be paid, so the run does not stop for lack of keys.
    if (!goods.has_goods(cost, false))
        goods.add_goods(cost.type(), cost.index(), GOODS_ADD_VALUE, PICK_TEST_ID);

    // Armed before do_pick(). If the ready event came during that call, its pause would replace
    // the watchdog; armed afterwards, the watchdog would wipe out the pause.
    arm_watchdog("the pick screen did not open");
    if (!backpack_card_mgr::instance().do_pick()) stop_picks("the pick was refused", true);
}

void util_pick_auto_test::select_card() {
    const auto candidates = backpack_card_info_mgr::instance().pick_pending();
    if (candidates.empty()) return stop_picks("no candidates", true);
    // Armed before the event is raised, for the same reason as in next_pick().
    arm_watchdog("the pick screen did not close");
    backpack_card_mgr::instance().event_pick_select_do.raise(
        random_value(0, static_cast<int>(candidates.size())));
}

void util_pick_auto_test::onPopupReady() { schedule(SEC_SELECT, &util_pick_auto_test::select_card); }

void util_pick_auto_test::onPopupHide() { schedule(SEC_NEXT, &util_pick_auto_test::next_pick); }

void util_pick_auto_test::onPageLeave() { stop_picks("the page was left", false); }

void util_pick_auto_test::schedule(float in_seconds, void (util_pick_auto_test::*in_step)()) {
    // The events also arrive for picks made outside a run, and those must not start a step.
    if (!is_running_) return;
    ns_delay_timer::delay_timer_helper::instance().start_using_sec(PICK_TEST_ID, in_seconds, true, *this,
                                                                   [=, this] { (this->*in_step)(); });
}

void util_pick_auto_test::arm_watchdog(std::string_view in_reason) {
    // The reason is kept as a view, so its text must outlive the delay. The callers pass string
    // literals, which do.
    ns_delay_timer::delay_timer_helper::instance().start_using_sec(
        PICK_TEST_ID, SEC_WATCHDOG, true, *this, [=, this] { stop_picks(in_reason, true); });
}

void util_pick_auto_test::stop_picks(std::string_view in_reason, bool in_is_failure) {
    // Only the first stop of a run reports. Leaving the page after the run has ended does nothing.
    if (!std::exchange(is_running_, false)) return;
    // Removes whatever is still waiting, be it a step or the watchdog, so that nothing fires after
    // the end.
    ns_delay_timer::delay_timer_helper::instance().remove_item_using_sec(PICK_TEST_ID);

    constexpr auto SCREEN = ns_popup::popup_enum::index::BACKPACK_CARD_PICK_RESULT;
    const auto& popups = ns_popup::popup_mgr::instance();
    const auto& store = backpack_card_info_mgr::instance();
    const ns_reward::reward_data cost = backpack_card_mgr::instance().calc_pick_cost();
    std::string pending;
    // Each index brings its own leading space, so 3 and 7 are logged as "[ 3 7 ]".
    for (int index : store.pick_pending()) pending += format_text(" {}", index);
    const std::string state = format_text(
        "{}: run {}, pick_count {}, pending [{} ], keys {}, screen {}", in_reason, count_, store.pick_count(),
        pending, ns_goods::goods_mgr::instance().get_value(cost.type(), cost.index()),
        popups.is_show(SCREEN)      ? "shown"
        : popups.is_loading(SCREEN) ? "loading"
                                    : "closed");
    if (in_is_failure)
        log_error(PICK_TEST_ID, "{}", state);
    else
        log_info(PICK_TEST_ID, "{}", state);
}

}  // namespace ns_backpack_card
