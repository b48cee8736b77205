#pragma once
#include "game/core/manager.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/arena/pvp_enum.h"

namespace ns_pvp {

// Plays the arena's runs.
// to be built with game/modes/arena
class pvp_mgr : public manager<pvp_mgr> {
  public:
    static constexpr int key_count_refresh = 4;  // given every day
    static constexpr int key_count_max = 5;

    static std::string str_round(int in_round) {  // empty below 1
        return in_round < 1 ? std::string()
                            : format_text(lang_mgr::instance().get_text("ROUND_NO"), in_round);
    }

    event<> event_cooltime_refresh_shop;
    int season() const { return -1; }     // -1 until the server has named one
    int my_league() const { return -1; }  // 1 to 27; -1 without an arena record
    static pvp_enum::league_type get_league_type(int in_league) {
        constexpr int LEAGUES_PER_TYPE = 5, LEAGUE_MAX = 27;
        if (in_league < 1 || in_league > LEAGUE_MAX) return pvp_enum::league_type::NONE;
        return std::min(static_cast<pvp_enum::league_type>((in_league - 1) / LEAGUES_PER_TYPE),
                        pvp_enum::league_type::MASTER);
    }

    // Multiplies the attack and HP of a computer-made opponent's soldiers; 0 for a real opponent.
    float npc_weak_ratio() const { return npc_weak_ratio_; }
    void set_npc_weak_ratio(float in_ratio) { npc_weak_ratio_ = in_ratio; }
    std::string str_league(int /*in_league*/, bool /*in_is_brief*/) const { return {}; }

  private:
    float npc_weak_ratio_ = 0;
};

// The arena's countdowns.
// to be built with game/modes/arena
class pvp_cooltime_info_mgr : public manager<pvp_cooltime_info_mgr> {
  public:
    int remain_sec_int_shop() const { return -1; }
};

}  // namespace ns_pvp
