#pragma once
#include <array>
#include <vector>

#include "game/meta/soldiers/party/party_enum.h"

namespace ns_unit::soldier {
class soldier_info;
}

namespace ns_party {

// The automatic lineup: the best front-line soldiers go in front, the best of the others at the back. A
// battle mode derives from it to leave soldiers out or to prefer some.
class util_party_auto_abstract {
  public:
    using soldier_info = ns_unit::soldier::soldier_info;

    virtual ~util_party_auto_abstract() = default;

    // Fills the current preset's lineup or, in edit mode, the edit copy. Shows a notice either way.
    bool do_equip() const;

    static bool is_front_line(const soldier_info& in_info);  // can take the blows in front

  protected:
    virtual bool is_pickable(const soldier_info&) const { return true; }
    // Comes before the common order. Negative puts the first soldier first.
    virtual int compare_content(const soldier_info&, const soldier_info&) const { return 0; }

  private:
    using slot_list = std::array<int, party_enum::SLOT_COUNT_MAX>;  // soldier indices; -1 for none

    std::vector<const soldier_info*> make_soldier_list() const;  // best first
    bool is_better(const soldier_info& in_lhs, const soldier_info& in_rhs) const;
    static slot_list make_slot_list(std::vector<const soldier_info*> in_sorted);
    static bool apply_party(const slot_list& in_slots);
};

// For the stage run and the arena: every owned soldier may be picked.
class util_party_auto : public util_party_auto_abstract {};

}  // namespace ns_party
