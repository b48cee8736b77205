#pragma once

#include <cstdint>

namespace server {

int featured_soldier(int64_t in_time);  // of that week's pickup banner; -1 if the rotation is empty

}  // namespace server
