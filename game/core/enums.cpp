/*
 * Converts between anchor presets and their points, and builds the addresses of the publisher's
 * pages from the settings in conf.
 */
#include "game/core/enums.h"

#include "game/app/game_info_mgr.h"
#include "game/core/conf.h"

namespace logic {

vec2 enums::get_anchor_min(ANCHOR_PRESET in_preset) {
    if (in_preset <= ANCHOR_PRESET::NONE || in_preset >= ANCHOR_PRESET::END) return {};
    int at = static_cast<int>(in_preset);  // three columns, each from top to bottom
    // CENTER_BOTTOM is 5: 5 / 3 = 1 gives x = 0.5, and 5 % 3 = 2 gives y = 1 - 1 = 0.
    return {static_cast<float>(at / 3) / 2, 1 - static_cast<float>(at % 3) / 2};
}

enums::ANCHOR_PRESET enums::get_anchor_preset(float in_x, float in_y) {
    for (int i = 0; i < static_cast<int>(ANCHOR_PRESET::END); ++i) {
        auto preset = static_cast<ANCHOR_PRESET>(i);
        vec2 off = get_anchor_min(preset) - vec2{in_x, in_y};
        // This compares squared distances, so a point may be off by about 0.00001. Presets lie at
        // least 0.5 apart, so no more than one can match.
        if (off.x * off.x + off.y * off.y < 1e-10f) return preset;
    }
    return ANCHOR_PRESET::NONE;
}

namespace {
std::string service_page_url(std::string_view in_name) {
    // Every language but KR gets the English page, such as service_info/terms_eng.html.
    bool is_korean = game_info_mgr::instance().lang_type() == lang_enum::lang_type::KR;
    return format_text("{}/service_info/{}_{}.html", conf::URL_WEB, in_name, is_korean ? "kr" : "eng");
}
}  // namespace

std::string enums::URL_SERVICE_TERMS() { return service_page_url("terms"); }
std::string enums::URL_PERSONAL_INFO() { return service_page_url("personal_info"); }
std::string enums::URL_COMMUNITY() { return std::string(conf::URL_COMMUNITY); }
std::string enums::URL_GORSK() { return std::string(conf::URL_STORE); }

}  // namespace logic
