/*
 * Writes save files so that a set handed over together counts as a whole, using a journal when
 * there is more than one file. write() leaves the set in waiting_, work() takes it on the worker
 * thread, and write_all() brings it to storage; if storage is not slow there is no worker, and the
 * caller runs write_all() itself. mutex_ guards waiting_, state_, has_failed_ and is_ending_.
 * unplaced_ has no lock, so with a worker running the caller must pass wait_for_rest() before
 * touching it.
 */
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
            unplaced_ = std::move(found.files);
            put_in_place();
        } else {
            log_error("save_files", "{}: {}", SAVE_JOURNAL, fault);
            was_broken_ = true;
            set_aside(SAVE_JOURNAL) || storage::remove(SAVE_JOURNAL);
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
    // After a failure even an empty set is worth a turn, because write_all() adds what unplaced_
    // kept and tries again.
    if (in_files.empty() && !has_failed()) return;
    if (!worker_.joinable()) return write_all(std::move(in_files));
    std::lock_guard lock(mutex_);
    if (waiting_) in_files.merge(*waiting_);  // what is new stays
    waiting_ = std::move(in_files);
    changed_.notify_all();
}

std::optional<std::string> save_files::read(std::string_view in_name) {
    wait_for_rest();
    auto found = unplaced_.find(in_name);
    return found == unplaced_.end() ? storage::read(in_name) : found->second;
}

bool save_files::has(std::string_view in_name) {
    wait_for_rest();
    return unplaced_.contains(in_name) || std::ranges::count(storage::list(), in_name) > 0;
}

bool save_files::set_aside(std::string_view in_name) {
    wait_for_rest();
    auto bytes = storage::read(in_name);
    // The copy must succeed before the original is removed, so a failed copy leaves the file where
    // it was.
    return bytes && storage::write(std::string(SAVE_BROKEN).append(in_name), *bytes) &&
           storage::remove(in_name);
}

bool save_files::finish() {
    std::unique_lock lock(mutex_);
    // IN_FORCE is enough here, since the journal already holds the set. wait_for_rest() is
    // stricter because put_in_place() is still going through unplaced_ then.
    changed_.wait(lock, [this] { return !waiting_ && state_ != state::WRITING; });
    return !has_failed_;
}

void save_files::wait_for_rest() {
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return !waiting_ && state_ == state::RESTING; });
}

bool save_files::has_failed() {
    std::lock_guard lock(mutex_);
    return has_failed_;
}

// What gathers while it writes goes in one turn.
void save_files::work() {
    std::unique_lock lock(mutex_);
    while (true) {
        changed_.wait(lock, [this] { return is_ending_ || waiting_; });
        // Nothing is waiting here only when the end has come, so a set handed over before that is
        // still written.
        if (!waiting_) return;
        files taken = *std::exchange(waiting_, {});
        // Set under the same lock that emptied waiting_, or finish() could see neither a waiting
        // set nor a write and return too early.
        state_ = state::WRITING;
        lock.unlock();
        write_all(std::move(taken));
        lock.lock();
    }
}

void save_files::tell(state in_state, bool in_has_failed) {
    {
        std::lock_guard lock(mutex_);
        state_ = in_state;
        has_failed_ = in_has_failed;
    }
    changed_.notify_all();
}

// A single file is written whole or not at all. Several stand in the journal first, and from then on they are
// in force. As long as it stands, the next start reads it, so that it has to know all that is newer, too.
void save_files::write_all(files in_files) {
    // merge() keeps the newer bytes: with a and b unplaced and a new a handed over, the set is the
    // new a and the old b, which makes two files and needs the journal.
    in_files.merge(unplaced_);
    save_journal all{std::move(in_files)};
    bool is_single = all.files.size() == 1;
    bool is_written = is_single ? storage::write(all.files.begin()->first, all.files.begin()->second)
                                : storage::write(SAVE_JOURNAL, write_bytes(all));
    unplaced_ = std::move(all.files);
    storage::settle();
    if (is_written && is_single) unplaced_.clear();
    if (is_written && !is_single) {
        tell(state::IN_FORCE, false);
        put_in_place();
    }
    // A file that put_in_place() could not write is no failure here, as the journal still holds
    // it.
    tell(state::RESTING, !is_written);
}

void save_files::put_in_place() {
    for (auto& [name, bytes] : unplaced_) {
        if (!storage::write(name, bytes)) return;
    }
    // The journal goes last. If the process dies before this, the next start writes the same files
    // again from it.
    if (storage::remove(SAVE_JOURNAL)) unplaced_.clear();
}

}  // namespace ns_save_data
