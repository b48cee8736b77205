#pragma once

#include <map>

#include "tests/bot/player.h"

namespace bot {

// Feeds the game random input of every kind, faster than a player could and with uneven frames: see
// docs/crawler.md. It prefers the controls that it has touched least, and so reaches many screens.
class monkey {
  public:
    explicit monkey(game_host& in_host) : player_(in_host) {}

    bool run(int in_inputs);  // false, with failure() set, if it ends up on a screen that can't be left
    const std::string& failure() const { return failure_; }
    // Of the whole process, in lines of "input KIND COUNT" and "screen NAME COUNT".
    static std::string report();

    int drawn_inputs = 0;  // about so many end with a painted frame, while drawing is off
    bool stays = false;    // doesn't look for the way to the lobby
    bool traces = false;   // prints every input

  private:
    struct input_kind {
        std::string_view name;
        int weight;
        void (monkey::*play)();
    };
    static const input_kind KINDS[];

    const input_kind& pick_kind();
    vec2 pick_point();
    vec2 pick_control();
    void pass_frames(int in_count);
    void lift_fingers();
    bool check_way_home();

    void tap();
    void blind_tap();
    void drag();
    void hold();
    void second_finger();
    void key();
    void type();
    void wheel();
    void lose_focus();
    void switch_network();
    void jump_clock();
    void resize();
    void restart();
    void follow_guidance();

    player player_;
    std::string failure_;
    std::map<std::string, int> touches_;  // by control
    static inline std::map<std::string_view, int> inputs_by_kind_;
    static inline std::map<std::string, int> inputs_by_screen_;
    std::optional<vec2> second_finger_;  // where it is down
    int offline_inputs_left_ = 0;
    int64_t clock_skew_ticks_ = 0;
};

}  // namespace bot
