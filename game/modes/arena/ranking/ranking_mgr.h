#pragma once
#include <string>
#include <vector>

#include "engine/base/event.h"
#include "game/core/manager.h"

namespace ns_ranking {

struct ranking_enum {
    static constexpr int LEAGUE_GROUP_NONE = -1, LEAGUE_GROUP_MASTER = 5;  // bronze is 1
    static constexpr int RANKER_MAX = 3;                                   // ranks with a medal
    static constexpr int RANK_SHOW_MAX = 50;
    static constexpr int NAME_LEN_MAX = 10;  // characters of a brief name
};

// One row of the arena's board.
struct ranking_data_pvp {
    int index = -1;  // its position in the server's list
    std::string uid, name;
    int rank = -1, score = -1, league = -1;
    int team_lv = -1, skin = -1, profile = -1;

    bool is_npc() const { return uid.starts_with("cpu_"); }
};

// Opens the ranking board, and formats what rankings show. The arena's board is the only one.
class ranking_mgr : public manager<ranking_mgr> {
  public:
    event<const std::vector<ranking_data_pvp>&> event_pvp_ranking_refresh;  // one page; empty at the end

    bool check_use_enable(bool in_need_notice) const;
    bool show_manage();  // once the server has said that the board is open
    bool show_manage_after_packet(bool in_is_open);
    bool show_reward_overview_pvp();

    static int get_league_group(int in_league);
    static bool is_ranker(int in_rank) { return in_rank >= 1 && in_rank <= ranking_enum::RANKER_MAX; }
    // Shortened, and marked if it is the player's own.
    static std::string str_name(std::string_view in_name, std::string_view in_uid);
    static std::string str_rank(int in_rank, bool in_is_only_num);  // "-" below 1
    static std::string str_score(int in_score, bool in_is_only_num);
};

}  // namespace ns_ranking
