#pragma once
#include <string>

#include "engine/base/color.h"
#include "engine/base/event.h"

struct web_page {
    std::string address;
    std::string title;
    std::string scheme;  // "name://": links with this scheme return to the game
    color bar;           // colour of the title bar
};

// A full-screen portrait web view with a navigation bar. Cookies and the cache are cleared before each page.
class web_view {
  public:
    virtual ~web_view() = default;
    // False if it can't; the caller may use the browser instead.
    virtual bool show(const web_page& in_page) = 0;
    virtual void hide() = 0;

    event<const std::string&> event_link;  // a full link with the page's scheme
};
