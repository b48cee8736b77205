/*
 * Supplies three slider components that differ only in which volume they read and write. They keep
 * no value of their own: slider_obj works through the two overrides, and game_info_mgr holds the
 * volumes.
 */
#include "engine/scene/component_kind.h"
#include "game/app/game_info_mgr.h"
#include "game/ui/buttons/slider_obj.h"

// The volume sliders for music, effects and voices.
namespace ns_option {

class slider_bgm : public slider_obj {
    float current_value() const override { return game_info_mgr::instance().sound_volume_bgm(); }
    void set_current_value(float in_value) override {
        game_info_mgr::instance().set_sound_volume_bgm(in_value);
    }
};
class slider_sfx : public slider_obj {
    float current_value() const override { return game_info_mgr::instance().sound_volume_effect(); }
    void set_current_value(float in_value) override {
        game_info_mgr::instance().set_sound_volume_effect(in_value);
    }
};
class slider_voice : public slider_obj {
    float current_value() const override { return game_info_mgr::instance().sound_volume_voice(); }
    void set_current_value(float in_value) override {
        game_info_mgr::instance().set_sound_volume_voice(in_value);
    }
};

// The classes are defined here without a header, so registration is what makes them available to
// layouts.
REGISTER_COMPONENT(ns_option::slider_bgm);
REGISTER_COMPONENT(ns_option::slider_sfx);
REGISTER_COMPONENT(ns_option::slider_voice);

}  // namespace ns_option
