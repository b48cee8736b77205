/*
 * Answers a request at once with what the handler returns, or keeps it open until update() finds
 * that it has timed out or is no longer pending.
 */
#include "engine/net/http_script.h"

#include <limits>

#include "engine/base/clocks.h"

void http_script::start(http_handle in_handle, const http_request& in_request) {
    if (auto response = handler_(in_request)) {
        http::finish(in_handle, std::move(*response));
        return;
    }
    // No clock reaches infinity, so without a timeout update() leaves the request open.
    constexpr double NEVER = std::numeric_limits<double>::infinity();
    open_.push_back({in_handle, in_request.timeout > 0 ? clocks::real_time() + in_request.timeout : NEVER});
}

void http_script::update() {
    std::erase_if(open_, [](const open_request& each) {
        if (!each.handle.is_pending()) return true;
        if (clocks::real_time() < each.end) return false;
        // Only queues the response, so the pending calls don't change during this loop.
        http::finish(each.handle, {.state = http_state::TIMED_OUT, .failure = "timed out"});
        return true;
    });
}
