#pragma once
#include "game/app/state_helper.h"
#include "game/scenes/front/login/login_enum.h"

namespace ns_scene_login {

class scene_login;

// The boot's state machine. Each step starts one piece of work; scene_login moves on when its event arrives.
class brain : public state_helper<scene_login, state_type> {
  public:
    explicit brain(scene_login& in_scene) : state_helper(in_scene) {
        add_loading_states();
        add_account_states();
    }

  private:
    template <class State>
    void add(state_type in_type) {
        add_state(in_type, std::make_unique<State>());
    }
    void add_loading_states();  // loading_states.cpp
    void add_account_states();  // account_states.cpp
};

using boot_state = state<scene_login>;

void report_progress(int in_percent);            // to the loading gauge
void send_boot_event(std::string_view in_name);  // to analytics and attribution

}  // namespace ns_scene_login
