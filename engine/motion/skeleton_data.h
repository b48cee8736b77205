#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/area.h"
#include "engine/motion/clip.h"
#include "engine/motion/movable.h"

struct sprite;

// The definition of a figure: bones, drawings back to front, skins and clips. Coordinates are in drawing
// units, y up, with the floor at 0:
//
//     drawings unit/tavi/
//     part arm_back on torso at -22 68        // a bone with the drawing unit/tavi/arm_back
//     part torso    at 0 30
//     part head     on torso at 0 74
//     clips unit/people
//
// docs/motion.md describes the format.
class skeleton_data {
  public:
    struct bone {
        std::string name;
        int parent = -1;  // earlier in the list; -1 for the root alone
        vec2 place;       // the rest position, relative to its parent
    };
    struct drawing {
        std::string name;  // used by clips and code
        std::string path;  // of its sprite; empty: nothing is shown
        vec2 place;        // of its centre, or of its frame's floor, relative to the bone
        bool is_in_frame = true;
        float floor = 0;  // above the frame's lower edge

        // Resolved on first use, so that headless rules load no art. Null if there is none.
        const sprite* picture() const;
        const area& box() const { return box_; }  // relative to the bone; valid once picture() was called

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
            drawing other;  // replaces the drawing of that name
        };
        std::vector<change> changes;
    };

    // A pose is a flat array: x, y, angle and scale for each bone, then colour and order for each slot.
    static constexpr int BONE_VALUES = 5, SLOT_VALUES = 5;
    struct track {
        const clip::curve* curve;
        int first = 0, count = 0;  // index into the pose's values
        movable::mode about_rest = movable::mode::SET;
        float facing = 1;           // -1 mirrors x and angles
        int slot = -1;              // for text curves: the slot, and for each key
        std::vector<int> drawings;  // the drawing that it selects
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
