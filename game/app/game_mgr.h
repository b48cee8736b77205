#pragma once
#include <cstdint>
#include <map>

#include "game/app/game_enum.h"
#include "game/core/manager.h"
#include "game/ui/popups/popup_enum.h"

namespace local_json_data {
class local_data_base;
}

// The game as a program: its clocks, the gate that every click passes, leaving it and logging in anew.
class game_mgr : public manager<game_mgr> {
  public:
    void init() override;
    void update();  // the first of all managers: fixes this frame's times

    // ---- time
    float time_elapsed() const;                                         // of this frame, at the game's speed
    float time_elapsed_origin() const { return time_elapsed_origin_; }  // the same in real time
    int64_t client_time() const;  // the device's wall clock, in ticks of 100 ns
    int64_t client_time_sec() const;
    // The game server's clock, wherever the player sets the device's. -1 while it isn't known.
    int64_t current_time() const;
    int64_t current_time_sec() const;
    bool use_server_time_offset() const;  // it is known
    void forget_server_time() { use_server_time_offset_ = false; }
    void set_server_time(int64_t in_seconds);
    // The clock went on by more than half a minute since it was last looked at: true, and the server is asked
    // what time it is. Every frame looks.
    bool check_time_exception();
    std::string str_utc() const;
    static game_enum::server_type server_type() { return game_enum::server_type::KR; }

    // ---- clicks
    // Whether a click may have its effect now; it then sounds. Forced, only a list in motion is in its way.
    // Buttons ask by themselves, unless they say gated="false".
    bool btn_click(bool in_need_sound = true, bool in_is_force = false);
    void refresh_input_time_last();
    bool is_input_repeat_ing(float in_duration) const;  // within so many real seconds of the last input
    bool check_action_time();  // for what two quick taps must not do twice: false for the second

    // ---- leaving, and coming back
    bool quit();  // false when it was asked for already
    bool did_quit() const { return did_quit_; }
    // To the login scene, and if needed as a new player, or as the one that is given. Where no scene can be
    // shown the game quits, if it may.
    bool relogin(bool in_need_reset = false, std::string_view in_uid_new = {}, bool in_need_quit = true,
                 std::string_view in_guest_secret_new = {}, bool in_is_full_reset = false);
    bool reset_data_all(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                        bool in_is_full_reset);
    // Only what is saved. The language stays, and unless it is a full reset, that the player chose a name.
    bool reset_save_data(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                         bool in_is_full_reset);
    bool check_account_reset_leftover();       // progress came back after a reset: true, and it is gone again
    void check_exception_before_game_enter();  // mends what no player should stand there with

    // ---- texts and scenes
    // Gives a table its text of those that were loaded, by their names. A text that can't be read is false,
    // and the table keeps its rows; without one at all the boot can't go on, and out_fault says why.
    static bool load_json_data_addr(local_json_data::local_data_base& inout_table,
                                    const std::map<std::string, std::string>& in_texts,
                                    std::string& out_error);
    void reset_str();                                        // tables read their texts anew
    bool need_reset_str() const { return need_reset_str_; }  // the tables are there, for every later login
    void set_need_reset_str(bool in_need) { need_reset_str_ = in_need; }
    bool did_load_json_data_dungeon() const { return did_load_json_data_dungeon_; }  // so are the dungeons'
    void set_did_load_json_data_dungeon(bool in_did) { did_load_json_data_dungeon_ = in_did; }
    void reset_after_scene_init();  // a new scene may be played

    // ---- the machine
    bool refresh_framerate();  // by the player's options; true if it changed
    // Says that this is a good moment to let go of what was kept ready. Of several in a second, one is heard.
    void gc_collect(bool in_is_direct = false);
    int screen_width() const;
    int screen_height() const;

    // ---- what any subject opens
    bool show_sleep_mode();
    bool hide_sleep_mode();
    bool show_inquiry_popup(ns_popup::popup_enum::layer in_layer = ns_popup::popup_enum::layer::NONE);
    bool show_coming_soon_popup(std::string_view in_title);
    bool send_mail(std::string_view in_subject);      // to the support, with what it will ask for
    bool send_report(std::string_view in_to_uid);     // of another player
    static bool show_test_manage() { return false; }  // developers' popups, which no build opens
    static bool show_test_damage() { return false; }

  private:
    float time_elapsed_origin_ = 0;
    float last_action_time_ = 0;  // of real time
    bool did_quit_ = false;
    bool need_reset_str_ = false;
    bool did_load_json_data_dungeon_ = false;
    bool use_server_time_offset_ = false;
    int64_t server_time_offset_ = 0;  // ticks from the device's clock
    int64_t time_prev_ = 0;           // when the clock was last looked at; 0: not since it was set
};
