#pragma once
#include "tests/support/logged_in_player.h"

// A server whose game can be killed at each step of a flow: before a change of its files, before a request
// arrives, and between the server's work and the response.
//
//     for (int step = 1; !is_through; ++step) {
//         launched_game game(server, device);
//         ...
//         server.arm(game, step);
//         game.tap_when_ready("yes");
//         is_through = !server.kills(game);
//         device = server.disarm(game);
//     }
class kill_point : public server::service {
  public:
    void arm(launched_game& in_game, int in_step);
    // Plays on until the game is dead. False if it still lives after that time, so that the flow is through.
    bool kills(launched_game& in_game, float in_seconds = 5);
    device_state disarm(launched_game& in_game);  // what the dead or living game leaves behind

    void start(http_handle in_handle, const http_request& in_request) override;

  private:
    bool take_step();

    launched_game* game_ = nullptr;
    int steps_left_ = 0;
    std::optional<device_state> left_;
};
