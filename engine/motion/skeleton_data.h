#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/area.h"
#include "engine/motion/clip.h"
#include "engine/motion/movable.h"

struct sprite;

// A figure in parts: bones, the drawings that lie on them back to front, its skins and its motions. Written
// by hand, in the units and at the places of the drawings, y upwards, with the floor at 0:
//
//     drawings unit/tavi/
//     part arm_back on torso at -22 68        // a bone with the drawing unit/tavi/arm_back
//     part torso    at 0 30
//     part head     on torso at 0 74
//     clips unit/people
//
// docs/motion.md says all of it.
class skeleton_data {
  public:
    struct bone {
        std::string name;
        int parent = -1;  // earlier in the list; -1 for the root alone
        vec2 place;       // at rest, from its parent
    };
    struct drawing {
        std::string name;  // by which clips and the game call it
        std::string path;  // of its sprite; empty: nothing is shown
        vec2 place;        // of its middle, or of its frame's floor, from the bone
        bool is_in_frame = true;
        float floor = 0;  // above the frame's lower edge

        // Looked up when it is first shown, so that rules without pictures need none. Null for none.
        const sprite* picture() const;
        const area& box() const { return box_; }  // from the bone, once it has a picture

      private:
        mutable const sprite* picture_ = nullptr;
        mutable area box_;
        mutable bool is_looked_up_ = false;
    };
    struct slot {
        std::string name;
        int bone;
        std::vector<drawing> drawings;  // the first is shown at rest
    };
    struct skin {
        std::string name;
        struct change {
            int slot;
            drawing other;  // in place of the one with its name
        };
        std::vector<change> changes;
    };

    // All values of a pose in a row: x, y, angle and scale for each bone, then the colour and the order for
    // each slot.
    static constexpr int BONE_VALUES = 5, SLOT_VALUES = 5;
    struct track {
        const clip::curve* curve;
        int first = 0, count = 0;  // of the values
        movable::mode about_rest = movable::mode::SET;
        float facing = 1;           // -1: x and angles are turned round
        int slot = -1;              // of texts, and for each key
        std::vector<int> drawings;  // the one that it shows
    };
    struct animation {
        const clip* what;
        std::vector<track> tracks;
    };

    // content/motion/<path>.skeleton; null when it is missing.
    static const skeleton_data* find(std::string_view in_path);
    static std::unique_ptr<skeleton_data> read(std::string in_file, std::string_view in_text);

    int find_bone(std::string_view in_name) const;  // -1 for none, as below
    int find_slot(std::string_view in_name) const;
    int find_skin(std::string_view in_name) const;
    const animation* find_animation(std::string_view in_name) const;

    const std::vector<bone>& bones() const { return bones_; }
    const std::vector<slot>& slots() const { return slots_; }
    const std::vector<skin>& skins() const { return skins_; }
    const std::vector<float>& rest() const { return rest_; }

  private:
    friend struct skeleton_reading;

    void add_animation(const clip& in_clip, bool in_is_shared, bool in_is_mirrored);

    std::vector<bone> bones_;
    std::vector<slot> slots_;
    std::vector<skin> skins_;
    std::vector<clip> own_clips_;
    std::vector<animation> animations_;
    std::vector<float> rest_;
};
