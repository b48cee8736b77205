#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/ref.h"

namespace ns_pool {

// Things of a battle that wait to be used again, found by their kind: T has is_same_index(int). Whoever puts
// one in hides it. What was destroyed meanwhile is no longer here.
template <class T>
class pool {
  public:
    bool push(T& in_item) {  // false for one that is in already
        std::erase_if(items_, [](const ref<T>& each) { return !each; });
        if (std::find(items_.begin(), items_.end(), &in_item) != items_.end()) return false;
        items_.push_back(&in_item);
        return true;
    }
    // The latest of that kind, which leaves; null for none.
    T* pop(int in_index) {
        for (size_t i = items_.size(); i-- > 0;) {
            T* item = items_[i].get();
            if (!item || !item->is_same_index(in_index)) continue;
            items_.erase(items_.begin() + static_cast<std::ptrdiff_t>(i));
            return item;
        }
        return nullptr;
    }
    void dispose() { items_.clear(); }

  private:
    std::vector<ref<T>> items_;
};

}  // namespace ns_pool
