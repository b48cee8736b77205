#pragma once

namespace ns_platform {

// Where the game comes from and how the player signs in. Preferences and the server hold the numbers.
struct platform_enum {
    enum class type : int { NONE, APP_STORE, PLAY_STORE, END };
    enum class login_type : int { NONE, APPLE, GOOGLE };
    enum class iap_state : int { NONE, BUY, RESTORE };
};

}  // namespace ns_platform
