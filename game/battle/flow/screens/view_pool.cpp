/*
 * Finds the node that battle views hang under and builds such views from templates, answering null
 * when the template cannot be found.
 */
#include "game/battle/flow/screens/view_pool.h"

#include "game/battle/flow/battle_mgr.h"

namespace ns_battle {

node& contents_or(node& in_fallback) {
    node* contents = battle_mgr::instance().transform_contents();
    return contents ? *contents : in_fallback;
}

node* make_view(std::string_view in_path, node& in_parent) {
    const prefab* source = prefab::find(in_path);
    return source ? source->make(in_parent) : nullptr;
}

}  // namespace ns_battle
