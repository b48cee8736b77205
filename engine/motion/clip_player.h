#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/motion/clip.h"
#include "engine/motion/movable.h"

// Applies a clip to the nodes that it names, relative to their rest values, and fires its events.
class clip_player {
  public:
    // Starts a clip. Its names are resolved below this node, as paths or at any depth. Values that only the
    // previous clip animated return to rest.
    void begin(const clip& in_clip, node& in_top);
    const clip* now() const { return clip_; }

    // Returns true if the clip ended. If an event starts another clip, this one fires no further events.
    bool advance(float in_seconds);
    float time() const { return std::max(time_, 0.0f); }
    void set_time(float in_time);  // seeks without firing events
    void rest();                   // resets all values and drops the clip

    // Rebinds a name of the clips to another node, or to none, from the next begin() on.
    void set_node(std::string_view in_name, node* in_node);

  private:
    struct moved {
        const clip::curve* curve;
        rested value;      // of numbers
        ref<node> player;  // for text keys: the node that plays the named clip
        const clip::key* applied = nullptr;
    };
    struct replaced {
        std::string name;
        ref<node> by;
    };

    node* find(std::string_view in_name) const;
    bool call(float in_after, float in_until);

    const clip* clip_ = nullptr;
    ref<node> top_;
    float time_ = -1;  // negative before the first frame
    int beginnings_ = 0;
    pooled_vector<moved> moved_;
    std::vector<replaced> replaced_;
};
