#include "game/battle/abilities/cooltime/cooltime_item.h"

#include <algorithm>
#include <cmath>

#include "game/battle/abilities/cooltime/cooltime_enum.h"
#include "game/core/time/timer_helper.h"

namespace ns_cooltime {

using ns_timer::timer_helper;

bool cooltime_item::start_timer(float in_sec) {
    if (in_sec < cooltime_enum::ACTIVE_COOLTIME_MIN) return false;
    cooltime_sec_ = in_sec;
    set_cooltime_remain_sec(in_sec);
    return check_start_timer();
}

bool cooltime_item::check_start_timer() {
    if (timer_type_ == ns_timer::timer_enum::type::NONE) return false;
    if (remain_sec_ <= 0) {
        stop_timer();
        return false;
    }
    const auto complete = [this] {
        stop_timer();
        event_complete.raise();
    };
    const auto update = [this](float in_remain_sec) {
        timer_remain_sec_ = in_remain_sec;
        event_update.raise(in_remain_sec);
    };
    return timer_helper::instance().start_using_sec(
        timer_type_, remain_sec_, use_origin_time_, *this, complete, update, [this] { onTimerUpdateSec(); },
        true);
}

// The timer's "second" is up to a frame too long, so now and then two are taken off to keep in step with it.
void cooltime_item::onTimerUpdateSec() {
    set_cooltime_remain_sec(remain_sec_ - std::max(1.0f, std::floor(remain_sec_ - timer_remain_sec_)));
}

// The timer goes first, so that a listener may start the countdown again.
void cooltime_item::stop_timer() {
    timer_helper::instance().remove_items(timer_type_);
    set_cooltime_remain_sec(-1);
}

bool cooltime_item::is_playing() const {
    return remain_sec_ > 0 && timer_helper::instance().is_exist(timer_type_);
}

int cooltime_item::cooltime_remain_sec_int() const {
    constexpr float SEC_MAX = 1e9f;  // a server may name a time that no int holds
    return static_cast<int>(std::ceil(std::min(remain_sec_, SEC_MAX)));
}

void cooltime_item::set_cooltime_remain_sec(float in_sec) {
    remain_sec_ = in_sec;
    event_update_sec.raise();
}

}  // namespace ns_cooltime
