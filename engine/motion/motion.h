#pragma once

// Updates all animations.
class motion {
  public:
    // Once a frame, in this order: tweens, animators, timelines, skeletons.
    static void update();
    // Drops every tween without callbacks, when the game is torn down.
    static void clear();
};
