/*
 * Keeps login data in the device's preferences, so that it outlives the app's process. keep and
 * restore copy the player's identity out of game_info_mgr and back into it, while two further
 * records remember an account link and an account deletion that were begun but not ended. Those
 * two are flushed at once, whereas keep leaves its flush for later.
 */
#include "game/net/account/kept_login.h"

#include "engine/storage/preferences.h"
#include "game/app/game_info_mgr.h"

namespace ns_network {

namespace {
// Values on players' devices are stored under these names, so a renamed key would no longer find
// them.
constexpr std::string_view PREFS_KEY_UID = "kept_login_uid";
constexpr std::string_view PREFS_KEY_SECRET = "kept_login_secret";
constexpr std::string_view PREFS_KEY_PLATFORM_ID = "kept_login_platform_id";
constexpr std::string_view PREFS_KEY_COUNT = "kept_login_count";
constexpr std::string_view PREFS_KEY_LINK = "pending_link_ticket";
constexpr std::string_view PREFS_KEY_DELETION = "pending_deletion_uid";

void remove_key(std::string_view in_key) {
    // Without this check, ending something that never began would still cost a flush.
    if (!preferences::has(in_key)) return;
    preferences::remove(in_key);
    preferences::flush();
}
}  // namespace

void kept_login::keep() {
    const auto& info = game_info_mgr::instance();
    preferences::set(PREFS_KEY_UID, info.uid());
    preferences::set(PREFS_KEY_SECRET, info.guest_secret());
    preferences::set(PREFS_KEY_PLATFORM_ID, info.platform_id());
    preferences::set(PREFS_KEY_COUNT, info.login_count());
    preferences::flush_later();
}

bool kept_login::restore() {
    // The uid alone decides whether a login was kept. When it is empty, game_info_mgr stays as it
    // is.
    if (preferences::text(PREFS_KEY_UID).empty()) return false;
    auto& info = game_info_mgr::instance();
    info.set_uid(preferences::text(PREFS_KEY_UID));
    info.set_guest_secret(preferences::text(PREFS_KEY_SECRET));
    info.set_platform_id(preferences::text(PREFS_KEY_PLATFORM_ID));
    // The -1 stands in when no count is stored, which keeps that case apart from a real count of
    // 0.
    info.set_login_count(preferences::integer(PREFS_KEY_COUNT, -1));
    return true;
}

void kept_login::forget() {
    // The pending link and deletion go as well, and a single flush covers all six keys.
    for (const auto key : {PREFS_KEY_UID, PREFS_KEY_SECRET, PREFS_KEY_PLATFORM_ID, PREFS_KEY_COUNT,
                           PREFS_KEY_LINK, PREFS_KEY_DELETION})
        preferences::remove(key);
    preferences::flush();
}

void pending_link::begin(std::string_view in_ticket) {
    preferences::set(PREFS_KEY_LINK, in_ticket);
    // Written at once, so the ticket is still there if the app is closed before the link ends.
    preferences::flush();
}

void pending_link::end() { remove_key(PREFS_KEY_LINK); }

std::string pending_link::ticket() { return preferences::text(PREFS_KEY_LINK); }

void pending_deletion::begin() {
    // Stores the uid and not just a flag, so that exists() can tell whose deletion it is.
    preferences::set(PREFS_KEY_DELETION, game_info_mgr::instance().uid());
    preferences::flush();
}

void pending_deletion::end() { remove_key(PREFS_KEY_DELETION); }

bool pending_deletion::exists() {
    // The key alone is not enough: a deletion begun under another account on this device must not
    // count for the current player.
    return preferences::has(PREFS_KEY_DELETION) &&
           game_info_mgr::instance().is_me(preferences::text(PREFS_KEY_DELETION));
}

}  // namespace ns_network
