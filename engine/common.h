#pragma once
// The precompiled header.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/event.h"
#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "engine/scene/node.h"
