/*
 * Keeps notes in maps and appends each new one to a temporary file, which a forked child shares
 * with its parent. add writes at read_bytes_, the end of what this process knows, so a parent has
 * to call catch_up after its child has ended and before it adds a note itself, or it would
 * overwrite the child's.
 */
#include "tests/bot/crawler/journal.h"

#include <unistd.h>

#include "engine/base/log.h"

namespace bot {

journal::journal() : file_(std::tmpfile()) {
    if (!file_) log_fatal("crawler", "can't create a temporary file");
}

journal::~journal() { std::fclose(file_); }

// A record is its kind, and then its key and its value, each ended by a zero byte.
bool journal::add(kind in_kind, const std::string& in_key, const std::string& in_value) {
    if (!notes_[in_kind].emplace(in_key, in_value).second) return false;
    const std::string record = static_cast<char>(in_kind) + in_key + '\0' + in_value + '\0';
    if (pwrite(fileno(file_), record.data(), record.size(), read_bytes_) != std::ssize(record))
        log_fatal("crawler", "can't write the journal");
    read_bytes_ += std::ssize(record);
    newest_[in_kind] = in_key;
    return true;
}

void journal::catch_up() {
    std::string added;
    char buffer[4096];
    while (const ssize_t count =
               std::max<ssize_t>(0, pread(fileno(file_), buffer, sizeof buffer, read_bytes_))) {
        added.append(buffer, static_cast<size_t>(count));
        read_bytes_ += count;
    }
    for (size_t at = 0; at < added.size();) {
        const std::string key = added.c_str() + at + 1;
        const std::string value = added.c_str() + at + key.size() + 2;
        const auto which = static_cast<size_t>(added[at]);
        notes_[which].emplace(key, value);
        newest_[which] = key;
        // Key "ab" with value "c" takes 6 bytes: 3 for the texts, 1 for the kind and 2 for the
        // zero bytes.
        at += key.size() + value.size() + 3;
    }
}

}  // namespace bot
