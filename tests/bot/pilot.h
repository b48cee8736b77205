#pragma once

#include <functional>
#include <string>

namespace bot {

enum class policy {
    CAREFUL,  // buys, merges, packs and rests sensibly
    CASUAL,   // buys at random and never merges
    IDLE,     // buys nothing
    RANDOM,   // taps anything
};

// The backpack that a careful player aims for. ANY takes whatever is strongest, ATTACK whatever hits hardest,
// AREA whatever hits several enemies.
enum class build { ANY, FLURRY, BULWARK, MARKSMAN, STORM, ARSENAL, ATTACK, AREA };

// One thing that a pilot would do on the present screen. It is played once the screen has asked for it long
// enough for a player to react.
struct move {
    std::string name;  // empty: nothing to do
    std::function<void()> play;
    // Set for a decision that a restart must bring back: describes what the player decides on.
    std::function<std::string()> view;
    double patience_sec = 0;  // waits this much longer, for what may go away by itself

    explicit operator bool() const { return !name.empty(); }
};

// Knows how to play one game mode, from the lobby back to the lobby. The session handles what all modes
// share: the title screen, stray popups, restarts, random taps and dead ends.
//
// The game can be killed between any two moves, so a pilot decides from the screen and keeps only what a
// player would remember.
class pilot {
  public:
    virtual ~pilot() = default;

    virtual void watch() = 0;  // called several times a second, whoever moves
    virtual move next_move() = 0;
    virtual std::string progress() const = 0;  // changes whenever the player gets anywhere
    virtual bool is_saved_in(std::string_view in_file) const = 0;  // whether that file holds the mode's state

    virtual std::string result() const = 0;  // one word; empty until the run is over
    virtual std::string report() const = 0;  // pairs of a name and a value
};

}  // namespace bot
