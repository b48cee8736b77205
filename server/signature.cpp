/*
 * Rebuilds the text that a request's sender signed and compares its HMAC-SHA256 with "sig"; the
 * digest hashes nearly the same fields into an identity for the request. Both go through
 * signed_fields, so a change to its order, its separators or its skipping of empty fields alters
 * signatures and digests alike.
 */
#include "server/signature.h"

#include <openssl/crypto.h>

#include <algorithm>

#include "engine/base/hashes.h"

namespace server {

// The non-empty fields, sorted by name: "db_idx=0&nonce=...&uid=..."
static std::string signed_fields(const request& in_request,
                                 std::initializer_list<std::string_view> in_left_out) {
    std::vector<const request::fields::value_type*> sorted;
    for (auto& each : in_request.all()) {
        if (!each.first.empty() && !each.second.empty() && std::ranges::count(in_left_out, each.first) == 0)
            sorted.push_back(&each);
    }
    std::ranges::sort(sorted, {}, [](auto* in_field) { return std::string_view(in_field->first); });
    std::string text;
    for (auto* each : sorted) {
        if (each != sorted.front()) text += '&';
        text.append(each->first).append("=").append(each->second);
    }
    return text;
}

bool signature::holds(const request& in_request, std::string_view in_packet) {
    int64_t sent = in_request.number("ts");
    // Both ends are allowed: a "ts" of 1000 passes while now is from 700 to 1300.
    if (sent < in_request.now - CLOCK_SKEW_MAX_SEC || sent > in_request.now + CLOCK_SKEW_MAX_SEC)
        return false;
    std::string text;
    // These three lines are there even if a value is empty, whereas signed_fields drops empty
    // ones.
    for (auto each : {in_packet, in_request.text("ts"), in_request.text("nonce")})
        text.append(each).append("\n");
    text += signed_fields(in_request, {"sig"});
    auto right = hex_text(hmac_sha256(in_request.text("tk"), text));
    auto given = in_request.text("sig");
    // The sizes must match first, since CRYPTO_memcmp reads right.size() bytes of both. Its time
    // doesn't depend on where they differ.
    return given.size() == right.size() && CRYPTO_memcmp(given.data(), right.data(), right.size()) == 0;
}

std::string signature::digest(const request& in_request, std::string_view in_packet) {
    // Without "ts", a retry that is stamped and signed again keeps its digest, as long as the
    // nonce and the other fields stay.
    return hex_text(sha256(std::string(in_packet) + "\n" + signed_fields(in_request, {"sig", "ts"})));
}

}  // namespace server
