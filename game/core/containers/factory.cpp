/*
 * Starts template loads for a factory, which owns the deferred ones, and tracks the paths under
 * way so that a checked request can refuse a duplicate.
 */
#include "game/core/containers/factory.h"

#include <algorithm>

#include "game/device/assets/resource_loader.h"

namespace ns_factory {

bool factory_abstract::is_loading(const std::string& in_path) const {
    return std::find(loading_path_items_.begin(), loading_path_items_.end(), in_path) !=
           loading_path_items_.end();
}

bool factory_abstract::load(const std::string& in_path, std::function<void(const prefab&)> in_done,
                            bool in_is_direct, bool in_is_check_loading) {
    using ns_loader::resource_loader;
    // This precedes the direct branch, so a direct load is refused too while a checked one is
    // pending.
    if (in_is_check_loading && is_loading(in_path)) return false;
    if (in_is_direct) return resource_loader::load_direct(in_path, in_done);
    bool is_begun = resource_loader::load(*this, in_path, [=, this](const prefab& found) {
        // Removed before in_done runs, so that the callback can request the same path again.
        std::erase(loading_path_items_, in_path);
        in_done(found);
    });
    // Listed only once begun, since only the callback takes a path off the list.
    if (is_begun && in_is_check_loading) loading_path_items_.push_back(in_path);
    return is_begun;
}

}  // namespace ns_factory
