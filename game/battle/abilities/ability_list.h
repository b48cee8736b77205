#pragma once
#include <array>
#include <cassert>
#include <initializer_list>
#include <span>

#include "game/battle/abilities/ability_enum.h"

namespace ns_ability {

using ability_span = std::span<const ability_index>;

// A short list of ability kinds in the order in which they are applied. Every hit builds several of them, so
// it never allocates. It converts to an ability_span.
class ability_list {
  public:
    ability_list() = default;
    ability_list(std::initializer_list<ability_index> in_items) {
        for (ability_index index : in_items) add(index);
    }

    // NONE is skipped, so a converter's result can be passed as it is.
    void add(ability_index in_index) {
        assert(size_ < CAPACITY);
        if (in_index != ability_enum::NONE && size_ < CAPACITY) items_[size_++] = in_index;
    }
    void add_if(bool in_condition, ability_index in_index) {
        if (in_condition) add(in_index);
    }

    const ability_index* begin() const { return items_.data(); }
    const ability_index* end() const { return items_.data() + size_; }
    size_t size() const { return size_; }
    bool empty() const { return size_ == 0; }

  private:
    static constexpr size_t CAPACITY = 32;

    std::array<ability_index, CAPACITY> items_;
    size_t size_ = 0;
};

}  // namespace ns_ability
