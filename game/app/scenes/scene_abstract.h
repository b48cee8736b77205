#pragma once
#include "engine/scene/component.h"
#include "game/app/game_enum.h"

struct pointer;

namespace ns_scene {

// The base of every scene's root component. A new scene calls check_exception() first, and removes the cover
// when it is ready:
//
//     routine scene_lobby::set_up() {
//         check_exception();
//         ...
//         ns_loading::loading_helper::instance().hide_when_ready();
//     }
class scene_abstract : public component {
  public:
    void init() override;    // overrides call it first
    void listen() override;  // and this
    void destroyed() override;

    // Resets the popups, battles and backpacks of the previous scene. False after an error.
    bool check_exception();

    // Whether a touch began in this frame on the UI, in the world, or not at all.
    game_enum::touch_type touch_type() const;

  private:
    static constexpr float TOUCH_UI_DELAY = 0.1f;

    void onPress(const pointer& in_finger);

    game_enum::touch_type touch_type_ = game_enum::touch_type::NONE;
    int64_t touched_at_ = -1;        // the frame
    double touch_ui_time_last_ = 0;  // in real time
};

}  // namespace ns_scene
