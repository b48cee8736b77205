/*
 * Counts the steps of a flow, from file changes to requests and responses, and captures the
 * device's state at the chosen one. From then on file changes are refused and requests go
 * unanswered.
 */
#include "tests/support/kill_point.h"

void kill_point::arm(launched_game& in_game, int in_step) {
    game_ = &in_game;
    steps_left_ = in_step;
    left_.reset();
    in_game.w.files.is_refused = [this](std::string_view) { return take_step(); };
}

bool kill_point::kills(launched_game& in_game, float in_seconds) {
    return in_game.wait_until([this] { return left_.has_value(); }, in_seconds);
}

device_state kill_point::disarm(launched_game& in_game) {
    const device_state left = left_ ? *left_ : in_game.kill();
    in_game.w.files.is_refused = {};
    game_ = nullptr;
    left_.reset();
    return left;
}

void kill_point::start(http_handle in_handle, const http_request& in_request) {
    if (take_step()) return;
    http_response response = handle(in_request);
    if (!take_step()) http::finish(in_handle, std::move(response));
}

// True once the game is dead: then nothing that it still does may have an effect.
bool kill_point::take_step() {
    // With a step of 1 the very first one kills. The state is captured once; later steps just
    // report it.
    if (!left_ && game_ && --steps_left_ == 0) left_ = game_->kill();
    return left_.has_value();
}
