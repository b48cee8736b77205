#pragma once
#include "engine/scene/component.h"
#include "game/tutorial/screens/talk_typing.h"

class picture;
namespace ns_unit_ui {
class obj_unit;
}

namespace ns_tutorial {

struct talk_line;

// A box for guidance and narration. It types its text, and blinks a marker while a tap would go on.
class talk_simple : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void became_inactive() override;

    virtual void set_info(const talk_line& in_line);
    void set_indicator_enable(bool in_is);
    bool is_typing() const { return typing_ && typing_->is_typing(); }
    bool skip() { return typing_ && typing_->skip(); }

  protected:
    void set_desc(const talk_line& in_line, bool in_is_typed);

  private:
    void apply_text();

    ref<label> txt_desc_;
    float sec_per_char_ = talk_typing::SEC_PER_CHAR_DEFAULT;
    std::optional<talk_typing> typing_;
    std::string str_current_;  // without the marker
    int64_t frame_disabled_ = -1;
    bool is_indicator_enable_ = false;
};

// A dialogue box, which adds the speaker's name and figure or portrait. The figure talks while the text is
// typed.
class talk : public talk_simple {
  public:
    void bind(binder& b) override;
    void update() override;
    void set_info(const talk_line& in_line) override;

  private:
    ref<label> txt_name_;
    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<picture> img_portrait_;
    bool is_figure_talking_ = false;
};

}  // namespace ns_tutorial
