#pragma once
#include <string_view>
#include <vector>

#include "engine/scene/element.h"
#include "engine/scene/rows.h"

class node;

// One making of a template: what stands already, and what its components wish to be connected with. A part
// goes to the nearest component above it that asks for its name, so it can only be given once all have asked.
struct prefab_making {
    struct made_node {
        const element* plan;
        node* made;       // null for rows, which are made later
        int parent;       // -1 for the root
        int wishes = -1;  // its latest wish
    };
    struct part_wish {
        std::string_view name;
        void* out;
        bool (*connect)(void* out, node& in_node);  // null: out is a row_maker
        bool wants_all;
        bool is_met = false;
        int next;  // another wish of the same node
    };

    std::vector<made_node> nodes;  // in the template's order, parents first
    std::vector<node*> children_first;
    std::vector<part_wish> wishes;
};
