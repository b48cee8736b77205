#pragma once
#include <atomic>
#include <chrono>
#include <thread>

#include "engine/storage/storage.h"
#include "tests/world.h"

// Puts a slow disk under a running game: writes happen on the worker thread, each after a delay.
class slow_disk : public folder {
  public:
    explicit slow_disk(world& in_world) : files_(in_world.files) { storage::use(this); }
    ~slow_disk() override { storage::use(&files_); }

    std::optional<std::string> read(std::string_view in_name) override { return files_.read(in_name); }
    bool write(std::string_view in_name, std::string_view in_bytes) override {
        is_held_.wait(true);
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        return files_.write(in_name, in_bytes);
    }
    bool remove(std::string_view in_name) override { return files_.remove(in_name); }
    std::vector<std::string> list() override { return files_.list(); }
    bool is_slow() const override { return true; }

    void hold() { is_held_ = true; }  // every write waits until release()
    void release() {
        is_held_ = false;
        is_held_.notify_all();
        storage::wait();
    }

  private:
    folder& files_;
    std::atomic<bool> is_held_ = false;
};
