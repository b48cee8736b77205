#pragma once
#include <string>

#include "game/ui/popups/popup.h"

class label;
class text_field;

namespace ns_account {

// The base of the nickname popups, which show while typing whether a name is available.
class nickname_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;
    void started() override;
    void update() override;

  protected:
    virtual void onChooseClick() = 0;

    std::string nickname() const;  // as typed
    void hide_texts();

  private:
    void onInputNickname();
    void onNicknameExistCheck();
    void onNicknameExist(bool in_is_exist);
    bool check_exception_input();  // true if the name is not allowed
    bool is_own_name() const;

    std::string requested_name_;  // the one that the server is looking for
    ref<text_field> input_nickname_;
    ref<node> game_obj_txt_warning_, game_obj_txt_enable_;
    ref<label> txt_forbidden_;
};

}  // namespace ns_account
