#include "engine/scene/component_kind.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_abstract.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"

// Relay scenes, which move on after one frame. Going through one lets the current scene be re-entered.

using ns_scene::scene_enum;
using ns_scene::scene_mgr;

namespace {

class scene_relay : public ns_scene::scene_abstract {
  public:
    void became_active() override { start(pass()); }

  protected:
    virtual bool lead_on() = 0;
    static bool change_to(scene_enum::index in_index) {
        return scene_mgr::instance().change_scene(
            in_index, {.uses_loading_scene = false, .covers_first = false, .shows_gauge = false});
    }

  private:
    routine pass() {
        co_await next_frame();
        if (!lead_on()) change_to(scene_enum::index::GAME);
    }
};

}  // namespace

namespace ns_scene_loading {
// Used by every change that asks for a loading scene.
class scene_loading : public scene_relay {
    bool lead_on() override {
        auto& scenes = scene_mgr::instance();
        // After an error the popup leads out, and must know where the player was.
        if (scenes.change_scene_from_loading() || game_info_mgr::instance().is_error()) return true;
        scenes.reset_scene(scene_enum::index::LOGIN);
        return false;
    }
};
REGISTER_COMPONENT(ns_scene_loading::scene_loading);
}  // namespace ns_scene_loading

namespace ns_scene_data_load {
// Returns to the login scene, also from that scene.
class scene_data_load : public scene_relay {
    bool lead_on() override { return change_to(scene_enum::index::LOGIN); }
};
REGISTER_COMPONENT(ns_scene_data_load::scene_data_load);
}  // namespace ns_scene_data_load

namespace ns_scene_battle_delay {
// Re-enters a battle scene.
class scene_battle_delay : public scene_relay {
    bool lead_on() override {
        auto& scenes = scene_mgr::instance();
        auto reserved = scenes.scene_index_reserved();
        scenes.set_scene_index_reserved(scene_enum::index::NONE);
        return change_to(reserved);
    }
};
REGISTER_COMPONENT(ns_scene_battle_delay::scene_battle_delay);
}  // namespace ns_scene_battle_delay

namespace ns_scene_abusing_delay {
// Leads to the stage run. Unused.
class scene_abusing_delay : public scene_relay {
    bool lead_on() override { return false; }
};
REGISTER_COMPONENT(ns_scene_abusing_delay::scene_abusing_delay);
}  // namespace ns_scene_abusing_delay
