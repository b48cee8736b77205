#pragma once
#include "engine/base/transform.h"
#include "engine/motion/skeleton_state.h"
#include "engine/render/drawable.h"

template <class T>
class moving_list;

// A skeletal animation, in game time. In a layout it stands on the bottom edge of its rectangle, and in the
// world at its node's position; 100 drawing units are one world unit.
//
//     <figure figure="unit/tavi" plays="idle" skin="gold" size="120 160"/>
class skeleton : public drawable {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void resized() override { lay_bones(); }

    // Replaces the figure and its animation state.
    void set_figure(const skeleton_data* in_data);
    const skeleton_data* figure() const { return data_; }

    // Plays on track 0, looping as the clip or the caller says. Returns null for an unknown clip.
    skeleton_state::entry* play(std::string_view in_clip);
    skeleton_state::entry* play(std::string_view in_clip, bool in_is_loop,
                                float in_mix = skeleton_state::MIX);
    bool has(std::string_view in_clip) const { return data_ && data_->find_animation(in_clip); }
    float length(std::string_view in_clip) const;  // seconds at speed 1; 0 for none

    // The animation state and its events. Null without a figure; replaced by set_figure().
    skeleton_state* state() const { return state_.get(); }
    event<skeleton&> event_update;  // raised before every update

    bool is_flipped() const { return is_flipped_; }
    void set_flipped(bool in_is);
    // An empty name hides the slot; false for an unknown slot.
    bool show(std::string_view in_slot, std::string_view in_drawing);
    bool set_skin(std::string_view in_name);  // an empty name removes the skin

    int find_bone(std::string_view in_name) const { return data_ ? data_->find_bone(in_name) : -1; }
    vec2 bone_position(int in_bone) const;  // in the world; the node's position for an unknown bone

    void paint(painter& p) override;
    bool contains(vec2 in_world) const override;  // tests the boxes of its drawings

  private:
    friend class motion;
    friend class moving_list<skeleton>;

    static moving_list<skeleton>& all();
    void advance();
    void lay_bones();
    const skeleton_data::drawing* shown(size_t in_slot) const;

    const skeleton_data* data_ = nullptr;
    std::string first_;
    std::unique_ptr<skeleton_state> state_;
    // Replaced states, kept until their callbacks have returned.
    std::vector<std::unique_ptr<skeleton_state>> former_;
    skeleton_pose pose_;
    std::vector<int> worn_;         // each slot's drawing unless a clip overrides it
    std::vector<transform> bones_;  // in the node's space
    std::vector<int> order_;        // slots, back to front
    int skin_ = -1;
    bool is_flipped_ = false;
};
