#pragma once
#include <vector>

#include "engine/render/atlas_pages.h"
#include "engine/render/packed_quad.h"

// Every page on the GPU, as a layer of one of two texture arrays, so that one draw call reaches all of them.
// An array's layers are as large as its largest page.
class page_textures {
  public:
    // Uploads what changed. True when the texture coordinates of a page changed.
    bool refresh();
    packed_quad::page_place place(int in_page) const;
    void bind() const;  // colours as texture 0, coverage as 1
    void forget();
    uint32_t uploads() const { return uploads_; }  // grows whenever texels change

  private:
    struct stack {
        uint32_t texture = 0;
        int width = 0, height = 0, layers = 0;
        int used = 0;
    };
    struct known_page {
        atlas_pages::format kind;
        int layer;
        vec2 part;
    };

    bool holds_needed_page(atlas_pages::format in_kind) const;
    void make_room(atlas_pages::format in_kind, int in_width, int in_height, int in_layers);
    void shrink(const stack& in_stack, int in_layer, int in_top, int in_bottom) const;

    uint32_t uploads_ = 0;
    stack stacks_[2];
    std::vector<known_page> known_;
};
