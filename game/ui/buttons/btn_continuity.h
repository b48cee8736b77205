#pragma once
#include "engine/scene/component.h"

// Beside a button that repeats while it is held: its part "continuity_help" is seen from the first click to a
// second after the last.
//
//     <button component="btn_continuity" repeats="true"> <text part="continuity_help" text="@HOLD"/>
//     </button>
class btn_continuity : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void became_inactive() override;

  private:
    void onTouch();
    routine hide_later();

    ref<node> continuity_help_;
    routine_handle hiding_;
};
