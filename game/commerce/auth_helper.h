#pragma once
#include "game/core/manager.h"

namespace ns_platform {

// Signs in with an account of another house, in the browser.
// to be built with game/commerce
class auth_helper : public manager<auth_helper> {
  public:
    void sign_out();  // forgets a sign-in under way
};

}  // namespace ns_platform
