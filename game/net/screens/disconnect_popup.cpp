/*
 * Fills the popup that tells the player the session is over. set_info picks the message, shows the
 * support details, offers one way out and ends the play in progress. The clicks themselves are
 * handled in session_popup.
 */
#include "game/net/screens/disconnect_popup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_network {

using ns_scene::scene_enum;

REGISTER_COMPONENT(ns_network::disconnect_popup);

void disconnect_popup::bind(binder& b) {
    session_popup::bind(b);
    b.part("btn_relogin", game_obj_btn_relogin_);
    b.part("btn_exit", game_obj_btn_exit_);
}

bool disconnect_popup::set_info(const args& in_args) {
    if (in_args.count() < 2) return false;
    const auto& lang = lang_mgr::instance();
    const auto reason = convert_to_type<std::string>(in_args, 0);
    // An empty reason falls back to the standard text even when the flag asks to show it.
    const bool shows_reason = !reason.empty() && convert_to_type<bool>(in_args, 1);
    set_text(txt_title_, lang.get_text("DISCONNECT"));
    set_message(shows_reason ? reason : lang.get_text("DISCONNECT_DESC"));
    // Has to follow set_message, which hides the player line.
    show_player_info();
    // The title, and the operator tool, which is none of the game's scenes, can only be left.
    const bool is_in_game = ns_scene::scene_mgr::instance().current_scene_index() > scene_enum::index::LOGIN;
    // Exactly one of the two buttons shows: relogin past the login scene, otherwise exit.
    set_visible_obj(game_obj_btn_relogin_, is_in_game);
    set_visible_obj(game_obj_btn_exit_, !is_in_game);
    end_play();
    return true;
}

}  // namespace ns_network
