#pragma once
#include <cstdint>
#include <map>

#include "game/app/game_enum.h"
#include "game/core/manager.h"
#include "game/ui/popups/popup_enum.h"

namespace local_json_data {
class local_data_base;
}

struct relogin_options {
    bool reset = false;  // discards the saved data and continues as the player below, or as a new one
    std::string_view uid_new, guest_secret_new;
    bool full_reset = false;  // also forgets that a name was chosen
    bool may_quit = true;     // if no scene can be shown
};

// App-wide services: frame and server clocks, the click gate, quitting and relogin.
class game_mgr : public manager<game_mgr> {
  public:
    void init() override;
    void update();  // runs before all other managers and fixes this frame's times

    // ---- time
    float time_elapsed() const;                                         // this frame's duration in game time
    float time_elapsed_origin() const { return time_elapsed_origin_; }  // the same in real time
    int64_t client_time() const;  // the device's wall clock, in ticks of 100 ns
    int64_t client_time_sec() const;
    // The server's clock, independent of the device's setting; -1 until it is known.
    int64_t current_time() const;
    int64_t current_time_sec() const;
    bool use_server_time_offset() const;  // whether the server time is known
    void forget_server_time() { use_server_time_offset_ = false; }
    void set_server_time(int64_t in_seconds);
    // Called every frame. If the clock and the countdowns, which count frames, are more than 30 s apart,
    // requests the server time and returns true.
    bool check_time_exception();
    std::string str_utc() const;
    static game_enum::server_type server_type() { return game_enum::server_type::KR; }

    // ---- clicks
    // The click gate: returns whether a click may take effect, and plays its sound. A forced click is refused
    // only while a list scrolls. Buttons call it themselves unless gated="false".
    bool btn_click(bool in_need_sound = true, bool in_is_force = false);
    void refresh_input_time_last();
    bool is_input_repeat_ing(float in_duration) const;  // within that many real seconds of the last input
    bool check_action_time();                           // guards against double taps: false for the second

    // ---- quit and relogin
    bool quit();  // false if it is already quitting
    bool did_quit() const { return did_quit_; }
    bool relogin(const relogin_options& in_options = {});  // goes to the login scene
    bool reset_data_all(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                        bool in_is_full_reset);
    // Resets the saved data. Keeps the language and, for a new uid and unless it is a full reset, the flag
    // that a name was chosen.
    bool reset_save_data(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                         bool in_is_full_reset);
    bool check_account_reset_leftover();  // returns true, and clears it again, if progress reappeared after a
                                          // reset
    void check_exception_before_game_enter();  // repairs invalid state before the game is entered

    // ---- texts and scenes
    // Loads a table from the text of its name. An invalid text returns false and keeps the old rows; a
    // missing one stops the boot and sets the error.
    static bool load_json_data_addr(local_json_data::local_data_base& inout_table,
                                    const std::map<std::string, std::string>& in_texts,
                                    std::string& out_error);
    void reset_str();  // tables reload their texts
    // The boot has loaded all tables, and no download has begun since.
    bool did_load_tables() const { return did_load_tables_; }
    void set_did_load_tables(bool in_did) { did_load_tables_ = in_did; }
    // The boot has loaded tables or a language, so the tables have to reload their texts.
    bool need_reset_str() const { return need_reset_str_; }
    void set_need_reset_str(bool in_need) { need_reset_str_ = in_need; }
    void reset_after_scene_init();  // enables input for a new scene

    // ---- device
    bool refresh_framerate();  // applies the player's option; true if it changed
    // Unloads unused assets and raises event_gc_collect_did, debounced by a second unless direct.
    void gc_collect(bool in_is_direct = false);
    int screen_width() const;
    int screen_height() const;

    // ---- shared popups and mail
    bool show_sleep_mode();
    bool hide_sleep_mode();
    bool show_inquiry_popup(ns_popup::popup_enum::layer in_layer = ns_popup::popup_enum::layer::NONE);
    bool show_coming_soon_popup(std::string_view in_title);
    bool send_mail(std::string_view in_subject);      // to support, with the account details
    bool send_report(std::string_view in_to_uid);     // reports another player
    static bool show_test_manage() { return false; }  // developer popups, which no shipped build opens
    static bool show_test_damage() { return false; }

  private:
    float time_elapsed_origin_ = 0;
    float last_action_time_ = 0;  // in real time
    bool did_quit_ = false;
    bool did_load_tables_ = false;
    bool need_reset_str_ = false;
    bool use_server_time_offset_ = false;
    int64_t server_time_offset_ = 0;  // the server's clock minus the device's, in ticks
    int64_t time_prev_ = 0;           // the clock as the countdowns have counted it; 0 after it was set
};
