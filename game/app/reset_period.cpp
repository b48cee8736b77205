/*
 * Follows a period to its end and confirms the reset to the server. count_down takes in the
 * server's answer and sets the next countdown. complete_when_saved arms a timer and a listener for
 * uploaded saves, and either of them can lead to complete, which disarms both before it sends the
 * packet.
 */
#include "game/app/reset_period.h"

#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/cooltime/cooltime_abstract.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/save/sync/save_data_connect_mgr.h"

using ns_delay_timer::delay_timer_helper;

void reset_period::start_countdown(float in_seconds) { countdown().start_timer(in_seconds); }

bool reset_period::count_down(int in_state, int in_seconds) {
    // Collected with |=, so a later answer with another state doesn't erase a due reset before
    // take_due has.
    is_due_ |= in_state == 0;
    bool is_enabled = game_info_mgr::instance().is_process_enable();
    // An answer of 0 seconds or less also waits RETRY_SEC, as it gives no time to count.
    start_countdown(is_enabled && in_seconds > 0 ? static_cast<float>(in_seconds) : RETRY_SEC);
    return is_enabled;
}

void reset_period::complete_when_saved() {
    bool is_first = delay_timer_helper::instance().start_using_sec(
        complete_packet_, LONGEST_SAVE_SEC, true, *this, [this] { complete(); }, false);
    if (is_first) on(game_event_mgr::instance().event_save_to_server_succ, &reset_period::onSaveSucc);
}

void reset_period::onSaveSucc() {
    // An upload that leaves others queued isn't enough.
    if (ns_save_data::save_data_connect_mgr::instance().save_queue_count() < 1) complete();
}

void reset_period::cancel_completion() {
    delay_timer_helper::instance().remove_item_using_sec(complete_packet_);
    off(game_event_mgr::instance().event_save_to_server_succ);
}

void reset_period::complete() {
    cancel_completion();
    if (!game_info_mgr::instance().is_new_user())
        game_connect_mgr::instance().send_as_player(complete_packet_);
}
