#pragma once

#include <string_view>
#include <vector>

#include "game/core/manager.h"

namespace local_json_data {

class local_data_base;

// The static tables that the boot loads. A table joins with one line in its .cpp, outside any namespace:
//
//     REGISTER_TABLE(ns_buff::local_data);
//
// The load order is the list in table_registry.cpp, so a table may look up rows of those before it. A
// registered table must be in the list, which also tells what is switched off.
class table_registry {
  public:
    using accessor = local_data_base& (*)();
    explicit table_registry(accessor in_table);

    static std::vector<local_data_base*> boot_tables();  // in load order
    static bool load_all();                              // repeatable; false if any table failed
};

}  // namespace local_json_data

#define TABLE_REGISTRATION_NAME_(number) table_registration_##number
#define TABLE_REGISTRATION_NAME(number) TABLE_REGISTRATION_NAME_(number)
#define REGISTER_TABLE(type)                                                           \
    CREATE_MANAGER(type)                                                               \
    static const local_json_data::table_registry TABLE_REGISTRATION_NAME(__COUNTER__)( \
        []() -> local_json_data::local_data_base& { return type::instance(); })
