#include "engine/motion/motion.h"

#include "engine/motion/tween.h"

void motion::update() { tween::update(); }
void motion::clear() { tween::clear(); }
