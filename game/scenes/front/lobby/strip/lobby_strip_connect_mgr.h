#pragma once
#include "game/core/manager.h"
#include "game/net/http/response.h"
#include "game/scenes/front/lobby/strip/lobby_strip_enum.h"

namespace ns_lobby_strip {

// The news strip's requests. Each returns whether it was queued.
class lobby_strip_connect_mgr : public manager<lobby_strip_connect_mgr> {
  public:
    bool strip_get();  // settings, notices, feed patterns and tips
    bool feed_get();
    bool feed_add(lobby_strip_enum::feed_type in_type, int in_param1, int in_param2);

    void onStripGetAns(const lib_network::response& in_response);
    void onFeedGetAns(const lib_network::response& in_response);
};

}  // namespace ns_lobby_strip
