#pragma once
#include <string>

namespace ns_unit {
class unit;
}
namespace ns_unit::monster {
struct monster_data;
}

namespace ns_unit::monster::util_trick {

// What a monster does, and which items help against it.
std::string str_trick(const monster_data& in_row);
// The living enemy whose kind hurt the party most in this battle, or before the first blow the boss, the
// elite or whoever hits hardest. Null for none.
const unit* find_leader();

}  // namespace ns_unit::monster::util_trick
