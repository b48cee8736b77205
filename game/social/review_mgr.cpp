/*
 * Opens no prompt: show_request returns false each time.
 */
#include "game/social/review_mgr.h"

namespace ns_review {

bool review_mgr::show_request() { return false; }

}  // namespace ns_review
