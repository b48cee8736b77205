#pragma once
#include <coroutine>
#include <cstdint>
#include <functional>
#include <utility>

#include "engine/base/block_pool.h"

class owner;

// A coroutine that runs across frames:
//
//     routine reward_popup::reveal() {                  // started by start(reveal())
//         for (size_t i = 0; i < rows_.size(); ++i) {
//             if (rows_[i]) rows_[i]->show();
//             co_await real_seconds(0.1f);
//         }
//     }
//
// A routine may await another: `co_await reveal();`. Pass its arguments by value, never make it a capturing
// lambda, and keep no iterator or reference into a container across a wait.
class [[nodiscard]] routine {
  public:
    struct promise_type : pooled {  // coroutine frames come from the block pool
        routine get_return_object() {
            return routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        auto final_suspend() noexcept {
            struct resume_waiting {
                bool await_ready() noexcept { return false; }
                std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> in_ended) noexcept {
                    auto waiting = in_ended.promise().waiting;
                    return waiting ? waiting : std::noop_coroutine();
                }
                void await_resume() noexcept {}
            };
            return resume_waiting{};
        }
        void return_void() {}
        void unhandled_exception();

        std::coroutine_handle<> waiting;  // the coroutine that awaits this one
    };

    routine(routine&& in_other) noexcept : coroutine_(std::exchange(in_other.coroutine_, {})) {}
    routine& operator=(routine&& in_other) noexcept {
        std::swap(coroutine_, in_other.coroutine_);
        return *this;
    }
    ~routine() {
        if (coroutine_) coroutine_.destroy();
    }

    bool await_ready() const { return !coroutine_ || coroutine_.done(); }
    std::coroutine_handle<> await_suspend(std::coroutine_handle<> in_waiting) {
        coroutine_.promise().waiting = in_waiting;
        return coroutine_;
    }
    void await_resume() const {}

  private:
    friend class routines;
    explicit routine(std::coroutine_handle<promise_type> in_routine) : coroutine_(in_routine) {}

    std::coroutine_handle<promise_type> coroutine_;
};

// A handle to a started coroutine. It is not running once that has finished or was stopped, or if it never
// started.
class routine_handle {
  public:
    bool is_running() const;
    bool operator==(const routine_handle&) const = default;

  private:
    friend class routines;
    uint64_t id_ = 0;
};

// What a coroutine can await: the next frame or later. `frame_end` comes sooner; `until` tests at once.
struct wait {
    enum class clock : int { FRAME, GAME, REAL, FRAME_END, TEST };

    clock kind = clock::FRAME;
    double seconds = 0;
    std::function<bool()> test;

    bool await_ready() const { return kind == clock::TEST && test(); }
    void await_suspend(std::coroutine_handle<> in_routine);
    void await_resume() const {}
};
inline wait next_frame() { return {}; }
inline wait seconds(float in_seconds) { return {wait::clock::GAME, in_seconds, {}}; }  // stops during a pause
inline wait real_seconds(float in_seconds) { return {wait::clock::REAL, in_seconds, {}}; }
inline wait frame_end() { return {wait::clock::FRAME_END, 0, {}}; }  // after the frame was drawn
inline wait until(std::function<bool()> in_test) { return {wait::clock::TEST, 0, std::move(in_test)}; }

// The scheduler of all running coroutines, which the frame loop resumes in start order.
class routines {
  public:
    static void advance();            // after the components' updates
    static void advance_frame_end();  // after drawing

    static routine_handle start(owner& in_owner, routine in_routine);
    static void stop(routine_handle in_routine);
    static void stop_all(owner& in_owner);

  private:
    friend class routine_handle;
    friend struct wait;
    struct task;
    struct task_list;

    static task_list& all();
    static task* find(routine_handle in_routine);
    static void run(task& inout_task);
    static void end(task& inout_task);
    static void pass(bool in_is_frame_end);
};
