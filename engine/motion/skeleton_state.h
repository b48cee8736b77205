#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/event.h"
#include "engine/motion/skeleton_data.h"

// The current pose of a figure.
struct skeleton_pose {
    std::vector<float> values;  // see skeleton_data
    std::vector<int> drawings;  // the one that each slot shows; -1 for none
};

// The clips that a figure is playing. Higher tracks override lower ones for the bones that they animate.
//
// Battle rules rely on these guarantees:
// - a clip's event fires once each time that its moment is passed;
// - a replaced clip fires no events while it fades out;
// - a non-looping clip is no longer current when its completion event fires;
// - play() returns null for an unknown clip and changes nothing.
class skeleton_state : public referable {
  public:
    static constexpr float MIX = 0.1f;  // crossfade seconds

    // One playback of a clip.
    class entry : public referable, public pooled {
      public:
        const std::string& name() const { return what_->what->name; }
        float length() const { return what_->what->length; }
        bool is_loop() const { return is_loop_; }
        bool is_complete() const { return is_complete_; }  // for a loop: has completed at least once
        float time() const { return time_ < 0 ? 0 : time_; }
        void set_time(float in_time) { time_ = in_time; }

      private:
        friend class skeleton_state;
        const skeleton_data::animation* what_ = nullptr;
        float time_ = -1;  // negative before the first frame
        float mix_ = 0, mixed_ = 0;
        int64_t began_ = 0;  // the frame
        bool is_loop_ = false;
        bool is_complete_ = false;
    };

    explicit skeleton_state(const skeleton_data& in_data) : data_(in_data) {}

    entry* play(std::string_view in_clip, bool in_is_loop, float in_mix = MIX, int in_track = 0);
    entry* current(int in_track = 0) const;  // null after an end and after clear()
    void clear();                            // the figure keeps its pose
    float speed() const { return speed_; }
    void set_speed(float in_speed) { speed_ = in_speed < 0 ? 0 : in_speed; }

    event<const entry&, const clip::call&> event_call;
    event<const entry&> event_complete;  // at the end of every loop

  private:
    friend class skeleton;

    struct track {
        std::vector<std::unique_ptr<entry>> entries;  // the newest last; those before it fade out
        entry* current = nullptr;
    };

    // Returns false if the pose can't have changed.
    bool advance(float in_seconds);
    bool run(int in_track, float in_seconds);
    void play_next(const clip& in_ended, int in_track);
    void pose(const std::vector<int>& in_worn, skeleton_pose& inout_pose) const;
    void lay(const entry& in_entry, float in_weight, bool in_is_lowest, skeleton_pose& inout_pose) const;

    const skeleton_data& data_;
    std::vector<track> tracks_;
    std::vector<std::unique_ptr<entry>> ended_;  // kept until their callbacks have returned
    float speed_ = 1;
    bool is_changed_ = false;
};
