/*
 * Passes prefabs and sounds to callbacks once they are found. A delayed prefab load runs as a
 * routine of its owner and ends in load_direct. The result of load and load_sound tells only that
 * the request was accepted, not that the asset exists.
 */
#include "game/device/assets/resource_loader.h"

#include "engine/base/owner.h"
#include "engine/scene/prefab.h"
#include "game/app/scenes/loading_helper.h"

namespace ns_loader {

namespace {
// Path and callback are taken by value, because the routine goes on after its caller has returned.
routine load_later(std::string in_path, resource_loader::complete_callback in_done) {
    co_await next_frame();
    resource_loader::load_direct(in_path, in_done);
}
}  // namespace

bool resource_loader::load_direct(std::string_view in_path, const complete_callback& in_done) {
    // A missing callback skips the search and ends in fail, so in_done can be called below.
    const prefab* found = in_done && !in_path.empty() ? prefab::find(in_path) : nullptr;
    if (!found) return fail();
    in_done(*found);
    return true;
}

bool resource_loader::load(owner& in_owner, std::string in_path, complete_callback in_done) {
    if (in_path.empty() || !in_done) return false;
    in_owner.start(load_later(std::move(in_path), std::move(in_done)));
    return true;
}

bool resource_loader::load_sound(owner& in_owner, std::string in_path, sound_complete_callback in_done) {
    if (in_path.empty() || !in_done) return false;
    sound_clip::load(in_owner, std::move(in_path), [done = std::move(in_done)](sound_clip_ptr in_clip) {
        if (in_clip) {
            done(std::move(in_clip));
        } else {
            // A null clip means that loading failed.
            fail();
        }
    });
    return true;
}

bool resource_loader::fail() {
    ns_loading::loading_helper::instance().hide_indicator();
    return false;
}

}  // namespace ns_loader
