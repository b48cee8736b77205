#pragma once
#include <string>
#include <string_view>
#include <vector>

// The layers of the screen by name, back to front. The game names them once, at its start.
class sorting_layers {
  public:
    static void set(std::vector<std::string> in_names);
    static int find(std::string_view in_name);  // -1 for none
    static std::string_view name(int in_layer);
    static int standard();  // where things are drawn that say nothing: "Default", else the first
};
