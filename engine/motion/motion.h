#pragma once

// Everything that moves by itself.
class motion {
  public:
    // Once a frame, in this order: tweens, animators, timelines, skeletons.
    static void update();
    // Drops every tween without a word, for a new life of the process.
    static void clear();
};
