/*
 * Supplies a fixed client version and its display text, reports that no update is needed, and
 * returns the address last given to set_url().
 */
#include "game/net/version_mgr.h"

namespace ns_version {

const std::string& version_mgr::version_client() const {
    // Static, so the returned reference stays valid after the call.
    static const std::string VERSION = "1.0.0";
    return VERSION;
}
std::string version_mgr::str_version_client() const { return version_client(); }
std::string version_mgr::str_version_view() const { return "Version " + version_client(); }
bool version_mgr::is_update_need() const { return false; }
void version_mgr::refresh() {}
std::string version_mgr::url() const { return url_; }

}  // namespace ns_version
