#pragma once
#include <span>
#include <string_view>

#include "game/save/save_data_enum.h"

namespace ns_save_data {

class save_data_interface;

// One save type. Its name is used for its file, save_data_NAME.dat, and for its server copy.
struct save_type {
    using store = save_data_interface& (*)();

    save_data_enum::type type;
    std::string_view name;
    bool is_for_server;   // otherwise it is local only
    store own = nullptr;  // the player's store
};
struct enemy_save_type {
    save_data_enum::type type;
    save_type::store enemy = nullptr;  // the current opponent's store
};

// All save types, in the order of writing, reading and uploading.
std::span<const save_type> save_types();
std::span<const enemy_save_type> enemy_save_types();

}  // namespace ns_save_data
