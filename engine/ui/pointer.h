#pragma once
#include "engine/base/vec.h"

class node;

// The state of one finger, as passed to press and drag targets. The nodes are null once destroyed.
struct pointer {
    int finger = 0;
    vec2 position, press;      // on the screen, now and when it went down: pixels from the lower left
    vec2 place, place_before;  // in the world, now and at the last call
    node* pressed = nullptr;   // the node that it went down on
    node* over = nullptr;      // the node under it now
    float seconds = 0;         // real seconds since it went down
    bool may_click = true;     // not once it drags, nor if pointers ignores its click
    bool is_canceled = false;  // at its release: the window lost the focus, so nothing may be dropped
};
