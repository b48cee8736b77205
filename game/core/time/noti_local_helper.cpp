/*
 * Passes local notifications to the device, using the number of the kind as the id, so scheduling
 * and cancelling refer to the same one. The player's choices are consulted only when sending. A
 * player change cancels everything scheduled.
 */
#include "game/core/time/noti_local_helper.h"

#include "engine/device/device.h"
#include "engine/device/notifications.h"
#include "game/app/game_event_mgr.h"
#include "game/core/time/noti_local_info_mgr.h"
#include "game/device/lang/lang_mgr.h"

CREATE_MANAGER(lib_noti::noti_local_helper)

namespace lib_noti {

void noti_local_helper::init() {
    on(game_event_mgr::instance().event_player_change, [this] { cancel_all(); });
}

routine noti_local_helper::check_permission() {
    device::reminders().ask_permission();
    // Any answer ends the wait, a refusal included.
    co_await until([] { return device::reminders().state() != notifications::permission::PENDING; });
}

bool noti_local_helper::send(type in_type, double in_seconds) {
    // Also refuses NONE, which is never in use.
    if (!noti_local_info_mgr::instance().is_using(in_type)) return false;
    auto& texts = lang_mgr::instance();
    // Every kind except OFFLINE takes the gold safe texts, so a new kind needs its own keys here.
    bool is_offline = in_type == type::OFFLINE;
    return device::reminders().schedule(
        static_cast<int>(in_type), texts.get_text(is_offline ? "NOTI_OFFLINE_TITLE" : "NOTI_GOLD_SAFE_TITLE"),
        texts.get_text(is_offline ? "NOTI_OFFLINE_DESC" : "NOTI_GOLD_SAFE_DESC"), in_seconds);
}

bool noti_local_helper::cancel(type in_type) {
    return in_type > type::NONE && device::reminders().cancel(static_cast<int>(in_type));
}
bool noti_local_helper::cancel_all() { return device::reminders().cancel_all(); }

}  // namespace lib_noti
