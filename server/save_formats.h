#pragma once
#include <map>

#include "engine/base/archive.h"

namespace server {

// The parts of the client's saves that the server reads or writes, under the client's own names.

template <class Item>
struct save_map : std::map<int, Item> {
    void entries(archive& a) {
        if (a.is_reading()) {
            while (auto read = a.next_entry<int, Item>()) this->insert(*std::move(read));
        } else {
            for (auto& [key, item] : *this) a.entry(key, item);
        }
    }
};

template <class Item>
struct store_save {
    save_map<Item> items;
    void fields(archive& a) { a("items", items); }
};

struct stage_save {
    int last_stage = 1;  // the first one not yet cleared
    void fields(archive& a) { a("last_stage", last_stage); }
};

struct lineup_save {
    int preset = -1;
    save_map<int> soldiers;  // by slot
    void fields(archive& a) {
        a("preset_", preset);
        a("items_", soldiers);
    }
};

}  // namespace server
