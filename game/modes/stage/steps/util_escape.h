#pragma once

// Fleeing from an ordinary monster cell before its battle. Every attempt costs food; a success clears the
// cell.
namespace ns_stage::util_escape {

bool is_escape_enable();
float calc_prob();
bool do_escape();  // true when an attempt was made; stage_mgr::event_escape_result has the outcome

}  // namespace ns_stage::util_escape
