#pragma once
#include "game/commerce/iap_enum.h"
#include "game/device/lang/lang_enum.h"
#include "game/save/saved.h"
#include "game/scenes/front/lobby/part_enum.h"
#include "game/social/chat/chat_enum.h"

// The player's identity, the options and the game speed, most of it saved in the store "game".
class game_info_mgr : public ns_save_data::saved_mgr<game_info_mgr> {
  public:
    enum class game_state : int { NORMAL, SLOW, PAUSE };
    using channel = ns_chat::chat_enum::channel;
    using package_show_state = ns_iap::iap_enum::package_show_state;
    using part_type = ns_scene_lobby::part::part_enum::type;

    // Fields missing from an older file get these defaults; a new player gets those of init().
    struct saved_data {
        std::string uid, platform_id, guest_secret;
        int login_count = -1;
        std::string nickname;
        float sound_volume_bgm = 1, sound_volume_effect = 1, sound_volume_voice = 1;
        bool use_effect = true, use_damage = true, use_low_spec = true, use_sleep_mode = false,
             use_ad_night = false;
        float game_speed_battle_normal = 1, game_speed_battle_pvp = 1;
        lang_enum::lang_type lang_type = lang_enum::lang_type::NONE;
        channel chat_channel = channel::NONE;
        bool did_review_popup_confirm = false, tip_fail_visible = false, is_chat_hidden = false;
        bool is_new_pvp = true, did_init_event_pvp = false;
        int pvp_season = -1, purchase_tier = 0;
        package_show_state package_state_ad = package_show_state::CONDITION_FAIL;
        bool event_take_skin = false, did_survey = false, did_clear_all_beta = false;
        int chapter_current = -1;
        std::string version_last;
        int ab_arm = -1, ab_arm_intro = -1;

        void fields(archive& a);
    };

    void init() override;
    bool reset() override;
    void reset_daily();
    saved_data make_save_data() const;
    std::string save_to_str() override;  // omits the login secrets
    bool load_from_save_data(const saved_data& in_data, bool in_is_from_server);

    // ---- speed. Pause and slow motion are states; the speed itself is at least 1.
    bool is_pause() const { return now_.state == game_state::PAUSE; }
    void set_is_pause(bool in_is);  // unpausing restores the previous state, unless there is an error
    void set_is_slow(bool in_is);
    game_state current_state() const { return now_.state; }
    void set_current_state(game_state in_state);                 // doesn't change the time scale
    game_state prev_state() const { return now_.state_before; }  // the state that unpausing restores
    // Only the units are paused.
    bool is_pause_but_time_passed() const { return now_.is_pause_but_time_passed; }
    void set_is_pause_but_time_passed(bool in_is);

    float game_speed() const { return now_.game_speed; }
    void set_game_speed(float in_speed);
    float calc_game_speed() const;  // the speed for the current battle and options
    void game_speed_refresh();      // sets it
    void game_speed_reset();
    float game_speed_max() const;
    float game_speed_battle() const;  // the player's choice for the current kind of battle
    float game_speed_battle_normal() const { return data_.game_speed_battle_normal; }
    void set_game_speed_battle_normal(float in_speed);
    float game_speed_battle_pvp() const;
    void set_game_speed_battle_pvp(float in_speed);
    bool has_pass_pvp() const;
    float convert_game_speed(float in_speed) const;  // the animation speed that keeps this pace in real time
    static constexpr float GAME_SPEED_MAX_NORMAL = 2.6f;
    static constexpr float GAME_SPEED_MAX_PVP = 4;
    static constexpr float GAME_SPEED_2X = 2.6f, GAME_SPEED_3X = 3.9f, GAME_SPEED_4X = 5.2f,
                           GAME_SPEED_5X = 6.5f;
    static constexpr float SPEED_SLOW = 0.2f;

    void battle_start();
    void battle_end(bool in_need_process_after);

    // ---- identity
    const std::string& uid() const { return data_.uid; }
    void set_uid(std::string_view in_uid);
    const std::string& platform_id() const { return data_.platform_id; }
    void set_platform_id(std::string_view in_id);
    const std::string& platform_id_new() const { return now_.platform_id_new; }  // of an account being linked
    void set_platform_id_new(std::string_view in_id) { now_.platform_id_new = in_id; }
    const std::string& guest_secret() const { return data_.guest_secret; }
    void set_guest_secret(std::string_view in_secret);
    int login_count() const { return data_.login_count; }
    void set_login_count(int in_count);
    int login_count_from_server() const { return now_.login_count_from_server; }
    void set_login_count_from_server(int in_count) { now_.login_count_from_server = in_count; }
    int iap_value() const { return now_.iap_value; }  // the store's purchase permission
    void set_iap_value(int in_value) { now_.iap_value = in_value; }
    void reset_user_info();  // no player is signed in
    bool is_guest() const { return data_.platform_id.empty(); }
    bool is_new_user() const { return data_.uid.empty(); }
    bool is_me(std::string_view in_uid) const { return in_uid == data_.uid; }
    bool is_tester() const;
    std::string device_id() const;
    std::string uid_seperate() const;  // in groups of four, to be read aloud

    const std::string& nickname() const { return data_.nickname; }
    void set_nickname(std::string_view in_name);
    bool is_nickname_default() const;
    std::string name_default() const;
    std::string nickname_view() const;  // the name to display, never a uid
    std::string nickname_view_using(std::string_view in_uid, std::string_view in_nickname) const;
    std::string str_nickname() const;
    static bool is_uid_format(std::string_view in_text);

    // ---- options
    float sound_volume_bgm() const { return data_.sound_volume_bgm; }
    void set_sound_volume_bgm(float in_volume);
    float sound_volume_effect() const { return data_.sound_volume_effect; }
    void set_sound_volume_effect(float in_volume);
    float sound_volume_voice() const { return data_.sound_volume_voice; }
    void set_sound_volume_voice(float in_volume);
    bool use_effect() const { return data_.use_effect; }
    void set_use_effect(bool in_is);
    bool use_damage() const { return data_.use_damage; }
    void set_use_damage(bool in_is);
    bool use_low_spec() const { return data_.use_low_spec; }
    void set_use_low_spec(bool in_is);
    bool use_sleep_mode() const { return data_.use_sleep_mode; }
    void set_use_sleep_mode(bool in_is);
    bool use_ad_night() const { return data_.use_ad_night; }
    lang_enum::lang_type lang_type() const { return data_.lang_type; }
    void set_lang_type(lang_enum::lang_type in_type);  // NONE selects the device's language
    channel chat_channel() const { return data_.chat_channel; }
    void set_chat_channel(channel in_channel);  // NONE selects the channel of the device's language
    bool is_chat_hidden() const { return data_.is_chat_hidden; }
    void set_is_chat_hidden(bool in_is);
    bool tip_fail_visible() const { return data_.tip_fail_visible; }
    void set_tip_fail_visible(bool in_is);

    // ---- saved flags
    bool did_review_popup_confirm() const { return data_.did_review_popup_confirm; }
    void set_did_review_popup_confirm(bool in_did);
    bool is_new_pvp() const { return false; }  // always false now; the flag is still saved
    int pvp_season() const { return data_.pvp_season; }
    void set_pvp_season(int in_season);
    int purchase_tier() const { return data_.purchase_tier; }
    void set_purchase_tier(int in_tier);
    package_show_state package_state_ad() const { return data_.package_state_ad; }
    void set_package_state_ad(package_show_state in_state);
    bool event_take_skin() const { return data_.event_take_skin; }
    void set_event_take_skin(bool in_did);
    bool did_survey() const { return data_.did_survey; }
    void set_did_survey(bool in_did);
    bool did_clear_all_beta() const { return data_.did_clear_all_beta; }
    void set_did_clear_all_beta(bool in_did);
    int chapter_current() const { return data_.chapter_current; }
    void set_chapter_current(int in_chapter);
    const std::string& version_last() const { return data_.version_last; }
    void set_version_last(std::string_view in_version);
    int ab_arm() const { return data_.ab_arm; }
    void set_ab_arm(int in_arm);
    int ab_arm_intro() const { return data_.ab_arm_intro; }
    void set_ab_arm_intro(int in_arm);

    // ---- transient state
    // False after an error, during a scene change, and while quitting or resetting.
    bool is_process_enable() const;
    bool is_game_ing() const { return true; }
    // The session has ended; only a new login recovers.
    bool is_error() const { return now_.is_error; }
    void set_is_error(bool in_is) { now_.is_error = in_is; }
    bool is_btn_click_enable() const { return now_.is_btn_click_enable; }
    void set_is_btn_click_enable(bool in_is) { now_.is_btn_click_enable = in_is; }
    bool is_scrolling() const;  // a list is being dragged, so taps are refused
    void set_is_scrolling(bool in_is) { now_.is_scrolling = in_is; }
    float input_time_last() const { return now_.input_time_last; }  // real seconds since the start
    void set_input_time_last(float in_time) { now_.input_time_last = in_time; }
    bool did_account_reset() const { return now_.did_account_reset; }
    void set_did_account_reset(bool in_did) { now_.did_account_reset = in_did; }
    int login_scene_show_count() const { return now_.login_scene_show_count; }
    void set_login_scene_show_count(int in_count) { now_.login_scene_show_count = in_count; }
    bool need_lobby_enter_after_login() const { return now_.need_lobby_enter_after_login; }
    void set_need_lobby_enter_after_login(bool in_need) { now_.need_lobby_enter_after_login = in_need; }
    bool is_judge_version() const { return now_.is_judge_version; }  // this version is in store review
    void set_is_judge_version(bool in_is) { now_.is_judge_version = in_is; }

    // ---- the lobby's menu
    part_type current_menu_part() const;  // NONE outside the lobby
    void set_current_menu_part(part_type in_part);
    bool is_menu_enable(part_type in_part, bool in_need_notice) const;
    bool is_menu_showing() const;
    bool is_full_menu_showing() const;
    static bool is_part_full(part_type in_part);  // covers the lobby
    // The menu is hidden over such a page.
    static bool is_menu_hide_part(part_type in_part) { return is_part_full(in_part); }

  private:
    template <class T, class Given>
    bool change(T& inout_field, const Given& in_value);  // saves the new value; false if it is unchanged
    bool change_volume(float& inout_volume, float in_volume);
    void change_state(game_state in_state);
    void refresh_time_scale();
    static float snap_game_speed_pvp(float in_speed);
    bool load_chat_channel(channel in_channel);

    saved_data data_;

    // Not saved.
    struct {
        game_state state = game_state::NORMAL, state_before = game_state::NORMAL;
        float game_speed = 1;
        std::string platform_id_new;
        int login_count_from_server = -1;
        int iap_value = 0;
        part_type menu_part = part_type::NONE;
        bool is_pause_but_time_passed = false;
        bool is_error = false;
        bool is_btn_click_enable = true;
        bool is_scrolling = false;
        bool is_judge_version = false;
        bool did_account_reset = false;
        bool need_lobby_enter_after_login = false;
        int login_scene_show_count = 0;
        float input_time_last = 0;
    } now_;
};
