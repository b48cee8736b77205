#pragma once
#include "engine/scene/component.h"
#include "game/tutorial/tutorial_enum.h"

class group;
class label;
struct sprite;

namespace ns_tutorial {

// The small bubble over a figure in a story scene. It stands on a node with a picture.
class talk_bubble : public component {
  public:
    bool set_type(tutorial_enum::bubble_type in_type);  // false, and unchanged, for NONE
    static const sprite* get_pic(tutorial_enum::bubble_type in_type);
};

// A speech bubble with a text, which a tap dismisses.
class tuto_chat_bubble : public component {
  public:
    void bind(binder& b) override;
    void show_speech(std::string_view in_text);

  private:
    void onClick();

    ref<label> txt_;
    ref<group> speech_canvas_group_;
    ref<node> game_obj_btn_;
    bool hide_speech_only_when_click_ = false;
};

}  // namespace ns_tutorial
