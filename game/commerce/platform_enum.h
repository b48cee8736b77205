#pragma once

namespace ns_platform {

// The store and the sign-in method. Preferences and the server store these numbers.
struct platform_enum {
    enum class type : int { NONE, APP_STORE, PLAY_STORE, END };
    enum class login_type : int { NONE, APPLE, GOOGLE };
    enum class iap_state : int { NONE, BUY, RESTORE };
};

}  // namespace ns_platform
