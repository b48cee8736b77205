#include "game/social/mail/message_box_mgr.h"

#include "engine/base/clocks.h"
#include "game/core/containers/args.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/social/mail/message_box_journal.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_message_box::message_box_mgr)

namespace ns_message_box {

bool message_box_mgr::take(int in_no) { return message_box_connect_mgr::instance().take({in_no}); }

bool message_box_mgr::take_all() {
    std::vector<int> numbers;
    for (const message_box_info& mail : message_box_info_mgr::instance().items()) {
        const bool did_expire = mail.use_expire && mail.expire_time <= clocks::real_time();
        if (mail.is_reward_valid() && !did_expire) numbers.push_back(mail.no);
        if (std::ssize(numbers) == message_box_enum::TAKE_ALL_COUNT_MAX) break;
    }
    return message_box_connect_mgr::instance().take(numbers);
}

bool message_box_mgr::mark_read(int in_no) {
    if (!message_box_info_mgr::instance().mark_read(in_no)) return false;
    message_box_connect_mgr::instance().set_read(in_no);
    event_state_refresh.raise(in_no);
    return true;
}

// The history's response settles and grants whatever the journal holds.
void message_box_mgr::check_take_pending() {
    if (!message_box_journal::instance().is_empty()) message_box_connect_mgr::instance().message_record_get();
}

bool message_box_mgr::show_manage() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::MAIL_BOX);
}

bool message_box_mgr::show_detail(const message_box_info& in_mail) {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::MAIL_DETAIL, {in_mail});
}

}  // namespace ns_message_box
