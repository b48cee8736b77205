#include "game/battle/flow/battle_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "tests/given/given.h"

// stamps N: the stamp card holds that many
GIVEN(stamps) { return ns_ad::ad_info_mgr::instance().set_stamp_count(in_words.integer(0)); }

// lobby_scene: leaves a run for the lobby, and keeps it saved
GIVEN(lobby_scene) { return ns_battle::battle_mgr::instance().go_lobby(); }
