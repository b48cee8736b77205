#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/ref.h"

namespace ns_pool {

// A pool of reusable battle objects, matched by T::is_same_index(int). The caller hides what it pushes.
// Destroyed objects drop out.
template <class T>
class pool {
  public:
    int count() {
        std::erase_if(items_, [](const ref<T>& each) { return !each; });
        return static_cast<int>(items_.size());
    }
    bool push(T& in_item) {  // false if it is already pooled
        if (std::find(items_.begin(), items_.end(), &in_item) != items_.end()) return false;
        items_.push_back(&in_item);
        return true;
    }
    // Removes and returns the newest of that kind; null for none.
    T* pop(int in_index) {
        for (int i = count(); i-- > 0;) {
            if (items_[i]->is_same_index(in_index)) return pop_at(i);
        }
        return nullptr;
    }
    T* pop_last() { return pop_at(count() - 1); }  // of any kind
    // By index, oldest first.
    T* get_item(int in_at) { return in_at >= 0 && in_at < count() ? items_[in_at].get() : nullptr; }
    T* pop_at(int in_at) {
        T* item = get_item(in_at);
        if (item) items_.erase(items_.begin() + in_at);
        return item;
    }
    void dispose() { items_.clear(); }

  private:
    std::vector<ref<T>> items_;
};

}  // namespace ns_pool
