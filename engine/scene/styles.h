#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/color.h"

// The looks that templates call by name. One file, content/prefab/ui/style.xml, holds them:
//
//     <color name="teal" value="#2f9c95"/>
//     <button height="64" text_size="27"/>                for every button
//     <button style="primary" fill="teal"/>               for those that ask for it
class styles {
  public:
    using values = std::vector<std::pair<std::string, std::string>>;

    // What a tag brings along, then what each of the named styles adds ("primary wide"); later ones win.
    static values of(std::string_view in_tag, std::string_view in_styles);
    static bool read_color(std::string_view in_text, color& out);  // a name of the palette, or "#RRGGBB"
    static void forget();
};
