/*
 * Plays the client's side of the protocol against a service in the same process. Once sign_up() or
 * log_in() has obtained a token, send() signs what it sends; before that, requests go out
 * unsigned. The latest request stays in a field, so a test can repeat it unchanged or alter it and
 * pass it to response_to().
 */
#pragma once
#include <string>
#include <vector>

#include "engine/base/clocks.h"
#include "engine/base/hashes.h"
#include "engine/base/texts.h"
#include "server/service.h"

// A client that signs its requests and can resend them.
struct test_client {
    using fields = std::vector<std::pair<std::string, std::string>>;

    explicit test_client(server::service& in_service) : service(in_service) {}

    // The response's text, without the filler element.
    std::string send(const std::string& in_packet, fields in_fields = {}) {
        if (!uid.empty()) in_fields.insert(in_fields.begin(), {"uid", uid});
        last = {.url = "https://here/tavi_server/game/" + in_packet + ".php",
                .how = http_request::method::POST};
        last.fields = std::move(in_fields);
        if (!token.empty()) sign(in_packet, random_guid());
        return response_to(last);
    }
    std::string response_to(const http_request& in_request) {
        auto response = service.handle(in_request);
        // A body without a separator comes back whole, because npos + 1 wraps to 0.
        return response.status == 200 ? response.body.substr(response.body.find('|') + 1)
                                      : "status " + std::to_string(response.status);
    }
    // Timestamp, nonce and signature are the old ones too, so this is an exact replay.
    std::string resend() { return response_to(last); }

    void sign(const std::string& in_packet, const std::string& in_nonce) {
        auto ts = std::to_string(clocks::utc_seconds() + clock_error);
        for (auto& each : fields{{"tk", token}, {"ts", ts}, {"nonce", in_nonce}}) last.fields.push_back(each);
        // A sorted copy is signed, while the request keeps its own field order. With game=A and
        // uid=7 the last part reads game=A&nonce=..&tk=..&ts=..&uid=7. The signature is added
        // afterwards and doesn't cover itself.
        auto sorted = last.fields;
        std::ranges::sort(sorted);
        std::vector<std::string> pairs;
        for (auto& [name, value] : sorted) pairs.push_back(name + "=" + value);
        auto text = in_packet + "\n" + ts + "\n" + in_nonce + "\n" + joined(pairs, "&");
        last.fields.emplace_back("sig", hex_text(hmac_sha256(token, text)));
    }

    void sign_up() {
        auto account = split(send("account_register_req", {{"version", "1.0.0"}}), "|");
        // Must be set before register_req, which then carries it.
        uid = account.at(1);
        secret = account.at(2);
        token = split(send("register_req", {{"secret", secret}}), "|").at(3);
    }
    std::string log_in(fields in_credentials) {  // returns only the result code
        // Without a token the login goes out unsigned; after a refusal it stays empty.
        token.clear();
        auto elements = split(send("login_req", std::move(in_credentials)), "|");
        if (elements.size() > 6) token = elements[6];
        if (elements.size() > 7) secret = elements[7];
        return elements[0];
    }
    std::string log_in() { return log_in({{"secret", secret}}); }

    server::service& service;
    std::string uid, secret, token;
    int64_t clock_error = 0;
    http_request last;
};
