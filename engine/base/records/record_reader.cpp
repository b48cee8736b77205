/*
 * Reads values by walking the flat node array of a parsed tree. member, next_key and next_item
 * move at_ to a node, and the value methods then convert that node; a stack of levels remembers
 * the position in each open container. A null leaves numbers and booleans unchanged, clears a text
 * and opens as an empty container. Other mismatches are refused, and place describes the current
 * position as a path. The reader holds pointers into the tree, which must outlive it.
 */
#include "engine/base/records/record_reader.h"

#include <charconv>
#include <cmath>

#include "engine/base/numbers.h"

record_reader::record_reader(const value_tree& in_tree, read_mode in_mode)
    : archive(true), at_(in_tree.values.data()) {
    is_strict_ = in_mode == read_mode::STRICT;
}

void record_reader::flag(bool& inout_flag) {
    if (at_->what == kind::FLAG)
        inout_flag = at_->signed_value != 0;
    else if (at_->what != kind::NONE)
        refuse("is not a boolean");
}

template <class T>
void record_reader::read_integer(T& inout_number) {
    // Not a whole number, so a kind that sets nothing, such as a list, ends in the refusal below.
    double real = 0.5;
    switch (at_->what) {
        case kind::NONE: return;
        case kind::INTEGER:
            if (std::in_range<T>(at_->signed_value))
                inout_number = static_cast<T>(at_->signed_value);
            else
                refuse("is out of range");
            return;
        case kind::UNSIGNED:
            if (std::in_range<T>(at_->unsigned_value))
                inout_number = static_cast<T>(at_->unsigned_value);
            else
                refuse("is out of range");
            return;
        case kind::REAL: real = at_->real; break;
        case kind::DIGITS:
        case kind::TEXT: {
            const char* end = at_->start + at_->size;
            // Tried first because it keeps 64 bits exact, while a double rounds integers above
            // 2^53. For "1e3" it stops after the 1, and the detour through real gives 1000.
            auto read = std::from_chars(at_->start, end, inout_number);
            if (read.ec == std::errc{} && read.ptr == end) return;
            read_number(at_->text(), real);  // 1e3 and 5.0 count as integers
            break;
        }
        default: break;
    }
    // Bounds that a double holds exactly.
    constexpr double BELOW = std::is_signed_v<T> ? 0x1p63 : 0x1p64;
    constexpr double LEAST = std::is_signed_v<T> ? -0x1p63 : 0;
    // The range must be checked before the cast, which is undefined outside it. The upper bound is
    // exclusive because the largest 64-bit integers have no exact double. NaN fails the first
    // comparison and infinity the range.
    if (real == std::trunc(real) && real >= LEAST && real < BELOW)
        inout_number = static_cast<T>(real);
    else
        refuse("is not an integer");
}
void record_reader::integer(int64_t& inout_number) { read_integer(inout_number); }
void record_reader::integer(uint64_t& inout_number) { read_integer(inout_number); }

template <class T>
void record_reader::number(T& inout_number) {
    switch (at_->what) {
        case kind::NONE: return;
        case kind::INTEGER: inout_number = static_cast<T>(at_->signed_value); return;
        case kind::UNSIGNED: inout_number = static_cast<T>(at_->unsigned_value); return;
        case kind::REAL: inout_number = static_cast<T>(at_->real); return;
        case kind::DIGITS:
        case kind::TEXT:
            if (read_number(at_->text(), inout_number)) return;
            break;
        default: break;
    }
    refuse("is not a number");
}
void record_reader::real(float& inout_number) { number(inout_number); }
void record_reader::real(double& inout_number) { number(inout_number); }

// JSON quotes a map's key even when it is a number.
bool record_reader::is_name() const {
    double number = 0;
    // The key "12" therefore counts as a number, and "width" as a name.
    return at_->what == kind::TEXT && !(read_number(at_->text(), number) && std::isfinite(number));
}

void record_reader::text(std::string& inout_text) {
    switch (at_->what) {
        case kind::NONE: inout_text.clear(); return;
        case kind::DIGITS:  // verbatim, even if no number type could hold it
        case kind::TEXT: inout_text = at_->text(); return;
        case kind::INTEGER: inout_text = std::to_string(at_->signed_value); return;
        default: refuse("is not a text");
    }
}

bool record_reader::open(kind in_kind, std::string_view in_error) {
    bool is_there = at_->what == in_kind;
    // Null is accepted in place of a container, except as the outermost value.
    if (!is_there && (at_->what != kind::NONE || levels_.empty())) refuse(in_error);
    // A level is pushed even when the container is absent, so that close has one to pop. Its next
    // equals its end, so member and next_key find nothing in it.
    levels_.push_back({at_, at_ + 1, is_there ? at_->next() : at_ + 1, nullptr});
    return is_there;
}

bool record_reader::open_record() {
    if (open(kind::RECORD, "is not a record")) return true;
    // Pops the empty level here, so a caller that gets false has nothing to close.
    close();
    return false;
}

bool record_reader::member(std::string_view in_name) {
    level& record = levels_.back();
    auto find = [&](const tree_value* in_from, const tree_value* in_to) {
        // A name is one node and its value follows directly, so the value's next() is the
        // following name.
        for (const tree_value* name = in_from; name != in_to; name = at_->next()) {
            at_ = name + 1;
            if (name->what != kind::TEXT || name->text() != in_name) continue;
            record.name = name;
            if (is_strict_) names_read_.insert(name);
            record.next = at_->next();
            return true;
        }
        return false;
    };
    // Members are usually stored in the order in which they are read.
    const tree_value* start = record.next;
    // Searches from the last position to the end, then from the first name up to that position. In
    // a record a, b, c, after b has been read, a search for a tries c and then a.
    if (find(start, record.end) || find(record.container + 1, start)) return true;
    record.name = nullptr;
    return false;
}

void record_reader::close() {
    level& closed = levels_.back();
    // Maps are stored as records too; they pass because next_key marks the keys it visits. Of two
    // equal names one stays unmarked unless it is read as well.
    if (is_strict_ && closed.container->what == kind::RECORD) {
        for (const tree_value* name = closed.container + 1; name != closed.end; name = (name + 1)->next()) {
            if (names_read_.contains(name)) continue;
            // Makes place() point at the offending column.
            closed.name = name;
            refuse("is an unknown or repeated column");
        }
    }
    levels_.pop_back();
}

size_t record_reader::open_list(size_t) { return open(kind::LIST, "is not a list") ? at_->size : 0; }
void record_reader::open_map() { open(kind::RECORD, "is not a map"); }

bool record_reader::next_key() {
    level& map = levels_.back();
    if (map.next == map.end || is_refused()) return false;
    // Puts at_ on the key itself, so that the value methods can read it. next_item then moves on
    // to its value.
    at_ = map.name = map.next;
    if (is_strict_) names_read_.insert(at_);
    return true;
}

void record_reader::next_item() {
    level& holder = levels_.back();
    // In a map the value follows the key node; in a list, where name is null, next already is the
    // value.
    at_ = holder.name ? holder.name + 1 : holder.next;
    holder.next = at_->next();
}

std::string record_reader::place() const {
    std::string path;
    for (size_t i = 0; i < levels_.size(); ++i) {
        // The child on the path is the container of the next level, or the current value at the
        // innermost one.
        const tree_value* at = i + 1 < levels_.size() ? levels_[i + 1].container : at_;
        if (const tree_value* name = levels_[i].name) {
            if (!path.empty()) path += '.';
            path += name->what == kind::TEXT ? std::string(name->text()) : std::to_string(name->signed_value);
        } else if (levels_[i].container->what == kind::LIST) {
            int index = 0;
            // Counts the items before the current one, which gives paths such as "items[2].price".
            for (const tree_value* each = levels_[i].container + 1; each != at; each = each->next()) ++index;
            path += '[' + std::to_string(index) + ']';
        }
    }
    return path;
}
