#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/vec.h"

class node;

// What the crawler and the monkey read from the screen, whichever it is.
namespace bot::screen {

// A screen's name is that of its scene, or the file name of its popup's template.
std::string top();                   // the newest popup, or else the scene
std::vector<std::string> open();     // the scene and its popups
std::vector<std::string> shipped();  // every scene, and every popup that has a template
const node* top_popup();             // null for none; a passing message doesn't count

bool is_home();      // the lobby, with nothing over it
bool is_changing();  // a scene is loading, or a popup is fading

// The active nodes that react to a touch or a drag, whether or not something covers them.
std::vector<node*> controls(const node* in_below = nullptr);
// A point, in pixels, at which a touch reaches that control and not one inside or over it.
std::optional<vec2> touch_point(const node& in_control);

// A hash of what the subtree shows: its nodes, texts and pictures.
enum class digits { COUNT, IGNORE };
size_t hash_of(const node& in_top, digits in_digits);
size_t hash();  // of the whole screen

}  // namespace bot::screen
