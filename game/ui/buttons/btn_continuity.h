#pragma once
#include "engine/scene/component.h"

// A hint for a button that repeats while held: its part "continuity_help" shows from the first click until a
// second after the last.
//
//     <button component="btn_continuity" repeats="true">
//         <text part="continuity_help" text="@HOLD"/>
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
