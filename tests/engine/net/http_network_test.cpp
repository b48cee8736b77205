/*
 * Sends requests through http_network to an https_server in the same process and checks what each
 * side saw. The fixture's send records completions in responses, and wait_for polls http::deliver
 * until the expected number has come. One generated authority signs the server's identity, and the
 * networks that connect to it get its PEM so that verification can succeed. A network has to be
 * installed with http::use before a test sends.
 */
#include <gtest/gtest.h>
#include <netdb.h>

#include <regex>

#include "engine/net/http_network.h"
#include "tests/engine/net/https_server.h"

// Stands in for a name server that gives no response. The other tests connect to an address, not to a name.
extern "C" int getaddrinfo(const char*, const char*, const addrinfo*, addrinfo**) {
    // Longer than the two seconds that the last test allows, so ending a network by waiting for
    // the lookup would fail there.
    std::this_thread::sleep_for(std::chrono::seconds(5));
    return EAI_AGAIN;
}

namespace {

// The length counts the body's bytes, so the client can tell where a response ends while the
// connection stays open for the next request.
std::string http_text(std::string_view in_status, std::string_view in_body) {
    return format_text("HTTP/1.1 {}\r\nContent-Length: {}\r\n\r\n{}", in_status, in_body.size(), in_body);
}

struct http_network_test : testing::Test {
    struct completion {
        http_handle handle;
        http_response response;
    };

    http_network_test() { setenv("no_proxy", "127.0.0.1", 1); }
    ~http_network_test() { http::use(nullptr); }

    http_handle send(http_request in_request) {
        return http::send(caller, std::move(in_request),
                          [this](http_handle handle, const http_response& response) {
                              responses.push_back({handle, response});
                          });
    }
    // The assertion in wait_for leaves only that function, so after a timeout this still runs on
    // and returns a default response instead of reading an empty vector.
    http_response response_to(http_request in_request) {
        responses.clear();
        send(std::move(in_request));
        wait_for(1);
        return responses.empty() ? http_response{} : responses[0].response;
    }
    // The count is a total since responses was last cleared, not a number of further ones.
    void wait_for(size_t in_count) {
        constexpr int TIMEOUT_MS = 60'000;
        for (int i = 0; i < TIMEOUT_MS && responses.size() < in_count; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            http::deliver();
        }
        ASSERT_EQ(responses.size(), in_count);
    }

    struct request_owner : owner {
    } caller;
    std::vector<completion> responses;
    // Has to come before identity: static members are initialized in this order, and the
    // authority's key signs the identity.
    static inline const authority known;
    static inline const authority::identity identity = known.sign("IP:127.0.0.1");
};

}  // namespace

TEST_F(http_network_test, sends_the_request_and_returns_the_response) {
    // The server sends the request back as the body, which lets the patterns below check what went
    // over the wire.
    https_server server(identity, [](const std::string& request) {
        return http_text(request.starts_with("GET /none") ? "404 Not Found" : "200 OK", request);
    });
    http_network network({.authority = known.pem()});
    http::use(&network);

    using how = http_request::method;
    std::vector<std::pair<std::string, std::string>> fields{{"uid", "a&b c"}, {"text", "né=|\n"}};
    struct sent {
        how method;
        std::string path;
        std::vector<std::pair<std::string, std::string>> fields;
        std::string head, body;
    };
    // The heads and bodies are regular expressions, hence the escaped ? and |, and [^]* also spans
    // line breaks. Fields join the URL with & if it already has a query and with ? otherwise. The
    // é is two bytes in UTF-8 and becomes %C3%A9, while multipart keeps the text raw.
    for (auto& each : std::vector<sent>{
             {how::GET, "/a?v=1", fields, "GET /a\\?v=1&uid=a%26b%20c&text=n%C3%A9%3D%7C%0A HTTP", ""},
             {how::GET, "/a", {{"x", "1"}}, "GET /a\\?x=1 HTTP", ""},
             {how::POST, "/b", {}, "POST /b HTTP[^]*Content-Length: 0\r\n", ""},
             {how::POST_URL_ENCODED, "/c", fields, "POST /c HTTP[^]*x-www-form-urlencoded",
              "uid=a%26b%20c&text=n%C3%A9%3D%7C%0A"},
             {how::POST, "/d", fields, "POST /d HTTP[^]*multipart/form-data",
              "--[^]*name=\"uid\"\r\n\r\na&b c\r\n--[^]*name=\"text\"\r\n\r\nné=\\|\n\r\n--[^]*--\r\n"},
         }) {
        auto response =
            response_to({.url = server.url(each.path), .how = each.method, .fields = each.fields});
        ASSERT_EQ(response.state, http_state::FINISHED) << response.failure;
        EXPECT_TRUE(response.is_success());
        // regex_match must cover the whole text, so an empty body pattern requires the request to
        // end with its blank line.
        EXPECT_TRUE(std::regex_match(response.body, std::regex(each.head + "[^]*\r\n\r\n" + each.body)))
            << response.body;
    }
    auto missing = response_to({.url = server.url("/none")});
    EXPECT_EQ(missing.state, http_state::FINISHED);
    EXPECT_EQ(missing.status, 404);
    EXPECT_EQ(missing.message, "Not Found");
    EXPECT_FALSE(missing.is_success());
}

TEST_F(http_network_test, verifies_server_certificates) {
    authority stranger;
    http_network network({.authority = known.pem()});
    http::use(&network);
    struct server_kind {
        authority::identity identity;
        http_state state;
    };
    for (auto& each : {server_kind{known.sign("IP:127.0.0.1"), http_state::FINISHED},
                       server_kind{known.sign("DNS:example.org"), http_state::ERROR},
                       server_kind{stranger.sign("IP:127.0.0.1"), http_state::ERROR}}) {
        std::atomic<int> request_count = 0;
        https_server server(each.identity,
                            [&](const std::string&) { return ++request_count, http_text("200 OK", ""); });
        auto response = response_to({.url = server.url("/")});
        EXPECT_EQ(response.state, each.state);
        // One request after a good handshake and none after a refused one: the client must check
        // the certificate before it sends anything.
        EXPECT_EQ(request_count, each.state == http_state::FINISHED);
        EXPECT_EQ(response.failure.empty(), each.state == http_state::FINISHED);
        response = response_to({.url = "http" + server.url("/").substr(5)});
        EXPECT_EQ(response.state, http_state::ERROR) << "without a certificate at all";
    }
}

TEST_F(http_network_test, distinguishes_timeouts_from_aborts) {
    https_server server(identity, [](const std::string& request) {
        return request.starts_with("GET /quick") ? http_text("200 OK", "quick") : "";
    });
    http_network network({.authority = known.pem()});
    http::use(&network);
    response_to({.url = server.url("/quick")});  // connects first: a handshake is slow on a busy machine
    EXPECT_EQ(response_to({.url = server.url("/slow"), .timeout = 1}).state, http_state::TIMED_OUT);
    // serve reads this once as a connection begins, so it acts on the new connection that the next
    // request is expected to open, and the handshake gets no answer.
    server.is_mute = true;
    EXPECT_EQ(response_to({.url = server.url("/slow"), .timeout = 0.1f}).state,
              http_state::CONNECTION_TIMED_OUT);
    server.is_mute = false;

    responses.clear();
    auto slow = send({.url = server.url("/slow")});
    auto quick = send({.url = server.url("/quick")});
    wait_for(1);
    EXPECT_EQ(responses[0].handle, quick);
    EXPECT_TRUE(slow.is_pending());
    http::abort(slow);
    wait_for(2);
    EXPECT_EQ(responses[1].handle, slow);
    EXPECT_EQ(responses[1].response.state, http_state::ABORTED);
    EXPECT_FALSE(slow.is_pending());
}

TEST_F(http_network_test, reuses_connections_only_when_allowed) {
    for (bool is_kept : {true, false}) {
        https_server server(identity, [](const std::string&) { return http_text("200 OK", ""); });
        http_network network({.reuses_connections = is_kept, .authority = known.pem()});
        http::use(&network);
        for (int i = 0; i < 3; ++i) response_to({.url = server.url("/")});
        EXPECT_EQ(server.connections, is_kept ? 1 : 3);
        // The network is destroyed at the end of each pass, so it must no longer be in use then.
        http::use(nullptr);
    }
}

TEST_F(http_network_test, a_silent_name_server_does_not_hold_up_the_end) {
    auto network = std::make_unique<http_network>();
    http::use(network.get());
    send({.url = "https://unknown.example"});
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    const auto begun = std::chrono::steady_clock::now();
    http::use(nullptr);
    network.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - begun, std::chrono::seconds(2));
}
