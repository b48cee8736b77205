#pragma once

// What a game hands to the engine that carries it.
struct launch_plan {
    const char* title = "";
    void (*start)() = [] {};            // once, before the first frame: settings and managers
    void (*open)() = [] {};             // after it, the first scene, unless somebody looks at one template
    void (*update_managers)() = [] {};  // every frame
    void (*end)() = [] {};              // after the last one: files and clocks are still there
    // Called before a template or a scene is opened directly: does what the first scene would have done for
    // it.
    void (*skip_first_scene)() = [] {};
};

// Reads the command line, opens a window or plays without one, and runs frames until the player leaves or the
// play file ends. Answers the program's exit code.
int launch(int in_count, char** in_arguments, const launch_plan& in_plan);
