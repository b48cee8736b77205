#pragma once
#include <utility>

#include "engine/base/archive.h"

// Changes a store through its saved record. Unlike the store's gameplay operations, this can lower a value,
// and it unlocks, rewards and uploads nothing.
template <class Store, class Change>
void edit_record(Store& inout_store, Change in_change) {
    typename Store::saved_data record;
    if (!read_bytes(inout_store.save_to_data(), record)) return;
    in_change(record);
    inout_store.load_from_save_data(std::move(record));
    inout_store.save();
}
