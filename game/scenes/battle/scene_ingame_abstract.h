#pragma once
#include <memory>

#include "engine/base/routine.h"
#include "game/app/scenes/scene_abstract.h"
#include "game/battle/scene_objects/backgrounds/bg_enum.h"
#include "game/device/sound/sound_enum.h"

class prefab;

namespace ns_scene_ingame {

class brain_abstract;
class controller_abstract;
class game_data_abstract;

// The root component of every battle scene. It runs the start-up sequence, advances the brain once per frame,
// resets the battle and loads the background; the rules are in the brain's states and the controller.
// Its template is battle/scene (docs/battle_scene.md). Overridden hooks must call this base.
class scene_ingame_abstract : public ns_scene::scene_abstract {
  public:
    scene_ingame_abstract();
    ~scene_ingame_abstract() override;

    void listen() override;
    void started() override;
    void update() override;
    void destroyed() override;

    brain_abstract* brain() const { return brain_.get(); }  // null until init_internal() has run
    controller_abstract* controller() const { return controller_.get(); }
    game_data_abstract* game_data() const;
    int reset_count() const { return reset_count_; }

    // Advances the player's team, then the enemy team. The brain's states call it.
    bool update_game(float in_time_elapsed, bool in_need_update_cooltime);
    virtual bool reset(bool in_use_reset_time);
    bool reset_basic_info(bool in_is_reset_all);
    // Prepares another battle in the same scene.
    virtual bool next_stage(bool in_is_scene_reload_force, bool in_is_reset_enemy);
    virtual void refresh_sound() = 0;  // chooses the music

    // Starts loading a background unless it is there already. When it cannot be loaded this returns false and
    // the scene goes on without it.
    bool refresh_bg_internal(ns_bg::bg_enum::index in_index);
    bool is_bg_exist(ns_bg::bg_enum::index in_index) const;
    bool is_bg_loading() const { return is_bg_loading_; }
    ns_bg::bg_enum::index bg_index_current() const { return bg_index_current_; }
    bool dispose_bg();
    bool set_bg_visible(bool in_is_visible);

  protected:
    virtual bool init_internal() = 0;  // creates brain_ and controller_
    virtual bool set_state_after_reset(bool in_use_reset_time) = 0;
    virtual bool do_update();  // true when the brain was advanced

    routine play_ambient_sounds();                                     // wind, and drips at random intervals
    static void play_music(ns_sound::sound_enum::bgm_group in_group);  // quietly between battles
    // The backpack and the lineup that the player chose during a run take effect.
    static void apply_reserved_presets(bool in_is_process_after);

    // ---- attacks by tapping the battlefield, which no mode enables
    virtual bool is_tap_attack_enable() const { return false; }
    virtual bool is_time_end() const { return false; }
    virtual void do_tap_attack() {}

    std::unique_ptr<brain_abstract> brain_;
    std::unique_ptr<controller_abstract> controller_;

  private:
    routine start_up();
    void onBgLoadComplete(const prefab& in_template);
    void onApplicationResume();
    void save_when_pause();

    ref<node> game_obj_bg_;
    ns_bg::bg_enum::index bg_index_current_ = ns_bg::bg_enum::index::NONE;
    bool is_bg_loading_ = false;
    int reset_count_ = 0;
};

}  // namespace ns_scene_ingame
