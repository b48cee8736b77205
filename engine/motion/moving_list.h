#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/ref.h"

// Components that move on by themselves while they are active, in the order in which they woke.
template <class T>
class moving_list {
  public:
    void add(T& in_one) {
        if (std::find(all_.begin(), all_.end(), &in_one) == all_.end()) all_.push_back(&in_one);
    }
    // Each may wake, hide or destroy others; who wakes meanwhile begins with the next frame.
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
