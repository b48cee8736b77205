#pragma once
#include "engine/scene/component.h"

class label;
class text_field;

// Shows a text field's length and limit:
//
//     <input component="input_text" limit="12"> <text part="length" style="note" anchor="right"/> </input>
class input_text : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

  private:
    void refresh_len();

    ref<text_field> input_field_;
    ref<label> txt_len_;
};
