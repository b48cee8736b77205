/*
 * Passes the frame's update to each kind of animation in turn, so later kinds see what earlier
 * ones changed.
 */
#include "engine/motion/motion.h"

#include "engine/motion/animator.h"
#include "engine/motion/moving_list.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/timeline.h"
#include "engine/motion/tween.h"

void motion::update() {
    tween::update();
    animator::all().advance();
    timeline::all().advance();
    skeleton::all().advance();
}

void motion::clear() { tween::clear(); }
