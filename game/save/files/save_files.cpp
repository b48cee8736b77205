/*
 * Writes groups of files in two steps on the storage queue. commit() puts several files into the
 * journal, or a single one straight under its own name; apply_journal() then copies journalled
 * files to their names and removes the journal. unplaced_ keeps the contents that may not have
 * reached their names yet, and read() and has() wait for the queue before they consult it.
 */
#include "game/save/files/save_files.h"

#include <algorithm>

#include "engine/base/archive.h"
#include "engine/base/log.h"
#include "engine/storage/storage.h"

namespace ns_save_data {

namespace {

// Holds a group of changed files until each has been written to its own name.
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
        std::string error;
        if (read_bytes(*bytes, found, &error)) {
            unplaced_ = std::move(found.files);
            apply_journal();
        } else {
            log_error("save_files", "{}: {}", SAVE_JOURNAL, error);
            was_broken_ = true;
            // A journal that can't be kept under another name is deleted, so that the next start
            // doesn't meet it again.
            set_aside(SAVE_JOURNAL) || storage::remove(SAVE_JOURNAL);
        }
    }
}

// The queued jobs use this object, so they must end before its members are destroyed.
save_files::~save_files() { storage::wait(); }

void save_files::write(files in_files) {
    // After a failure even an empty write goes through, as a plain retry of what unplaced_ holds.
    if (in_files.empty() && !has_failed_) return;
    last_write_ = storage::later([this, files = std::move(in_files)] { commit(files); });
    storage::later([this] { apply_journal(); });
}

std::optional<std::string> save_files::read(std::string_view in_name) {
    storage::wait();
    auto found = unplaced_.find(in_name);
    return found == unplaced_.end() ? storage::read(in_name) : found->second;
}

bool save_files::has(std::string_view in_name) {
    storage::wait();
    return unplaced_.contains(in_name) || std::ranges::count(storage::list(), in_name) > 0;
}

bool save_files::set_aside(std::string_view in_name) {
    storage::wait();
    auto bytes = storage::read(in_name);
    return bytes && storage::write(std::string(SAVE_BROKEN).append(in_name), *bytes) &&
           storage::remove(in_name);
}

bool save_files::finish() {
    // Waits for the commit but not for the copying queued after it: once the journal is written, a
    // later start can finish that.
    storage::wait(last_write_);
    return !has_failed_;
}

bool save_files::are_usable() {
    constexpr std::string_view TRIAL = "save_trial.dat";
    constexpr size_t TRIAL_BYTES = 64 * 1024;
    storage::wait();
    const bool is_written = storage::write(TRIAL, std::string(TRIAL_BYTES, ' '));
    storage::remove(TRIAL);
    return is_written &&
           std::ranges::all_of(storage::list(), [](auto& each) { return storage::read(each).has_value(); });
}

// A single file is written atomically. Several go to the journal first. The next start replays an existing
// journal, so while one exists it must also include every newer change.
void save_files::commit(files in_files) {
    // merge() keeps the newer contents where both have a name: with a and b unplaced, a write of a
    // commits the new a and the old b.
    in_files.merge(unplaced_);
    save_journal all{std::move(in_files)};
    bool is_single = all.files.size() == 1;
    has_failed_ = !(is_single ? storage::write(all.files.begin()->first, all.files.begin()->second)
                              : storage::write(SAVE_JOURNAL, write_bytes(all)));
    storage::settle();
    unplaced_ = std::move(all.files);
    if (is_single && !has_failed_) unplaced_.clear();
}

// If the journal could not be written, none of its files is.
void save_files::apply_journal() {
    // Without a journal to replay, a kill halfway through the loop would leave new files next to
    // old ones.
    if (has_failed_ || unplaced_.empty()) return;
    for (auto& [name, bytes] : unplaced_) {
        if (!storage::write(name, bytes)) return;
    }
    // If the journal stays, unplaced_ must too: the next commit then includes these files, and a
    // replay can't bring back older contents.
    if (storage::remove(SAVE_JOURNAL)) unplaced_.clear();
}

}  // namespace ns_save_data
