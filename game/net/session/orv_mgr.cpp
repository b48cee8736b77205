/*
 * Turns the gate's JSON answer into server addresses, version limits, maintenance state and text
 * checksums held by other managers. A request goes out either through http_connect_mgr, with its
 * section kept in send_type_ until the answer comes, or through post(), whose callback carries the
 * section itself. Both paths meet in receive_gate_info(), which applies the sections and decides
 * whether the gate is passed. post() also carries the language texts, the player and purchase
 * reports and the token request that opens the reward page. init() has to come first, since it
 * reads the addresses and keys.
 */
#include "game/net/session/orv_mgr.h"

#include <algorithm>

#include "engine/base/archive.h"
#include "engine/base/letters.h"
#include "engine/base/packing.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/net/http.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/conf.h"
#include "game/device/lang/lang_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/device/web_view_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/session/gate_info.h"
#include "game/net/session/maintenance_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/net/session/version_mgr.h"
#include "game/save/logs/log_connect_mgr.h"

using lib_network::data_list;
using lib_network::http_connect_mgr;
using lib_network::ip_info_mgr;
using lib_network::response;
using ns_log::log_connect_mgr;
using ns_maintenance::maintenance_mgr;
using ns_version::version_mgr;

CREATE_MANAGER(lib_orv::orv_mgr)

namespace lib_orv {

using lang_enum::lang_type;

namespace {

constexpr std::string_view ORV_PROVIDER = "googleplay";
constexpr std::string_view ORV_OS = "aos";

// The path must begin with a slash, as trailing ones are taken off the base: "host//" and
// "/gate/info" give "host/gate/info".
std::string orv_address(std::string_view in_base, std::string_view in_path) {
    // Without a gate address the embedded server responds to any URL.
    if (in_base.empty()) in_base = "https://localhost";
    while (in_base.ends_with('/')) in_base.remove_suffix(1);
    return std::string(in_base).append(in_path);
}

std::string orv_lang(lang_type in_lang) {
    return std::string(name_of(lang_mgr::convert_lang_type_to_system(in_lang)));
}

// A build newer than the released one is in store review.
void apply_orv_values(const gate_info& in_info) {
    if (!in_info.value) return;
    for (auto& each : *in_info.value) {
        // Other keys and blank values are passed over, so the judge flag keeps its earlier value
        // unless this key arrives with a version.
        if (each.key != "coupon_version_AOS" || each.value.empty()) continue;
        auto found = util_network::check_version(each.value, version_mgr::instance().version_client());
        game_info_mgr::instance().set_is_judge_version(ns_network::session::is_version_ok(found));
    }
}

// Uses our group's servers, or all if there are none. An empty list keeps the known addresses, since the game
// may be running.
void apply_orv_servers(const gate_info& in_info) {
    constexpr std::string_view GROUP = "BETA";
    if (!in_info.server || in_info.server->empty()) return;
    auto servers = *in_info.server;
    auto is_other = [&](const gate_info::server_item& in_server) {
        return upper_case(in_server.code) != GROUP;
    };
    // With the codes "beta" and "LIVE" only the first stays. With "LIVE" and "DEV" no server is in
    // the group and both stay. The list can't become empty here, so the pool reset below gets at
    // least one main address.
    if (!std::ranges::all_of(servers, is_other)) std::erase_if(servers, is_other);

    auto& pool = ip_info_mgr::instance();
    pool.reset();
    bool is_maintenance = false;
    for (auto& each : servers) {
        // An address that already has "https:" is unchanged, since "http:" doesn't occur in it.
        auto base = replaced(each.game_url, "http:", "https:");
        pool.add_main_ip(base + std::string(conf::SERVER_PATH_GAME));
        // The default, payment and redis addresses come from the first server left after the
        // filter, so the gate's order matters.
        if (&each == &servers.front()) {
            pool.set_default_ip(base + std::string(conf::SERVER_PATH_MAIN));
            pool.set_pay_ip(base + std::string(conf::SERVER_PATH_MAIN));
            pool.set_redis_ip(base + std::string(conf::SERVER_PATH_REDIS));
        }
        // One server in state 0 is enough: states 1, 0, 1 give true. Servers removed by the filter
        // don't count, and a later answer without a 0 clears the flag again.
        is_maintenance = is_maintenance || each.state == 0;
    }
    maintenance_mgr::instance().set_is_maintenance_using_gate_info(is_maintenance);
}

void apply_orv_provider(const gate_info& in_info) {
    if (!in_info.provider) return;
    auto& version = version_mgr::instance();
    version.set_version_server_update_major(in_info.provider->limit_version);
    version.set_version_server_update_minor(in_info.provider->recom_version);
    version.set_url(in_info.provider->update_url);
    version.refresh();
}

void apply_orv_message(const gate_info& in_info) {
    // Both sections are required. If one is missing, the old texts and master flag stay and
    // do_process() isn't run.
    if (!in_info.is_master || !in_info.message) return;
    auto& maintenance = maintenance_mgr::instance();
    // Has to precede do_process(): type() drops a stop for a master, and an outdated flag could
    // end the session of a device that may play.
    maintenance.set_is_master(*in_info.is_master);
    maintenance.str_stop_title = in_info.message->stop_title;
    maintenance.str_stop_message = in_info.message->stop_message;
    maintenance.str_notice_title = in_info.message->notice_title;
    maintenance.str_notice_message = in_info.message->notice_message;
    maintenance.url = in_info.message->stop_link;
    maintenance.do_process();
}

void apply_orv_locales(const gate_info& in_info) {
    auto& lang = lang_mgr::instance();
    // Done before the check, so that checksums from an earlier answer don't outlive one that has
    // no locale section.
    lang.reset_checksum_server();
    if (!in_info.locale) return;
    for (auto& each : *in_info.locale)
        lang.add_checksum_server(lang_mgr::convert_str_to_lang_type(each.locale), each.checksum);
}

// Mirrors the nesting of the answer, {"response": {"token": "..."}}, to reach the token one level
// down.
struct orv_reward_token {
    struct body {
        std::string token;
        void fields(archive& a) { a("token", token); }
    } response;
    void fields(archive& a) { a("response", response); }
};

}  // namespace

// ---- the gate

data_list orv_mgr::make_fields(std::string_view in_lang) const {
    data_list fields;
    fields.add_item("client_key", settings_.client_key);
    fields.add_item("provider", ORV_PROVIDER);
    fields.add_item("version", version_mgr::instance().version_client());
    fields.add_item("locale", in_lang);
    return fields;
}

bool orv_mgr::get_gate_info(gate_info_type in_type, lang_type in_lang) {
    auto fields = make_fields(in_lang == lang_type::NONE ? str_lang() : orv_lang(in_lang));
    const bool is_sent = http_connect_mgr::instance().send_with_url_direct(
        "orv_info", orv_address(settings_.gate, "/gate/info"), fields, {this, &orv_mgr::onOrvGetAns},
        {.unique = true, .get = true});
    // Every response has all sections, so a pending request serves this one, too.
    send_type_ = is_sent ? in_type : gate_info_type::ALL;
    return is_sent;
}

void orv_mgr::get_gate_info_internal(gate_info_type in_type) {
    // in_type travels in the callback and not in send_type_, so this request can overlap a queued
    // one without changing which sections that one applies.
    post(orv_address(settings_.gate, "/gate/info"), make_fields(str_lang()).items(),
         [this, in_type](const http_response& in_response) {
             if (in_response.is_success())
                 receive_gate_info(in_type, in_response.body);
             else
                 log_connect_mgr::instance().debug_log(
                     format_text("get_gate_info_internal request, fail : {}", name_of(in_response.state)));
         });
}

void orv_mgr::onOrvGetAns(const response& in_response) {
    // A failed request is only logged; the addresses, versions and maintenance state stay as they
    // were.
    if (!in_response) {
        auto detail = http_connect_mgr::instance().str_fail_reason_direct();
        return log_get_fail(detail.empty() ? "parameter" : format_text("parameter:{}", detail));
    }
    // Rejoins the body, which was split like any response although it may contain "|".
    receive_gate_info(send_type_, joined(in_response.elements(), "|"));
}

void orv_mgr::receive_gate_info(gate_info_type in_type, std::string_view in_json) {
    // Parsing runs first because the later conditions read state that it updates, and because
    // do_process() may end the session and set the error flag. Only a request for ALL can pass the
    // gate; one for SERVER, say, just refreshes its part. A master isn't held back, as
    // is_maintenance_using_gate_info() is false for it.
    if (parse_gate_info(in_type, in_json) && in_type == gate_info_type::ALL &&
        !game_info_mgr::instance().is_error() && !version_mgr::instance().is_update_need() &&
        !maintenance_mgr::instance().is_maintenance_using_gate_info()) {
        // Set before the event, so that its handlers already see did_pass_gate() as true.
        did_pass_gate_ = true;
        ns_network::session::instance().event_gate_info_get_succ.raise();
    }
}

bool orv_mgr::parse_gate_info(gate_info_type in_type, std::string_view in_json) {
    gate_response read;
    std::string error;
    // Fails for text that can't be read and for JSON without a response section. The log says
    // "body null" when there is no error text.
    if (!read_json(in_json, read, &error) || !read.response) {
        log_connect_mgr::instance().debug_log(
            error.empty() ? "body null" : format_text("gate_info parse error : {0}", error));
        return false;
    }
    auto wants = [in_type](gate_info_type in_section) {
        return in_type == gate_info_type::ALL || in_type == in_section;
    };
    if (wants(gate_info_type::VALUE)) apply_orv_values(*read.response);
    // The maintenance texts need the servers as well: apply_orv_message() ends in do_process(),
    // where type() depends on the flag that apply_orv_servers() sets. For the same reason this
    // step must stay ahead of the message step.
    if (wants(gate_info_type::SERVER) || in_type == gate_info_type::MAINTENANCE_MSG)
        apply_orv_servers(*read.response);
    if (wants(gate_info_type::PROVIDER)) apply_orv_provider(*read.response);
    if (wants(gate_info_type::MAINTENANCE_MSG)) apply_orv_message(*read.response);
    if (wants(gate_info_type::LOCALE)) apply_orv_locales(*read.response);
    // True means that the answer was readable; a section that it lacks was skipped without an
    // error.
    return true;
}

void orv_mgr::log_get_fail(std::string_view in_reason) const {
    log_connect_mgr::instance().debug_log(format_text("orv_get_fail. {0} / {1} / {2} / {3} / {4}", in_reason,
                                                      str_lang(), ORV_OS, percent_coded(device::model()),
                                                      percent_coded(device::system())));
}

// ---- the gate's texts: one "KEY||text" a line

bool orv_mgr::get_locale(lang_type in_lang, int64_t in_checksum) {
    if (in_lang == lang_type::NONE) return false;
    post(orv_address(settings_.gate, "/gate/locale/get"),
         {{"client_key", settings_.client_key}, {"locale", orv_lang(in_lang)}},
         [in_lang, in_checksum](const http_response& in_response) {
             // A false from locale_data_set() counts as a failure too, so the one event covers a
             // failed request, a language without a store and a body with no usable line. The
             // captured language keeps the answer with the language asked for, even if another has
             // been chosen meanwhile.
             if (!in_response.is_success() || !locale_data_set(in_lang, in_checksum, in_response.body))
                 game_event_mgr::instance().event_lang_load_fail_using_orv.raise();
         });
    return true;
}

bool orv_mgr::locale_data_set(lang_type in_lang, int64_t in_checksum, std::string_view in_text) {
    auto* kept = ns_lang::lang_info_mgr::get_info_mgr(in_lang);
    if (!kept) return false;
    auto& lang = lang_mgr::instance();
    bool has_any = false;
    // Handles either line ending: "\r\n" yields an extra empty line, which is skipped below
    // because it has no mark.
    for (auto& line : split(replaced(in_text, "\r", "\n"), "\n")) {
        constexpr std::string_view MARK = "||";
        // The first mark divides the line, so a text may contain the mark itself: "A||b||c" gives
        // the key "A" and the text "b||c".
        size_t end = line.find(MARK);
        if (end == std::string::npos) continue;
        auto key = trimmed(std::string_view(line).substr(0, end));
        // A written backslash and n become a real line break only after the split; done earlier,
        // they would cut the entry in two.
        auto text = util_lang::convert_lang(replaced(line.substr(end + MARK.size()), "\\n", "\n"), in_lang);
        // The |= doesn't short-circuit, so later lines are still added once has_any is true. The
        // && does: an item that lang refuses isn't offered to kept.
        has_any |= lang.add_item(key, text, false) && kept->add_item(key, text, false);
    }
    // Without an accepted text the old checksum stays and the language isn't initialised.
    if (has_any) kept->set_checksum(in_checksum);
    return has_any && lang.do_init_asset_succ();
}

// ---- player and device

std::string orv_mgr::str_lang() { return orv_lang(game_info_mgr::instance().lang_type()); }

void orv_mgr::add_device(data_list& inout_fields) {
    auto& info = game_info_mgr::instance();
    auto id = info.device_id();
    inout_fields.add_item("device_id", id.empty() ? "-" : id);
    inout_fields.add_item("network_id", info.is_guest() ? "-" : info.platform_id());
}

void orv_mgr::user_check() {
    using login_type = ns_platform::platform_enum::login_type;
    auto& info = game_info_mgr::instance();
    // A guest counts as having no platform, whatever platform_mgr reports, so both name() fields
    // go out empty. For a Google sign-in they are "google" and "Google".
    auto type = info.is_guest() ? login_type::NONE : ns_platform::platform_mgr::instance().login_type();
    auto name = [&](std::string_view in_apple, std::string_view in_google) {
        return std::string(type == login_type::APPLE    ? in_apple
                           : type == login_type::GOOGLE ? in_google
                                                        : "");
    };
    post(orv_address(settings_.gate, "/user/check"), {{"client_key", settings_.client_key},
                                                      {"device_uid", info.device_id()},
                                                      {"provider", std::string(ORV_PROVIDER)},
                                                      {"network_type", name("apple", "google")},
                                                      {"network_uid", info.platform_id()},
                                                      {"platform_type", name("Apple", "Google")},
                                                      {"platform_uid", info.platform_id()},
                                                      {"version", version_mgr::instance().version_client()},
                                                      {"locale", str_lang()},
                                                      {"culture", device::language()},
                                                      {"extra1", percent_coded(device::model())},
                                                      {"extra2", percent_coded(device::system())},
                                                      {"extra3", std::to_string(device::memory())},
                                                      {"extra4", "OpenGLES3"},
                                                      {"extra5", ""}});
}

bool orv_mgr::iap_log(std::string_view in_receipt) {
    // Nothing is sent without a receipt. True means only that the report was handed to post(), not
    // that the gate accepted it.
    if (in_receipt.empty()) return false;
    auto& info = game_info_mgr::instance();
    post(orv_address(settings_.gate, "/inapp/purchase"), {{"client_key", settings_.client_key},
                                                          {"device_uid", info.device_id()},
                                                          {"network_uid", info.platform_id()},
                                                          {"receipt", base64(in_receipt)}});
    return true;
}

void orv_mgr::post(std::string in_url, std::vector<data_list::field> in_fields,
                   std::function<void(const http_response&)> in_done) {
    // in_done is moved into the handler because the answer can arrive after post() has returned.
    // It may be empty, as for user_check() and iap_log(), and calling an empty std::function would
    // throw.
    http::send(*this,
               {.url = std::move(in_url),
                .how = http_request::method::POST_URL_ENCODED,
                .fields = std::move(in_fields)},
               [in_done = std::move(in_done)](http_handle, const http_response& in_response) {
                   if (in_done) in_done(in_response);
               });
}

// ---- the reward service

void orv_mgr::zindle_reward_token_request(bool in_is_web_shop) {
    auto& info = game_info_mgr::instance();
    post(orv_address(settings_.reward, "/api/token"),
         {{"key", settings_.server_key},
          {"device_uid", info.device_id()},
          {"user_uid", info.uid()},
          {"os", std::string(ORV_OS)},
          {"language", str_lang()},
          {"game_version", version_mgr::instance().version_client()},
          {"network_uid", info.platform_id()},
          {"user_name", info.nickname()},
          {"player_uid", info.uid()},
          {"attribution_user_id", info.uid()},
          {"purchase", std::to_string(info.iap_value())},
          {"aid_type", "andi"},
          {"aid", device::id()}},
         [this, in_is_web_shop](const http_response& in_response) {
             // A failed request or an unreadable answer opens no page. in_is_web_shop is captured
             // because the choice of page has to wait for the token.
             orv_reward_token read;
             if (in_response.is_success() && read_json(in_response.body, read))
                 open_reward_page(read.response.token, in_is_web_shop);
         });
}

void orv_mgr::open_reward_page(std::string_view in_token, bool in_is_web_shop) const {
    if (in_token.empty()) return;
    // Encoded so that a character such as "&" in the token can't break the query.
    auto token = percent_coded(in_token);
    if (in_is_web_shop) {
        lib_web_view::OpenUrlManager::OpenURLInBrowser(orv_address(settings_.reward, "/main/webshop?token=") +
                                                       token +
                                                       "&method=" + percent_coded(settings_.web_shop_method));
        return;
    }
    auto address = orv_address(settings_.reward, "/main/login?token=") + token;
    // The login page is tried in the game's web view first, with the browser as the fallback; the
    // shop above goes straight to the browser.
    if (!lib_web_view::web_view_mgr::instance().show(address))
        lib_web_view::OpenUrlManager::OpenURLInBrowser(address);
}

}  // namespace lib_orv
