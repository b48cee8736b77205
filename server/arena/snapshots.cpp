#include "server/arena/snapshots.h"

#include <algorithm>

#include "engine/base/packing.h"
#include "server/content_table.h"
#include "server/save_formats.h"

namespace server::arena {
namespace {

constexpr int ARENA_BACKPACK_PRESET = 3, ARENA_LINEUP_PRESET = 1;

struct item_save {
    int inventory_index, equipment_index, compose_lv, preset = ARENA_BACKPACK_PRESET;
    void fields(archive& a) {
        a("inventory_index_e_", inventory_index);
        a("equipment_index_e_", equipment_index);
        a("preset_", preset);
        a("compose_lv_", compose_lv);
    }
};

struct item_group_save {
    int main_type = -1;
    save_map<item_save> items;
    void fields(archive& a) {
        a("main_type_", main_type);
        a("items_", items);
    }
};

struct placement_save {
    int inventory_index, equipment_index, slot, rotation;
    void fields(archive& a) {
        a("inventory_index_", inventory_index);
        a("equipment_index_", equipment_index);
        a("base_slot_index_", slot);
        a("rot_index_", rotation);
    }
};

struct grid_save {
    save_map<placement_save> items;
    std::vector<int> open_cells;
    void fields(archive& a) {
        a("items_", items);
        a("slot_list_", open_cells);
    }
};

// Levels do not count in the arena.
struct soldier_save {
    int lv = 1, transcendence = 0;
    void fields(archive& a) {
        a("lv_", lv);
        a("transcendence_", transcendence);
    }
};

struct npc_team_row {
    struct item {
        int equipment = -1, lv = 0, slot = -1, rot = 0;
        void fields(archive& a) {
            a.required("equipment", equipment);
            a.required("lv", lv);
            a.required("slot", slot);
            a.required("rot", rot);
        }
    };

    int round = 0;
    std::vector<int> soldiers, cells;
    std::vector<item> items;

    void fields(archive& a) {
        a.required("round", round);
        a.required("soldiers", soldiers);
        a.required("cells", cells);
        a.required("items", items);
    }
};

// The client files its items as weapons (0), shields, armour and potions.
int item_group_of(int in_equipment_index) {
    constexpr int TIERS = 4, LAST_WEAPON_TYPE = 5;
    return std::max(in_equipment_index / TIERS - LAST_WEAPON_TYPE, 0);
}

snapshot make_snapshot(const npc_team_row& in_team) {
    store_save<item_group_save> equipment;
    store_save<grid_save> placement;
    grid_save& grid = placement.items[ARENA_BACKPACK_PRESET];
    grid.open_cells = in_team.cells;
    for (int index = 0; const auto& each : in_team.items) {
        item_group_save& group = equipment.items[item_group_of(each.equipment)];
        group.main_type = item_group_of(each.equipment);
        group.items[index] = {index, each.equipment, each.lv};
        grid.items[index] = {index, each.equipment, each.slot, each.rot};
        ++index;
    }

    store_save<soldier_save> soldiers;
    store_save<lineup_save> lineups;
    lineup_save& lineup = lineups.items[ARENA_LINEUP_PRESET];
    lineup.preset = ARENA_LINEUP_PRESET;
    for (int slot = 0; const int soldier : in_team.soldiers) {
        soldiers.items[soldier] = {};
        lineup.soldiers[slot++] = soldier;
    }
    return {pack_text(write_json(equipment)), pack_text(write_json(placement)),
            pack_text(write_json(soldiers)), pack_text(write_json(lineups))};
}

}  // namespace

std::optional<snapshot> snapshot::of_npc(int in_round, int in_number) {
    static const auto teams = read_table<npc_team_row>("pvp_npc_team", read_mode::STRICT);
    const auto of_round = std::ranges::equal_range(teams, in_round, {}, &npc_team_row::round);
    if (of_round.empty()) return {};
    return make_snapshot(of_round[in_number % std::ssize(of_round)]);
}

bool snapshot::is_acceptable() const {
    constexpr size_t SAVE_BYTES_MAX = 256 * 1024;  // many times a real one
    const auto unpack = [](const std::string& in_packed) {
        return in_packed.size() > SAVE_BYTES_MAX ? "" : unpack_text(in_packed, SAVE_BYTES_MAX).value_or("");
    };
    store_save<lineup_save> saved;
    if (unpack(equipment).empty() || unpack(placement).empty() || unpack(soldiers).empty() ||
        !read_json(unpack(lineups), saved))
        return false;
    return std::ranges::any_of(saved.items[ARENA_LINEUP_PRESET].soldiers,
                               [](const auto& in_slot) { return in_slot.second > 0; });
}

}  // namespace server::arena
