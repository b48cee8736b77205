#pragma once
#include <string>

#include "engine/base/color.h"
#include "engine/base/event.h"

struct web_page {
    std::string address;
    std::string title;
    std::string scheme;  // "name://": links of this kind come back to the game
    color bar;           // on which its title stands
};

// A page of the web inside the game, upright and as large as the screen, with a bar that leads back, forward
// and out. What earlier pages left behind (cookies, copies) is forgotten first.
class web_view {
  public:
    virtual ~web_view() = default;
    virtual bool show(const web_page& in_page) = 0;  // false: it can't, and the browser may
    virtual void hide() = 0;

    event<const std::string&> event_link;  // of the page's scheme, whole
    event<> event_closed;
};
