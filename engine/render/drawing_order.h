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

// Everything that is seen, back to front, and what the tree above bears on it. The tree is walked only after
// it changed.
class drawing_order {
  public:
    // A canvas, a group or a mask, with what stands above it.
    struct surroundings {
        int above = -1;
        const canvas* shows = nullptr;
        const group* fades = nullptr;
        const mask* cuts = nullptr;
        int camera = 0;  // among `cameras`

        // As of this frame
        float alpha = 1;
        float pixels = 0;  // for one unit of the nearest canvas
        int cut = -1;      // the nearest mask, itself included
        int whole = -1;    // the outermost group that fades as one picture
    };

    void refresh();
    void sort_again() { seen_changes_ = 0; }

    uint32_t number = 0;  // of this order; another one has another
    std::vector<drawable*> drawables;
    std::vector<surroundings> around;    // those above come first; the first is the bare world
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
