#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/area.h"

class camera;
class canvas;
class drawable;
class group;
class mask;
class node;

// All visible drawables, back to front, with the state that they inherit. Rebuilt only when the tree changes.
class drawing_order {
  public:
    // A canvas, group or mask, combined with its ancestors.
    struct surroundings {
        int above = -1;
        const canvas* shows = nullptr;
        const group* fades = nullptr;
        const mask* clips = nullptr;
        int camera = 0;  // among `cameras`

        // Resolved for this frame.
        float alpha = 1;
        float pixels = 0;     // pixels per unit of the nearest canvas
        int mask_index = -1;  // the nearest mask, itself included
        int whole = -1;       // the outermost group that fades as one picture
    };

    void refresh();
    void sort_again() { seen_changes_ = 0; }

    int lowest_layer = 0;  // the drawables of lower sorting layers are left out
    uint32_t number = 0;   // changes whenever the order is rebuilt
    std::vector<drawable*> drawables;
    std::vector<surroundings> around;    // ancestors first; entry 0 is the world itself
    std::vector<const camera*> cameras;  // null: the standard view

  private:
    struct place;
    struct sorted {
        uint64_t key;
        uint32_t in_tree;
        drawable* what;
    };

    void walk(const node& in_node, place in_place);
    int camera_number(const camera* in_camera);

    std::vector<sorted> sorted_;
    uint32_t seen_changes_ = 0;
};
