#pragma once

// The audio mixer. Without an output device, as in tests and headless runs, playback still advances silently.
class sound {
  public:
    static constexpr int RATE = 44100;

    static bool open_device();
    static void close_device();
    static void update();  // by the frame loop

    // Mixes the next interleaved stereo frames. Called by the audio device, or by a test.
    static void mix(float* out, int in_frames);
};
