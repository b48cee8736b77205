/*
 * Shows timed buffs as icons that count down. set_info() takes elapsed and total seconds and
 * either hides the icon or updates its text, gauge and animation. A tap sends the icon's text
 * through event_tooltip_show to the tooltip, which listens even while hidden.
 */
#include "game/scenes/battle/hud/buff_list.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/time/time_mgr.h"
#include "game/ui/effects/util_ani.h"

REGISTER_COMPONENT(ns_scene_ingame::buff::buff_speed);
REGISTER_COMPONENT(ns_scene_ingame::buff::buff_tooltip);
REGISTER_COMPONENT(ns_scene_ingame::buff::buff_list);

namespace ns_scene_ingame::buff {

namespace {
constexpr int BUFF_ENDING_BELOW_SEC = 10;
}

void buff_abstract::bind(binder& b) {
    b.part("gauge", gauge_);
    b.action("onClick", &buff_abstract::onClick);
}

bool buff_abstract::set_info(int in_sec_current, int in_sec_max) {
    const int remain = in_sec_max - in_sec_current;
    // Past this test in_sec_max is at least 2, so the division below can't be by zero.
    if (in_sec_current <= 0 || remain < 1) {
        hide();
        return false;
    }
    set_text(gauge_, ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, remain));
    set_value(gauge_, static_cast<float>(remain) / static_cast<float>(in_sec_max));
    body().set_active(true);
    // With 30 s in all, 20 elapsed leaves 10 and stays IDLE, while 21 leaves 9 and turns to TIME.
    const state next = remain < BUFF_ENDING_BELOW_SEC ? state::TIME : state::IDLE;
    // Plays only on a change, so regular updates don't restart the animation. hide() resets the
    // state to NONE, so the next showing plays again.
    if (std::exchange(current_state_, next) != next)
        util_ani::ani_play(body().get<animator>(), next == state::TIME ? "Time" : "Idle");
    return true;
}

void buff_abstract::hide() {
    current_state_ = state::NONE;
    body().set_active(false);
}

void buff_abstract::onClick() { game_event_mgr::instance().event_tooltip_show.raise_forced(str_tooltip()); }

void buff_tooltip::bind(binder& b) {
    b.part("txt", txt_);
    b.action("onClick", &buff_tooltip::hide);
}

void buff_tooltip::listen() {
    listen_while_inactive();
    on(game_event_mgr::instance().event_tooltip_show, [this](const std::string& in_text) {
        // An empty text closes the tooltip.
        body().set_active(!in_text.empty() && set_text(txt_, in_text));
    });
}

void buff_list::bind(binder& b) {
    b.parts("buff", items_);
    b.part("tooltip", tooltip_);
}

void buff_list::init() {
    for (const auto& each : items_) set_visible_obj(each, false);
    set_visible_obj(tooltip_, false);
}

}  // namespace ns_scene_ingame::buff
