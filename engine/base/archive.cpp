/*
 * Moves type-erased records to and from JSON or bytes by handing a writer or reader to the
 * record's pass function; reading first parses the input into a value_tree.
 */
#include "engine/base/archive.h"

#include "engine/base/records/bytes_writer.h"
#include "engine/base/records/json_writer.h"
#include "engine/base/records/record_reader.h"

void archive::refuse(std::string_view in_why) {
    // The first refusal is kept, since later ones may merely follow from it.
    if (is_refused()) return;
    error_ = place();
    if (!error_.empty()) error_ += ' ';
    error_ += in_why;
}

std::string archived_record::json() const {
    json_writer text;
    pass(text, record);
    return text.finish();
}

std::string archived_record::bytes() const {
    bytes_writer bytes(kind);
    pass(bytes, record);
    return bytes.finish();
}

static bool read_from_tree(const archived_record& in_record, const value_tree& in_tree,
                           std::string& out_error, read_mode in_mode = read_mode::LENIENT) {
    record_reader reader(in_tree, in_mode);
    // A refusal can come after some fields are already filled, which is why the read_json and
    // read_bytes templates pass a temporary.
    in_record.pass(reader, in_record.record);
    out_error = reader.error();
    return out_error.empty();
}

bool archived_record::read_json(std::string_view in_text, std::string* out_error, read_mode in_mode) const {
    value_tree tree;
    std::string error;
    // If parsing fails, the && skips the record and error keeps what parse_json left there.
    bool is_read = tree.parse_json(in_text, error) && read_from_tree(*this, tree, error, in_mode);
    if (out_error) *out_error = error;
    return is_read;
}

bool archived_record::read_bytes(std::string_view in_bytes, std::string* out_error) const {
    value_tree tree;
    std::string error;
    bool is_read = tree.parse_bytes(in_bytes, kind, error) && read_from_tree(*this, tree, error);
    if (out_error) *out_error = error;
    return is_read;
}
