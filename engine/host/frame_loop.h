#pragma once

// One frame of the game, from the clocks to the picture. Everything that needs frames is called from here, in
// this written order; nothing else decides it.
class frame_loop {
  public:
    // The game's own managers, called after the player's input and before the scene.
    static void set_managers(void (*in_update)());

    static void set_drawing(bool in_is_drawing);  // off: frames paint nothing, which lets a bot play faster
    static void step();
};
