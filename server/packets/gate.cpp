#include "engine/base/hashes.h"
#include "engine/base/texts.h"
#include "server/packets/standing.h"
#include "server/subject.h"

namespace server {

namespace {

// The gate tells clients the game servers' addresses and the supported versions. This server is its own gate
// and supports all versions.
reply server_list(request& in) {
    constexpr std::string_view INFO = R"({"response":{
        "value":[],
        "server":[{"game_url":"ADDRESS","idx":1,"code":"BETA","state":STATE}],
        "provider":{"update_url":"","limit_version":"0.0.0","recom_version":"0.0.0","provider":"googleplay"},
        "is_master":false,
        "message":{"stop_title":"","stop_message":"","stop_link":"","notice_title":"","notice_message":""},
        "locale":[]}})";
    bool is_open = standing::find_maintenance(in.data) != standing::maintenance::STOP;
    return reply::plain(replaced(replaced(INFO, "ADDRESS", in.address), "STATE", is_open ? "1" : "0"));
}

// Device and purchase analytics are acknowledged and discarded.
reply discard_report(request&) { return reply(1); }

// A token for the reward service's web pages, which this server doesn't host.
reply make_page_token(request&) {
    return reply::plain(format_text(R"({"response":{"token":"{0}"}})", random_guid()));
}

const subject gate_subject{"gate",
                           {},
                           {{"gate/info", server_list, access::ANYBODY},
                            {"user/check", discard_report, access::ANYBODY},
                            {"inapp/purchase", discard_report, access::ANYBODY},
                            {"api/token", make_page_token, access::ANYBODY}}};

}  // namespace

}  // namespace server
