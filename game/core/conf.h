#pragma once
#include <string_view>

#include "game/commerce/platform_enum.h"

// Build and deployment settings. Keys and passwords never go here.
struct conf {
    static constexpr std::string_view APP_NAME = "A Hero and a Backpack";
    static constexpr std::string_view CLIENT_VERSION = "1.0.0";
    static constexpr int VERSION_MAJOR_RELEASE = 1;

    // Build switches. All other test, trace and cheat options are permanently off.
    static constexpr bool is_beta = true;
    static constexpr bool is_test = false;                 // shows developer-only UI
    static constexpr bool is_op_tool = false;              // enables the operator scene
    static constexpr bool is_op_tool_work_enable = false;  // lets operators change player data
    static constexpr auto platform_type = ns_platform::platform_enum::type::PLAY_STORE;

    static constexpr std::string_view URL_WEB = "https://www.tavi.example";
    static constexpr std::string_view URL_COMMUNITY = "https://community.tavi.example";
    static constexpr std::string_view URL_STORE = "https://store.tavi.example/app/tavi";
    static constexpr std::string_view URL_APP_STORE = "https://appstore.tavi.example/app/tavi";
    static constexpr std::string_view CDN_URL = "https://assets.tavi.example";  // downloadable content
    static constexpr std::string_view ADDRESSABLE_VERSION = "b3";               // its version
    static constexpr std::string_view EMAIL_HOTLINE = "support@tavi.example";
    static constexpr std::string_view EMAIL_REPORT = "report@tavi.example";

    // The sign-in providers. An empty id turns that provider off.
    static constexpr std::string_view GOOGLE_WEB_CLIENT_ID = "tavi-web-client";
    static constexpr std::string_view GOOGLE_AUTH_ENDPOINT =
        "https://google.sign-in.example/o/oauth2/v2/auth";
    static constexpr std::string_view APPLE_SERVICES_ID = "example.tavi.sign-in";
    static constexpr std::string_view APPLE_AUTH_ENDPOINT = "https://apple.sign-in.example/auth/authorize";

    // Paths below a game server's address.
    static constexpr std::string_view SERVER_PATH_MAIN = "tavi_server/main";
    static constexpr std::string_view SERVER_PATH_GAME = "tavi_server/game";
    static constexpr std::string_view SERVER_PATH_REDIS = "tavi_server/redis";
    static constexpr std::string_view SERVER_PATH_OP = "tavi_server/op";
    static constexpr std::string_view REDIS_TYPE = "d";  // selects the chat and ranking store
};
