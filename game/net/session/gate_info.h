/*
 * Declares the shape of the gate's answer: a response with optional sections, some of them lists
 * of small items. Each type describes itself through fields, so a new member has to be added there
 * as well, or it keeps its default.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

class archive;

namespace lib_orv {

// The gate's response. Any section may be missing, but one that is present is complete.
struct gate_info {
    struct value_item {
        std::string key, value;
        void fields(archive& a);
    };
    struct server_item {
        std::string game_url, code;
        // The default means maintenance, so an item that was not filled in doesn't pass for an
        // open server.
        int state = 0;  // 0: in maintenance
        void fields(archive& a);
    };
    struct provider_item {
        std::string update_url, limit_version, recom_version;
        void fields(archive& a);
    };
    struct message_item {
        std::string stop_title, stop_message, stop_link, notice_title, notice_message;
        void fields(archive& a);
    };
    struct locale_item {
        std::string locale;
        int64_t checksum = 0;
        void fields(archive& a);
    };

    // The optional around the vector tells a missing section from one that is present but empty.
    std::optional<std::vector<value_item>> value;
    std::optional<std::vector<server_item>> server;
    std::optional<provider_item> provider;
    // Has three states: missing, false and true. Testing the optional alone says only that the key
    // was there, so read the value too.
    std::optional<bool> is_master;
    std::optional<message_item> message;
    std::optional<std::vector<locale_item>> locale;
    void fields(archive& a);
};

struct gate_response {
    // Empty when the answer carries no response, so check it before its sections.
    std::optional<gate_info> response;
    void fields(archive& a);
};

}  // namespace lib_orv
