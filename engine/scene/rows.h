#pragma once
#include <memory>

#include "engine/base/ref.h"

class node;
struct element;

// Instantiates a <rows> sub-template any number of times.
class row_maker {
  public:
    explicit operator bool() const { return element_ != nullptr; }
    // Creates an active, initialised row under the rows' parent or another node. Returns null if the template
    // has no such rows or the parent is destroyed.
    node* make() const { return make(parent_.get()); }
    node* make(node* in_parent) const;
    template <class T>
    T* make() const;

  private:
    friend class prefab;
    std::shared_ptr<const element> element_;  // survives prefab::clear_cache
    ref<node> parent_;
};

#include "engine/scene/node.h"

template <class T>
T* row_maker::make() const {
    node* made = make();
    return made ? made->get<T>() : nullptr;
}
