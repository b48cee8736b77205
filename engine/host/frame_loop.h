#pragma once

// Runs one frame. The order of all per-frame work is defined here.
class frame_loop {
  public:
    // The game's per-frame callback, which runs after input and before the scene's components.
    static void set_managers(void (*in_update)());

    static void set_drawing(bool in_is_drawing);  // off: frames paint nothing, which lets a bot play faster
    static void step();
};
