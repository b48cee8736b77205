#pragma once
#include <string_view>

#include "game/ui/popups/popup.h"

class label;

namespace ns_network {

// Base of what the session says to the player: a title, a text, a way out, and a word to whoever helps.
// Nothing closes it but its answers.
class session_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override;

  protected:
    virtual void leave();  // what the way out does: it ends the game
    virtual void onInquiryClick();
    // For buttons that must work after the session has ended, when nothing else does: they aren't gated.
    static bool may_click();
    void say(std::string_view in_text, std::string_view in_warning = {});
    void say_player();  // and who plays which version, for whoever helps
    void say_below(std::string_view in_text);
    static void end_play();  // what the player was in the middle of

    ref<label> txt_title_;

  private:
    void onExitClick();
    void onReloginClick();

    ref<label> txt_desc_, txt_warning_, txt_player_;
};

}  // namespace ns_network
