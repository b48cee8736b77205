#pragma once
#include "engine/base/color.h"
#include "engine/base/vec.h"
#include "game/app/game_enum.h"
#include "game/app/guarded_event.h"
#include "game/battle/scene_objects/backgrounds/bg_enum.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_enum.h"
#include "game/scenes/front/lobby/part_enum.h"

// The global event hub. Events that belong to one feature are in that feature's manager.
class game_event_mgr : public manager<game_event_mgr> {
  public:
    using part_type = ns_scene_lobby::part::part_enum::type;
    using reward_type = ns_reward::reward_enum::type;

    game_event_mgr();

    // ---- boot
    event<> event_save_data_basic_load_succ;
    event<> event_resource_load_succ;
    event<> event_sound_load_succ;
    event<> event_asset_load_succ;
    folded_event<> event_data_load_succ;
    event<> event_lang_loaded;
    event<> event_lang_load_succ;
    event<> event_lang_load_fail_using_orv;
    event<> event_local_data_str_reset;  // tables reload their texts
    event<> event_save_data_load_succ;
    event<> event_pre_process_succ;
    event<int> event_loading_progress;  // percent
    event<bool> event_login_title_visible;
    event<bool> event_touch_img_visible;
    event<> event_input_ready;
    event<> event_login_skip_click;
    event<> event_platform_login;
    event<> event_platform_login_controller_show;
    event<> event_platform_login_controller_hide;
    event<> event_platform_login_select_show;

    // ---- the player. Managers listen, and drop what they hold of the old one outside the saves.
    event<> event_relogin;        // the game returns to the login, where another player may sign in
    event<> event_player_change;  // the saves were emptied for another player, perhaps without a relogin

    // ---- battles and runs
    event<game_enum::state> event_game_state_set;
    event<> event_game_start;
    event<bool> event_giveup;             // true: the whole run, not only this battle
    event<bool> event_reset_ingame_info;  // true: because a battle ended
    event<> event_stage_reset;
    folded_event<> event_game_speed_refresh;
    event<> event_skill_control_refresh;
    folded_event<> event_reward_obj_collect;  // by raise_after

    // ---- visibility
    guarded_event<bool, bool> event_menu_visible;  // visible, animated
    event<bool, bool> event_hud_visible;           // visible, animated
    event<game_enum::text_type> event_text_show;
    event<> event_stage_name_show;
    event<> event_click_bg_click;
    event<bool> event_click_bg_visible;
    event<> event_click_bg_reset;
    event<> event_bg_block_refresh;
    event<bool> event_effect_boss_mid_alert_visible;
    event<bool> event_effect_hp_low_visible;
    event<bool, const std::string&, const std::string&> event_effect_dps_change_visible;  // value, difference
    guarded_event<const std::string&> event_tooltip_show;
    event<> event_hide_bubble_all;
    event<> event_check_popup_show;  // a popup closed, so a queued one may open
    event<> event_reward_take_popup_hide_succ;
    event<> event_review_show;

    // ---- full-screen flashes: colour, seconds, start and end alpha
    event<color, float, float, float> event_blink;
    event<color, float, float, float> event_fade_bright;
    event<color, float, float, float, float> event_blink_chapter;  // the second number is a delay
    event<color, float, float, float, bool, bool> event_fade;      // also: hide at the end, yoyo

    // ---- the lobby's menu
    // Raised with raise_after; carries what to open there.
    folded_event<part_type, int, int> event_part_menu_select;
    folded_event<> event_part_menu_hide;
    event<> event_part_menu_changed;
    event<std::function<void()>> event_lobby_door_enter;  // the callback runs once the door is open

    // ---- input, options and saves
    event<> event_touch_back_btn;
    event<> event_skip_confirm;
    event<> event_click_reset;                           // re-arms single-click buttons
    folded_event<> event_do_action{real_seconds(0.1f)};  // debounced after a burst of clicks
    event<> event_effect_use_refresh;
    event<> event_damage_use_refresh;
    event<> event_low_spec_use_refresh;
    event<> event_sleep_mode_use_refresh;
    event<> event_nickname_refresh;
    folded_event<> event_record_refresh;
    folded_event<> event_play_time_refresh;
    event<> event_save_to_server_succ;

    // ---- device
    folded_event<> event_bgm_set;
    event<> event_camera_refresh;
    folded_event<> event_gc_collect_did{real_seconds(1)};

    // ---- for developers
    event<const std::string&> event_debug_damage;

    // ---- reserved: nothing raises or hears these yet
    event<> event_save_data_load_offline_succ;
    event<bool> event_loading_gauge_visible;
    event<bool> event_press_key_text_visible;
    event<> event_boss_battle_auto_refresh;
    event<> event_auto_set_complete;
    event<> event_unit_attack;
    event<int> event_kill_count_refresh;
    // Type, index, position, and whether it is collected automatically.
    guarded_event<reward_type, int, vec2, bool> event_reward_obj_make;
    guarded_event<reward_type, int> event_reward_obj_remove;
    event<> event_gold_get;
    event<bool> event_stage_text_visible;
    event<bool> event_bg_block_visible;
    event<bool> event_effect_chapter_start_visible;
    event<> event_dungeon_dps_help_alarm_refresh;
    event<> event_offline_mode_refresh;
    event<> event_tween_default_pos_refresh;  // the screen's aspect ratio changed
    event<int> event_fps_print;
    event<const std::string&> event_debug;
    event<> event_debug_basic_info;
    guarded_event<ns_bg::bg_enum::index> event_test_bg_set;
    guarded_event<int> event_test_monster_set;
};
