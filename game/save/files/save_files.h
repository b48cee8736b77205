#pragma once
#include <atomic>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace ns_save_data {

// The local save files. Each write() is atomic: after a kill, the next start finds all of it or none. A
// failed write is retried with the next one, so the files always form one consistent state. Writes are
// asynchronous unless the caller waits.
class save_files {
  public:
    using files = std::map<std::string, std::string, std::less<>>;  // bytes by name

    save_files();   // replays the journal of a killed process
    ~save_files();  // waits for pending writes
    save_files(const save_files&) = delete;

    void write(files in_files);
    // The latest written contents, even if still queued; nullopt if there is no such file.
    std::optional<std::string> read(std::string_view in_name);
    bool has(std::string_view in_name);              // also true for an unreadable file
    bool set_aside(std::string_view in_name);        // renames a damaged file, keeping it for recovery
    bool finish();                                   // waits for pending writes; false if they failed
    int last_write() const { return last_write_; }   // the storage job of the last write()
    bool has_failed() const { return has_failed_; }  // whether the last finished write failed
    // Tries to write, and to read every file. False on a full disk, or if the files belong to another user.
    static bool are_usable();
    bool was_broken() const { return was_broken_; }  // the journal was unreadable

  private:
    void commit(files in_files);
    void apply_journal();

    files unplaced_;  // journalled files not yet at their own names; owned by the worker thread while it is
                      // busy
    std::atomic<bool> has_failed_ = false;
    int last_write_ = 0;
    bool was_broken_ = false;
};

}  // namespace ns_save_data
