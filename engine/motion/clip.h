#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/ease.h"

class word_lines;

// An animation clip: keyframed values and timed events, played by animators, timelines and skeletons.
//
//     clip open 0.5 then idle
//         lid angle    0: 0, 0.2: -70 out_back
//         glow alpha   0.1: 0, 0.4: 1
//         at 0.2 onRewardShow
//
// docs/motion.md describes the format.
struct clip {
    struct key {
        float time;
        float value[4] = {};
        ease way = ease::IN_OUT_SINE;  // easing from the previous key
        float overshoot = EASE_OVERSHOOT;
        std::string text;  // a text value, held until the next key
    };
    struct curve {
        // The target (a node, bone or slot; empty for the player's own node) and its property.
        std::string who, what;
        std::vector<key> keys;

        bool is_text() const { return !keys[0].text.empty(); }
        void at(float in_time, float out[4]) const;
        const key* last_before(float in_time) const;  // null before the first
    };
    struct call {
        float time;
        std::string name, text;
        float number = 0;
    };

    std::string name;
    float length = 0;
    bool is_loop = false;
    std::string next;  // the clip that follows it
    std::vector<curve> curves;
    std::vector<call> calls;  // sorted by time
};

// The clips of one file, in its order.
class clips {
  public:
    // Loads content/motion/<path>.clips; null if it is missing. An invalid line is logged and skipped.
    static const clips* find(std::string_view in_path);
    static std::unique_ptr<clips> read(std::string in_file, std::string_view in_text);
    // Parses from the first clip's line to the end.
    static std::vector<clip> read_rest(word_lines& inout_lines);

    const clip* get(std::string_view in_name) const;  // null for none
    const std::vector<clip>& all() const { return all_; }

  private:
    std::vector<clip> all_;
};
