#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"

namespace ns_profile {

// The player's picture and nickname in the lobby's top bar. A tap opens the team info.
class obj_profile_lobby : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_nickname", txt_nickname_);
        b.action("onClick", &obj_profile_lobby::onClick);
    }
    void listen() override {
        on(game_event_mgr::instance().event_nickname_refresh, &obj_profile_lobby::refresh);
    }
    void became_active() override { refresh(); }

  private:
    void refresh() { set_text(txt_nickname_, game_info_mgr::instance().nickname_view()); }
    void onClick() { profile_mgr::instance().show_profile_popup(game_info_mgr::instance().uid()); }

    ref<label> txt_nickname_;
};

}  // namespace ns_profile

REGISTER_COMPONENT(ns_profile::obj_profile_lobby);
