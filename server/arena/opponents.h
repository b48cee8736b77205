#pragma once
#include <string_view>

#include "server/arena/runs.h"

namespace server::arena {

// Whether the search gave this opponent for the run's next battle.
bool is_offered(request& in_request, const run& in_run, std::string_view in_uid, int64_t in_number);

}  // namespace server::arena
