#pragma once
#include <cstdint>

#include "game/core/manager.h"
#include "game/ui/popup_enum.h"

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

    // ---- clicks
    // Whether a click may have its effect now; it then sounds. Forced, only a list in motion is in its way.
    // Buttons ask by themselves, unless they say gated="false".
    bool btn_click(bool in_need_sound = true, bool in_is_force = false);
    void refresh_input_time_last();
    bool is_input_repeat_ing(float in_duration) const;  // within so many real seconds of the last input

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
    void reset_str();  // tables read their texts anew
    bool need_reset_str() const { return need_reset_str_; }
    void set_need_reset_str(bool in_need) { need_reset_str_ = in_need; }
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
    bool send_mail(std::string_view in_subject);   // to the support, with what it will ask for
    bool send_report(std::string_view in_to_uid);  // of another player

  private:
    float time_elapsed_origin_ = 0;
    bool did_quit_ = false;
    bool need_reset_str_ = false;
    bool use_server_time_offset_ = false;
    int64_t server_time_offset_ = 0;  // ticks from the device's clock
    int64_t time_prev_ = 0;           // when the clock was last looked at; 0: not since it was set
};
