#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/motion/clip.h"
#include "engine/motion/movable.h"

// Moves the nodes that a clip names, about their rest, and makes its calls.
class clip_player {
  public:
    // From its start, below this node: there the clip's names are searched, as paths or at any depth. What
    // only the clip before moved goes back to its rest.
    void begin(const clip& in_clip, node& in_top);
    const clip* now() const { return clip_; }

    // True when this brought it to its end. A call may begin another clip; then this one says no more.
    bool advance(float in_seconds);
    float time() const { return std::max(time_, 0.0f); }
    void set_time(float in_time);  // shows that moment at once, without calls
    void rest();                   // everything back, without a clip

    // Another node, or none, for a name of the clips.
    void set_node(std::string_view in_name, node* in_node);

  private:
    struct moved {
        const clip::curve* curve;
        rested value;      // of numbers
        ref<node> player;  // of texts: what plays them
        const clip::key* told = nullptr;
    };
    struct replaced {
        std::string name;
        ref<node> by;
    };

    node* find(std::string_view in_name) const;
    bool call(float in_after, float in_until);

    const clip* clip_ = nullptr;
    ref<node> top_;
    float time_ = -1;  // before the first moment
    int beginnings_ = 0;
    pooled_vector<moved> moved_;
    std::vector<replaced> replaced_;
};
