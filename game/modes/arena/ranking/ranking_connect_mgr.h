#pragma once
#include "game/core/manager.h"
#include "game/modes/arena/ranking/ranking_mgr.h"
#include "game/net/http/response.h"

namespace ns_ranking {

// Fetches the board page by page. Nothing is cached, and one page is in flight at a time.
class ranking_connect_mgr : public manager<ranking_connect_mgr> {
  public:
    bool check_enable();
    // A reset begins a new list: a page still in flight for the old one is dropped when it arrives. False
    // while a page is in flight, after the last one, and for no league group.
    bool ranking_pvp_get(int in_start_index, bool in_is_reset, int in_league_group);

    // Drops rows beyond the last shown rank and those with a broken profile text.
    static std::vector<ranking_data_pvp> ranking_pvp_retrieve(const lib_network::response& in_response);

  private:
    void onRankingPvpGetAns(int in_list_number, const lib_network::response& in_response);

    int list_number_ = 0;
    bool is_ranking_get_end_ = false;
};

}  // namespace ns_ranking
