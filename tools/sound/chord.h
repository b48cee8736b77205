#pragma once
#include <string_view>
#include <vector>

// "F#m7", "G/B": the notes that go together for a while.
class chord {
  public:
    bool read(std::string_view in_name);

    // A tone as scores name it: counted upwards from a pitch, or by its part in the bass. Below 0 for none.
    double tone(std::string_view in_name, double in_low) const;

  private:
    double bass_from(double in_low) const;
    double over_bass(double in_low, size_t in_tone) const;  // the next one above the bass

    int root_ = 0, bass_ = 0;  // half tones above c
    std::vector<int> tones_;   // above the root
};
