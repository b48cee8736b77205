#pragma once
#include <string>
#include <string_view>

#include "game/commerce/platform_enum.h"
#include "game/core/manager.h"
#include "game/net/http/response.h"

namespace ns_platform {

// Signs in with Google (authorisation code with PKCE) or Apple, in the system browser. The provider returns a
// code by deep link, and the game server exchanges it for a platform id and a ticket. The pending sign-in is
// kept in the preferences, because the app may be killed while the browser is in front.
class auth_helper : public manager<auth_helper> {
  public:
    static constexpr std::string_view IOS_FALLBACK_SCHEME_PREFIX = "tavi.auth://oauth_callback";
    static constexpr double PENDING_EXPIRE_SEC = 600;

    event<const std::string&> event_sign_in_succ_google;  // the platform id
    event<const std::string&> event_sign_in_succ_apple;
    event<const std::string&> event_sign_in_fail;  // the reason, such as "expired"

    void init() override;

    // False when the provider is not configured or the browser did not open.
    bool sign_in_google();
    bool sign_in_apple();
    void sign_out() { clear_pending(); }
    void clear_pending();

    // True when the link completed the pending sign-in and the code exchange was sent.
    bool handle_deep_link(std::string_view in_url);
    // The same for the link that launched the app, once. Call it when the server's address is known.
    bool check_deep_link_cold_start();
    bool is_auth_req_sending() const;
    bool is_sign_in_ing() const;  // from the player's choice in the browser to the account that it leads to

    static std::string redirect_uri();
    static std::string make_code_challenge(std::string_view in_verifier);  // the S256 method of RFC 7636
    static std::string get_query_value(std::string_view in_url, std::string_view in_key);

  private:
    bool platform_auth(platform_enum::login_type in_type, std::string_view in_code,
                       std::string_view in_proof);
    void onPlatformAuthAns(const lib_network::response& in_response);
    routine block_until_signed_in();

    platform_enum::login_type auth_req_login_type_ = platform_enum::login_type::NONE;
};

}  // namespace ns_platform
