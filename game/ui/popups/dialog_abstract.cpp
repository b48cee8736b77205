/*
 * Carries a question from set_info to its callback. A choice goes through choose() and any other
 * closing through hide(). Both take the callback out of its field before the popup closes, so that
 * closing it again can't run it twice.
 */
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
    asked_ = convert_to_type<question>(in_args, 0);
    if (asked_.text.empty()) return false;
    set_text(txt_title_, asked_.title);
    txt_title_->body().parent()->set_active(!asked_.title.empty());  // its ribbon
    set_text(txt_desc_, asked_.text);
    set_is_hide_using_back_btn(asked_.is_hide_using_back_btn);
    // Drops what an earlier question left behind. A derived class therefore sets closed_ only
    // after this call.
    closed_ = {};
    return true;
}

void dialog_abstract::update() {
    if (is_enter_released()) onYesClick();
}

// closed_ is emptied before hide(), which would otherwise call it in addition to the choice. The
// callback is held in a local, so it survives if the popup is given a new question.
void dialog_abstract::choose(std::function<void()>& inout_callback) {
    const auto given = std::exchange(inout_callback, {});
    closed_ = {};
    hide();
    if (given) given();
}

// When the popup fades out, the callback runs as the fade begins, not at its end.
bool dialog_abstract::hide(bool in_use_tween, bool in_use_esc) {
    const auto given = std::exchange(closed_, {});
    popup::hide(in_use_tween, in_use_esc);
    if (given) given();
    return true;
}

}  // namespace ns_popup
