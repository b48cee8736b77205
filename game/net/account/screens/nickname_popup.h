#pragma once
#include <string>

#include "game/ui/popups/popup.h"

class label;
class text_field;

namespace ns_account {

// Base of the screens on which the player chooses a name. While it is typed they tell whether it can be had.
class nickname_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;
    void update() override;

  protected:
    virtual void onChooseClick() = 0;

    std::string nickname() const;  // as typed
    void hide_texts();

  private:
    void onInputNickname();
    void onNicknameExistCheck();
    void onNicknameExist(bool in_is_exist);
    bool check_exception_input();  // true: nobody may be called that

    ref<text_field> input_nickname_;
    ref<node> game_obj_txt_warning_, game_obj_txt_enable_;
    ref<label> txt_forbidden_;
};

}  // namespace ns_account
