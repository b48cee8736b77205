/*
 * Defines a scoped enum of two values, numbered 0 and 1.
 */
#pragma once

namespace ns_input_checker {

struct esc_input_enum {
    enum class type : int { POPUP, ROGUELIKE_EQUIP_DEPLOY };
};

}  // namespace ns_input_checker
