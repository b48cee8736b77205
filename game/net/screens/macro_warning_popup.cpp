#include <utility>

#include "engine/scene/component_kind.h"
#include "game/app/game_info_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_network {

// Warns of automated tapping and pauses the game. Nothing detects that yet, so it has no popup index.
class macro_warning_popup : public ns_popup::popup {
  public:
    void init() override {
        set_is_hide_when_click_dark_layer(false);
        set_is_hide_using_back_btn(false);
    }
    bool set_info(const args&) override {
        if (!std::exchange(is_pausing_, true)) game_info_mgr::instance().set_is_pause(true);
        return true;
    }
    void became_inactive() override {
        if (std::exchange(is_pausing_, false)) game_info_mgr::instance().set_is_pause(false);
    }

  private:
    bool is_pausing_ = false;
};

REGISTER_COMPONENT(ns_network::macro_warning_popup);

}  // namespace ns_network
