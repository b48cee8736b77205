/*
 * Shows neither prompt: both requests return false.
 */
#include "game/social/survey_mgr.h"

namespace ns_survey {

bool survey_mgr::show_request() { return false; }

bool survey_mgr::show_request_clear_all() { return false; }

}  // namespace ns_survey
