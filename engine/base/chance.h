#pragma once
#include <cstdint>
#include <functional>

// All of the game's luck. Seeded by the machine for players; a test seeds it, or scripts the draws.
class chance {
  public:
    static int whole(int in_from, int in_below);         // in_from when the range is empty
    static float real(float in_from, float in_to);       // both ends can come up
    static double fraction() { return real(0.0f, 1.0f); }

    static void seed(uint64_t in_seed);
    // Answers every draw: 0 gives the low end, 1 the high end. None: chance again.
    static void script(std::function<double()> in_draws);
};
