#pragma once
#include <functional>
#include <vector>

#include "game/core/manager.h"

class component;
class group;

// Keeps a panel from being touched for a while, so that its motion isn't disturbed.
class util_ui_mgr : public manager<util_ui_mgr> {
  public:
    // Touches on the owner's node do nothing for so many seconds, paused or not; then it is as it was. Locked
    // again meanwhile, it stays so until the new time is up, and only the last in_on_unlock is called.
    bool set_input_lock(const ref<component>& in_owner, float in_seconds,
                        std::function<void()> in_on_lock = {}, std::function<void()> in_on_unlock = {});
    bool unlock_input(const ref<component>& in_owner);  // now; false when it isn't locked

  private:
    struct input_lock_info {
        ref<group> panel;
        bool was_usable, took_touches;
        routine_handle waiting;
        ref<component> owner;  // of the call, which is dropped with it
        std::function<void()> on_unlock;
    };

    routine unlock_later(ref<group> in_panel, float in_seconds);
    bool unlock(const ref<group>& in_panel);

    std::vector<input_lock_info> locks_;
};
