#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/backpack/model/items/equipment_info.h"

// Equipment indices of the first generation's lowest tier; add a tier to get the others.
namespace item_index {
constexpr int SWORD_SHORT = 0, SWORD = 4, AXE = 8, BOW = 12, WAND = 16, STAFF = 20, SHIELD = 24, ARMOR = 28,
              POTION = 32;
constexpr int FORCE = 72, SPEED = 73, GOLD = 74, RESONANCE = 75, TWINS = 76;
constexpr int ROYAL = 3;  // the tier with placement conditions
}  // namespace item_index

// Replaces a team's current backpack by a drawing: '.' is an open cell, a space a closed one, and each letter
// is one item. A letter whose cells don't match its item's shape fails the test.
//
//     drawn_backpack bag({"sss.", "f..."}, {{'s', {item_index::SWORD, 1}}, {'f', {item_index::FORCE}}});
class drawn_backpack {
  public:
    struct item {
        int equipment_index;
        int rot_index = 0;
        int compose_lv = 0;
    };
    using drawing = std::vector<std::string>;
    using legend = std::map<char, item>;

    drawn_backpack(const drawing& in_rows, const legend& in_legend,
                   ns_equipment::team_type in_team = ns_equipment::team_type::MY_TEAM);

    int index(char in_letter) const { return inventory_indices_.at(in_letter); }
    const ns_equipment::equipment_info& operator[](char in_letter) const;

  private:
    ns_equipment::team_type team_;
    std::map<char, int> inventory_indices_;
};
