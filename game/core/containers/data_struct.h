#pragma once
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/archive.h"
#include "game/core/numbers/BBNumber.h"

// An insertion-ordered map with constant-time, allocation-free lookups.
//
//     data_struct<int, soldier_info> items_;
//     if (soldier_info* info = items_.get_item(202)) info->lv += 1;      // null for none
//     for (auto& [index, info] : items_) power += info.power();
//     data_struct<goods_enum::type, int64_t> counts_;
//     counts_[goods] += 5;                 counts_.get_item(goods)       // 0 for none
//
// The result of get_item is valid until the map changes:
// - a number, bool or enumeration: the value, or zero if missing
// - a string: the string, or an empty one
// - any pointer: a raw pointer, or null. Nulls are never stored
// - anything else: a pointer into the map, or null
//
// To remove while iterating, iterate a copy of index_list().
template <class Key, class Item>
class data_struct {
    static constexpr bool IS_NUMBER =
        std::is_arithmetic_v<Item> || std::is_enum_v<Item> || std::is_same_v<Item, BBNumber>;
    static constexpr bool HAS_GET = requires(Item i) { *i.get(); };  // a ref, a smart pointer
    static constexpr bool IS_POINTER = std::is_pointer_v<Item> || HAS_GET;

  public:
    struct entry {
        Key key;  // must not be modified
        Item item;
    };
    using key_view = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, const Key&>;

    // An existing key keeps its position and gets the new item. Returns false for a null item.
    bool add(Key in_key, Item in_item) {
        if constexpr (IS_POINTER) {
            if (!in_item) return false;
        }
        if (int at = position(in_key); at >= 0)
            entries_[at].item = std::move(in_item);
        else
            append(std::move(in_key), std::move(in_item));
        return true;
    }
    // Inserts a default item if the key is missing.
    Item& operator[](key_view in_key)
    requires(!IS_POINTER)
    {
        int at = position(in_key);
        return at >= 0 ? entries_[at].item : append(Key(in_key), Item{});
    }
    // O(n). A missing key returns true for number items and false for objects.
    bool remove(key_view in_key) {
        int at = position(in_key);
        if (at < 0) return IS_NUMBER;
        entries_.erase(entries_.begin() + at);
        index_list_.erase(index_list_.begin() + at);
        if (!places_.empty()) place_all();
        return true;
    }
    void reset() { *this = {}; }

    decltype(auto) get_item(key_view in_key) { return item_at(*this, position(in_key)); }
    decltype(auto) get_item(key_view in_key) const { return item_at(*this, position(in_key)); }
    decltype(auto) get_item_using_list_index(int in_at) { return item_at(*this, in_at); }
    decltype(auto) get_item_using_list_index(int in_at) const { return item_at(*this, in_at); }
    bool has_item(key_view in_key) const { return position(in_key) >= 0; }

    int count() const { return static_cast<int>(entries_.size()); }
    bool empty() const { return entries_.empty(); }
    const std::vector<Key>& index_list() const { return index_list_; }
    auto begin() { return entries_.begin(); }
    auto end() { return entries_.end(); }
    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }

    void entries(archive& a) {
        if (a.is_reading()) {
            while (auto read = a.next_entry<Key, Item>())
                add(std::move(read->first), std::move(read->second));
        } else {
            for (auto& [key, item] : entries_) a.entry(key, item);
        }
    }

  private:
    static constexpr int SEARCHED_THROUGH = 16;  // up to this many keys are searched linearly

    template <class Self>
    static decltype(auto) item_at(Self& in_self, int in_at) {
        auto* found = in_at >= 0 && in_at < in_self.count() ? &in_self.entries_[in_at].item : nullptr;
        if constexpr (IS_NUMBER || std::is_pointer_v<Item>) {
            return found ? Item(*found) : Item{};
        } else if constexpr (HAS_GET) {
            return found ? found->get() : nullptr;
        } else if constexpr (std::is_same_v<Item, std::string>) {
            static const std::string NONE;
            return static_cast<const std::string&>(found ? *found : NONE);
        } else {
            return found;
        }
    }

    int position(key_view in_key) const {
        if (places_.empty()) {
            for (int i = 0; i < count(); ++i) {
                if (index_list_[i] == in_key) return i;
            }
            return -1;
        }
        for (size_t at = first_place(in_key);; ++at) {
            int found = places_[at & (places_.size() - 1)];
            if (found < 0 || index_list_[found] == in_key) return found;
        }
    }
    Item& append(Key in_key, Item in_item) {
        index_list_.push_back(in_key);
        entries_.push_back({std::move(in_key), std::move(in_item)});
        if (count() > SEARCHED_THROUGH && index_list_.size() * 2 > places_.size()) {
            places_.resize(places_.empty() ? 4 * SEARCHED_THROUGH : 4 * places_.size());
            place_all();
        } else if (!places_.empty()) {
            place(count() - 1);
        }
        return entries_.back().item;
    }
    void place_all() {
        places_.assign(places_.size(), -1);
        for (int i = 0; i < count(); ++i) place(i);
    }
    void place(int in_position) {
        size_t at = first_place(index_list_[in_position]);
        while (places_[at & (places_.size() - 1)] >= 0) ++at;
        places_[at & (places_.size() - 1)] = in_position;
    }
    static size_t first_place(key_view in_key) {
        return std::hash<std::decay_t<key_view>>{}(in_key) * 0x9E3779B97F4A7C15u >> 32;
    }

    std::vector<entry> entries_;
    std::vector<Key> index_list_;  // a copy of the keys, for compact lookups
    std::vector<int> places_;      // the hash table, a power of two in size; empty for few keys
};
