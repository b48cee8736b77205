#pragma once
#include "game/ui/popups/popup.h"

class label;
class shape;

namespace ns_notice {

// The base of notices: a text on a background, with a timeout.
class notice_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override;

    bool set_text(std::string_view in_text);
    bool set_text(std::string_view in_text, color in_color);
    void set_visible_bg(bool in_is);
    void set_visible_block(bool in_is);  // blocks touches to everything below
    // Real seconds from now. Below 0.1 it keeps its current timeout, if any.
    bool set_duration(float in_seconds);

  protected:
    std::string text() const;                     // in the player's language, without markup
    virtual routine end_after(float in_seconds);  // started by set_duration

  private:
    ref<node> block_;
    ref<shape> bg_;
    ref<label> txt_;
    routine_handle ending_;
};

}  // namespace ns_notice
