/*
 * Shows web pages in the device's web view and passes other addresses to the system browser. A
 * link from the view arrives at onLink, which strips the scheme, decodes the rest and gives it to
 * OpenURLInBrowser. That one tries the game's own pages first and then accepts http and https.
 * init has to run before links are heard, since it subscribes to the event.
 */
#include "game/device/web_view_mgr.h"

#include "engine/base/format_text.h"
#include "engine/base/packing.h"
#include "engine/device/device.h"
#include "engine/device/phone_screen.h"
#include "engine/device/web_view.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/conf.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/notices/refuse.h"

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

// The game's own pages are language texts, so that everybody can read them, also without a connection.
bool show_shipped_page(std::string_view in_address) {
    struct page {
        std::string address;
        std::string_view title_key, text_key;
        std::array<std::string_view, 2> names;  // of the buttons that the text mentions
        std::string_view look = "page";
    };
    // Each address is a prefix, so whatever follows "terms_" still finds the same page. The first
    // match wins.
    const page PAGES[] = {
        {format_text("{}/service_info/terms_", conf::URL_WEB), "SERVICE_TERMS", "PAGE_TERMS", {}},
        {format_text("{}/service_info/personal_info_", conf::URL_WEB),
         "PERSONAL_INFO",
         "PAGE_PRIVACY",
         {"OPTION_DELETE"}},
        {std::string(conf::URL_COMMUNITY), "COMMUNITY", "PAGE_COMMUNITY", {"NOTICE", "INQUIRY"}},
        {format_text("{}/survey", conf::URL_WEB),
         "SURVEY",
         "PAGE_SURVEY",
         {"INQUIRY", "INQUIRY_MAIL_TITLE_PROPOSAL"},
         "note"}};
    const auto* found =
        std::ranges::find_if(PAGES, [&](const page& each) { return in_address.starts_with(each.address); });
    if (found == std::end(PAGES)) return false;

    const auto& lang = lang_mgr::instance();
    const auto name = [&](size_t in_at) {
        // A page with fewer than two names gets empty texts, so the format below can be given two
        // arguments for each page.
        return found->names[in_at].empty() ? std::string() : lang.get_text(found->names[in_at]);
    };
    const phone_screen::dialog shown{lang.get_text(found->title_key),
                                     format_text(lang.get_text(found->text_key), name(0), name(1)),
                                     {lang.get_text("CONFIRM")}};
    // False when the dialog could not be shown; OpenURLInBrowser then goes on to the browser.
    return bool(phone_screen::show(web_view_mgr::instance(), found->look, shown, [](int) {}));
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
    if (show_shipped_page(in_address)) return true;
    if (in_address.starts_with("https://") || in_address.starts_with("http://"))
        return device::open_address(in_address) || ns_notice::refuse("NO_BROWSER");
    log_error("web_view", "refusing to open a URL that is not a web page: {}", without_query(in_address));
    return ns_notice::refuse();
}

}  // namespace lib_web_view
