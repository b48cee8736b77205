#pragma once

// New players are drawn into two arms, twice: how the tutorial goes, and how the story begins. So we see
// which way more of them like.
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
    static bool assign_if_needed();  // true when one was drawn

    // A leaves these out. Whoever has no arm gets them.
    static bool is_tuto_rotation_compose_enable() {
        return is_tuto_rotation_compose_enable_using_arm(arm_tuto());
    }
    static bool is_tuto_rotation_compose_enable_using_arm(arm in_arm) { return in_arm != arm::A; }
    static bool is_intro_battle_enable() { return is_intro_battle_enable_using_arm(arm_intro()); }
    static bool is_intro_battle_enable_using_arm(arm in_arm) { return in_arm != arm::A; }
};

}  // namespace ns_ab
