#include "game/ui/alarms/new_obj.h"

#include "engine/scene/node.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"

void new_obj::listen() {
    on(ns_contents_unlock::contents_unlock_mgr::instance().event_unlock_succ, &new_obj::refresh);
}

// This switches off the component's own node, so it must listen while inactive to reappear.
void new_obj::refresh() { body().set_active(is_new()); }
