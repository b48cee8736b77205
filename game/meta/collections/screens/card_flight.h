#pragma once
#include "engine/motion/tween.h"

class rectangle;

namespace ns_collection {

// Flies a picked card onto its twin in the collection's list, and shrinks it to that size. It follows a
// target that is still scrolling, in real time.
tween fly_card(node& inout_card, rectangle& in_target);

}  // namespace ns_collection
