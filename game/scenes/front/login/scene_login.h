#pragma once
#include "game/app/scenes/scene_abstract.h"
#include "game/scenes/front/login/boot/brain.h"

namespace ns_scene_login {

class json_loader;
class lang_loader;

// The first scene. It starts the outside services and leads the boot from the first frame to the lobby or the
// intro: every transition between the brain's steps is in its .cpp. See docs/boot.md.
class scene_login : public ns_scene::scene_abstract {
  public:
    void init() override;
    void listen() override;
    void started() override;
    void update() override;

    // With a required step, the change is refused from any other, so that a late event moves nothing. Only
    // ACCOUNT_MAKE, the first member, can't be required.
    bool change_state(state_type in_type, state_type in_required = state_type::NONE);
    state_type current_state_type() const { return brain_ ? brain_->current_type() : state_type::NONE; }
    void wait_for_sign_in();  // for the step PLATFORM_LOGIN
    json_loader& tables() const { return *json_loader_; }
    lang_loader& texts() const { return *lang_loader_; }

  private:
    routine start_boot();
    routine init_after_att();
    void onServiceTermsSucc();
    void onLoginSucc();
    void onServerSaveDataLoadSucc();
    void onLangLoadSucc();
    void onTouchBackBtn();
    void change_state_after_server_data_load_succ();

    json_loader* json_loader_ = nullptr;  // components of the same node
    lang_loader* lang_loader_ = nullptr;
    std::unique_ptr<brain> brain_;
};

}  // namespace ns_scene_login
