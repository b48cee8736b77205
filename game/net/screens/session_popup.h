#pragma once
#include <string_view>

#include "game/ui/popups/popup.h"

class label;

namespace ns_network {

// The base of session popups: a title, a text, an exit button and details for support. Only its buttons close
// it.
class session_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override;

  protected:
    virtual void leave();  // the exit button's action; quits by default
    virtual void onInquiryClick();
    // For buttons that bypass the click gate, which is closed after the session has ended.
    static bool may_click();
    void set_message(std::string_view in_text, std::string_view in_warning = {});
    void show_player_info();  // shows the name and the version, for support
    void show_footer(std::string_view in_text);
    static void end_play();  // ends the battle or run in progress

    ref<label> txt_title_;

  private:
    void onExitClick();
    void onReloginClick();

    ref<label> txt_desc_, txt_warning_, txt_player_;
};

}  // namespace ns_network
