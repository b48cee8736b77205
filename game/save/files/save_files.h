#pragma once
#include <atomic>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace ns_save_data {

// The save files on the device. What is handed over together counts together: whenever the process dies, the
// next start finds all of it or nothing. What the disk refuses stays here and goes with what comes next, so
// that the files are always of one moment. No frame waits for any of it, unless somebody asks.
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
    bool has_failed() const { return has_failed_; }  // the last time, as far as is known by now
    bool was_broken() const { return was_broken_; }  // what that process had begun can't be read

  private:
    void put_in_force(files in_files);
    void put_in_place();

    files unplaced_;  // what may not have reached its own file; the disk's, unless that rests
    std::atomic<bool> has_failed_ = false;
    int last_write_ = 0;
    bool was_broken_ = false;
};

}  // namespace ns_save_data
