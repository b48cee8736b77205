#include "tests/https/http_reader.h"

#include "engine/base/letters.h"
#include "engine/base/numbers.h"
#include "engine/base/packing.h"
#include "engine/base/texts.h"

namespace server {

namespace {

constexpr size_t LONGEST_HEAD = 16 * 1024, LONGEST_BODY = 16 * 1024 * 1024;
constexpr std::string_view HEAD_END = "\r\n\r\n";

// Removes and returns the text up to the delimiter, or all of it if there is none.
std::string_view taken_up_to(std::string_view& inout_text, std::string_view in_mark) {
    size_t end = inout_text.find(in_mark);
    auto taken = inout_text.substr(0, end);
    inout_text.remove_prefix(end == inout_text.npos ? inout_text.size() : end + in_mark.size());
    return taken;
}

std::string_view http_header(std::string_view in_head, std::string_view in_name) {
    while (!in_head.empty()) {
        auto line = taken_up_to(in_head, "\r\n");
        auto name = taken_up_to(line, ":");
        if (upper_case(name) == upper_case(in_name)) return trimmed(line);
    }
    return {};
}

void read_encoded_fields(std::string_view in_text, http_request& out) {
    while (!in_text.empty()) {
        auto value = taken_up_to(in_text, "&");
        auto name = taken_up_to(value, "=");
        out.fields.emplace_back(from_percent_coded(name), from_percent_coded(value));
    }
}

void read_form(std::string_view in_body, std::string_view in_boundary, http_request& out) {
    auto mark = "\r\n--" + std::string(in_boundary);
    taken_up_to(in_body, mark.substr(2));
    while (in_body.starts_with("\r\n")) {
        auto value = taken_up_to(in_body, mark);
        auto head = taken_up_to(value, HEAD_END);
        taken_up_to(head, " name=\"");
        out.fields.emplace_back(taken_up_to(head, "\""), value);
    }
}

}  // namespace

http_reader::found http_reader::find(std::string_view in_bytes) {
    size_t end = in_bytes.find(HEAD_END);
    if (end == in_bytes.npos) return {in_bytes.size() > LONGEST_HEAD ? state::REFUSED : state::UNFINISHED};
    auto head = in_bytes.substr(0, end);
    auto length = http_header(head, "content-length");
    int64_t size = 0;
    if (!http_header(head, "transfer-encoding").empty() || (!length.empty() && !read_number(length, size)) ||
        size < 0 || size > static_cast<int64_t>(LONGEST_BODY))
        return {state::REFUSED};
    size_t whole = end + HEAD_END.size() + static_cast<size_t>(size);
    return {in_bytes.size() < whole ? state::UNFINISHED : state::WHOLE, whole};
}

http_request http_reader::read(std::string_view in_bytes, std::string_view in_address) {
    auto body = in_bytes;
    auto head = taken_up_to(body, HEAD_END);
    auto method = taken_up_to(head, " ");
    auto query = taken_up_to(head, " ");
    auto path = taken_up_to(query, "?");
    if (path.starts_with('/')) path.remove_prefix(1);

    http_request made{.url = std::string(in_address) + std::string(path)};
    read_encoded_fields(query, made);
    if (method == "GET") return made;
    auto type = http_header(head, "content-type");
    bool is_form = taken_up_to(type, "boundary=") == "multipart/form-data; ";
    made.how = is_form ? http_request::method::POST : http_request::method::POST_URL_ENCODED;
    is_form ? read_form(body, type, made) : read_encoded_fields(body, made);
    return made;
}

}  // namespace server
