#pragma once

// Where the game begins, and the order in which its managers take their part in every frame.
struct game_loop {
    static void prepare();  // what stands before the first scene, in tests, too
    static void start();
    static void open();  // the first scene
    // Loads the tables, texts, pictures and local saves that the boot would load, unless it has done so. For
    // tests and for screens that are opened directly.
    static void load_without_login();
    static void update();
    static void end();  // all managers, once what they have to save is on the disk
};
