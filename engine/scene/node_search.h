/*
 * Looks up components by type on a node, its descendants or its ancestors. Matching uses
 * dynamic_cast, so T may also be a base class, and inactive nodes are searched too. Searches
 * downward visit a node before its children, in list order.
 */
#pragma once
#include "engine/scene/component.h"
#include "engine/scene/node.h"

template <class T>
T& node::add() {
    return static_cast<T&>(add(new T));
}

template <class T>
T* node::get() const {
    for (component* each : components_) {
        if (auto* found = dynamic_cast<T*>(each)) return found;
    }
    return nullptr;
}

template <class T>
T* node::find_below() const {
    if (T* found = get<T>()) return found;
    for (node* each : children_) {
        if (T* found = each->find_below<T>()) return found;
    }
    return nullptr;
}

template <class T>
T* node::find_above() const {
    /* Starts at the node itself, so its own component wins over an ancestor's. */
    for (const node* each = this; each; each = each->parent_) {
        if (T* found = each->get<T>()) return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> node::all_below() const {
    std::vector<T*> found;
    auto search = [&found](auto& self, const node& in_node) -> void {
        for (component* each : in_node.components_) {
            if (auto* one = dynamic_cast<T*>(each)) found.push_back(one);
        }
        for (node* each : in_node.children_) self(self, *each);
    };
    search(search, *this);
    return found;
}
