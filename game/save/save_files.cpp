#include "game/save/save_files.h"

#include <algorithm>

#include "engine/base/archive.h"
#include "engine/base/log.h"
#include "engine/storage/storage.h"

namespace ns_save_data {

namespace {

// Files that change together stand here until each is written to its own place.
constexpr std::string_view SAVE_JOURNAL = "save_journal.dat";
constexpr std::string_view SAVE_BROKEN = "broken_";

struct save_journal {
    static constexpr std::string_view KIND = "save_journal";

    save_files::files files;
    void entries(archive& a) {
        if (a.is_reading()) {
            while (auto each = a.next_entry<std::string, std::string>()) files.insert(*std::move(each));
        } else {
            for (auto& [name, bytes] : files) a.entry(name, bytes);
        }
    }
};

}  // namespace

save_files::save_files() {
    if (auto bytes = storage::read(SAVE_JOURNAL)) {
        save_journal found;
        std::string fault;
        if (read_bytes(*bytes, found, &fault)) {
            has_fault_ = !write_all(std::move(found.files));
        } else {
            log_error("save_files", "{}: {}", SAVE_JOURNAL, fault);
            has_fault_ = true;
            set_aside(SAVE_JOURNAL);
        }
    }
    if (storage::is_slow()) worker_ = std::thread([this] { work(); });
}

save_files::~save_files() {
    if (!worker_.joinable()) return;
    {
        std::lock_guard lock(mutex_);
        is_ending_ = true;
    }
    changed_.notify_all();
    worker_.join();
}

void save_files::write(files in_files) {
    if (!worker_.joinable()) {
        has_fault_ |= !write_all(std::move(in_files));
        return;
    }
    std::lock_guard lock(mutex_);
    in_files.merge(waiting_);  // what is new stays
    waiting_ = std::move(in_files);
    changed_.notify_all();
}

std::optional<std::string> save_files::read(std::string_view in_name) {
    wait_for_rest();
    auto found = journal_.find(in_name);
    return found == journal_.end() ? storage::read(in_name) : found->second;
}

bool save_files::has(std::string_view in_name) {
    wait_for_rest();
    return journal_.contains(in_name) || std::ranges::count(storage::list(), in_name) > 0;
}

bool save_files::set_aside(std::string_view in_name) {
    wait_for_rest();
    auto bytes = storage::read(in_name);
    return bytes && storage::write(std::string(SAVE_BROKEN).append(in_name), *bytes) &&
           storage::remove(in_name);
}

void save_files::finish() {
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return waiting_.empty() && (!is_working_ || is_in_force_); });
}

void save_files::wait_for_rest() {
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return waiting_.empty() && !is_working_; });
}

bool save_files::take_fault() {
    std::lock_guard lock(mutex_);
    return std::exchange(has_fault_, false);
}

// What gathers while it writes goes in one turn.
void save_files::work() {
    std::unique_lock lock(mutex_);
    while (true) {
        changed_.wait(lock, [this] { return is_ending_ || !waiting_.empty(); });
        if (waiting_.empty()) return;
        files taken = std::exchange(waiting_, {});
        is_working_ = true;
        is_in_force_ = false;
        lock.unlock();
        bool is_written = write_all(std::move(taken));
        lock.lock();
        has_fault_ |= !is_written;
        is_working_ = false;
        changed_.notify_all();
    }
}

// A single file is written whole or not at all. Several stand in the journal first, and from then on they are
// in force. As long as it stands, the next start reads it, so that it has to know all that is newer, too.
bool save_files::write_all(files in_files) {
    save_journal all{std::move(in_files)};
    for (auto& each : journal_) all.files.insert(each);
    if (all.files.empty()) return true;
    if (all.files.size() == 1) return storage::write(all.files.begin()->first, all.files.begin()->second);

    if (!storage::write(SAVE_JOURNAL, write_bytes(all))) return false;
    {
        std::lock_guard lock(mutex_);
        is_in_force_ = true;
    }
    changed_.notify_all();
    journal_ = std::move(all.files);
    for (auto& [name, bytes] : journal_) {
        if (!storage::write(name, bytes)) return true;
    }
    if (storage::remove(SAVE_JOURNAL)) journal_.clear();
    return true;
}

}  // namespace ns_save_data
