#pragma once
#include "game/ui/CustomColor.h"

// A picture, a panel or a text that takes its look from a table of its own, by number, as cards do for their
// tiers:
//
//     <panel part="frame" component="custom_color_img" colors="stone leaf water violet"/>
class custom_color_img : public CustomColor {
  public:
    bool set_img(int in_index);  // hidden, and false, where the table has none
    bool set_color(int in_index);
};

// These do nothing where a template lacks it; then they are false.
bool set_img(const ref<custom_color_img>& in_img, int in_index);
bool set_color(const ref<custom_color_img>& in_img, int in_index);
