#pragma once
#include <functional>

#include "game/tutorial/tutorial_enum.h"

class node;
class owner;

// How the lineup screens take part in the tutorial PARTY_EQUIP.
namespace ns_party::lineup_tutorial {

using state = ns_tutorial::tutorial_enum::state;

bool advance();  // false when that tutorial is not playing
void on_state(owner& in_listener, state in_state, std::function<void()> in_callback);
void point_at(node* in_target);  // without a usable target the tutorial ends instead of waiting for ever

}  // namespace ns_party::lineup_tutorial
