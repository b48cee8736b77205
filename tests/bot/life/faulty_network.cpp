/*
 * Passes a request on to the server or picks a fault for it. Late answers and timeouts wait in
 * delayed_ until update finds their time has come, so update has to be called regularly.
 */
#include "tests/bot/life/faulty_network.h"

#include "server/service.h"

namespace bot {

void faulty_network::start(http_handle in_handle, const http_request& in_request) {
    constexpr double FAULT_CHANCE = 0.06, FURTHER_FAULT_CHANCE = 0.5;
    constexpr double DEFAULT_TIMEOUT_SEC = 30;

    // A burst of at least three starts at a request with a chance of 0.06 * 0.5 * 0.5 = 0.015.
    was_faulty_ = player_.chance(was_faulty_ ? FURTHER_FAULT_CHANCE : FAULT_CHANCE);
    if (!was_faulty_) return server_.start(in_handle, in_request);

    ++fault_count_;
    const double timeout_sec = in_request.timeout > 0 ? in_request.timeout : DEFAULT_TIMEOUT_SEC;
    switch (static_cast<fault>(player_.pick(static_cast<int>(fault::COUNT)))) {
        // The server has done the work although the client sees a timeout, so a retry reaches it a
        // second time.
        case fault::LOST_RESPONSE: server_.handle(in_request); [[fallthrough]];
        case fault::LOST_REQUEST:
            delayed_.push_back({in_handle, {.state = http_state::TIMED_OUT}, player_.now() + timeout_sec});
            return;
        case fault::LATE_RESPONSE:
            // The server acts now and just the answer waits: a pick of 50 with a timeout of 30
            // gives 15 seconds.
            delayed_.push_back({in_handle, server_.handle(in_request),
                                player_.now() + timeout_sec * player_.pick(100) / 100});
            return;
        default: return http::finish(in_handle, {.status = 503, .message = "Service Unavailable"});
    }
}

void faulty_network::update() {
    std::erase_if(delayed_, [this](const delayed& each) {
        if (player_.now() < each.due_time) return false;
        http::finish(each.handle, each.response);
        return true;
    });
}

}  // namespace bot
