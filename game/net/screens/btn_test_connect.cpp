/*
 * Puts a test button on a screen and opens a popup through popup_mgr when it is clicked. Its base,
 * obj_test, switches the node off when it becomes active while conf::is_test is false, so showing
 * the node from elsewhere doesn't bring the button back in other builds.
 */
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "game/core/conf.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

// Hides its node except in developer builds.
class obj_test : public component {
  public:
    void became_active() override {
        if (!conf::is_test) body().set_active(false);
    }
};

REGISTER_COMPONENT(obj_test);

namespace ns_account {

// Opens platform_update_popup.
class btn_test_connect : public obj_test {
  public:
    void bind(binder& b) override { b.action("onTestClick", &btn_test_connect::onTestClick); }

  private:
    void onTestClick() {
        using ns_popup::popup_enum;
        ns_popup::popup_mgr::instance().show(popup_enum::index::PLATFORM_UPDATE_TEST);
    }
};

REGISTER_COMPONENT(ns_account::btn_test_connect);

}  // namespace ns_account
