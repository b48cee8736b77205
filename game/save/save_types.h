#pragma once
#include <span>
#include <string_view>

#include "game/save/save_data_enum.h"

namespace ns_save_data {

class save_data_interface;

// One kind of saved record. Its name is that of its file, save_data_NAME.dat, and of its copy on the server.
struct save_type {
    using store = save_data_interface& (*)();

    save_data_enum::type type;
    std::string_view name;
    bool is_for_server;   // else it stays on the device
    store own = nullptr;  // of the player; null until it is built
};
struct enemy_save_type {
    save_data_enum::type type;
    save_type::store enemy = nullptr;  // of the opponent at hand; null until it is built
};

// All there are, in the order in which they are written, read and sent.
std::span<const save_type> save_types();
std::span<const enemy_save_type> enemy_save_types();

}  // namespace ns_save_data
