#pragma once
#include "game/device/options/option_abstract.h"

namespace ns_option {

// The options available before sign-in. It pauses a running game.
class option_mini : public option_abstract {
  public:
    bool set_info(const args& in_args) override;
    void became_inactive() override;

  private:
    bool is_pausing_ = false;
};

}  // namespace ns_option
