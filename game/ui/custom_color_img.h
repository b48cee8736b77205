#pragma once
#include "game/ui/CustomColor.h"

// A picture, panel or text that selects its look by index from its own table, as cards do by tier:
//
//     <panel part="frame" component="custom_color_img" colors="stone leaf water violet"/>
class custom_color_img : public CustomColor {
  public:
    bool set_img(int in_index);  // hides it and returns false for a missing entry
    bool set_color(int in_index);
};

// Null-safe setters, which return false without the component.
bool set_img(const ref<custom_color_img>& in_img, int in_index);
bool set_color(const ref<custom_color_img>& in_img, int in_index);
