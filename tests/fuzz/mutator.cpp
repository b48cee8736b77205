/*
 * Damages saves and server responses so that much of the result still parses and gets deep into
 * the game. Records are parsed into a record_value tree, changed there and written back in their
 * own format; responses are split at their separators and changed element by element, down to
 * records packed inside them. A small share skips the parsing and has its raw bytes damaged
 * instead. Changes to trees and lists add to the notes, which the caller takes with take_notes()
 * for the report of a case.
 */
#include "tests/fuzz/mutator.h"

#include <cstring>

#include "engine/base/archive.h"
#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/base/packing.h"
#include "engine/base/records/bytes_form.h"
#include "engine/base/records/value_tree.h"
#include "engine/base/texts.h"

namespace fuzz {

// A record of any class as an editable tree. The archive writes it in either format.
struct record_value {
    using kind = tree_value::kind;

    // Says which of the fields below counts. The others may hold leftovers, since a mutation can
    // change the kind alone.
    kind what = kind::NONE;
    int64_t integer = 0;
    double real = 0;
    std::string text;
    std::vector<record_value> items;  // of a list, or the members of a record
    std::string key;                  // in its parent record

    record_value() = default;
    explicit record_value(const tree_value& in_parsed);
    void value(archive& a);
};

record_value::record_value(const tree_value& in_parsed) : what(in_parsed.what) {
    switch (what) {
        case kind::NONE: break;
        // Leaves one kind of integer for the mutations and the writing to deal with.
        case kind::UNSIGNED: what = kind::INTEGER; [[fallthrough]];
        case kind::FLAG:
        case kind::INTEGER: integer = in_parsed.signed_value; break;
        case kind::REAL: real = in_parsed.real; break;
        case kind::TEXT: text = in_parsed.text(); break;
        case kind::DIGITS:
            // The parser leaves open what such digits are: if they can be read as an integer they
            // become one, otherwise a real.
            what = read_number(in_parsed.text(), integer) ? kind::INTEGER : kind::REAL;
            read_number(in_parsed.text(), real);
            break;
        case kind::LIST:
        case kind::RECORD:
            // The parsed tree is flat: children follow their parent, and next() jumps over a value
            // with all that is in it. In a record, names and values alternate, so {a: 1, b: 2} is
            // stored as record, a, 1, b, 2. The each++ below steps from a name to its value, and
            // the loop's next() from there to the next name.
            for (const tree_value* each = &in_parsed + 1; each != in_parsed.next(); each = each->next()) {
                const record_value name = what == kind::RECORD ? record_value(*each++) : record_value();
                // Number keys are kept as text, and member_writer turns them back into numbers.
                // Items of a list get an empty key.
                items.emplace_back(*each).key =
                    name.what == kind::INTEGER ? std::to_string(name.integer) : name.text;
            }
    }
}

namespace {

// Undoes the conversion of keys: "7" goes to the archive as the number 7, as in a map with number
// keys, and "level" as a name.
struct member_writer {
    std::vector<record_value>& members;
    void entries(archive& a) {
        for (auto& each : members) {
            if (int64_t number = 0; read_number(each.key, number))
                a.entry(number, each);
            else
                a.entry(each.key, each);
        }
    }
};

using named_values = std::vector<std::pair<std::string, record_value*>>;

// Lists each value with its path, where list items and keys that start with a digit become "*".
// Two entries with a member n under "items" thus share the path ".items.*.n", which lets
// mutate_tree treat them as one field. The pointers hold only until an items vector changes.
void collect_values(record_value& in_value, const std::string& in_path, named_values& out) {
    out.emplace_back(in_path, &in_value);
    for (auto& each : in_value.items) {
        const bool is_name = !each.key.empty() && !std::isdigit(static_cast<unsigned char>(each.key[0]));
        collect_values(each, in_path + "." + (is_name ? each.key : "*"), out);
    }
}

}  // namespace

void record_value::value(archive& a) {
    std::optional<int> none;
    // FLAG is stored in integer, so the archive gets a copy. Nothing is copied back, which makes
    // this method fit for writing only. Kinds without a case below are written as an empty
    // optional.
    bool flag = integer != 0;
    member_writer members{items};
    switch (what) {
        case kind::FLAG: return a.value(flag);
        case kind::INTEGER: return a.value(integer);
        case kind::REAL: return a.value(real);
        case kind::TEXT: return a.value(text);
        case kind::LIST: return a.value(items);
        case kind::RECORD: return a.value(members);
        default: return a.value(none);
    }
}

// Leaves the notes empty, so the next mutation's notes do not include these.
std::string mutator::take_notes() { return std::exchange(notes_, {}); }

// ---- values

int64_t mutator::number_near(int64_t in_number) {
    constexpr int64_t EXTREMES[] = {0,          -1,
                                    -2,         999,
                                    65536,      1'000'000,
                                    -1'000'000, 1 << 30,
                                    INT32_MAX,  INT32_MAX - 1,
                                    INT32_MIN,  INT32_MAX,
                                    1LL << 32,  INT64_MAX,
                                    INT64_MIN,  1'000'000'000'000'000};
    constexpr int SMALL_MAX = 12, ID_MAX = 420;
    switch (pick(6)) {
        // Moves the number by -2 to 2: 10 becomes 8 to 12. The sum is unsigned because it may
        // overflow: INT64_MAX plus 1 wraps to INT64_MIN, where a signed sum would be undefined.
        case 0: return static_cast<int64_t>(static_cast<uint64_t>(in_number) + pick(5) - 2);
        case 1: return static_cast<int64_t>(pick(SMALL_MAX));
        case 2: return static_cast<int64_t>(pick(ID_MAX));
        // Three of the six draws end here, so half of the numbers are extremes.
        default: return EXTREMES[pick(std::size(EXTREMES))];
    }
}

// Five of eight draws take one of the fixed texts. Only the damaged variant depends on in_text,
// and it leaves an empty text empty.
std::string mutator::odd_text(std::string_view in_text) {
    constexpr std::string_view TEXTS[] = {"",
                                          "-",
                                          "end",
                                          "NaN",
                                          "inf",
                                          "-1e308",
                                          "1e999999999",
                                          "9.9zz",
                                          "-5K",
                                          "0.5",
                                          "{0}{9}{",
                                          "<color=#",
                                          "<size=99999>x",
                                          "</b></color>",
                                          "@EXIT",
                                          "../x",
                                          "\xff\xfe\xc3",
                                          "a,b,,",
                                          "9999-99-99 99:99:99",
                                          "1.0.99999999999",
                                          "\n\n"};
    constexpr size_t LONG_TEXT = 3000;
    switch (pick(8)) {
        case 0: return std::string(LONG_TEXT, '9');
        case 1: return damaged(std::string(in_text));
        case 2: return std::to_string(number_near(0));
        default: return std::string(TEXTS[pick(std::size(TEXTS))]);
    }
}

std::string mutator::damaged(std::string in_bytes) {
    // Cutting or erasing can empty the string midway, and the next pick needs at least one byte to
    // choose from.
    for (int left = change_count(); left > 0 && !in_bytes.empty(); --left) {
        const size_t at = pick(in_bytes.size()), length = 1 + pick(8);
        switch (pick(5)) {
            case 0: in_bytes.resize(at); break;
            case 1: in_bytes.erase(at, length); break;
            // substr makes a copy, so the string can be inserted into itself. Near the end, the
            // piece is just shorter than length.
            case 2: in_bytes.insert(at, in_bytes.substr(pick(in_bytes.size()), length)); break;
            case 3: in_bytes[at] ^= static_cast<char>(1 << pick(8)); break;
            default: in_bytes[at] = static_cast<char>(random_());
        }
    }
    return in_bytes;
}

// Changes which items there are, not what is in them: cuts the tail, drops one or a run, swaps
// two, or repeats a run in place. An empty sequence gets one default item, as there is nothing
// else to do with it.
template <class Item>
void mutator::mutate_sequence(std::vector<Item>& inout_items) {
    constexpr size_t RUN_MAX = 12, MANY_COPIES = 40;
    if (inout_items.empty()) return void(inout_items.emplace_back());
    const size_t at = pick(inout_items.size());
    // The run has 1 to 12 items and stops at the end: with 10 items and at = 7, three are left, so
    // it has 1 to 3.
    const auto first = inout_items.begin() + at,
               last = first + 1 + pick(std::min(inout_items.size() - at, RUN_MAX));
    switch (pick(5)) {
        case 0: inout_items.resize(at); break;
        case 1: inout_items.erase(first); break;
        case 2: inout_items.erase(first, last); break;
        case 3: std::swap(*first, inout_items[pick(inout_items.size())]); break;
        default:
            // Copied first, because inserting invalidates first and last. With 40 copies of 12
            // items, a list can grow by 480.
            const std::vector<Item> run(first, last);
            for (size_t left = one_in(4) ? MANY_COPIES : 1; left > 0; --left)
                inout_items.insert(inout_items.begin() + at, run.begin(), run.end());
    }
}

// ---- records

void mutator::mutate_value(record_value& inout_value) {
    using kind = record_value::kind;
    constexpr double REALS[] = {0, -1, 0.5, 1e-30, 1e9, -1e9, 3e38, -3e38, 1e300};
    // The new kind is then mutated below from whatever its own field holds, so a text that turns
    // into an integer starts from 0.
    if (one_in(12)) inout_value.what = static_cast<kind>(pick(static_cast<size_t>(kind::RECORD) + 1));
    auto& items = inout_value.items;
    switch (inout_value.what) {
        case kind::FLAG: inout_value.integer = !inout_value.integer; break;
        case kind::INTEGER: inout_value.integer = number_near(inout_value.integer); break;
        case kind::REAL: inout_value.real = REALS[pick(std::size(REALS))]; break;
        case kind::TEXT: inout_value.text = odd_text(inout_value.text); break;
        case kind::RECORD:
            // An entry of a map moves to another key, or is copied there.
            if (int64_t key = 0; !items.empty() && read_number(items[0].key, key) && one_in(2)) {
                // The new key is near the first entry's key, whichever entry gets it. Keys may
                // collide: in a map with keys 1, 2 and 3, a copy can get the key 3 as well.
                auto& entry =
                    one_in(2) ? items[pick(items.size())] : items.emplace_back(record_value(items[0]));
                entry.key = std::to_string(number_near(key));
                break;
            }
            [[fallthrough]];
        default: mutate_sequence(items);
    }
}

// Every field is equally likely, however many entries of a list have it.
void mutator::mutate_tree(record_value& inout_root) {
    for (int left = change_count(); left > 0; --left) {
        // Collected again for each change, since the last one may have added, removed or moved
        // values that the pointers refer to.
        named_values values;
        collect_values(inout_root, "", values);
        // The keys are views of the paths in values, which must stay unchanged while this map is
        // in use.
        std::map<std::string_view, std::vector<record_value*>> fields;
        for (auto& [path, value] : values) fields[path].push_back(value);
        // First a path, then one of its values. In a list of 100 entries with a member n, n counts
        // as one field and not as 100, so it does not crowd out the fields that occur once.
        auto& [path, candidates] = *std::next(fields.begin(), pick(fields.size()));
        record_value& chosen = *candidates[pick(candidates.size())];
        mutate_value(chosen);
        notes_ += format_text(" {}={}", path, write_json(chosen).substr(0, 40));
    }
}

std::string mutator::mutated_json(std::string_view in_text) {
    value_tree tree;
    // One in eight is damaged as plain text, to reach the parser's own error handling. Text that
    // is not JSON goes the same way.
    if (std::string error; one_in(8) || !tree.parse_json(in_text, error))
        return damaged(std::string(in_text));
    record_value root(tree.values[0]);
    mutate_tree(root);
    return write_json(root);
}

std::string mutator::mutated_bytes(std::string_view in_bytes) {
    constexpr size_t HEAD = bytes_form::HEAD;
    // After the head comes one byte with the length of the class name, then the name. The cast
    // keeps a length above 127 from turning negative. in_bytes must be longer than the head.
    const std::string_view kind = in_bytes.substr(HEAD + 1, static_cast<uint8_t>(in_bytes[HEAD]));
    value_tree tree;
    if (std::string error; !one_in(8) && tree.parse_bytes(in_bytes, kind, error)) {
        record_value root(tree.values[0]);
        mutate_tree(root);
        archived_record written = archived_record::of(root);
        // The archive was made from a record_value, so the name of the original class has to be
        // put back.
        written.kind = kind;
        return written.bytes();
    }
    // The head stays whole and its checksum, which sits right after the mark, is computed again
    // over the damaged rest. Otherwise the sum alone would give the damage away, and the code that
    // reads the fields would not be tried.
    std::string bytes = std::string(in_bytes.substr(0, HEAD)) + damaged(std::string(in_bytes.substr(HEAD)));
    const uint32_t sum = bytes_form::checksum(std::string_view(bytes).substr(HEAD));
    std::memcpy(bytes.data() + bytes_form::MARK.size(), &sum, sizeof sum);
    return bytes;
}

// ---- responses

std::string mutator::mutated_element(const std::string& in_text) {
    constexpr size_t RECORD_BYTES_MAX = 1 << 20;
    // Some elements become odd whatever they hold. The others are changed by what they turn out to
    // be, tried in this order: a number, a packed record, a list with commas, plain text.
    if (one_in(6)) return odd_text(in_text);
    if (int64_t number = 0; read_number(in_text, number)) return std::to_string(number_near(number));
    if (const auto record = unpack_text(in_text, RECORD_BYTES_MAX)) return pack_text(mutated_json(*record));
    // Goes one level down at most, because the parts of a list split at its commas have none left.
    return in_text.find(',') == in_text.npos ? odd_text(in_text) : mutated_list(in_text, ",");
}

std::string mutator::mutated_list(std::string_view in_text, std::string_view in_separator) {
    std::vector<std::string> elements = split(in_text, in_separator);
    for (int left = change_count(); left > 0; --left) {
        // One change in five is to the list itself, which shifts the elements behind it to other
        // positions. The test for an empty list also protects the pick below.
        if (elements.empty() || one_in(5)) {
            mutate_sequence(elements);
            notes_ += format_text(" ({} elements)", elements.size());
            continue;
        }
        // Picks from the list as changed so far, so the same element can be hit more than once.
        const size_t at = pick(elements.size());
        elements[at] = mutated_element(elements[at]);
        notes_ += format_text(" [{}]={}", at, elements[at].substr(0, 40));
    }
    return joined(elements, in_separator);
}

// The filler element is never read, and a result other than 1 usually ends the parsing, so most mutations go
// behind them.
void mutator::mutate(http_response& inout_response) {
    constexpr int STATUSES[] = {0, 204, 304, 404, 500, 503};
    std::string& body = inout_response.body;
    // The first head characters are kept as they are. "0|1|55|7" keeps "0|1|" and has "55|7"
    // mutated; one time in ten it keeps just "0|", so the result can change too.
    const size_t head = body.starts_with("0|1|") && !one_in(10) ? 4 : body.starts_with("0|") ? 2 : 0;
    if (one_in(40)) {
        inout_response.status = STATUSES[pick(std::size(STATUSES))];
        // The state is drawn apart from the status, so the two may contradict each other.
        if (one_in(2)) inout_response.state = HTTP_STATE_NAMES[pick(std::size(HTTP_STATE_NAMES))].value;
        notes_ += format_text(" status {} {}", inout_response.status, name_of(inout_response.state));
    } else if (one_in(15)) {
        body = damaged(body);
        notes_ += " " + body.substr(0, 200);
    } else {
        // A JSON body has no such head and is mutated as a record.
        body = body.starts_with('{') ? mutated_json(body)
                                     : body.substr(0, head) + mutated_list(body.substr(head), "|");
    }
}

}  // namespace fuzz
