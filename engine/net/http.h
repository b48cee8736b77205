#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/names.h"
#include "engine/base/owner.h"

enum class http_state : int {
    INITIAL,
    QUEUED,
    PROCESSING,
    FINISHED,
    ERROR,
    ABORTED,
    CONNECTION_TIMED_OUT,
    TIMED_OUT
};
constexpr member_name<http_state> HTTP_STATE_NAMES[] = {
    {http_state::INITIAL, "Initial"},
    {http_state::QUEUED, "Queued"},
    {http_state::PROCESSING, "Processing"},
    {http_state::FINISHED, "Finished"},
    {http_state::ERROR, "Error"},
    {http_state::ABORTED, "Aborted"},
    {http_state::CONNECTION_TIMED_OUT, "ConnectionTimedOut"},  // before any of the request was sent
    {http_state::TIMED_OUT, "TimedOut"},
};
constexpr auto names_of(http_state) { return std::span(HTTP_STATE_NAMES); }

struct http_request {
    enum class method : int {
        GET,              // the fields go into the query string
        POST,             // multipart form data in field order; an empty body without fields
        POST_URL_ENCODED  // name=value&...
    };

    std::string url;
    method how = method::GET;
    std::vector<std::pair<std::string, std::string>> fields;
    float timeout = 0;  // seconds of real time; 0: none
};

// An HTTP response. The state is FINISHED for any HTTP status; in every other state nothing was received.
struct http_response {
    http_state state = http_state::FINISHED;
    int status = 0;
    std::string message;  // the reason phrase: "Not Found"
    std::string body;
    std::string failure;  // the transport error

    bool is_success() const { return (status >= 200 && status < 300) || status == 304; }
};

// A handle to a sent request, pending until its response is delivered.
class http_handle {
  public:
    bool is_pending() const;
    bool operator==(const http_handle&) const = default;

  private:
    friend class http;
    uint64_t id_ = 0;
};

enum class online_state : int { NONE, CARRIER, LOCAL_NETWORK };

// Carries out requests, over the network or inside the process. Called on the main thread.
class http_backend {
  public:
    virtual ~http_backend() = default;
    // Must call http::finish once, from any thread. A response after an abort is ignored.
    virtual void start(http_handle in_handle, const http_request& in_request) = 0;
    virtual void abort(http_handle) {}
    virtual void update() {}  // once a frame
    virtual online_state online() const { return online_state::LOCAL_NETWORK; }
};

// The HTTP client, the game's only way to reach a server.
class http {
  public:
    using receiver = std::function<void(http_handle, const http_response&)>;

    // The callback runs in the next deliver() or a later one, and not at all if the owner is destroyed.
    static http_handle send(owner& in_owner, http_request in_request, receiver in_done);
    // The callback still runs: with ABORTED, or with a response that had already arrived.
    static void abort(http_handle in_handle);
    static online_state online();
    static void set_reachable(bool in_is_reachable);  // false simulates a device without a connection
    static void set_latency(double in_seconds);       // holds back all responses, as a slow connection does

    static void deliver();  // by the frame loop

    // Drops all pending requests. The backend must outlive its use; null, the default, means no network.
    static void use(http_backend* in_backend);
    static http_backend* backend();                                        // the one in use; null for none
    static void finish(http_handle in_handle, http_response in_response);  // by backends

  private:
    friend class http_handle;
    struct call_list;
    static call_list& all();
};
