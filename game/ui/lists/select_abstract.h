#pragma once
#include <string_view>

#include "engine/scene/component.h"

class label;

// A selector with previous and next arrows. A subclass supplies the values:
//
//     <select component="ns_stage::select_chapter" width="300"/>
class select_abstract : public component {
  public:
    void bind(binder& b) override;

    std::string_view text() const;
    void set_text(std::string_view in_text);

  protected:
    virtual void onLeft() = 0;
    virtual void onRight() = 0;

  private:
    ref<label> txt_;
};
