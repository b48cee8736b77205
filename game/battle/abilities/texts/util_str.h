#pragma once
#include <string>
#include <string_view>

#include "game/battle/abilities/ability_stat_data.h"

// Display texts of abilities. A description may hold these markers:
//   {0} ratio    {99} item, tier or faction name, else the sub-ratio    {98} stat or buff name
//   {1} probability    {2} cooltime    {3} duration    {4} target
// A sign in front of {0} or {99} is coloured with the number. Unknown kinds give the empty text.
namespace ns_ability {

struct str_options {
    std::string_view color = ability_enum::STR_COLOR_ABILITY;  // of the values; empty for none
    bool is_ratio_percent = true;                              // "25%" rather than a multiple
    bool is_append_direct = true;                              // mark kinds that act once
};

namespace util_str {
std::string str_ability(const ability_stat_data& in_record, const str_options& in_options = {});
std::string str_ratio(ability_index in_index, BBNumber in_ratio, bool in_is_add_percent,
                      const str_options& in_options = {});
std::string str_desc(ability_index in_index);  // with its value markers still in it

// "(+3)" or "(-3)"; empty for zero.
std::string str_diff(BBNumber in_value, bool in_is_percent, std::string_view in_color);
std::string str_diff(float in_value, bool in_is_percent, std::string_view in_color);
// The source's text with its difference from the target after each value. Both must be of one kind.
std::string str_ability_diff(const ability_stat_data& in_source, const ability_stat_data& in_target,
                             std::string_view in_diff_color);
}  // namespace util_str

namespace util_str_base {
// Fills in the names that depend on the kind alone: {99} and {98}.
std::string refresh_base(ability_index in_index, std::string in_desc);
}  // namespace util_str_base

}  // namespace ns_ability
