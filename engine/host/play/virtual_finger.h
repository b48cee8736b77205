#pragma once

#include "engine/input/input.h"

class game_host;

// One finger of a play file or a bot. It reports touches to `input` as the window would, and runs the frames
// that each gesture takes. Positions are in pixels from the lower left.
class virtual_finger {
  public:
    explicit virtual_finger(game_host& in_host, int in_number = 0) : host_(in_host), number_(in_number) {}

    bool is_down() const { return is_down_; }
    vec2 position() const { return position_; }

    void press(vec2 in_position, touch::tool in_tool = touch::tool::FINGER);
    void move_to(vec2 in_position);  // in even steps over a fifth of a second
    void release();                  // returns once the screen shows the effect
    void tap(vec2 in_position);
    void drag(vec2 in_from, vec2 in_to);

  private:
    game_host& host_;
    int number_;
    vec2 position_;
    bool is_down_ = false;
};
