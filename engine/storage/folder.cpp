/*
 * Implements the folder interface twice: over a map in memory, and over a directory on disk. A
 * disk write goes to a temporary neighbour that is then renamed over the real name, and settle()
 * afterwards makes those renames durable. take() is meant to come before other use, as it tests
 * writing and holds the lock until the destructor closes its descriptor. Reading and listing don't
 * create the directory; writing does, through path_of().
 */
#include "engine/storage/folder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/base/log.h"

// ---- in memory

std::optional<std::string> memory_folder::read(std::string_view in_name) {
    auto found = files.find(in_name);
    return found == files.end() ? std::nullopt : std::optional(found->second);
}

bool memory_folder::write(std::string_view in_name, std::string_view in_bytes) {
    if (is_refused && is_refused(in_name)) return false;
    files.insert_or_assign(std::string(in_name), std::string(in_bytes));
    return true;
}

bool memory_folder::remove(std::string_view in_name) {
    if (is_refused && is_refused(in_name)) return false;
    if (auto found = files.find(in_name); found != files.end()) files.erase(found);
    return true;
}

std::vector<std::string> memory_folder::list() {
    std::vector<std::string> names;
    for (auto& each : files) names.push_back(each.first);
    return names;
}

// ---- on the disk

namespace {

// The suffix of a temporary file before it is renamed. No game file ends like this.
constexpr std::string_view UNFINISHED = "~";

// One write() may accept just part of the bytes: if 1000 of 4096 are taken, the loop goes on with
// the other 3096. A call interrupted by a signal is repeated.
bool write_all(int in_file, std::string_view in_bytes) {
    while (!in_bytes.empty()) {
        ssize_t written = ::write(in_file, in_bytes.data(), in_bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        in_bytes.remove_prefix(static_cast<size_t>(written));
    }
    return true;
}

// Returns 0, or the error number.
int write_file(const std::string& in_path, std::string_view in_bytes, bool in_is_synced) {
    int file = ::open(in_path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
    // The steps stop at the first failure, so errno still belongs to that step. It is saved before
    // close(), which could overwrite it.
    int why = file >= 0 && write_all(file, in_bytes) && (!in_is_synced || ::fsync(file) == 0) ? 0 : errno;
    if (file >= 0) ::close(file);
    return why;
}

}  // namespace

disk_folder::disk_folder(std::string in_path, bool in_is_synced)
    : path_(std::move(in_path)), is_synced_(in_is_synced) {}
disk_folder::~disk_folder() {
    if (taken_ >= 0) ::close(taken_);
}

std::string disk_folder::take() {
    const std::error_code failure = create();
    std::string test = path_of("write_test") + std::string(UNFINISHED);
    const std::string page(4096, ' ');  // a full disk may take less
    // Uses the same routine and sync setting as a real write, so a full disk or a read-only folder
    // shows up here and not at the first save.
    int why = failure ? failure.value() : write_file(test, page, is_synced_);
    ::unlink(test.c_str());
    if (why != 0) return format_text("The game can't write its files to {}: {}.", path_, std::strerror(why));
    taken_ = ::open(path_.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // flock() doesn't wait here: EWOULDBLOCK means that another open descriptor holds the lock.
    // Other errors don't stop the game, which then runs without a lock.
    if (::flock(taken_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return {};
    return "The game is already running; two instances would overwrite each other's files.";
}

std::error_code disk_folder::create() const {
    std::error_code failure;
    // create_directories() returns true just when it made the directory, so the permissions of an
    // existing one are left alone.
    if (std::filesystem::create_directories(path_, failure)) ::chmod(path_.c_str(), S_IRWXU);
    return failure;
}

std::string disk_folder::path_of(std::string_view in_name) {
    create();
    return path_ + "/" + std::string(in_name);
}

std::optional<std::string> disk_folder::read(std::string_view in_name) {
    std::string path = path_ + "/" + std::string(in_name);
    std::error_code failure;
    // A missing file fails here and gives nullopt, whereas an existing empty file gives an empty
    // string.
    auto size = std::filesystem::file_size(path, failure);
    if (failure) return {};
    std::string bytes(size, '\0');
    std::ifstream stream(path, std::ios::binary);
    if (!stream.read(bytes.data(), static_cast<std::streamsize>(size))) return {};
    return bytes;
}

bool disk_folder::write(std::string_view in_name, std::string_view in_bytes) {
    std::string path = path_of(in_name);
    std::string beside = path + std::string(UNFINISHED);
    // Bytes for "save.txt" go to "save.txt~" first. The rename then replaces the old file in one
    // step, so a reader finds the whole old contents or the whole new ones, and a failed write
    // leaves the old file untouched.
    int why = write_file(beside, in_bytes, is_synced_);
    if (why == 0 && ::rename(beside.c_str(), path.c_str()) == 0) return true;
    // Taken now, because the unlink below can change errno.
    if (why == 0) why = errno;
    ::unlink(beside.c_str());
    log_error("storage", "{} can't be written: {}", in_name, std::strerror(why));
    return false;
}

bool disk_folder::remove(std::string_view in_name) {
    return ::unlink((path_ + "/" + std::string(in_name)).c_str()) == 0 || errno == ENOENT;
}

// File contents are already synced; this syncs the directory entries.
void disk_folder::settle() {
    if (!is_synced_) return;
    // A rename changes the directory and not the file, so the directory needs its own fsync().
    int names = ::open(path_.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (names < 0) return;
    ::fsync(names);
    ::close(names);
}

std::vector<std::string> disk_folder::list() {
    std::vector<std::string> names;
    std::error_code none;
    for (auto& each : std::filesystem::directory_iterator(path_, none)) {
        std::string name = each.path().filename().string();
        // A process that was killed between writing and renaming leaves its temporary file behind;
        // it must not appear as a saved one.
        if (each.is_regular_file(none) && !name.ends_with(UNFINISHED)) names.push_back(name);
    }
    // The iterator gives no particular order, but the interface promises an alphabetical one.
    std::ranges::sort(names);
    return names;
}
