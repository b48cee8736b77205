#include "game/ui/popups/dialog_abstract.h"

#include <utility>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/core/containers/args.h"

namespace ns_popup {

void dialog_abstract::bind(binder& b) {
    popup::bind(b);
    b.part("title", txt_title_);
    b.part("message", txt_desc_);
    b.part("yes", btn_yes_);
    b.part("no", btn_no_);
    b.action("onYesClick", &dialog_abstract::onYesClick);
    b.action("onNoClick", &dialog_abstract::onNoClick);
}

bool dialog_abstract::set_info(const args& in_args) {
    if (in_args.count() < 4) return false;
    set_text(txt_title_, convert_to_type<std::string>(in_args, 0));
    set_text(txt_desc_, convert_to_type<std::string>(in_args, 1));
    yes_ = convert_to_type<callback>(in_args, 2);
    no_ = convert_to_type<callback>(in_args, 3);
    closed_ = {};
    return true;
}

void dialog_abstract::update() {
    if (is_enter_released()) onYesClick();
}

void dialog_abstract::choose(callback& inout_callback) {
    callback given = std::exchange(inout_callback, {});
    closed_ = {};
    hide();
    if (given) given();
}

// Calls back at once, because after the fade the popup may hold another question.
bool dialog_abstract::hide(bool in_use_tween, bool in_use_esc) {
    callback given = std::exchange(closed_, {});
    popup::hide(in_use_tween, in_use_esc);
    if (given) given();
    return true;
}

}  // namespace ns_popup
