/*
 * Fills one of two alternative layouts, a player's line or an announcement, and tells the caller
 * whether its text was set. It keeps no message, so show() has to be called again for each change.
 */
#include "game/social/chat/screens/chat_line.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/social/chat/chat_info.h"
#include "game/social/chat/chat_mgr.h"

namespace ns_chat {

void chat_line::bind(binder& b) {
    b.part("player_line", game_obj_player);
    b.part("notice_line", game_obj_notice);
    b.part("img_pic", img_pic);
    b.part("txt_name", txt_name);
    b.part("txt_msg", txt_msg);
    b.part("txt_notice", txt_notice);
}

bool chat_line::show(const chat_info& in_message) {
    // Both layouts are switched on every call, because a recycled row or the strip may have shown
    // the other kind before. For an unknown kind both conditions are false, so nothing old stays
    // visible.
    set_visible_obj(game_obj_player, in_message.is_from_player());
    set_visible_obj(game_obj_notice, in_message.is_announcement());
    if (in_message.is_announcement()) return set_text(txt_notice, in_message.msg);
    if (!in_message.is_from_player()) return false;
    set_img(img_pic, ns_profile::profile_mgr::instance().get_pic(in_message.profile_image_index));
    set_text(txt_name, chat_mgr::str_name(in_message));
    return set_text(txt_msg, in_message.check_lang_forbidden());
}

void chat_line::hide() {
    set_visible_obj(game_obj_player, false);
    set_visible_obj(game_obj_notice, false);
}

}  // namespace ns_chat
