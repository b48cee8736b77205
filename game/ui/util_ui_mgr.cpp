/*
 * Locks a panel's input for a time and then restores its former state. set_input_lock() keeps one
 * entry for each panel and starts a routine; both that routine and unlock_input() end in unlock(),
 * which removes the entry.
 */
#include "game/ui/util_ui_mgr.h"

#include <algorithm>

#include "engine/render/group.h"
#include "engine/scene/node.h"

CREATE_MANAGER(util_ui_mgr)

bool util_ui_mgr::set_input_lock(const ref<component>& in_owner, float in_seconds,
                                 std::function<void()> in_on_lock, std::function<void()> in_on_unlock) {
    if (!in_owner || in_seconds < 0) return false;
    group* rules = &group::of(in_owner->body());

    auto known = std::ranges::find(locks_, rules, [](auto& each) { return each.panel.get(); });
    // The state is saved only at the first lock. Saved again during a lock, it would read as
    // unusable, and the panel would stay locked for good.
    if (known == locks_.end()) {
        locks_.push_back(
            {.panel = rules, .was_usable = rules->is_usable(), .took_touches = rules->takes_touches()});
        known = locks_.end() - 1;
    }
    // Otherwise the earlier timer would end the new lock too soon.
    stop(known->waiting);
    known->owner = in_owner;
    known->on_unlock = std::move(in_on_unlock);
    known->waiting = start(unlock_later(rules, in_seconds));
    rules->set_usable(false);
    rules->set_takes_touches(true);
    if (in_on_lock) in_on_lock();
    return true;
}

routine util_ui_mgr::unlock_later(ref<group> in_panel, float in_seconds) {
    co_await real_seconds(in_seconds);
    unlock(in_panel);
}

bool util_ui_mgr::unlock_input(const ref<component>& in_owner) {
    return in_owner && unlock(in_owner->body().get<group>());
}

bool util_ui_mgr::unlock(const ref<group>& in_panel) {
    // Entries of destroyed panels go without their callback.
    std::erase_if(locks_, [](auto& each) { return !each.panel; });
    auto known = std::ranges::find(locks_, in_panel, &input_lock_info::panel);
    if (!in_panel || known == locks_.end()) return false;
    // Taken out of the list before the callback runs, so the callback can lock the same panel
    // again.
    input_lock_info lock = std::move(*known);
    locks_.erase(known);
    stop(lock.waiting);
    in_panel->set_usable(lock.was_usable);
    in_panel->set_takes_touches(lock.took_touches);
    if (lock.on_unlock && lock.owner) lock.on_unlock();
    return true;
}
