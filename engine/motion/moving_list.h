#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/ref.h"

// The active animation components of one kind, in activation order.
template <class T>
class moving_list {
  public:
    void add(T& in_one) {
        if (std::find(all_.begin(), all_.end(), &in_one) == all_.end()) all_.push_back(&in_one);
    }
    // Each may activate, hide or destroy others. One that is activated meanwhile starts in the next frame.
    void advance() {
        for (size_t i = 0, end = all_.size(); i < end; ++i) {
            T* each = all_[i].get();
            if (each && each->is_awake()) each->advance();
        }
        std::erase_if(all_, [](auto& each) { return !each || !each->is_awake(); });
    }

  private:
    std::vector<ref<T>> all_;
};
