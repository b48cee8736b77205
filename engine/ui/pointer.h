#pragma once
#include "engine/base/vec.h"

class node;

// What a finger that went down on something does now. The nodes are null once they are gone.
struct pointer {
    int finger = 0;
    vec2 position, press;      // on the screen, now and when it went down: pixels from the lower left
    vec2 place, place_before;  // in the world, now and at the last call
    node* pressed = nullptr;   // what it went down on
    node* over = nullptr;      // what lies under it now
    float seconds = 0;         // since it went down, paused or not
};
