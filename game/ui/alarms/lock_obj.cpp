/*
 * Shows the lock node while is_contents_open() is false, and checks again after each unlock event
 * and whenever the component becomes active.
 */
#include "game/ui/alarms/lock_obj.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"

void lock_obj::bind(binder& b) { b.part("lock", game_obj_lock_); }

void lock_obj::listen() {
    on(ns_contents_unlock::contents_unlock_mgr::instance().event_unlock_succ, &lock_obj::refresh);
}

void lock_obj::refresh() { set_visible_obj(game_obj_lock_, !is_contents_open()); }
