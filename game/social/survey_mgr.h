#pragma once
#include "game/core/manager.h"

namespace ns_survey {

// Asks players questions.
// to be built with game/social
class survey_mgr : public manager<survey_mgr> {
  public:
    bool show_request();
    bool show_request_clear_all();
};

}  // namespace ns_survey
