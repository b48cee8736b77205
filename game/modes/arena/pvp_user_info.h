#pragma once
#include <string>

namespace ns_pvp {

// A team as it left the arena's shop: four saves, each packed by util_string::compress.
struct team_snapshot {
    std::string str_data_equipment, str_data_equipment_equip, str_data_soldier, str_data_party;
};

// The arena record of the player or of an opponent.
struct pvp_user_info {
    std::string uid;  // of a computer-made opponent: its template's
    int db_index = -1;
    std::string name;
    int league = -1;
    int win = 0, lose = 0;
    int rank = 0;
    int score = 0;
    int profile = 0;  // picture index
    bool is_npc = false;
    int no_data_battle = -1;  // the server's number for the snapshot
    team_snapshot snapshot;

    bool is_empty() const { return uid.empty(); }
    bool is_valid() const { return league >= 0 && !is_empty(); }
};

}  // namespace ns_pvp
