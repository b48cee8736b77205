#pragma once
#include <string_view>

namespace ns_battle {

// Tells the player of a new enrage or exhaustion stack. The key's text has "{0}" for the percentage.
void show_stack_notice(std::string_view in_lang_key, float in_percent);

}  // namespace ns_battle
