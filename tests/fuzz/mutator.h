#pragma once
#include <cstdint>
#include <random>
#include <string>
#include <string_view>

#include "engine/net/http.h"

namespace fuzz {

struct record_value;

// Damages saves and responses. Most mutations keep the syntax, so that they get past the parser: an extreme
// number, an unknown id, a missing, repeated or misplaced element. The others damage the raw bytes.
class mutator {
  public:
    explicit mutator(uint64_t in_seed) : random_(in_seed) {}

    std::string mutated_json(std::string_view in_text);
    std::string mutated_bytes(std::string_view in_bytes);  // a save file, with a valid checksum
    void mutate(http_response& inout_response);

    size_t pick(size_t in_count) { return random_() % in_count; }
    bool one_in(size_t in_count) { return pick(in_count) == 0; }
    std::string take_notes();  // what was changed since the last call

  private:
    int change_count() { return one_in(2) ? 1 : 2 + static_cast<int>(pick(4)); }
    int64_t number_near(int64_t in_number);
    std::string odd_text(std::string_view in_text);
    std::string damaged(std::string in_bytes);

    void mutate_tree(record_value& inout_root);
    void mutate_value(record_value& inout_value);
    template <class Item>
    void mutate_sequence(std::vector<Item>& inout_items);
    std::string mutated_list(std::string_view in_text, std::string_view in_separator);
    std::string mutated_element(const std::string& in_text);

    std::mt19937_64 random_;
    std::string notes_;
};

}  // namespace fuzz
