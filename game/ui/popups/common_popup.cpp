#include "game/ui/popups/common_popup.h"

#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::common_popup);

void common_popup::bind(binder& b) {
    dialog_abstract::bind(b);
    b.part("close", btn_close_);
}

bool common_popup::set_question(const args& in_args) {
    if (!dialog_abstract::set_question(in_args)) return false;
    bool is_question = bool(no_);
    if (!is_question) closed_ = yes_;
    set_is_hide_using_back_btn(convert_to_type<bool>(in_args, 4, true));
    set_is_hide_when_click_dark_layer(!is_question);
    set_text(btn_yes_, is_question ? "@YES" : "@CONFIRM");
    set_visible_obj(btn_no_, is_question);
    set_visible_obj(btn_close_, is_question && convert_to_type<bool>(in_args, 5));
    return true;
}

}  // namespace ns_popup
