/*
 * Lists for the archive the entries of a gate's answer, with one fields() per type. The quoted
 * strings name the entries in the data, so changing one breaks the exchange with its other side,
 * while renaming a member does not.
 */
#include "game/net/gate_info.h"

#include "engine/base/archive.h"

namespace lib_orv {

void gate_info::value_item::fields(archive& a) {
    a.needed("key", key);
    a.needed("value", value);
}
void gate_info::server_item::fields(archive& a) {
    a.needed("game_url", game_url);
    a("code", code);
    a.needed("state", state);
}
void gate_info::provider_item::fields(archive& a) {
    a.needed("update_url", update_url);
    a.needed("limit_version", limit_version);
    a.needed("recom_version", recom_version);
}
void gate_info::message_item::fields(archive& a) {
    a.needed("stop_title", stop_title);
    a.needed("stop_message", stop_message);
    a.needed("stop_link", stop_link);
    a.needed("notice_title", notice_title);
    a.needed("notice_message", notice_message);
}
void gate_info::locale_item::fields(archive& a) {
    a.needed("locale", locale);
    a.needed("checksum", checksum);
}
// The groups use the plain call, whereas the items put all their entries but code through
// needed().
void gate_info::fields(archive& a) {
    a("value", value);
    a("server", server);
    a("provider", provider);
    a("is_master", is_master);
    a("message", message);
    a("locale", locale);
}
void gate_answer::fields(archive& a) { a("response", response); }

}  // namespace lib_orv
