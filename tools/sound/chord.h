#pragma once
#include <string_view>
#include <vector>

// A chord symbol such as "F#m7" or "G/B".
class chord {
  public:
    bool read(std::string_view in_name);

    // The pitch of a chord tone as scores name it: counted up from a pitch, or by its bass role. Negative if
    // there is none.
    double tone(std::string_view in_name, double in_low) const;

  private:
    double bass_from(double in_low) const;
    double over_bass(double in_low, size_t in_tone) const;  // the next one above the bass

    int root_ = 0, bass_ = 0;  // semitones above c
    std::vector<int> tones_;   // above the root
};
