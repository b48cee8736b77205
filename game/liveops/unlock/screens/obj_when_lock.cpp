/*
 * Switches the visibility of a scene part by whether a content is open. The bound attribute
 * becomes an index, and both registered components pass it to the manager when they become active
 * and when an unlock succeeds.
 */
#include "game/liveops/unlock/screens/obj_when_lock.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/liveops/unlock/contents_unlock_data.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"

namespace ns_contents_unlock {

REGISTER_COMPONENT(ns_contents_unlock::obj_hide_when_lock);
REGISTER_COMPONENT(ns_contents_unlock::obj_lock_when_lock);

void obj_when_lock_abstract::bind(binder& b) {
    std::string content_id;
    if (b.value("content", content_id)) index_ = parse_content_id(content_id);
    // An empty text isn't reported; only one that is filled in and still yields NONE is.
    if (!content_id.empty() && index_ == contents_unlock_enum::index::NONE)
        b.unreadable("content", "is not a content_id");
    b.part("target", game_obj_target_);
}

void obj_when_lock_abstract::listen() {
    listen_while_inactive();
    on(contents_unlock_mgr::instance().event_unlock_succ, &obj_when_lock_abstract::refresh);
}

bool obj_when_lock_abstract::is_enable() const {
    return contents_unlock_mgr::instance().check_use_enable(index_, false);
}

bool obj_when_lock_abstract::set_visible_target(bool in_is_visible) {
    return set_visible_obj(game_obj_target_, in_is_visible);
}

}  // namespace ns_contents_unlock
