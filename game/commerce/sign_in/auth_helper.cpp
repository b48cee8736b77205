/*
 * Runs a browser sign-in from the request to the provider up to the platform id that listeners
 * receive. sign_in_google() and sign_in_apple() save a proof and a state, then open the page; the
 * answer comes back through handle_deep_link(), either from the link event or from the launch
 * link. A return that passes the checks goes to platform_auth(), which uses up the saved attempt
 * and sends code and proof to the game server. onPlatformAuthAns() then stores the ticket and
 * raises the success event, or raises the failure event with a reason.
 */
#include "game/commerce/sign_in/auth_helper.h"

#include "engine/base/clocks.h"
#include "engine/base/hashes.h"
#include "engine/base/numbers.h"
#include "engine/base/packing.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/device/sign_in_browser.h"
#include "engine/storage/preferences.h"
#include "game/core/conf.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_platform::auth_helper)

namespace ns_platform {

namespace {

constexpr std::string_view GOOGLE_SCOPE = "openid email profile";
constexpr std::string_view PROVIDER_GOOGLE = "google", PROVIDER_APPLE = "apple";
// 32 bytes make 43 base64url characters without padding, the shortest verifier that PKCE allows,
// so PROOF_BYTES must not shrink.
constexpr size_t PROOF_BYTES = 32, STATE_BYTES = 16;

constexpr std::string_view PREFS_KEY_PROVIDER = "auth_pending_provider";
constexpr std::string_view PREFS_KEY_VERIFIER = "auth_pkce_verifier";
constexpr std::string_view PREFS_KEY_NONCE = "auth_apple_nonce";
constexpr std::string_view PREFS_KEY_STATE = "auth_pkce_state";
constexpr std::string_view PREFS_KEY_TIME = "auth_pkce_time";

// Each key is written every time, if only with an empty text, so a new sign-in leaves nothing of
// an earlier one with the other provider.
void save_pending(std::string_view in_provider, std::string_view in_verifier, std::string_view in_nonce,
                  std::string_view in_state) {
    preferences::set(PREFS_KEY_PROVIDER, in_provider);
    preferences::set(PREFS_KEY_VERIFIER, in_verifier);
    preferences::set(PREFS_KEY_NONCE, in_nonce);
    preferences::set(PREFS_KEY_STATE, in_state);
    preferences::set(PREFS_KEY_TIME, std::to_string(clocks::utc_ticks()));
    preferences::flush();
}

bool is_pending_expired() {
    int64_t started = 0;
    // A missing or unreadable time counts as expired, and so does a start that lies in the future
    // because the clock was set back. Exactly 600 s still passes.
    if (!read_number(preferences::text(PREFS_KEY_TIME), started)) return true;
    const double elapsed_sec =
        (static_cast<double>(clocks::utc_ticks()) - static_cast<double>(started)) / clocks::TICKS_A_SECOND;
    return elapsed_sec < 0 || elapsed_sec > auth_helper::PENDING_EXPIRE_SEC;
}

// Empty when the return is good.
std::string find_return_failure(std::string_view in_url) {
    // The order decides which reason is reported. An old link is "expired" whatever else it holds,
    // and the provider's own error comes before "code_empty", because a cancelled sign-in brings
    // an error and no code.
    if (is_pending_expired()) return "expired";
    if (std::string error = auth_helper::get_query_value(in_url, "error"); !error.empty()) return error;
    if (auth_helper::get_query_value(in_url, "code").empty()) return "code_empty";
    // The state ties the link to the attempt saved on this device; the answer to another request
    // is turned down.
    if (auth_helper::get_query_value(in_url, "state") != preferences::text(PREFS_KEY_STATE))
        return "state_mismatch";
    return {};
}

bool open_sign_in_page(const std::string& in_url) {
    return device::sign_in().open(in_url, std::string(auth_helper::IOS_FALLBACK_SCHEME_PREFIX));
}

}  // namespace

void auth_helper::init() {
    on(device::event_link, [this](const std::string& in_url) { handle_deep_link(in_url); });
}

// The same text goes to the provider, to the game server with the code, and into the match in
// handle_deep_link(). OAuth wants the exchange to repeat the address of the first request exactly.
std::string auth_helper::redirect_uri() {
    return format_text("{}/{}/oauth_callback", conf::URL_WEB, conf::SERVER_PATH_MAIN);
}

std::string auth_helper::make_code_challenge(std::string_view in_verifier) {
    return base64url(sha256(in_verifier));
}

bool auth_helper::sign_in_google() {
    if (conf::GOOGLE_WEB_CLIENT_ID.empty()) return false;
    const std::string verifier = base64url(random_bytes(PROOF_BYTES));
    const std::string state = base64url(random_bytes(STATE_BYTES));
    save_pending(PROVIDER_GOOGLE, verifier, {}, state);
    // The page gets just the hash of the verifier. The verifier itself follows with the code in
    // platform_auth(), which shows that both come from the same app.
    return open_sign_in_page(format_text(
        "{0}?client_id={1}&redirect_uri={2}&response_type=code&scope={3}&code_challenge={4}"
        "&code_challenge_method=S256&state={5}&prompt=select_account",
        conf::GOOGLE_AUTH_ENDPOINT, percent_coded(conf::GOOGLE_WEB_CLIENT_ID), percent_coded(redirect_uri()),
        percent_coded(GOOGLE_SCOPE), make_code_challenge(verifier), state));
}

bool auth_helper::sign_in_apple() {
    if (conf::APPLE_SERVICES_ID.empty()) return false;
    const std::string nonce = base64url(random_bytes(PROOF_BYTES));
    const std::string state = base64url(random_bytes(STATE_BYTES));
    save_pending(PROVIDER_APPLE, {}, nonce, state);
    // response_mode=query puts the code where get_query_value() looks for it. Apple allows that
    // only when no scope is asked for, so there is none here. The page receives the nonce hashed,
    // and the server gets the raw one later.
    return open_sign_in_page(format_text(
        "{0}?client_id={1}&redirect_uri={2}&response_type=code&response_mode=query&state={3}&nonce={4}",
        conf::APPLE_AUTH_ENDPOINT, percent_coded(conf::APPLE_SERVICES_ID), percent_coded(redirect_uri()),
        state, hex_text(sha256(nonce))));
}

void auth_helper::clear_pending() {
    for (auto key :
         {PREFS_KEY_PROVIDER, PREFS_KEY_VERIFIER, PREFS_KEY_NONCE, PREFS_KEY_STATE, PREFS_KEY_TIME})
        preferences::remove(key);
    preferences::flush();
}

std::string auth_helper::get_query_value(std::string_view in_url, std::string_view in_key) {
    const size_t mark = in_url.find('?');
    if (mark == in_url.npos) return {};
    const std::string_view query = in_url.substr(mark + 1);
    // The query is split before it is decoded, so a coded "&" stays inside its value. From
    // "?code=a%2Fb&state=s#top" the key "code" gives "a/b". A key that is absent gives an empty
    // text, just like one without a value.
    for (const std::string& part : split(query.substr(0, query.find('#')), "&")) {
        const auto pieces = split(part, "=");
        if (pieces.size() >= 2 && pieces[0] == in_key) return from_percent_coded(pieces[1]);
    }
    return {};
}

bool auth_helper::check_deep_link_cold_start() {
    // The link is emptied before it is handled, so a call that comes too early to match
    // redirect_uri() uses it up.
    return handle_deep_link(std::exchange(device::launch_link, {}));
}

bool auth_helper::handle_deep_link(std::string_view in_url) {
    if (!in_url.starts_with(redirect_uri()) && !in_url.starts_with(IOS_FALLBACK_SCHEME_PREFIX)) return false;
    const bool is_apple = preferences::text(PREFS_KEY_PROVIDER) == PROVIDER_APPLE;
    const std::string proof = preferences::text(is_apple ? PREFS_KEY_NONCE : PREFS_KEY_VERIFIER);
    // No proof means that no sign-in is pending, for instance when the same link arrives twice.
    // That is ignored without a failure event.
    if (proof.empty()) return false;

    if (const std::string reason = find_return_failure(in_url); !reason.empty()) {
        clear_pending();
        event_sign_in_fail.raise(reason);
        return false;
    }
    return platform_auth(is_apple ? platform_enum::login_type::APPLE : platform_enum::login_type::GOOGLE,
                         get_query_value(in_url, "code"), proof);
}

// Read from the sender's queue, so that a refused or abandoned request cannot block later sign-ins.
bool auth_helper::is_auth_req_sending() const {
    return lib_network::http_connect_mgr::instance().is_exist(ns_network::packet_enum::PLATFORM_AUTH_REQ);
}

// The code exchange leads to the search for the account, and that to its name.
bool auth_helper::is_sign_in_ing() const {
    const auto& http = lib_network::http_connect_mgr::instance();
    return is_auth_req_sending() || http.is_exist(ns_network::packet_enum::UID_GET_REQ) ||
           http.is_exist(ns_network::packet_enum::NICKNAME_GET_REQ);
}

// A page that the player closes or leaves meanwhile would not notice the end of the sign-in.
routine auth_helper::block_until_signed_in() {
    auto& session = ns_network::session::instance();
    session.show_loading();
    co_await until([this] { return !is_sign_in_ing(); });
    session.hide_loading(true);
}

bool auth_helper::platform_auth(platform_enum::login_type in_type, std::string_view in_code,
                                std::string_view in_proof) {
    // Leaves before the login type is touched, since the answer under way still needs it.
    if (is_auth_req_sending()) return false;
    auth_req_login_type_ = in_type;
    // A code works once, so the attempt is used up before sending. If the send fails, the player
    // has to start again. The proof survives because the caller holds a copy.
    clear_pending();

    lib_network::data_list fields;
    fields.add_item("type", static_cast<int>(in_type));
    fields.add_item("code", in_code);
    fields.add_item(in_type == platform_enum::login_type::APPLE ? "nonce" : "code_verifier", in_proof);
    fields.add_item("redirect_uri", redirect_uri());
    if (!lib_network::http_connect_mgr::instance().send(ns_network::packet_enum::PLATFORM_AUTH_REQ, fields,
                                                        {this, &auth_helper::onPlatformAuthAns},
                                                        {.unique = true}))
        return false;
    // Started after the send; before it the queue would hold no request and the wait would end at
    // once.
    start(block_until_signed_in());
    return true;
}

void auth_helper::onPlatformAuthAns(const lib_network::response& in_response) {
    const std::string &platform_id = in_response.text(2), &ticket = in_response.text(3);
    if (!in_response.is_ok()) {
        event_sign_in_fail.raise("server_verify_fail");
    } else if (platform_id.empty()) {
        event_sign_in_fail.raise("platform_id_empty");
    } else if (ticket.empty()) {
        event_sign_in_fail.raise("ticket_empty");
    } else {
        // Stored before the event, because a listener may go on to
        // platform_mgr::login_complete_using_secret(), which needs a login secret or this ticket.
        ns_network::session::instance().set_platform_ticket(ticket);
        const bool is_apple = auth_req_login_type_ == platform_enum::login_type::APPLE;
        (is_apple ? event_sign_in_succ_apple : event_sign_in_succ_google).raise(platform_id);
        // The player may have gone on as a guest while the browser was open, and would believe in the link.
        if (!lib_network::http_connect_mgr::instance().is_exist(ns_network::packet_enum::UID_GET_REQ))
            ns_notice::notice_mgr::instance().show_error_notice("LOGIN_PLATFORM_FAIL");
    }
}

}  // namespace ns_platform
