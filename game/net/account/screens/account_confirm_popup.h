#pragma once
#include <string_view>

#include "game/ui/popups/popup.h"

class text_field;

namespace ns_account {

// Base of what can't be undone: the player confirms it by typing a word.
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

    std::string_view word_, help_;  // the latter is the key of what a wrong word is answered with
    ref<text_field> input_;
};

}  // namespace ns_account
