#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

// A thread that does one piece of work after the other, while frames go on.
class worker_thread {
  public:
    worker_thread();
    ~worker_thread();  // after the last piece
    worker_thread(const worker_thread&) = delete;

    int add(std::function<void()> in_piece);  // answers its number
    void wait(int in_number);                 // until that piece is done, and all before it
    void wait() { wait(added_); }

  private:
    void work();

    int added_ = 0;

    // Shared with the thread.
    std::deque<std::function<void()>> pieces_;
    int done_ = 0;
    bool is_ending_ = false;
    std::mutex mutex_;
    std::condition_variable changed_;
    std::thread thread_;
};
