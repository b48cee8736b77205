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
// next start finds all of it or nothing. A slow disk does its work beside the frames.
class save_files {
  public:
    using files = std::map<std::string, std::string, std::less<>>;  // bytes by name

    save_files();   // finishes what a process that died had begun
    ~save_files();  // what was handed over is on the disk
    save_files(const save_files&) = delete;

    void write(files in_files);
    // As last written; none: there is no such file.
    std::optional<std::string> read(std::string_view in_name);
    bool has(std::string_view in_name);        // also one that can't be read
    bool set_aside(std::string_view in_name);  // a broken one, for whoever may still find something in it
    void finish();                             // waits until all of it counts
    bool take_fault();  // whether anything could not be written since this was last asked

  private:
    void work();
    void wait_for_rest();  // until the thread touches nothing
    bool write_all(files in_files);

    files journal_;  // what stands in the journal and may not have reached its own file

    // Shared with the thread.
    files waiting_;
    bool has_fault_ = false;
    bool is_working_ = false;
    bool is_in_force_ = false;  // what it works on would be found by the next start
    bool is_ending_ = false;
    std::mutex mutex_;
    std::condition_variable changed_;
    std::thread worker_;
};

}  // namespace ns_save_data
