#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/vec.h"

class node;

// Finds nodes in the live tree by a path, for tests and play files:
//
//     btn_buy              by name, anywhere
//     offer_1/btn_buy      below something of that name, directly or not
//     "Level up"           by what a player reads on it
//     row#2/"Level up"     the third of several
//     offers/*             everything directly below
//
// Only active nodes match.
class live_path {
  public:
    static std::vector<node*> all(std::string_view in_path);
    static node* first(std::string_view in_path);     // null for none
    static std::string path_of(const node& in_node);  // for messages
    static vec2 on_screen(const node& in_node);       // its centre, in pixels
    // Its own text, or that of the first descendant with one.
    static std::string readable_text(const node& in_node);

    // The first match that a touch on its centre, moved by the given pixels, would reach. Null for none, with
    // the reason in out_reason.
    static node* first_touchable(std::string_view in_path, std::string* out_reason = nullptr,
                                 vec2 in_offset = {});
    static bool is_touchable(const node& in_node, std::string* out_reason = nullptr, vec2 in_offset = {});

    static std::string outline(const node& in_node,
                               int in_indent = 0);  // named and readable nodes, one a line
};
