#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/base/area.h"
#include "engine/base/transform.h"
#include "engine/render/packed_quad.h"

// The one program that draws everything, with what it reads beside the pages: quads, masks and cameras.
class quad_shader {
  public:
    static constexpr int MOST_CAMERAS = 8;

    // A mask as the shader takes it.
    struct cut {
        transform into;  // from the world to the middle of its opening
        vec2 half;
        float radius;
        float around;  // number of the mask around it; -1 for none
        float scale;   // its units for one of the world
        float unused = 0;

        bool operator==(const cut&) const = default;
    };

    struct view {
        area seen;         // of the world
        float pixels = 0;  // for one unit of it
        bool is_new = true;
    };

    bool start();  // the log tells why not
    void stop();

    void set_quads(const std::vector<packed_quad>& in_quads);
    void set_cuts(const std::vector<cut>& in_cuts);
    void set_views(const std::vector<view>& in_views, vec2 in_screen) const;
    void draw(size_t in_first, size_t in_end) const;  // of the quads

  private:
    uint32_t program_ = 0, attributes_ = 0, quads_ = 0, cuts_ = 0;
    int cameras_place_ = -1, half_screen_place_ = -1;
};
