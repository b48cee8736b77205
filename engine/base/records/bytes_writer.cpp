/*
 * Encodes values by appending a tag byte and content to one growing byte string. The constructor
 * leaves room for the header and writes the class name; finish fills in the mark and checksum
 * last, because the checksum covers what follows them. The terminators of open containers wait on
 * a stack until close. finish moves the buffer out, so it must be the last call.
 */
#include "engine/base/records/bytes_writer.h"

#include <cstring>

bytes_writer::bytes_writer(std::string_view in_kind) : archive(false), bytes_(HEAD, '\0') {
    put_text(in_kind);
}

std::string bytes_writer::finish() {
    if (is_refused()) return {};
    uint32_t sum = checksum(std::string_view(bytes_).substr(HEAD));
    MARK.copy(bytes_.data(), MARK.size());
    std::memcpy(bytes_.data() + MARK.size(), &sum, sizeof sum);
    return std::move(bytes_);
}

void bytes_writer::put_size(uint64_t in_size) {
    // Writes seven bits per byte, lowest first, with the top bit set while more follow: 300
    // becomes AC 02.
    for (; in_size > 127; in_size >>= 7) put(static_cast<uint8_t>(in_size | 128));
    put(static_cast<uint8_t>(in_size));
}

void bytes_writer::put_text(std::string_view in_text) {
    put_size(in_text.size());
    bytes_ += in_text;
}

void bytes_writer::flag(bool& inout_flag) { put(inout_flag ? YES : NO); }

void bytes_writer::integer(int64_t& inout_number) {
    int64_t number = inout_number;
    // One byte holds -1 to 238: -1 is tag 16, 0 is 17 and 238 is 255.
    if (number >= SMALL_MIN && number <= SMALL_MAX)
        return put(static_cast<uint8_t>(number - SMALL_MIN + SMALL));
    put(INTEGER);
    // Moves the sign to the lowest bit, so that small negative numbers stay short: -2 becomes 3.
    put_size(static_cast<uint64_t>(number) << 1 ^ static_cast<uint64_t>(number >> 63));  // zigzag encoding
}

void bytes_writer::integer(uint64_t& inout_number) {
    put(UNSIGNED);
    put_size(inout_number);
}

void bytes_writer::real(float& inout_number) {
    put(FLOAT);
    bytes_.append(reinterpret_cast<const char*>(&inout_number), sizeof inout_number);
}

void bytes_writer::real(double& inout_number) {
    put(DOUBLE);
    bytes_.append(reinterpret_cast<const char*>(&inout_number), sizeof inout_number);
}

void bytes_writer::text(std::string& inout_text) {
    put(TEXT);
    put_text(inout_text);
}

bool bytes_writer::none(bool in_is_none) {
    if (in_is_none) put(NONE);
    return in_is_none;
}

bool bytes_writer::open_record() {
    put(RECORD);
    ends_ += '\0';  // name index 0 ends a record
    return true;
}

size_t bytes_writer::open_list(size_t in_count) {
    put(LIST);
    ends_ += END;
    return in_count;
}

void bytes_writer::open_map() {
    put(MAP);
    ends_ += END;
}

void bytes_writer::close() {
    bytes_ += ends_.back();
    ends_.pop_back();
}

bool bytes_writer::member(std::string_view in_name) {
    // Entry 0 of names_ is a placeholder, so a next of 0 means there is no prediction yet. The
    // prediction carries over between records, so a list of similar records finds its names
    // without a search.
    size_t number = names_[last_name_].next;
    if (number == 0 || names_[number].text != in_name) {
        number = 1;
        while (number < names_.size() && names_[number].text != in_name) ++number;
    }
    put_size(number);
    // A new name gets the next free index, followed by its text. The parser recognises a new name
    // by that same index, so both sides must number names in order of first use.
    if (number == names_.size()) {
        names_.push_back({std::string(in_name)});
        put_text(in_name);
    }
    names_[last_name_].next = number;
    last_name_ = number;
    return true;
}
