#pragma once
#include <string_view>
#include <vector>

#include "engine/scene/element.h"
#include "engine/scene/rows.h"

class node;

enum class part_need : uint8_t { REQUIRED, OPTIONAL, ALL };

// The state of one instantiation: the nodes created and the parts that their components request. Parts are
// connected only after all components are bound, since the nearest request wins.
struct prefab_build {
    struct made_node {
        const element* plan;
        node* made;         // null for rows, which are instantiated later
        int parent;         // -1 for the root
        int requests = -1;  // its latest request
    };
    struct part_request {
        std::string_view name;
        void* out;
        bool (*connect)(void* out, node& in_node);  // null: out is a row_maker
        part_need need;
        bool is_met = false;
        int next;  // the same node's previous request
    };

    std::vector<made_node> nodes;  // in the template's order, parents first
    std::vector<node*> children_first;
    std::vector<part_request> requests;
};
