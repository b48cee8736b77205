/*
 * Runs jobs one at a time in the order they were added, so the count of finished jobs also tells
 * which ids are done.
 */
#include "engine/storage/worker_thread.h"

// The thread starts working at once, so thread_ has to stay the last member, after the mutex and
// queue it uses.
worker_thread::worker_thread() : thread_([this] { work(); }) {}

worker_thread::~worker_thread() {
    {
        std::lock_guard lock(mutex_);
        is_ending_ = true;
    }
    changed_.notify_all();
    thread_.join();
}

int worker_thread::add(std::function<void()> in_job) {
    {
        std::lock_guard lock(mutex_);
        jobs_.push_back(std::move(in_job));
    }
    changed_.notify_all();
    // Counted outside the lock, so add() and wait() belong on one thread.
    return ++added_;
}

void worker_thread::wait(int in_number) {
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [&] { return done_ >= in_number; });
}

bool worker_thread::is_done(int in_number) {
    std::lock_guard lock(mutex_);
    return done_ >= in_number;
}

void worker_thread::work() {
    std::unique_lock lock(mutex_);
    while (true) {
        changed_.wait(lock, [this] { return is_ending_ || !jobs_.empty(); });
        // Ending alone doesn't stop the loop; the queue is emptied first.
        if (jobs_.empty()) return;
        auto job = std::move(jobs_.front());
        jobs_.pop_front();
        lock.unlock();
        job();
        // Frees what the job captured before a waiter is told that it is done.
        job = {};
        lock.lock();
        ++done_;
        changed_.notify_all();
    }
}
