/*
 * Fills the announcement of a reward with its picture and texts, and raises an event once the
 * popup has agreed to hide, so that whoever waits for it can go on.
 */
#include "game/modes/maze_events/cards/take_popup.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"

namespace ns_maze_obj {

void take_popup::bind(binder& b) {
    popup::bind(b);
    b.part("img_pic", img_pic_);
    b.part("txt_title", txt_title_);
    b.part("txt_ability", txt_ability_);
}

bool take_popup::hide(bool in_use_tween, bool in_use_esc) {
    // Without this check a refused hide would be reported to the listeners as a success.
    if (!popup::hide(in_use_tween, in_use_esc)) return false;
    game_event_mgr::instance().event_reward_take_popup_hide_succ.raise();
    return true;
}

void take_popup::set_face(const sprite* in_pic, std::string_view in_title, std::string_view in_ability) {
    set_img(img_pic_, in_pic);
    set_text(txt_title_, in_title);
    set_text(txt_ability_, in_ability);
}

}  // namespace ns_maze_obj
