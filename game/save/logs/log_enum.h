/*
 * Fixes the texts that identify start-up steps, the logo, the intro, ads and purchases as events;
 * log_event_mgr::send() takes such a name as a view and copies it where it has to wait. The values
 * exist for the whole run, so a view of one can be kept anywhere. Numbered names such as guide_1
 * and stage_10 are not listed here but built in log_event_mgr.cpp.
 */
#pragma once
#include <string_view>

namespace ns_log {

// The analytics event names.
struct log_enum {
    static constexpr std::string_view EVENT_START_APP = "app_start";
    static constexpr std::string_view EVENT_START_PLUGIN_INIT_START = "start_plugin_init_start";
    static constexpr std::string_view EVENT_START_PLUGIN_INIT_END = "start_plugin_init_end";
    static constexpr std::string_view EVENT_APP_TITLE_MAIN_START = "app_title_main_start";
    static constexpr std::string_view EVENT_APP_LOCALE_INIT_START = "app_locale_init_start";
    static constexpr std::string_view EVENT_APP_LOCALE_INIT_END = "app_locale_init_end";
    static constexpr std::string_view EVENT_APP_GAME_SERVER_LOGIN_START = "app_game_server_login_start";
    static constexpr std::string_view EVENT_APP_GAME_SERVER_LOGIN_END = "app_game_server_login_end";
    static constexpr std::string_view EVENT_APP_GAME_MODEL_INIT_START = "app_game_model_init_start";
    static constexpr std::string_view EVENT_APP_GAME_MODEL_INIT_END = "app_game_model_init_end";
    static constexpr std::string_view EVENT_APP_PLAYER_DATA_INIT_START = "app_player_data_init_start";
    static constexpr std::string_view EVENT_APP_PLAYER_DATA_INIT_END = "app_player_data_init_end";
    // The value is what send() passes on, and its word order can differ from the constant's, as
    // with logo_start here.
    static constexpr std::string_view EVENT_START_LOGO = "logo_start";
    static constexpr std::string_view EVENT_INTRO_START = "intro_start";
    static constexpr std::string_view EVENT_INTRO_END = "intro_end";
    static constexpr std::string_view EVENT_FB_AD = "fb_ad";
    static constexpr std::string_view EVENT_FB_PURCHASE = "fb_purchase";
    static constexpr std::string_view EVENT_WEBSHOP_PURCHASE = "ecommerce_purchase";
};

}  // namespace ns_log
