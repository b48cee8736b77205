#pragma once
#include "game/battle/abilities/cooltime_abstract.h"
#include "game/core/manager.h"

// Until the server begins another month.
// to be built with game/battle/abilities
class reset_monthly_cooltime_mgr : public manager<reset_monthly_cooltime_mgr>,
                                   public ns_cooltime::cooltime_abstract {};
