#pragma once
#include <string>
#include <vector>

#include "engine/base/color.h"
#include "engine/scene/component.h"

struct sprite;

// A table of sprites and colours that a widget selects by index, such as by tier.
//
//     <with component="CustomColor" colors="white #ff7070" sprites="common/medal common/medal1"/>
//
// The static overloads also accept a missing table.
class CustomColor : public component {
  public:
    void bind(binder& b) override;

    color get_color(int in_index) const;            // white outside the table
    std::string get_color_str(int in_index) const;  // "#FFFFFFFF"; empty below 0
    const sprite* get_sprite(int in_index) const;   // null outside the table

    static color get_color(const ref<CustomColor>& in_table, int in_index);
    static std::string get_color_str(const ref<CustomColor>& in_table, int in_index);
    static const sprite* get_sprite(const ref<CustomColor>& in_table, int in_index);

  private:
    std::vector<const sprite*> sprites_;
    std::vector<color> colors_;
};
