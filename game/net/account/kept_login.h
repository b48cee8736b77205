#pragma once

namespace ns_network {

// A copy of the player's credentials in the preferences. When the save file that holds them is lost or
// damaged, the next start still finds the account, and with it the server's copy of the progress.
struct kept_login {
    static void keep();     // after each login
    static bool restore();  // false if there is none
    static void forget();   // when the player signs out, starts over or deletes the account
};

}  // namespace ns_network
