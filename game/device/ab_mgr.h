#pragma once

// A/B tests: each new player is assigned a tutorial arm and an intro arm.
namespace ns_ab {

class ab_enum {
  public:
    enum class arm : int { NONE = -1, A, B };
};

class ab_mgr {
  public:
    using arm = ab_enum::arm;

    static arm arm_tuto();
    static arm arm_intro();
    static bool assign_if_needed();  // true if an arm was assigned

    // Arm A skips these; a player without an arm gets them.
    static bool is_tuto_rotation_compose_enable() {
        return is_tuto_rotation_compose_enable_using_arm(arm_tuto());
    }
    static bool is_tuto_rotation_compose_enable_using_arm(arm in_arm) { return in_arm != arm::A; }
    static bool is_intro_battle_enable() { return is_intro_battle_enable_using_arm(arm_intro()); }
    static bool is_intro_battle_enable_using_arm(arm in_arm) { return in_arm != arm::A; }
};

}  // namespace ns_ab
