/*
 * Checks the two halves of the request reader on fixed byte strings. The first half finds where a
 * request ends in a buffer that may hold too little or too much, and the second turns a request's
 * bytes into a URL and an ordered list of fields.
 */
#include "tests/https/http_reader.h"

#include <gtest/gtest.h>

using server::http_reader;
using fields = std::vector<std::pair<std::string, std::string>>;

TEST(http_reader, parses_pipelined_requests_and_rejects_oversized_ones) {
    using enum http_reader::state;
    // For a complete request the size is where the next one starts: 18 bytes here, leaving "GET
    // /next". For an incomplete one it is the total to wait for once the headers are in: 40 bytes
    // of headers and a body of 4 make 44, of which 43 have arrived. It is 0 while the headers are
    // unfinished.
    struct {
        std::string bytes;
        http_reader::state what;
        size_t size;
    } const CASES[] = {
        {"", INCOMPLETE, 0},
        {"GET / HTTP/1.1\r\nHost: a\r\n", INCOMPLETE, 0},
        {"GET / HTTP/1.1\r\n\r\nGET /next", COMPLETE, 18},
        {"POST / HTTP/1.1\r\ncontent-length:  4 \r\n\r\nabc", INCOMPLETE, 44},
        {"POST / HTTP/1.1\r\nContent-Length: 4\r\n\r\nabcde", COMPLETE, 42},
        {"POST / HTTP/1.1\r\nContent-Length: -4\r\n\r\nabcde", INVALID, 0},
        {"POST / HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n", INVALID, 0},
        {"POST / HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n", INVALID, 0},
        {std::string(20'000, 'x'), INVALID, 0},
    };
    for (auto& each : CASES) {
        auto found = http_reader::find(each.bytes);
        EXPECT_EQ(found.what, each.what) << each.bytes;
        EXPECT_EQ(found.size, each.size) << each.bytes;
    }
}

TEST(http_reader, parses_both_form_encodings) {
    // The boundary is "-x-" with its own dashes. A delimiter puts two more in front, giving
    // "---x-", and the last one adds two behind, giving "---x---". A bare "--" line inside a value
    // is therefore data.
    constexpr std::string_view FORM =
        "POST /a.php HTTP/1.1\r\nContent-Type: multipart/form-data; boundary=-x-\r\n\r\n";
    struct {
        std::string bytes;
        fields read;
    } const CASES[] = {
        {"GET /a.php?uid=a%26b&empty=&alone HTTP/1.1\r\n\r\n",
         {{"uid", "a&b"}, {"empty", ""}, {"alone", ""}}},
        {"POST /a.php HTTP/1.1\r\n\r\na=1&b=2", {{"a", "1"}, {"b", "2"}}},
        {std::string(FORM) +
             "---x-\r\nContent-Disposition: form-data; name=\"a\"\r\nMore: 1\r\n\r\n1\r\n--\r\n2\r\n"
             "---x-\r\nContent-Disposition: form-data; name=\"b\"\r\n\r\n\r\n---x---\r\n",
         {{"a", "1\r\n--\r\n2"}, {"b", ""}}},
        {std::string(FORM) + "---x-\r\nContent-Disposition: form-data; na", {{"", ""}}},
        {std::string(FORM), {}},
    };
    // The escaped %26 must be decoded after the query is split, or "a&b" would break into two
    // fields. A part cut off within its headers still yields one empty pair, while a form without
    // a body yields none.
    for (auto& each : CASES) {
        auto read = http_reader::read(each.bytes, "https://here/");
        EXPECT_EQ(read.url, "https://here/a.php");
        EXPECT_EQ(read.fields, each.read) << each.bytes;
    }
}
