#pragma once
#include "engine/scene/component.h"

class label;
class text_field;

// Tells beside a field how many letters of how many it holds:
//
//     <input component="input_text" limit="12"> <text part="length" style="note" anchor="right"/> </input>
class input_text : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

    void set_len_max(int in_letters);  // below 1: any number, and nothing to tell

  private:
    void refresh_len();

    ref<text_field> input_field_;
    ref<label> txt_len_;
};
