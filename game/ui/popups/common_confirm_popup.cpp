#include "game/ui/popups/common_confirm_popup.h"

#include "engine/render/shape.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/styles.h"
#include "engine/ui/button.h"
#include "game/core/containers/args.h"

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::common_confirm_popup);

bool common_confirm_popup::set_info(const args& in_args) {
    if (!dialog_abstract::set_info(in_args)) return false;
    closed_ = no_;
    set_is_hide_when_click_dark_layer(false);
    set_text(btn_yes_, convert_to_type<std::string>(in_args, 4, "@CONFIRM"));
    set_is_hide_using_back_btn(convert_to_type<bool>(in_args, 5, true));
    color fill;
    styles::read_color(convert_to_type<bool>(in_args, 6) ? "coral" : "teal", fill);
    if (auto* face = btn_yes_->body().get<shape>()) face->set_fill(fill);
    return true;
}

}  // namespace ns_popup
