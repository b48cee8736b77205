#pragma once
#include "game/device/lang/lang_enum.h"
#include "game/ui/popups/popup.h"

class label;

namespace ns_lang_select_confirm {

// Confirms a language change, which restarts from the login scene.
class lang_select_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override { set_is_hide_when_click_dark_layer(false); }
    bool set_info(const args& in_args) override;
    void update() override;

  private:
    void onConfirmClick();

    ref<label> txt_desc_;
    lang_enum::lang_type lang_type_ = lang_enum::lang_type::NONE;
};

}  // namespace ns_lang_select_confirm
