#include "engine/scene/binder.h"
#include "game/app/scene_mgr.h"
#include "game/ui/popup_mgr.h"

namespace ns_option {

// The way to the small options, which only the login screen has.
class btn_option_mini : public component {
    void bind(binder& b) override { b.action("onClick", &btn_option_mini::onClick); }
    void init() override {
        using ns_scene::scene_enum;
        auto scene = ns_scene::scene_mgr::instance().current_scene_type();
        body().set_active(scene == scene_enum::type::LOGIN || scene == scene_enum::type::NONE);
    }
    void onClick() { ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::OPTION_MINI); }
};

REGISTER_COMPONENT(ns_option::btn_option_mini);

}  // namespace ns_option
