#pragma once
#include <gtest/gtest.h>

#include "engine/device/sign_in_browser.h"
#include "tests/support/logged_in_player.h"

// The desktop's sign-in page, backed by this server. The choice is a button of that page.
inline void sign_in_as(launched_game& game, server::service& in_server, std::string_view in_choice) {
    sign_in_browser::issue_code = std::bind_front(&server::service::issue_sign_in_code, &in_server);
    game.tap_when_ready("btn_google");
    game.tap_when_ready(in_choice);
    sign_in_browser::issue_code = {};
}
