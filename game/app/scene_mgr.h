#pragma once
#include "game/app/scene_enum.h"
#include "game/core/manager.h"

namespace ns_scene {

// Which scene is shown, and the only way into another.
// to be built with game/app
class scene_mgr : public manager<scene_mgr> {
  public:
    // Past the relay scene LOADING, under a cover, with a new loading time, with a gauge. False when refused.
    bool change_scene(scene_enum::index in_index, bool in_use_loading_scene, bool in_use_transition_tween,
                      bool in_is_init_load_time, bool in_use_loading);
    bool change_scene_from_loading();
    void reset_scene(scene_enum::index in_index);  // says what is current, and loads nothing
    bool set_error(std::string_view in_reason);
    void on_app_pause(bool in_is_pause);

    scene_enum::index current_scene_index() const;
    scene_enum::index prev_scene_index() const;
    scene_enum::type current_scene_type() const;
    bool is_changing() const;
    scene_enum::index scene_index_reserved() const {
        return scene_index_reserved_;
    }  // where BATTLE_DELAY leads
    void set_scene_index_reserved(scene_enum::index in_reserved) { scene_index_reserved_ = in_reserved; }
    bool sleep_mode_reserved() const { return sleep_mode_reserved_; }
    void set_sleep_mode_reserved(bool in_is) { sleep_mode_reserved_ = in_is; }
    float wait_delay();  // seconds that a battle scene still waits; asking forgets when the change began

    // ---- the table
    scene_enum::type get_scene_type(scene_enum::index in_index) const;
    std::string get_scene_filename(scene_enum::index in_index) const;
    std::string str_name(scene_enum::index in_index) const;
    bool is_scene_lobby(scene_enum::index in_index) const;
    bool is_scene_game(scene_enum::index in_index) const;
    bool is_scene_pvp(scene_enum::index in_index) const;
    bool is_scene_dungeon(scene_enum::index in_index) const;  // the arena, too
    bool is_scene_dungeon_mimic(scene_enum::index in_index) const;
    bool is_scene_dungeon_vell(scene_enum::index in_index) const;
    bool is_scene_story(scene_enum::index in_index) const;
    bool is_scene_intro(scene_enum::index in_index) const;
    bool is_scene_intro_battle(scene_enum::index in_index) const;
    bool is_scene_intro_all(scene_enum::index in_index) const;
    bool is_scene_battle(scene_enum::index in_index) const;
    std::vector<scene_enum::index> battle_scene_index_list() const;

    // ---- the scene that is shown
    bool is_current_scene_login() const;
    bool is_current_scene_lobby() const;
    bool is_current_scene_game() const;
    bool is_current_scene_pvp() const;
    bool is_current_scene_dungeon() const;
    bool is_current_scene_dungeon_mimic() const;
    bool is_current_scene_dungeon_vell() const;
    bool is_current_scene_story() const;
    bool is_current_scene_intro() const;
    bool is_current_scene_intro_battle() const;
    bool is_current_scene_intro_all() const;
    bool is_current_scene_battle() const;
    scene_enum::index get_current_battle_scene_index() const;  // GAME outside battles
    scene_enum::type get_current_battle_scene_type() const;
    scene_enum::index find_next_scene_index(scene_enum::index in_index) const;

  private:
    scene_enum::index scene_index_reserved_ = scene_enum::index::NONE;
    bool sleep_mode_reserved_ = false;
};

}  // namespace ns_scene
