/*
 * Provides two buttons that open the full and the reduced options through popup_mgr. The full one
 * just forwards its click. The mini one also controls whether it can be seen: init and two
 * language events lead to refresh, which tests the scene and the state of the texts anew.
 */
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace ns_option {

// Opens the options from any screen: <button component="ns_option::btn_option" click="onOptionClick"/>
class btn_option : public component {
    void bind(binder& b) override { b.action("onOptionClick", &btn_option::onOptionClick); }
    void onOptionClick() { popup_mgr::instance().show(popup_enum::index::OPTION); }
};

// The login screen's button for the reduced options, which need all texts: it appears once they are loaded.
class btn_option_mini : public component {
    void bind(binder& b) override {
        b.part("btn", btn_);
        b.action("onOptionClick", &btn_option_mini::onOptionClick);
    }
    void listen() override {
        auto& hub = game_event_mgr::instance();
        on(hub.event_lang_loaded, &btn_option_mini::refresh);
        on(hub.event_lang_load_succ, &btn_option_mini::refresh);
    }
    // The texts may be loaded before this button exists, and then no event would follow to show
    // it.
    void init() override { refresh(); }
    void refresh() {
        using ns_scene::scene_enum;
        const auto scene = ns_scene::scene_mgr::instance().current_scene_type();
        // The type NONE counts as the login screen too, so the button isn't held back while there
        // is no scene type.
        const bool is_login = scene == scene_enum::type::LOGIN || scene == scene_enum::type::NONE;
        btn_->set_active(is_login && lang_mgr::instance().did_init_asset());
    }
    void onOptionClick() { popup_mgr::instance().show(popup_enum::index::OPTION_MINI); }

    ref<node> btn_;
};

REGISTER_COMPONENT(ns_option::btn_option);
REGISTER_COMPONENT(ns_option::btn_option_mini);

}  // namespace ns_option
