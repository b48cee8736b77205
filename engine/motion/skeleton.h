#pragma once
#include "engine/base/transform.h"
#include "engine/motion/skeleton_state.h"
#include "engine/render/drawable.h"

template <class T>
class moving_list;

// A figure made of parts that move, on the game's clock. In a layout it stands on the lower edge of its
// rectangle, in the world on its node's place, 100 units of its drawings to one of the world.
//
//     <figure figure="unit/tavi" plays="idle" skin="gold" size="120 160"/>
class skeleton : public drawable {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void resized() override { lay_bones(); }

    // Begins anew, with another state.
    void set_figure(const skeleton_data* in_data);
    const skeleton_data* figure() const { return data_; }

    // On the lowest track, with its own loop or as told. Null when there is no such clip: then nothing
    // changes.
    skeleton_state::entry* play(std::string_view in_clip);
    skeleton_state::entry* play(std::string_view in_clip, bool in_is_loop,
                                float in_mix = skeleton_state::MIX);
    bool has(std::string_view in_clip) const { return data_ && data_->find_animation(in_clip); }
    float length(std::string_view in_clip) const;  // seconds at speed 1; 0 for none

    // What plays, with its listeners. Null without a figure; another one after set_figure().
    skeleton_state* state() const { return state_.get(); }
    event<skeleton&> event_update;  // before every step

    bool is_flipped() const { return is_flipped_; }
    void set_flipped(bool in_is);
    bool show(std::string_view in_slot,
              std::string_view in_drawing);   // none: an empty name. False without the slot
    bool set_skin(std::string_view in_name);  // an empty name: none

    int find_bone(std::string_view in_name) const { return data_ ? data_->find_bone(in_name) : -1; }
    vec2 bone_position(int in_bone) const;  // in the world; of the node where there is no such bone

    void paint(painter& p) override;
    bool contains(vec2 in_world) const override;  // one of its drawings' frames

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
    std::vector<std::unique_ptr<skeleton_state>> former_;  // until nobody can be inside them
    skeleton_pose pose_;
    std::vector<int> worn_;         // the drawing of each slot where no clip says another
    std::vector<transform> bones_;  // in the node's space
    std::vector<int> order_;        // slots, back to front
    int skin_ = -1;
    bool is_flipped_ = false;
};
