#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/color.h"

// The named styles and colours of templates, all in content/prefab/ui/style.xml:
//
//     <color name="teal" value="#2f9c95"/>
//     <button height="64" text_size="27"/>                for every button
//     <button style="primary" fill="teal"/>               for those that ask for it
class styles {
  public:
    using values = std::vector<std::pair<std::string, std::string>>;

    // The tag's default attributes, then those of each named style ("primary wide"); later ones win.
    static values of(std::string_view in_tag, std::string_view in_styles);
    static bool read_color(std::string_view in_text, color& out);  // a name of the palette, or "#RRGGBB"
    static void forget();
};
