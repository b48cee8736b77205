#pragma once
#include "game/core/manager.h"

namespace ns_survey {

// Asks players questions.
// to be built with game/social
class survey_mgr : public manager<survey_mgr> {
  public:
    bool show_request();
    bool show_request_clear_all();
    bool check_show_request() { return false; }
    bool check_show_request_clear_all() { return false; }
};

}  // namespace ns_survey
