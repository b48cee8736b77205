#pragma once
#include <memory>

#include "engine/base/ref.h"

class node;
struct element;

// A template inside a template, for what a screen shows any number of times: every call makes a new one.
class row_maker {
  public:
    explicit operator bool() const { return element_ != nullptr; }
    // Under the node that holds the rows in the template, or another; active, its components set up. Null
    // when the template has no such rows or the parent is gone.
    node* make() const { return make(parent_.get()); }
    node* make(node* in_parent) const;
    template <class T>
    T* make() const;

  private:
    friend class prefab;
    std::shared_ptr<const element> element_;  // lives on when its template is forgotten
    ref<node> parent_;
};

#include "engine/scene/node.h"

template <class T>
T* row_maker::make() const {
    node* made = make();
    return made ? made->get<T>() : nullptr;
}
