#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Where the game keeps its files: one flat folder on the device, or one in memory. Every write is whole: a
// file holds what it held before or what was written, never a part of it.
class folder {
  public:
    virtual ~folder() = default;
    virtual std::optional<std::string> read(std::string_view in_name) = 0;  // none: there is no such file
    virtual bool write(std::string_view in_name, std::string_view in_bytes) = 0;
    virtual bool remove(std::string_view in_name) = 0;  // true when it is gone, also when it never was
    virtual std::vector<std::string> list() = 0;        // in alphabetical order
    virtual void settle() {}  // what was written so far outlives a power cut, and not only the process
    virtual bool is_slow() const { return false; }                // a write takes a good part of a frame
    virtual std::string path_of(std::string_view) { return {}; }  // empty: it isn't on a disk
};

// For tests, and for players who only look around.
class memory_folder : public folder {
  public:
    std::optional<std::string> read(std::string_view in_name) override;
    bool write(std::string_view in_name, std::string_view in_bytes) override;
    bool remove(std::string_view in_name) override;
    std::vector<std::string> list() override;

    std::map<std::string, std::string, std::less<>> files;
    // Asked before every change. True: the disk is full, or the process died right there, and nothing
    // changes.
    std::function<bool(std::string_view in_name)> is_refused;
};

// Readable by the device's user only.
class disk_folder : public folder {
  public:
    explicit disk_folder(std::string in_path);  // made with the first write, with what lacks above it
    disk_folder(const disk_folder&) = delete;
    ~disk_folder() override;
    bool take();  // for this process alone, as long as it lives. False: another has it
    std::optional<std::string> read(std::string_view in_name) override;
    bool write(std::string_view in_name, std::string_view in_bytes) override;
    bool remove(std::string_view in_name) override;
    std::vector<std::string> list() override;
    void settle() override;
    bool is_slow() const override { return true; }
    std::string path_of(std::string_view in_name) override;

  private:
    std::string path_;
    int taken_ = -1;
};
