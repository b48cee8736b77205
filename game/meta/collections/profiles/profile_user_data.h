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
    int get_soldier_index(int in_slot) const {
        return party_items.has_item(in_slot) ? party_items.get_item(in_slot) : -1;
    }
};

}  // namespace ns_profile
