/*
 * Shows a dark screen after a time without input and ends it at the next input. sleep_mode_timer
 * measures the idle time and asks game_mgr to show the mode. Once sleep_mode_popup is fully shown,
 * it limits drawing to its own layer and those above, and it must lift that limit however it ends.
 */
#include "game/ui/popups/sleep_mode_popup.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/input/input.h"
#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/core/layer_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_popup {
namespace {

// Starts the sleep mode of a battle scene once nobody has touched the screen for a while.
class sleep_mode_timer : public component {
  public:
    void update() override {
        // A held finger or a running tutorial counts as activity, so the full wait begins only
        // after it ends.
        const bool is_needed = !input::touches().empty() || input::is_any_released() ||
                               ns_tutorial::tutorial_mgr::instance().is_playing_anything();
        untouched_sec_ = is_needed ? 0 : untouched_sec_ + clocks::real_frame_time();
        if (untouched_sec_ < game_enum::SLEEP_MODE_SEC) return;
        // Reset before the setting is checked: with the mode turned off, a new period begins
        // instead of a check in every frame.
        untouched_sec_ = 0;
        if (game_info_mgr::instance().use_sleep_mode()) game_mgr::instance().show_sleep_mode();
    }

  private:
    float untouched_sec_ = 0;
};

}  // namespace

REGISTER_COMPONENT(ns_popup::sleep_mode_popup);
REGISTER_COMPONENT(ns_popup::sleep_mode_timer);

void sleep_mode_popup::bind(binder& b) {
    popup::bind(b);
    b.part("state", txt_state_);
}

void sleep_mode_popup::show_complete() {
    popup::show_complete();
    // Waits for the end of the opening, because the scene below disappears as soon as this is set.
    renderer::set_lowest_layer(static_cast<int>(layer_enum::index::SLEEP));
}

void sleep_mode_popup::update() {
    const bool is_fighting = ns_battle::battle_info_mgr::instance().is_battle_ing();
    set_text(txt_state_,
             lang_mgr::instance().get_text(is_fighting ? "SLEEP_MODE_FIGHTING" : "SLEEP_MODE_WAITING"));
    const bool is_touched = std::ranges::count(input::touches(), touch::phase::ENDED, &touch::state) > 0;
    // Reacts to the end of a touch, so a held finger closes the popup only when it lifts.
    if (is_touched || input::is_any_released()) onBgClick();
}

bool sleep_mode_popup::hide(bool in_use_tween, bool in_use_esc) {
    // Comes before the base call, so the scene is drawn again while the popup closes.
    renderer::set_lowest_layer(0);
    return popup::hide(in_use_tween, in_use_esc);
}

// Music that was asked for meanwhile was refused, so the scene chooses again.
bool sleep_mode_popup::hide_internal() {
    game_event_mgr::instance().event_bgm_set.raise();  // arrives in the next frame
    return popup::hide_internal();
}

void sleep_mode_popup::destroyed() {
    popup::destroyed();
    // Covers destruction without hide(), which would otherwise leave the lower layers undrawn.
    renderer::set_lowest_layer(0);
}

}  // namespace ns_popup
