/*
 * Names the keys of the gate's response for the archive, which works down from gate_response
 * through the fields of each section and item. Keys passed to required must be present in their
 * item; those passed to the archive directly may be absent.
 */
#include "game/net/session/gate_info.h"

#include "engine/base/archive.h"

namespace lib_orv {

void gate_info::value_item::fields(archive& a) {
    a.required("key", key);
    a.required("value", value);
}
void gate_info::server_item::fields(archive& a) {
    a.required("game_url", game_url);
    // The only optional key within an item; without it, code keeps its empty default.
    a("code", code);
    a.required("state", state);
}
void gate_info::provider_item::fields(archive& a) {
    a.required("update_url", update_url);
    a.required("limit_version", limit_version);
    a.required("recom_version", recom_version);
}
void gate_info::message_item::fields(archive& a) {
    a.required("stop_title", stop_title);
    a.required("stop_message", stop_message);
    a.required("stop_link", stop_link);
    a.required("notice_title", notice_title);
    a.required("notice_message", notice_message);
}
void gate_info::locale_item::fields(archive& a) {
    a.required("locale", locale);
    a.required("checksum", checksum);
}
// A missing section leaves its optional empty, so readers must test each one before use.
void gate_info::fields(archive& a) {
    a("value", value);
    a("server", server);
    a("provider", provider);
    a("is_master", is_master);
    a("message", message);
    a("locale", locale);
}
void gate_response::fields(archive& a) { a("response", response); }

}  // namespace lib_orv
