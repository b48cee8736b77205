#pragma once
#include <string>

#include "game/core/containers/data_struct.h"

namespace ns_profile {

// Another player's profile card, made from their save copies by ns_save_data::util_profile.
struct profile_user_data {
    std::string uid, name;
    int team_lv = -1, promotion_lv = -1;
    int profile_image_index = -1, profile_frame_index = -1, skin_index = -1;
    data_struct<int, int> equipment_hero_items;  // hero gear part to equipment index
    data_struct<int, int> party_items;           // lineup slot to soldier index

    bool is_valid() const { return !uid.empty() && team_lv > 0; }
    int get_equipment_hero_index(int in_part) const {
        return equipment_hero_items.has_item(in_part) ? equipment_hero_items.get_item(in_part) : -1;
    }
    bool set_equipment_hero_index(int in_part, int in_index) {
        return in_part >= 0 && equipment_hero_items.add(in_part, in_index);
    }
    bool set_soldier_index(int in_slot, int in_soldier) {
        return in_slot >= 0 && party_items.add(in_slot, in_soldier);
    }
    int get_soldier_index(int in_slot) const {
        return party_items.has_item(in_slot) ? party_items.get_item(in_slot) : -1;
    }
};

}  // namespace ns_profile
