#pragma once
#include <string>
#include <string_view>
#include <vector>

class binder;

// The named sorting layers, back to front. The game sets them once at start-up.
class sorting_layers {
  public:
    static void set(std::vector<std::string> in_names);
    static int find(std::string_view in_name);    // -1 for none
    static void bind(binder& b, int& out_layer);  // reads the attribute "layer"
    static std::string_view name(int in_layer);
    static int standard();  // the default layer: "Default", or else the first
};
