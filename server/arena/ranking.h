#pragma once
#include "server/arena/seasons.h"

namespace server::arena {

// The rank of a score within its league group, computer rivals included. Equal scores share a rank.
int find_rank(request& in_request, const season& in_season, int in_score);

}  // namespace server::arena
