#pragma once
#include "game/app/game_enum.h"
#include "game/core/manager.h"

// The game as a program: its clocks, the gate that every click passes, leaving it and logging in anew.
class game_mgr : public manager<game_mgr> {
  public:
    void init() override;
    void update();  // first of all managers: fixes this frame's times

    // ---- time
    float time_elapsed() const;                                         // of this frame, at the game's speed
    float time_elapsed_origin() const { return time_elapsed_origin_; }  // of this frame in real time
    int64_t client_time() const;  // the device's wall clock, in ticks of 100 ns
    int64_t client_time_sec() const;
    // The game server's clock, whatever the player did to the device's. -1 while it isn't known.
    int64_t current_time() const;
    int64_t current_time_sec() const;
    void set_server_time_offset(int64_t in_ticks) { server_time_offset_ = in_ticks; }
    bool use_server_time_offset() const;
    void set_use_server_time_offset(bool in_is) { use_server_time_offset_ = in_is; }
    void reset_time_prev() { time_prev_ = 0; }
    bool check_time_exception();  // the device's clock jumped: true, and the server was asked for its time
    std::string str_utc() const;

    // ---- clicks
    // Whether a click may have its effect; plays its sound. Buttons ask by themselves, other touches must.
    // Forced, it passes where only an error or a change of scenes is in its way.
    bool btn_click(bool in_need_sound = true, bool in_is_force = false);
    void refresh_input_time_last();
    bool is_input_repeat_ing(float in_duration) const;  // the last input is less than so many seconds ago

    // ---- leaving and coming back
    bool quit();
    bool did_quit() const { return did_quit_; }
    // To the login scene, with all of the data reset if needed. Quits, if it may, where no scene can be
    // shown.
    bool relogin(bool in_need_reset = false, std::string_view in_uid_new = {}, bool in_need_quit = true,
                 std::string_view in_guest_secret_new = {}, bool in_is_full_reset = false);
    // A player id that is given plays on with it; without one a new player begins.
    bool reset_data_all(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                        bool in_is_full_reset);
    bool reset_save_data(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                         bool in_is_full_reset);
    bool check_account_reset_leftover();
    bool check_exception_before_game_enter();
    void reset_str();               // all tables read their texts anew
    void reset_after_scene_init();  // a scene is ready to be played
    bool need_reset_str() const { return need_reset_str_; }
    void set_need_reset_str(bool in_need) { need_reset_str_ = in_need; }

    // ---- the machine
    bool refresh_framerate();  // true if it changed
    bool gc_collect(bool in_is_direct = false);
    int screen_width() const;
    int screen_height() const;

    // ---- screens that any subject opens
    bool show_sleep_mode();
    bool hide_sleep_mode();
    bool show_inquiry_popup(int in_layer);
    bool show_coming_soon_popup(const std::string& in_title);
    bool send_mail(std::string_view in_subject);
    bool send_report(std::string_view in_to_uid);

  private:
    float time_elapsed_origin_ = 0;
    bool did_quit_ = false;
    bool need_reset_str_ = false;
    bool use_server_time_offset_ = false;
    int64_t server_time_offset_ = -1;
    int64_t time_prev_ = 0;
};
