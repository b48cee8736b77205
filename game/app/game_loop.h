#pragma once

// Where the game begins, and the order in which its managers take their share of every frame.
struct game_loop {
    static void start();
    static void update();
};
