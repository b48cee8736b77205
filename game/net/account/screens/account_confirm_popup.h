#pragma once
#include <string_view>

#include "game/ui/popups/popup.h"

class text_field;

namespace ns_account {

// The base of irreversible actions, which the player confirms by typing a word.
class account_confirm_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;
    bool set_info(const args& in_args) override;
    void update() override;

  protected:
    account_confirm_popup(std::string_view in_word, std::string_view in_help)
        : word_(in_word), help_(in_help) {}
    virtual bool run() = 0;

  private:
    void onConfirmClick();

    std::string_view word_, help_;  // help_ is the text key of the notice for a wrong word
    ref<text_field> input_;
};

}  // namespace ns_account
