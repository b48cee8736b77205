#pragma once
#include "game/device/options/option_abstract.h"

namespace ns_option {

// What can be set before one is signed in. Over a running game it pauses it.
class option_mini : public option_abstract {
  public:
    bool set_info(const args& in_args) override;
    void became_inactive() override;

  private:
    bool is_pausing_ = false;
};

}  // namespace ns_option
