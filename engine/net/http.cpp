/*
 * Keeps the pending calls and passes their requests to the one backend in use. Responses come back
 * through finish(), which may run on any thread and only queues them under the lock. deliver()
 * then matches them to the pending calls and runs the callbacks. The pending calls themselves are
 * used without the lock, so sending, aborting and delivering belong on one thread.
 */
#include "engine/net/http.h"

#include <algorithm>
#include <mutex>

#include "engine/base/clocks.h"

struct http::call_list {
    struct call {
        http_handle handle;
        ref<owner> caller;
        receiver done;
    };
    http_backend* backend = nullptr;
    bool is_reachable = true;
    double latency = 0;  // seconds
    uint64_t last_id = 0;
    std::vector<call> pending;

    std::mutex lock;  // responses arrive from any thread
    struct arrival {
        http_handle handle;
        http_response response;
        double due;  // in real time
    };
    std::vector<arrival> responses;
};

http::call_list& http::all() {
    // Never destroyed, so a backend's thread can still finish a request while the process exits.
    static auto& list = *new call_list;
    return list;
}

bool http_handle::is_pending() const {
    auto& calls = http::all().pending;
    return std::ranges::any_of(calls, [this](auto& each) { return each.handle == *this; });
}

http_handle http::send(owner& in_owner, http_request in_request, receiver in_done) {
    auto& list = all();
    http_handle handle;
    // Ids start at 1, so a default handle, with 0, is never pending.
    handle.id_ = ++list.last_id;
    list.pending.push_back({handle, &in_owner, std::move(in_done)});
    if (list.backend && list.is_reachable) {
        list.backend->start(handle, in_request);
    } else {
        // Even this failure waits for deliver(), so the callback doesn't run inside send().
        finish(handle, {.state = http_state::ERROR, .failure = "there is no network"});
    }
    return handle;
}

void http::abort(http_handle in_handle) {
    if (!in_handle.is_pending()) return;
    if (all().backend) all().backend->abort(in_handle);
    finish(in_handle, {.state = http_state::ABORTED, .failure = "aborted"});
}

online_state http::online() {
    return all().backend && all().is_reachable ? all().backend->online() : online_state::NONE;
}

void http::set_reachable(bool in_is_reachable) { all().is_reachable = in_is_reachable; }

void http::set_latency(double in_seconds) { all().latency = in_seconds; }

void http::finish(http_handle in_handle, http_response in_response) {
    auto& list = all();
    // An abort isn't held back. It overtakes a held response, which then finds no call in
    // deliver().
    const bool is_held = list.latency > 0 && in_response.state != http_state::ABORTED;
    const double due = is_held ? clocks::real_time() + list.latency : 0;
    std::lock_guard guard(list.lock);
    list.responses.push_back({in_handle, std::move(in_response), due});
}

void http::deliver() {
    auto& list = all();
    // Outside the lock, since update() may call finish(), which takes it.
    if (list.backend) list.backend->update();
    const double now = clocks::real_time();
    std::vector<call_list::arrival> responses, held;
    {
        std::lock_guard guard(list.lock);
        for (auto& each : list.responses) (each.due > now ? held : responses).push_back(std::move(each));
        list.responses.swap(held);
    }
    for (auto& [handle, response, due] : responses) {
        auto found = std::ranges::find(list.pending, handle, &call_list::call::handle);
        if (found == list.pending.end()) continue;  // already delivered, as after an abort
        // Taken out before the callback runs, because that may send again and so move the elements
        // of the vector.
        auto call = std::move(*found);
        list.pending.erase(found);
        if (call.caller) call.done(handle, response);
    }
}

http_backend* http::backend() { return all().backend; }

void http::use(http_backend* in_backend) {
    auto& list = all();
    if (list.backend) {
        for (auto& each : list.pending) list.backend->abort(each.handle);
    }
    // Late responses to these calls are ignored in deliver(), as their ids aren't given out again.
    list.pending.clear();
    list.backend = in_backend;
}
