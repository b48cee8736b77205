#pragma once

#include <map>
#include <string>

#include "engine/base/owner.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"

class game_host;
namespace server {
class service;
}

namespace bot {

// Audits a life. Whatever the player had at a kill must be there after the next login, or an error is
// logged; and what each source has paid must match the player's progress.
class ledger : owner {
  public:
    using goods = ns_goods::goods_enum::goods_type;
    static constexpr int64_t TICKS_PER_HOUR = 36'000'000'000;

    ledger(game_host& inout_host, server::service& inout_server);
    ~ledger() override;

    void before_kill();
    void after_start();
    void compare_once_loaded();  // call it often
    // A cleared stage was played again, and pays again. A kill can swallow the result of a won run.
    void note_replay(int in_stage, bool in_is_won, bool in_can_be_swallowed);
    std::string audit() const;   // the wrong bookings, or nothing; call it in the free lobby
    std::string report() const;  // the rubies by source
    static std::string quest();  // the current guide quest's id

  private:
    using stores = std::map<std::string, std::string>;

    static stores read_stores();
    void note_arena_run_end();
    int64_t booked(goods in_goods, std::string_view in_reason) const;  // under reasons that begin so

    game_host& host_;
    server::service& server_;
    int64_t start_ticks_;
    stores at_kill_;                                          // empty once they are compared
    std::map<std::pair<int, std::string>, int64_t> changes_;  // by goods and reason
    int64_t replay_rubies_ = 0, doubtful_rubies_ = 0;
    std::map<int64_t, int> arena_coins_due_;  // by the seed of the run that the server has ended
};

}  // namespace bot
