#include "game/ui/popups/dialog_abstract.h"

#include <utility>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/ui/popups/popup_mgr.h"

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
    const bool is_open = state() == popup_enum::state::SHOWING || state() == popup_enum::state::NORMAL;
    if (!is_open) return set_question(in_args);

    const auto text = [](const args& in_from, int in_at) {
        return convert_to_type<std::string>(in_from, in_at);
    };
    const bool is_same = text(in_args, 0) == text(asked_, 0) && text(in_args, 1) == text(asked_, 1);
    if (body().parent()->children().back() != &body()) {
        // Below another popup, which may be the one that asks now.
        if (!is_same) waiting_.insert(waiting_.begin(), asked_);
        popup_mgr::instance().move_to_top(popup_index());
    } else if (!is_same) {
        waiting_.push_back(in_args);
        return true;
    }
    return set_question(in_args);
}

bool dialog_abstract::set_question(const args& in_args) {
    asked_ = in_args;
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

bool dialog_abstract::hide_internal() {
    const auto index = popup_index();
    const std::vector<args> next = std::move(waiting_);
    const bool is_hidden = popup::hide_internal();
    for (const args& each : next) popup_mgr::instance().show(index, each);
    return is_hidden;
}

}  // namespace ns_popup
