/*
 * Keeps one preset's lineup as soldier indexes by slot, with -1 for an empty slot. The constructor
 * creates all four slots, and emptying one writes -1 instead of removing the entry, so counting
 * and searching go by the value and not by the number of entries.
 */
#include "game/meta/soldiers/party/party_info.h"

#include <algorithm>

namespace ns_party {

party_info::party_info(int in_preset) : preset_(in_preset) {
    for (int slot = 0; slot < party_enum::SLOT_COUNT_MAX; ++slot) items_.add(slot, -1);
}

void party_info::fields(archive& a) {
    a("preset_", preset_);
    if (!a.is_reading()) return a("items_", items_);
    // Saved slots replace the four empty ones instead of being merged into them.
    std::optional<data_struct<int, int>> saved_items;
    a("items_", saved_items);
    if (saved_items) items_ = *std::move(saved_items);
}

int party_info::get_soldier_index(int in_slot) const { return in_slot < 0 ? -1 : items_.get_item(in_slot); }

// Without this test, -1 would match the first empty slot and look like a soldier found there.
int party_info::get_slot(int in_soldier) const { return in_soldier == -1 ? -1 : find_slot(in_soldier); }

int party_info::find_slot(int in_value) const {
    for (auto& [slot, soldier] : items_) {
        if (soldier == in_value) return slot;
    }
    return -1;
}

int party_info::party_count() const {
    return static_cast<int>(
        std::ranges::count_if(items_, [](auto& in_entry) { return in_entry.item != -1; }));
}

bool party_info::equip_set(int in_slot, int in_soldier) {
    return in_slot >= 0 && items_.add(in_slot, in_soldier);
}

void party_info::reset() {
    for (auto& entry : items_) entry.item = -1;
}

bool party_info::clone(const party_info& in_source) {
    // Clearing first empties the slots that the source lacks, so the source must be another
    // object. The preset number isn't copied.
    reset();
    for (auto& [slot, soldier] : in_source.items_) equip_set(slot, soldier);
    return !in_source.items_.empty();
}

}  // namespace ns_party
