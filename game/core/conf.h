#pragma once
#include <string_view>

#include "game/commerce/platform_enum.h"

// What differs from one build or one place of service to the next. Keys and passwords never stand here.
struct conf {
    static constexpr std::string_view APP_NAME = "A hero and a backpack";
    static constexpr std::string_view CLIENT_VERSION = "1.0.0";
    static constexpr int VERSION_MAJOR_RELEASE = 1;

    // Switches. What else could be tried out, traced or cheated with is off and has none.
    static constexpr bool is_beta = true;
    static constexpr bool is_test = false;                 // shows what only developers need
    static constexpr bool is_op_tool = false;              // the operators' scene opens
    static constexpr bool is_op_tool_work_enable = false;  // and may change what players have
    static constexpr auto platform_type = ns_platform::platform_enum::type::PLAY_STORE;

    static constexpr std::string_view URL_WEB = "https://www.tavi.example";
    static constexpr std::string_view URL_COMMUNITY = "https://community.tavi.example";
    static constexpr std::string_view URL_STORE = "https://store.tavi.example/app/tavi";
    static constexpr std::string_view URL_APP_STORE = "https://appstore.tavi.example/app/tavi";
    static constexpr std::string_view CDN_URL = "https://assets.tavi.example";  // content to be downloaded
    static constexpr std::string_view ADDRESSABLE_VERSION = "b3";               // which of it
    static constexpr std::string_view EMAIL_HOTLINE = "support@tavi.example";
    static constexpr std::string_view EMAIL_REPORT = "report@tavi.example";

    // The sign-in providers. An empty id turns that provider off.
    static constexpr std::string_view GOOGLE_WEB_CLIENT_ID = "tavi-web-client";
    static constexpr std::string_view GOOGLE_AUTH_ENDPOINT =
        "https://google.sign-in.example/o/oauth2/v2/auth";
    static constexpr std::string_view APPLE_SERVICES_ID = "example.tavi.sign-in";
    static constexpr std::string_view APPLE_AUTH_ENDPOINT = "https://apple.sign-in.example/auth/authorize";

    // Below the address of a game server.
    static constexpr std::string_view SERVER_PATH_MAIN = "tavi_server/main";
    static constexpr std::string_view SERVER_PATH_GAME = "tavi_server/game";
    static constexpr std::string_view SERVER_PATH_REDIS = "tavi_server/redis";
    static constexpr std::string_view SERVER_PATH_OP = "tavi_server/op";
    static constexpr std::string_view REDIS_TYPE = "d";  // which store of chat and rankings it asks
};
