#pragma once
#include <vector>

#include "engine/base/routine.h"
#include "engine/motion/tween.h"
#include "game/core/manager.h"

namespace ns_camera {

// Shakes nodes by position, mainly the camera's two parents. A new shake of a node replaces its running or
// pending one, and the node always returns to its rest position.
//
//     camera_shake_mgr::instance().shake_main({.amount = 0.5f, .time = 0.3f});
class camera_shake_mgr : public manager<camera_shake_mgr> {
  public:
    struct options {
        float amount = 0;       // strength, in the node's units; capped at 2
        float time = 0;         // game seconds
        int vibrato = 10;       // swings a second, 10 to 500
        float delay = 0;        // real seconds
        bool is_force = false;  // also while a popup shows
    };

    // Refused during a fast skip, and while a popup shows unless forced.
    bool shake(node* in_node, const options& in_options);
    bool shake_main(const options& in_options);    // hits, skills and maze events
    bool shake_parent(const options& in_options);  // the outer parent, which adds to shake_main
    bool shake_boss_idle(float in_power, float in_time);

    bool stop_shake(const node* in_node);
    bool stop_shake_boss_idle();
    bool stop_shake_all();

    float amount_multiply() const { return amount_multiply_; }
    void set_amount_multiply(float in_factor) { amount_multiply_ = in_factor > 0 ? in_factor : 1; }

  private:
    struct shaken {
        ref<node> target;
        tween running;
        routine_handle pending;
    };

    routine shake_after_delay(ref<node> in_node, options in_options);
    void shake_internal(const node* in_node, const options& in_options);

    std::vector<shaken> items_;
    float amount_multiply_ = 1;
};

}  // namespace ns_camera
