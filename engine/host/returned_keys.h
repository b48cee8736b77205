#pragma once
#include <string>
#include <vector>

union SDL_Event;

// Some input methods send back the keys that they have no use for, as the Korean one of ibus does by default.
// SDL drops these, so that a player could type no blank, no digit and no enter. They are found here among the
// raw events of X11.
class returned_keys {
  public:
    static void set_watching(bool in_is);  // while a text field has the focus
    static void take_event(const SDL_Event& in_event);
    static void finish_events();  // after a frame's last event: types the returned keys

  private:
    struct key {
        std::string name, text;  // one of them is empty
    };
    static inline std::vector<key> pressed_;  // without an event of SDL
    static inline std::string composed_, composed_before_;
    static inline std::string committed_;
};
