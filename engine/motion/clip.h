#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/ease.h"

class word_lines;

// One written motion: values over time, and calls at moments. Animators, timelines and skeletons play them.
//
//     clip open 0.5 then idle
//         lid angle    0: 0, 0.2: -70 out_back
//         glow alpha   0.1: 0, 0.4: 1
//         at 0.2 onRewardShow
//
// docs/motion.md says all of it.
struct clip {
    struct key {
        float time;
        float value[4] = {};
        ease way = ease::IN_OUT_SINE;  // from the key before to this one
        float overshoot = EASE_OVERSHOOT;
        std::string text;  // in place of numbers: it holds until the next key
    };
    struct curve {
        std::string who, what;  // a node, bone or part, and its value; nobody: whoever plays it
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
    std::string next;  // what follows its end
    std::vector<curve> curves;
    std::vector<call> calls;  // by their time
};

// The clips of one file, in its order.
class clips {
  public:
    // content/motion/<path>.clips; null when it is missing. A line that can't be read is told in the log and
    // left out.
    static const clips* find(std::string_view in_path);
    static std::unique_ptr<clips> read(std::string in_file, std::string_view in_text);
    // Reads on from the line on which the first clip begins, to the end.
    static std::vector<clip> read_rest(word_lines& inout_lines);

    const clip* get(std::string_view in_name) const;  // null for none
    const std::vector<clip>& all() const { return all_; }

  private:
    std::vector<clip> all_;
};
