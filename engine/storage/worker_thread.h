#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

// A background thread that runs queued jobs in order, so that disk writes never block a frame.
class worker_thread {
  public:
    worker_thread();
    ~worker_thread();  // finishes the queued jobs first
    worker_thread(const worker_thread&) = delete;

    int add(std::function<void()> in_job);  // returns the job's id, for wait()
    void wait(int in_number);               // until that job and all earlier ones are done
    void wait() { wait(added_); }
    bool is_done(int in_number);

  private:
    void work();

    int added_ = 0;

    // Shared with the thread.
    std::deque<std::function<void()>> jobs_;
    int done_ = 0;
    bool is_ending_ = false;
    std::mutex mutex_;
    std::condition_variable changed_;
    std::thread thread_;
};
