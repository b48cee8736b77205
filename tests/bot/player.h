#pragma once

#include <optional>
#include <random>
#include <string>
#include <string_view>

#include "engine/host/play/virtual_finger.h"
#include "tests/bot/pilot.h"

class game_host;
class node;

namespace bot {

bool contains_any(std::string_view in_text, std::initializer_list<std::string_view> in_words);

// Reads the screen and sends input for the bot. Everything it learns comes from the active nodes, and
// everything it does is a touch or a key.
class player {
  public:
    explicit player(game_host& in_host);

    // ---- reading the screen; paths as in live_path
    static bool sees(std::string_view in_path);
    static bool can_tap(std::string_view in_path);
    static std::string text(std::string_view in_path);   // empty if it is not shown
    static std::string texts(std::string_view in_path);  // of all matches, joined
    static int number(std::string_view in_path);         // the first in its text, or 0

    // ---- acting; each runs the frames that it takes
    bool tap(std::string_view in_path);  // false if no match would receive the touch
    void press_back_key();
    void wait(double in_seconds);
    bool restart_game();  // kills it, with its embedded server, and starts both from their files
    virtual_finger& finger() { return finger_; }
    virtual_finger& second_finger() { return second_finger_; }

    game_host& host() const { return host_; }
    double now() const;  // seconds on a player's watch

    build taste = build::ANY;

    // The bot's own random numbers, which leave the game's sequence alone.
    int pick(int in_count);
    bool chance(double in_probability);

  private:
    game_host& host_;
    virtual_finger finger_, second_finger_;
    std::mt19937 random_;
};

}  // namespace bot
