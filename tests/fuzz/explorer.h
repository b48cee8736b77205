#pragma once
#include <string_view>

#include "engine/host/play/virtual_finger.h"

class game_host;

namespace fuzz {

class mutator;

// Uses a game whose state may be nonsense. It expects nothing: what is not on the screen is skipped.
class explorer {
  public:
    explorer(game_host& in_host, mutator& inout_random);

    bool enter_game();  // from a start into the lobby or the saved run; false if the game won't go there
    void visit_page();  // a random one of the lobby's pages and modes
    void play_run();
    void tap_buttons(int in_count);  // random ones

  private:
    bool tap(std::string_view in_path);
    void frames(int in_count);

    game_host& host_;
    mutator& random_;
    virtual_finger finger_;
};

}  // namespace fuzz
