#pragma once
#include <string_view>

#include "game/core/manager.h"
#include "game/net/http/response.h"
#include "game/save/save_data_enum.h"

namespace ns_pvp {

struct team_snapshot;

// Finds the round's opponent and loads it into the enemy team's stores:
//
//     a player:    search > that player's saves, under their snapshot > start of the battle
//     a computer:  search > template > the player's own saves, under the template > rebuild > start
//
// A player whose data cannot be used is replaced by a computer. Late responses are dropped.
class util_enemy_info_get : public manager<util_enemy_info_get> {
  public:
    static constexpr float NPC_REQUEST_DELAY_SEC = 0.5f, PRESENTATION_SEC = 1.6f;

    bool enemy_find();
    void cancel();  // responses and delays of the running search then do nothing
    bool is_npc_tuto() const { return is_npc_tuto_; }

    // Loads the saves, with the snapshot laid over them. False when that gives no team that can fight.
    static bool load_enemy_info(ns_save_data::str_items in_saves, const team_snapshot& in_snapshot);

  private:
    using response = lib_network::response;

    void onEnemyFindAns(const response& in_response);
    void enemy_get_npc(bool in_is_tuto);
    void onFindNpcAns(const response& in_response);
    bool enemy_get();
    void onEnemyGetAns(const response& in_response);
    void do_process_after_get();
    bool is_response_due() const;
    void set_fail();

    bool did_process_ = true;  // the search has its outcome
    bool is_npc_tuto_ = false;
};

}  // namespace ns_pvp
