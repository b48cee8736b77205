#pragma once
#include "engine/scene/component.h"

class label;

namespace ns_option {

// The account panel: the player's identity, with renaming, linking and sign-out.
class account_brief : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh(); }

  private:
    void refresh();
    void onNicknameChangeClick();
    void onUidCopyClick();
    void onAccountConnectClick();
    void onAccountLogoutClick();
    void onAccountResetClick();
    void onAccountDeleteClick();

    ref<label> txt_nickname_, txt_uid_, txt_login_type_;
    std::vector<ref<node>> player_;  // shown only once there is an account
    ref<node> nobody_;
    ref<node> btn_connect_, btn_logout_;
};

}  // namespace ns_option
