#pragma once

#include <cstdint>
#include <functional>

// The random numbers that decide the game. Seeded by the machine for players; a test seeds or scripts it.
class rng {
  public:
    static int random_int(int in_from, int in_below);       // in_from when the range is empty
    static float random_float(float in_from, float in_to);  // both ends included
    static double fraction() { return random_float(0.0f, 1.0f); }

    static void seed(uint64_t in_seed);  // seeds cosmetic_rng too
    // Replaces every draw: 0 gives the low end, 1 the high end. An empty function ends the script.
    static void script(std::function<double()> in_draws);
};

// Random numbers that only change what is seen or heard. They have their own stream, so that a seed gives the
// same gameplay with or without views.
class cosmetic_rng {
  public:
    static int random_int(int in_from, int in_below);
    static float random_float(float in_from, float in_to);
};
