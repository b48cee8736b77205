#pragma once
#include "game/battle/abilities/cooltime_abstract.h"
#include "game/core/manager.h"

// Until the server begins another week.
// to be built with game/battle/abilities
class reset_weekly_cooltime_mgr : public manager<reset_weekly_cooltime_mgr>,
                                  public ns_cooltime::cooltime_abstract {};
