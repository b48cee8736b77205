#pragma once

// What the player hears: everything that the sound sources play, mixed. Without a device, as in tests and
// headless, it is played all the same and heard by nobody.
class sound {
  public:
    static constexpr int RATE = 44100;

    static bool open_device();
    static void close_device();
    static void update();  // by the frame loop

    // The next stretch, left and right in turn. Called by the device, or by a test that listens.
    static void mix(float* out, int in_frames);
};
