#pragma once

// The game's start-up and shutdown, and the order of the managers' per-frame updates.
struct game_loop {
    static void prepare();  // the set-up before the first scene, also in tests
    static void start();
    static void open();  // opens the first scene
    // Loads the tables, texts, pictures and local saves that the boot would load, unless it has done so. For
    // tests and for screens that are opened directly.
    static void load_without_login();
    static void update();
    static bool is_loading();  // during the boot and behind a scene change's cover
    static void end();         // saves, then destroys all managers
};
