#pragma once
#include <functional>
#include <vector>

#include "game/core/manager.h"

class component;
class group;

// Temporarily locks a panel's input, for example during an animation.
class util_ui_mgr : public manager<util_ui_mgr> {
  public:
    // Blocks touches on the owner's node for the given real seconds. Locking it again restarts the time, and
    // only the last in_on_unlock is called.
    bool set_input_lock(const ref<component>& in_owner, float in_seconds,
                        std::function<void()> in_on_lock = {}, std::function<void()> in_on_unlock = {});
    bool unlock_input(const ref<component>& in_owner);  // false if it isn't locked

  private:
    struct input_lock_info {
        ref<group> panel;
        bool was_usable, took_touches;
        routine_handle waiting;
        ref<component> owner;  // of the callback, which is dropped with it
        std::function<void()> on_unlock;
    };

    routine unlock_later(ref<group> in_panel, float in_seconds);
    bool unlock(const ref<group>& in_panel);

    std::vector<input_lock_info> locks_;
};
