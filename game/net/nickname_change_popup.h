#pragma once
#include <string>

#include "game/ui/popup.h"

class btn_buy;
class label;
class text_field;

namespace ns_account {

// The player chooses another name. The first change is free.
class nickname_change_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;
    bool set_info(const args& in_args) override;
    void update() override;

  private:
    void onInputNickname();
    void onNicknameExistCheck();
    void onNicknameExist(bool in_is_exist);
    void onChangeClick();
    void onNicknameChange();

    bool check_exception_input();  // true: nobody may be called that
    void hide_texts();

    ref<text_field> input_nickname_;
    ref<node> game_obj_txt_warning_, game_obj_txt_enable_;
    ref<label> txt_forbidden_;
    ref<node> game_obj_btn_change_free_;
    ref<btn_buy> btn_change_cost_;
};

}  // namespace ns_account
