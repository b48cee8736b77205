/*
 * Pauses a running game while the small options popup is active. set_info takes the pause and
 * became_inactive gives it back, with is_pausing_ remembering whether this popup holds it.
 */
#include "game/device/options/option_mini.h"

#include "engine/scene/component_kind.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"

REGISTER_COMPONENT(ns_option::option_mini);

namespace ns_option {

bool option_mini::set_info(const args&) {
    using ns_scene::scene_enum;
    auto scene = ns_scene::scene_mgr::instance().current_scene_type();
    bool is_game_running = scene != scene_enum::type::LOGIN && scene != scene_enum::type::NONE;
    // The exchange makes a repeated set_info pause only once.
    if (is_game_running && !std::exchange(is_pausing_, true)) game_info_mgr::instance().set_is_pause(true);
    return true;
}

void option_mini::became_inactive() {
    if (std::exchange(is_pausing_, false)) game_info_mgr::instance().set_is_pause(false);
}

}  // namespace ns_option
