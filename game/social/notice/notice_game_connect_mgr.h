#pragma once
#include "game/core/manager.h"

namespace lib_network {
class response;
}

namespace ns_notice_game {

// The notice board's requests.
class notice_game_connect_mgr : public manager<notice_game_connect_mgr> {
  public:
    bool notice_get();
    bool detail_get(int in_type);
    // Replaces the list by the notice section of any response.
    void notice_retrieve(const lib_network::response& in_response, int& inout_index);

  private:
    void onNoticeGetAns(const lib_network::response& in_response);
    void onDetailGetAns(const lib_network::response& in_response);
};

}  // namespace ns_notice_game
