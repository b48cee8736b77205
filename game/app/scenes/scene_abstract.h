#pragma once
#include "engine/scene/component.h"
#include "game/app/game_enum.h"

struct pointer;

namespace ns_scene {

// Base of every scene's component, which stands on the scene's first node. A new scene begins with
// check_exception(), and takes the cover away when it is ready:
//
//     routine scene_lobby::set_up() {
//         check_exception();
//         ...
//         ns_loading::loading_helper::instance().hide_when_ready();
//     }
class scene_abstract : public component {
  public:
    void init() override;    // call it first
    void listen() override;  // and this
    void destroyed() override;

    // Takes over from the last scene: popups, battles and backpacks begin anew. False after an error.
    bool check_exception();

    // Where a finger went down in this frame, if one did: on the screen's controls or in the world behind.
    game_enum::touch_type touch_type() const;

  private:
    static constexpr float TOUCH_UI_DELAY = 0.1f;

    void onPress(const pointer& in_finger);

    game_enum::touch_type touch_type_ = game_enum::touch_type::NONE;
    int64_t touched_at_ = -1;        // the frame
    double touch_ui_time_last_ = 0;  // of real time
};

}  // namespace ns_scene
