#pragma once
#include <cstdint>

#include "game/core/manager.h"

namespace ns_pvp {

// The battle summary that is sent with the result.
struct pvp_battle_log_data {
    static constexpr int ENEMY_TYPE_USER = 0, ENEMY_TYPE_NPC_TUTO = 1, ENEMY_TYPE_NPC_FALLBACK = 2;

    int enemy_type = ENEMY_TYPE_USER;
    int battle_time_ms = 0;
    int my_hp_pct = 0, enemy_hp_pct = 0;
    int enrage_stack = 0, exhaustion_stack = 0;
    int64_t my_damage = 0, enemy_damage = 0;  // dealt by each side
    int npc_weak_ratio = 100;                 // percent

    static int to_pct(float in_ratio);  // 0 to 100, halves to even
};

// Keeps the log of the last battle until the server has accepted it, so that a retry sends the same values.
class util_battle_log : public manager<util_battle_log> {
  public:
    void collect(float in_battle_time_sec);  // while the battle's teams and timers still exist
    void reset() { data_ = {}; }
    const pvp_battle_log_data& data() const { return data_; }

  private:
    pvp_battle_log_data data_;
};

}  // namespace ns_pvp
