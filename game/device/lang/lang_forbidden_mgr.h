#pragma once
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "game/core/manager.h"
#include "game/device/lang/lang_forbidden_data.h"

namespace ns_lang_forbidden {

// Finds forbidden words in names and masks them in messages. Nothing is forbidden until the table is loaded.
class lang_forbidden_mgr : public manager<lang_forbidden_mgr> {
  public:
    bool build_index();  // false when the table has no words

    std::string find_str(std::string_view in_text) const;   // the first match, in upper case; empty for none
    std::string check_str(std::string_view in_text) const;  // replaces each of their letters with "*"
    bool is_empty() const { return index_.empty(); }

  private:
    struct word {
        std::u32string letters;
        lang_forbidden_enum::type type;
    };
    static bool is_pos_proper(std::u32string_view in_text, size_t in_pos, const word& in_word,
                              bool in_use_boundary);
    template <class Found>
    void find_all(std::u32string_view in_text, bool in_use_boundary, Found in_found) const;

    std::unordered_map<char32_t, std::vector<word>> index_;  // by their first letter
};

}  // namespace ns_lang_forbidden
