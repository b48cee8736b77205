/*
 * Keeps a task for each started coroutine and resumes it when its wait is over. start() runs the
 * coroutine at once up to its first wait, which records in the current task what to wait for and
 * which coroutine to resume. The two advance functions then go through the list and run what is
 * ready. An ended task only loses its owner and its coroutine. Its entry stays until the outermost
 * pass is over, so that coroutines may start and stop others while the list is being walked.
 */
#include "engine/base/routine.h"

#include <algorithm>
#include <exception>
#include <memory>
#include <vector>

#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/base/owner.h"

struct routines::task : pooled {
    uint64_t id = 0;
    owner* started_by = nullptr;  // null once ended
    routine outermost;
    std::coroutine_handle<> innermost;  // where it resumes: the coroutine itself, or one that it awaits
    wait waits_for;
    double wait_end = 0;
    int64_t wait_frame = 0;
    bool is_executing = false;
    bool is_stopped = false;

    bool is_ready(bool in_is_frame_end) const {
        if (!started_by || is_executing) return false;
        if (waits_for.kind == wait::clock::FRAME_END) return in_is_frame_end;
        // A wait never ends in the frame in which it began, not even one of zero seconds. Waits
        // for the frame's end are decided above and are exempt.
        if (in_is_frame_end || clocks::frame() <= wait_frame) return false;
        switch (waits_for.kind) {
            case wait::clock::GAME: return clocks::game_time() >= wait_end;
            case wait::clock::REAL: return clocks::real_time() >= wait_end;
            case wait::clock::TEST: return waits_for.test() && started_by;  // the test may have ended it
            default: return true;
        }
    }
};

struct routines::task_list {
    // Held by pointer, so that a task stays at its address when a coroutine starts another and the
    // vector grows.
    std::vector<std::unique_ptr<task>> tasks;
    task* current = nullptr;  // the coroutine that is executing
    uint64_t last_id = 0;
    // How many runs and walks over the list are nested. Entries are erased only when it is back at
    // 0.
    int passes = 0;
};

routines::task_list& routines::all() {
    static auto& list = *new task_list;
    return list;
}

// Rethrows to get at the message and lets nothing escape. The coroutine then counts as done, and
// one that awaits it goes on.
void routine::promise_type::unhandled_exception() {
    try {
        std::rethrow_exception(std::current_exception());
    } catch (const std::exception& e) {
        log_error("routine", "coroutine threw an exception: {}", e.what());
    } catch (...) {
        log_error("routine", "coroutine threw an exception");
    }
}

bool routine_handle::is_running() const { return id_ != 0 && routines::find(*this); }

// Must be called from a coroutine that run() is resuming, as it needs the current task. The
// argument may be an awaited inner coroutine, which is then resumed directly.
void wait::await_suspend(std::coroutine_handle<> in_routine) {
    auto& task = *routines::all().current;
    task.innermost = in_routine;
    task.wait_frame = clocks::frame();
    task.wait_end = seconds + (kind == clock::REAL ? clocks::real_time() : clocks::game_time());
    task.waits_for = std::move(*this);
}

routines::task* routines::find(routine_handle in_routine) {
    for (auto& each : all().tasks) {
        if (each->id == in_routine.id_) return each->started_by && !each->is_stopped ? each.get() : nullptr;
    }
    return nullptr;
}

routine_handle routines::start(owner& in_owner, routine in_routine) {
    auto& list = all();
    auto first = in_routine.coroutine_;
    list.tasks.push_back(
        std::make_unique<task>(task{{}, ++list.last_id, &in_owner, std::move(in_routine), first, {}}));
    ++in_owner.routine_count_;
    routine_handle started;
    // Read before run(), because the coroutine may start others and so raise last_id.
    started.id_ = list.last_id;
    run(*list.tasks.back());
    return started;
}

void routines::run(task& inout_task) {
    auto& list = all();
    auto* outer = std::exchange(list.current, &inout_task);  // a coroutine may start another
    ++list.passes;
    inout_task.is_executing = true;
    inout_task.innermost.resume();
    inout_task.is_executing = false;
    list.current = outer;
    // A coroutine that was stopped while executing is destroyed only here, once it is suspended
    // again.
    if (inout_task.is_stopped || inout_task.outermost.coroutine_.done()) end(inout_task);
    if (--list.passes == 0) std::erase_if(list.tasks, [](auto& each) { return !each->started_by; });
}

void routines::end(task& inout_task) {
    // stop_all() may have cleared the owner and lowered its count already, and the null check
    // avoids counting twice.
    if (auto* started_by = std::exchange(inout_task.started_by, nullptr)) --started_by->routine_count_;
    routine ended = std::move(inout_task.outermost);  // destroys its local variables now
}

void routines::stop(routine_handle in_routine) {
    if (auto* found = find(in_routine)) {
        found->is_stopped = true;
        if (!found->is_executing) end(*found);
    }
}

void routines::stop_all(owner& in_owner) {
    auto& list = all();
    // Keeps entries in place during the loop, as destroying a coroutine's variables may start or
    // stop others.
    ++list.passes;
    for (size_t i = 0; i < list.tasks.size(); ++i) {
        auto& each = *list.tasks[i];
        if (each.started_by != &in_owner) continue;
        each.is_stopped = true;
        if (!each.is_executing) {
            end(each);
        } else {  // the owner may be destroyed before the next wait
            --in_owner.routine_count_;
            each.started_by = nullptr;
        }
    }
    if (--list.passes == 0) std::erase_if(list.tasks, [](auto& each) { return !each->started_by; });
}

void routines::pass(bool in_is_frame_end) {
    auto& list = all();
    ++list.passes;
    // Coroutines started during this pass have already run to their first wait, so they are first
    // looked at in the next pass.
    size_t end_of_pass = list.tasks.size();
    for (size_t i = 0; i < end_of_pass; ++i) {
        auto& each = *list.tasks[i];
        if (each.is_ready(in_is_frame_end)) run(each);
    }
    if (--list.passes == 0) std::erase_if(list.tasks, [](auto& each) { return !each->started_by; });
}

void routines::advance() { pass(false); }
void routines::advance_frame_end() { pass(true); }
