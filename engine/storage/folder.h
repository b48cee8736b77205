#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

// A flat folder of the game's files, on disk or in memory. Every write is atomic.
class folder {
  public:
    virtual ~folder() = default;
    // Returns nullopt if there is no such file.
    virtual std::optional<std::string> read(std::string_view in_name) = 0;
    virtual bool write(std::string_view in_name, std::string_view in_bytes) = 0;
    virtual bool remove(std::string_view in_name) = 0;            // also true if it didn't exist
    virtual std::vector<std::string> list() = 0;                  // in alphabetical order
    virtual void settle() {}                                      // makes earlier writes survive a power cut
    virtual bool is_slow() const { return false; }                // whether a write can stall a frame
    virtual std::string path_of(std::string_view) { return {}; }  // empty if it is not on disk
};

// For tests and headless runs.
class memory_folder : public folder {
  public:
    std::optional<std::string> read(std::string_view in_name) override;
    bool write(std::string_view in_name, std::string_view in_bytes) override;
    bool remove(std::string_view in_name) override;
    std::vector<std::string> list() override;

    std::map<std::string, std::string, std::less<>> files;
    // Called before every change. Returning true makes it fail, to simulate a full disk or a kill.
    std::function<bool(std::string_view in_name)> is_refused;
};

// Readable by the device's user only.
class disk_folder : public folder {
  public:
    // The directory and its parents are created by the first write. Files that are not synced can be lost in
    // a power cut, and take no longer than in memory.
    explicit disk_folder(std::string in_path, bool in_is_synced = true);
    disk_folder(const disk_folder&) = delete;
    ~disk_folder() override;
    // Checks that files can be written, and takes an exclusive lock. Returns why the folder can't be used, or
    // an empty text.
    std::string take();
    std::optional<std::string> read(std::string_view in_name) override;
    bool write(std::string_view in_name, std::string_view in_bytes) override;
    bool remove(std::string_view in_name) override;
    std::vector<std::string> list() override;
    void settle() override;
    bool is_slow() const override { return is_synced_; }
    std::string path_of(std::string_view in_name) override;

  private:
    std::error_code create() const;  // readable by this user only

    std::string path_;
    bool is_synced_;
    int taken_ = -1;
};
