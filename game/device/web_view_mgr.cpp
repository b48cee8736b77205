#include "game/device/web_view_mgr.h"

#include "engine/base/packing.h"
#include "engine/device/device.h"
#include "engine/device/web_view.h"
#include "game/commerce/sign_in/platform_mgr.h"

CREATE_MANAGER(lib_web_view::web_view_mgr)

namespace lib_web_view {

namespace {

constexpr const char* TITLE = "Zindle Reward";
constexpr color BAR = color::from_bytes(0x4b96e6);
constexpr std::string_view SCHEME = "orvreward://";

// The query string can hold a login token, so it is not logged.
std::string_view without_query(std::string_view in_address) {
    return in_address.substr(0, in_address.find_first_of("?#"));
}

}  // namespace

void web_view_mgr::init() { on(device::web().event_link, &web_view_mgr::onLink); }

bool web_view_mgr::show(const std::string& in_address) {
    if (in_address.empty() || !ns_platform::platform_mgr::instance().is_mobile()) return false;
    log_debug("web_view", "shows {}", without_query(in_address));
    return device::web().show({in_address, TITLE, std::string(SCHEME), BAR});
}

void web_view_mgr::hide() { device::web().hide(); }

void web_view_mgr::onLink(const std::string& in_link) {
    if (!in_link.starts_with(SCHEME)) return;
    OpenUrlManager::OpenURLInBrowser(from_percent_coded(std::string_view(in_link).substr(SCHEME.size())));
    hide();
}

bool OpenUrlManager::OpenURLInBrowser(const std::string& in_address) {
    if (in_address.starts_with("https://") || in_address.starts_with("http://"))
        return device::open_address(in_address);
    log_error("web_view", "refusing to open a URL that is not a web page: {}", without_query(in_address));
    return false;
}

}  // namespace lib_web_view
