/*
 * Makes a message or a yes/no question of the same dialog, depending on whether a callback for no
 * was given.
 */
#include "game/ui/popups/common_popup.h"

#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/core/node_helpers.h"

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::common_popup);

void common_popup::bind(binder& b) {
    dialog_abstract::bind(b);
    b.part("close", btn_close_);
}

bool common_popup::set_info(const args& in_args) {
    if (!dialog_abstract::set_info(in_args)) return false;
    const bool is_question = bool(asked().no);
    // A message has one outcome, so closing it in another way runs the yes callback, too. A
    // question closed without a choice calls nothing, as the base has emptied closed_.
    if (!is_question) closed_ = asked().yes;
    set_is_hide_when_click_dark_layer(!is_question);
    set_text(btn_yes_, is_question ? "@YES" : "@CONFIRM");
    set_visible_obj(btn_no_, is_question);
    set_visible_obj(btn_close_, is_question && asked().has_cross);
    return true;
}

}  // namespace ns_popup
