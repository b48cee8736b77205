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
    {http_state::CONNECTION_TIMED_OUT, "ConnectionTimedOut"},  // before anything of the request went out
    {http_state::TIMED_OUT, "TimedOut"},
};
constexpr auto names_of(http_state) { return std::span(HTTP_STATE_NAMES); }

struct http_request {
    enum class method : int {
        GET,              // the fields go into the address
        POST,             // one part of a form for each field, in order; without fields an empty body
        POST_URL_ENCODED  // name=value&...
    };

    std::string url;
    method how = method::GET;
    std::vector<std::pair<std::string, std::string>> fields;
    float timeout = 0;  // seconds of real time; 0: none
};

// What came back. With any status of the server's the state is FINISHED; with every other state nothing came.
struct http_response {
    http_state state = http_state::FINISHED;
    int status = 0;
    std::string message;  // beside the status: "Not Found"
    std::string body;
    std::string failure;  // why nothing came

    bool is_success() const { return (status >= 200 && status < 300) || status == 304; }
};

// A request that was sent. Reads as ended once its answer was delivered.
class http_handle {
  public:
    bool is_pending() const;
    bool operator==(const http_handle&) const = default;

  private:
    friend class http;
    uint64_t id_ = 0;
};

enum class online_state : int { NONE, CARRIER, LOCAL_NETWORK };

// Who brings requests to their answers: the network, or something inside the process. Called on the main
// thread.
class http_backend {
  public:
    virtual ~http_backend() = default;
    // Calls http::finish later, once, from any thread. An answer after an abort is ignored.
    virtual void start(http_handle in_handle, const http_request& in_request) = 0;
    virtual void abort(http_handle) {}
    virtual void update() {}  // once a frame
    virtual online_state online() const { return online_state::LOCAL_NETWORK; }
};

// The game's one door to servers.
class http {
  public:
    using receiver = std::function<void(http_handle, const http_response&)>;

    // The answer comes with a later frame, never inside this call, and not at all when the asker is gone.
    static http_handle send(owner& in_owner, http_request in_request, receiver in_done);
    // Its answer comes all the same: as ABORTED, or as the one that was already on its way.
    static void abort(http_handle in_handle);
    static online_state online();
    static void set_reachable(bool in_is_reachable);  // false simulates a device without a connection

    static void deliver();  // by the frame loop

    // Drops all that is under way. The backend must outlive its use; null, as at the start: there is no
    // network.
    static void use(http_backend* in_backend);
    static http_backend* backend();                                        // the one in use; null for none
    static void finish(http_handle in_handle, http_response in_response);  // by backends

  private:
    friend class http_handle;
    struct call_list;
    static call_list& all();
};
