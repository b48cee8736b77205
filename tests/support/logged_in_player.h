#pragma once
#include <functional>
#include <initializer_list>

#include "engine/device/notifications.h"
#include "game/scenes/front/login/login_enum.h"
#include "server/service.h"
#include "tests/world.h"

// What a device keeps between two launches.
struct device_state {
    decltype(memory_folder::files) files;
    int64_t clock_ticks = manual_clock().ticks;
};

// One launch of the real game against a server, without a window. It begins before the first frame.
class launched_game {
  public:
    explicit launched_game(http_backend& in_server, device_state in_device = {});
    ~launched_game();

    // These tap what a player would, and return false when the boot doesn't get there.
    bool reach_sign_in();  // the title with its buttons; the local saves are loaded
    bool reach_title();    // logged in as a guest, or by the stored account, with the intro marked as done
    bool reach_lobby();

    bool wait_until(const std::function<bool()>& in_condition, float in_seconds = 10);
    bool wait_for(std::string_view in_path, float in_seconds = 10);  // until a tap would reach it
    void tap_when_ready(std::string_view in_path);
    ns_scene_login::state_type boot_step() const;  // NONE outside the login scene
    device_state kill() const;                     // what a kill at this moment leaves behind

    world w;

  private:
    struct silent_notifications : notifications {
        void ask_permission() override {}
        permission state() const override { return permission::GRANTED; }
        bool schedule(int, const std::string&, const std::string&, double) override { return true; }
        bool cancel(int) override { return true; }
        bool cancel_all() override { return true; }
    } notifications_;
};

struct embedded_server {
    server::service server;
};

// A new guest in the lobby, logged in to an embedded server of their own, with all tutorials done.
//
//     logged_in_player player({"cleared 3", "goods RUBY 500"});
//     player.w.tap("btnShop");
//
// The `given` lines run on the title, after the login, so the lobby is built from their state.
class logged_in_player : public embedded_server, public launched_game {
  public:
    explicit logged_in_player(std::initializer_list<std::string_view> in_given_lines = {});
};
