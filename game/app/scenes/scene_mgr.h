#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/core/manager.h"

namespace ns_scene {

struct change_options {
    bool uses_loading_scene = true;  // goes through the LOADING relay
    bool covers_first = true;        // closes a cover before anything is unloaded
    bool restarts_load_time = true;  // of MIN_LOADING_TIME
    bool shows_gauge = true;
};

// Tracks the current scene and performs every scene change:
//
//     scene_mgr::instance().change_scene(scene_enum::index::LOBBY);
//
// The screen is covered, the per-scene managers are reset, and the new scene uncovers the screen when it is
// ready (loading_helper::hide_when_ready).
class scene_mgr : public manager<scene_mgr> {
  public:
    using index = scene_enum::index;
    using type = scene_enum::type;

    // The minimum time from the start of a change to the start of a battle.
    static constexpr float MIN_LOADING_TIME = 0.5f;

    void init() override;

    // Returns false after an error, while quitting, and for the current scene; to re-enter that, see
    // scene_index_reserved.
    bool change_scene(index in_index, change_options in_options = {});
    bool change_scene_from_loading();  // the relay's second half
    void reset_scene(index in_index);  // sets the current scene without loading it
    // Ends the session and removes the cover, so that the error popup shows.
    bool set_error(std::string_view in_reason);

    index current_scene_index() const { return scene_index_current_; }  // from the moment its load begins
    index prev_scene_index() const { return scene_index_prev_; }
    bool is_changing() const { return is_changing_; }  // until the new scene is the current one
    // The target of BATTLE_DELAY. Set it and change to that relay to restart the current battle scene.
    index scene_index_reserved() const { return scene_index_reserved_; }
    void set_scene_index_reserved(index in_reserved) { scene_index_reserved_ = in_reserved; }
    bool sleep_mode_reserved() const { return sleep_mode_reserved_; }  // the new scene shows it again
    void set_sleep_mode_reserved(bool in_is) { sleep_mode_reserved_ = in_is; }
    float wait_delay();  // the seconds that a battle scene must still wait; reading it clears the start time

    // ---- the scene table. A scene that is not in it has no type.
    static type get_scene_type(index in_index);
    static std::string_view get_scene_filename(index in_index);
    static std::string str_name(index in_index);  // the display name; only battle scenes have one
    static std::vector<index> battle_scene_index_list();
    static bool is_scene_lobby(index in_index) { return get_scene_type(in_index) == type::LOBBY; }
    static bool is_scene_game(index in_index) { return get_scene_type(in_index) == type::GAME; }
    static bool is_scene_pvp(index in_index) { return get_scene_type(in_index) == type::PVP; }
    static bool is_scene_dungeon_mimic(index in_index) {
        return get_scene_type(in_index) == type::DUNGEON_MIMIC;
    }
    static bool is_scene_dungeon_vell(index in_index) {
        return get_scene_type(in_index) == type::DUNGEON_VELL;
    }
    static bool is_scene_dungeon(index in_index) {  // includes the arena
        return is_scene_pvp(in_index) || is_scene_dungeon_mimic(in_index) || is_scene_dungeon_vell(in_index);
    }
    static bool is_event_dungeon(index) { return false; }  // always false: no event has its own scene
    static bool is_scene_story(index in_index) { return get_scene_type(in_index) == type::STORY; }
    static bool is_scene_intro(index in_index) { return get_scene_type(in_index) == type::INTRO; }
    static bool is_scene_intro_battle(index in_index) {
        return get_scene_type(in_index) == type::INTRO_BATTLE;
    }
    static bool is_scene_intro_all(index in_index) {
        return is_scene_intro(in_index) || is_scene_intro_battle(in_index);
    }
    static bool is_scene_battle(index in_index) {
        return is_scene_game(in_index) || is_scene_intro_all(in_index) || is_scene_dungeon(in_index);
    }

    // ---- the current scene
    type current_scene_type() const { return get_scene_type(scene_index_current_); }
    bool is_current_scene_login() const { return current_scene_type() == type::LOGIN; }
    bool is_current_scene_lobby() const { return is_scene_lobby(scene_index_current_); }
    bool is_current_scene_game() const { return is_scene_game(scene_index_current_); }
    bool is_current_scene_pvp() const { return is_scene_pvp(scene_index_current_); }
    bool is_current_scene_dungeon() const { return is_scene_dungeon(scene_index_current_); }
    bool is_current_scene_dungeon_mimic() const { return is_scene_dungeon_mimic(scene_index_current_); }
    bool is_current_scene_dungeon_vell() const { return is_scene_dungeon_vell(scene_index_current_); }
    bool is_current_scene_story() const { return is_scene_story(scene_index_current_); }
    bool is_current_scene_intro() const { return is_scene_intro(scene_index_current_); }
    bool is_current_scene_intro_battle() const { return is_scene_intro_battle(scene_index_current_); }
    bool is_current_scene_intro_all() const { return is_scene_intro_all(scene_index_current_); }
    bool is_current_scene_fishing_event() const { return is_event_dungeon(scene_index_current_); }
    bool is_current_scene_battle() const { return is_scene_battle(scene_index_current_); }
    index get_current_battle_scene_index() const;  // GAME outside battles
    type get_current_battle_scene_type() const { return get_scene_type(get_current_battle_scene_index()); }
    index find_next_scene_index(index in_index) const {  // the scene that a change to this one actually loads
        return scene_index_reserved_ == scene_enum::NONE ? in_index : scene_index_reserved_;
    }

  private:
    routine change_after(float in_seconds, index in_index, change_options in_options);
    void change_scene_internal(index in_index, change_options in_options);
    routine scene_load(std::string in_filename);
    float find_transition_time(index in_index) const;
    void show_loading(index in_index, float in_duration);
    static void reset_obj();

    index scene_index_current_ = scene_enum::NONE;
    index scene_index_prev_ = scene_enum::NONE;
    index scene_index_reserved_after_loading_scene_ = scene_enum::NONE;
    index scene_index_reserved_ = scene_enum::NONE;
    float loading_start_time_ = 0;  // in real time
    bool is_changing_ = false;
    bool sleep_mode_reserved_ = false;
    routine_handle change_;  // the change in progress
};

}  // namespace ns_scene
