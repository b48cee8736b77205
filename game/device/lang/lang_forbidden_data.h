#pragma once
#include <optional>
#include <set>
#include <string>

#include "game/save/tables/local_data_abstract.h"

// The forbidden words for names and chat.
namespace ns_lang_forbidden {

class lang_forbidden_enum {
  public:
    // Where a word matches, besides on its own.
    enum class type : int {
        NORMAL,       // anywhere
        LEFT_CHECK,   // at the end of a longer word
        RIGHT_CHECK,  // at its start
        ALL_CHECK,    // inside it
        EXACT,        // anywhere in a name; in a message only as a whole word
    };
};

struct lang_forbidden_data {
    int type = 0;
    std::string str;  // in capitals
    void fields(archive& a);
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<lang_forbidden_data> {
  public:
    local_data() : local_data_abstract("lang_forbidden") {}

  private:
    std::optional<lang_forbidden_data> make_data(lang_forbidden_data& in_row) override;
    void load_complete() override;

    std::set<std::string> seen_;  // in this load
};

}  // namespace ns_lang_forbidden
