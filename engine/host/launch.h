#pragma once

// The callbacks through which the engine runs a game.
struct launch_plan {
    const char* title = "";
    const char* data_folder = "game";   // of the player's files, in the desktop's folder for such data
    const char* icon = "";              // a sprite
    void (*start)() = [] {};            // once, before the first frame: settings and managers
    void (*open)() = [] {};             // opens the first scene, unless --show is given
    void (*update_managers)() = [] {};  // every frame
    void (*end)() = [] {};              // after the last frame, while storage and clocks still work
    // Called before a template or a scene is opened directly: does what the first scene would have done for
    // it.
    void (*skip_first_scene)() = [] {};
    bool (*is_loading)() = [] { return false; };  // a loading screen is shown, so a slow frame is no stutter
};

// Parses the command line, opens the window and runs frames until the player quits or the play file ends.
// Returns the exit code.
int launch(int in_count, char** in_arguments, const launch_plan& in_plan);
