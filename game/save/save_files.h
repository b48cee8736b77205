#pragma once
#include <condition_variable>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <thread>

namespace ns_save_data {

// The save files on the device. What is handed over together counts together: whenever the process dies, the
// next start finds all of it or nothing. What the disk refuses stays here and goes with what comes next, so
// that the files are always of one moment.
//
// A thread writes them. Without it, a single file held up a frame for 7 ms on a good disk, and all for 300.
class save_files {
  public:
    using files = std::map<std::string, std::string, std::less<>>;  // bytes by name

    save_files();   // finishes what a process that died had begun
    ~save_files();  // what was handed over is on the disk
    save_files(const save_files&) = delete;

    void write(files in_files);
    // As last handed over; none: there is no such file.
    std::optional<std::string> read(std::string_view in_name);
    bool has(std::string_view in_name);        // also one that can't be read
    bool set_aside(std::string_view in_name);  // a broken one, for whoever may still find something in it
    bool finish();                             // waits until all of it counts. False: the disk refuses it
    bool has_failed();                         // the last time, as far as is known by now
    bool was_broken() const { return was_broken_; }  // what that process had begun can't be read

  private:
    enum class state { RESTING, WRITING, IN_FORCE };  // the last: written, but not yet in its own place

    void work();
    void wait_for_rest();  // until the thread touches nothing
    void write_all(files in_files);
    void put_in_place();
    void tell(state in_state, bool in_has_failed);

    files unplaced_;  // what may not have reached its own file
    bool was_broken_ = false;

    // Shared with the thread.
    std::optional<files> waiting_;
    state state_ = state::RESTING;
    bool has_failed_ = false;
    bool is_ending_ = false;
    std::mutex mutex_;
    std::condition_variable changed_;
    std::thread worker_;
};

}  // namespace ns_save_data
