#pragma once
#include <string>
#include <string_view>

namespace ns_network {

// A copy of the player's credentials in the preferences. When the save file that holds them is lost or
// damaged, the next start still finds the account, and with it the server's copy of the progress.
struct kept_login {
    static void keep();     // after each login
    static bool restore();  // false if there is none
    static void forget();   // when the player signs out, starts over or deletes the account
};

// A sign-in that the server hasn't linked to this device's account yet. The ticket proves it, so that the
// next login can finish the link after a kill.
struct pending_link {
    static void begin(std::string_view in_ticket);
    static void end();
    static bool exists() { return !ticket().empty(); }
    static std::string ticket();
};

// The player's wish to delete this device's account, until the server has confirmed it. When that response is
// lost, the next login finds no account, and must not make a new one for the erased hero.
struct pending_deletion {
    static void begin();
    static void end();
    static bool exists();
};

}  // namespace ns_network
