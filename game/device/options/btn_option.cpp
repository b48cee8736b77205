#include "engine/scene/binder.h"
#include "game/app/scenes/scene_mgr.h"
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

// Opens the reduced options of the login screen.
class btn_option_mini : public component {
    void bind(binder& b) override { b.action("onOptionClick", &btn_option_mini::onOptionClick); }
    void init() override {
        using ns_scene::scene_enum;
        auto scene = ns_scene::scene_mgr::instance().current_scene_type();
        body().set_active(scene == scene_enum::type::LOGIN || scene == scene_enum::type::NONE);
    }
    void onOptionClick() { popup_mgr::instance().show(popup_enum::index::OPTION_MINI); }
};

REGISTER_COMPONENT(ns_option::btn_option);
REGISTER_COMPONENT(ns_option::btn_option_mini);

}  // namespace ns_option
