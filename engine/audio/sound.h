#pragma once
#include <string>

// The audio mixer. Playback still advances silently without an output device, as in tests and headless runs,
// and while the device takes no samples.
class sound {
  public:
    static constexpr int RATE = 44100;

    static void open_device();  // in the background, and again whenever it was lost
    static void close_device();
    static void update();  // by the frame loop

    // Without a device, writes what would be heard to a WAV file of floats, before the limiter, and each
    // sound's start, volume and name to a text file beside it.
    static bool record(const std::string& in_file);

    // Mixes the next interleaved stereo frames. Called by the audio device, or by a test.
    static void mix(float* out, int in_frames);

    static void clear();  // ends every sound at once, without its short fade
};
