#pragma once

#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/vec.h"

class game_host;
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
std::vector<node*> uncovered_controls();  // without those behind the top popup's backdrop
// A point, in pixels, at which a touch reaches that control and not one inside or over it.
std::optional<vec2> touch_point(const node& in_control);

// A hash of the subtree's names, pictures and texts, without their numbers.
size_t look_of(const node& in_top);

// For each active node, a hash of its name, picture, text, colour and scroll position.
using snapshot = std::unordered_map<const node*, size_t>;
snapshot take_snapshot();

// Lets time pass at ten frames a second. False once the game has quit.
bool wait(game_host& inout_host, double in_seconds);

}  // namespace bot::screen
