/*
 * Keeps no items: adding and resetting have no effect, and removal and the key check return false.
 */
#include "game/device/esc_input_checker.h"

namespace ns_input_checker {

void esc_input_checker::add_item(esc_input_enum::type, int) {}

bool esc_input_checker::remove_item(esc_input_enum::type, int) { return false; }

void esc_input_checker::reset() {}

bool esc_input_checker::check_cancel() { return false; }

}  // namespace ns_input_checker
