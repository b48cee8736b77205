/*
 * Turns a buffer of received bytes into HTTP requests in two steps. find() looks for the empty
 * line behind the headers, adds the declared body length and tells whether the buffer starts with
 * a whole request. read() relies on that answer and cuts the piece into method, path, headers and
 * fields. Both walk along views of the caller's buffer, so it must stay unchanged until they
 * return.
 */
#include "tests/https/http_reader.h"

#include "engine/base/letters.h"
#include "engine/base/numbers.h"
#include "engine/base/packing.h"
#include "engine/base/texts.h"

namespace server {

namespace {

constexpr size_t HEADER_SIZE_MAX = 16 * 1024, BODY_SIZE_MAX = 16 * 1024 * 1024;
constexpr std::string_view HEAD_END = "\r\n\r\n";

// Removes and returns the text up to the delimiter, or all of it if there is none.
std::string_view take_until(std::string_view& inout_text, std::string_view in_delimiter) {
    size_t end = inout_text.find(in_delimiter);
    auto taken = inout_text.substr(0, end);
    inout_text.remove_prefix(end == inout_text.npos ? inout_text.size() : end + in_delimiter.size());
    return taken;
}

std::string_view http_header(std::string_view in_head, std::string_view in_name) {
    while (!in_head.empty()) {
        auto line = take_until(in_head, "\r\n");
        auto name = take_until(line, ":");
        if (upper_case(name) == upper_case(in_name)) return trimmed(line);
    }
    return {};
}

void read_encoded_fields(std::string_view in_text, http_request& out) {
    while (!in_text.empty()) {
        auto value = take_until(in_text, "&");
        auto name = take_until(value, "=");
        out.fields.emplace_back(from_percent_coded(name), from_percent_coded(value));
    }
}

// In "--B\r\nhead\r\n\r\nvalue\r\n--B--" the first mark has no line break in front, hence
// substr(2). Behind a mark, "\r\n" opens another part, while "--" ends the form.
void read_form(std::string_view in_body, std::string_view in_boundary, http_request& out) {
    auto mark = "\r\n--" + std::string(in_boundary);
    take_until(in_body, mark.substr(2));
    while (in_body.starts_with("\r\n")) {
        auto value = take_until(in_body, mark);
        auto head = take_until(value, HEAD_END);
        take_until(head, " name=\"");
        out.fields.emplace_back(take_until(head, "\""), value);
    }
}

}  // namespace

http_reader::found http_reader::find(std::string_view in_bytes) {
    size_t end = in_bytes.find(HEAD_END);
    // Without a limit, a peer that never ends its headers would make the buffer grow forever.
    if (end == in_bytes.npos) return {in_bytes.size() > HEADER_SIZE_MAX ? state::INVALID : state::INCOMPLETE};
    auto head = in_bytes.substr(0, end);
    auto length = http_header(head, "content-length");
    int64_t size = 0;
    // A body with a transfer encoding is refused, and so is a length that isn't a number. No
    // length means an empty body.
    if (!http_header(head, "transfer-encoding").empty() || (!length.empty() && !read_number(length, size)) ||
        size < 0 || size > static_cast<int64_t>(BODY_SIZE_MAX))
        return {state::INVALID};
    size_t whole = end + HEAD_END.size() + static_cast<size_t>(size);
    return {in_bytes.size() < whole ? state::INCOMPLETE : state::COMPLETE, whole};
}

http_request http_reader::read(std::string_view in_bytes, std::string_view in_address) {
    auto body = in_bytes;
    auto head = take_until(body, HEAD_END);
    auto method = take_until(head, " ");
    auto query = take_until(head, " ");
    auto path = take_until(query, "?");
    // The address already ends with a slash.
    if (path.starts_with('/')) path.remove_prefix(1);

    http_request request{.url = std::string(in_address) + std::string(path)};
    read_encoded_fields(query, request);
    if (method == "GET") return request;
    auto type = http_header(head, "content-type");
    // "multipart/form-data; boundary=XY" leaves XY in `type` for read_form().
    bool is_form = take_until(type, "boundary=") == "multipart/form-data; ";
    request.how = is_form ? http_request::method::POST : http_request::method::POST_URL_ENCODED;
    is_form ? read_form(body, type, request) : read_encoded_fields(body, request);
    return request;
}

}  // namespace server
