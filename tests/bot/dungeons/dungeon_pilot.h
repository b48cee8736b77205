#pragma once
#include <optional>

#include "tests/bot/fight_log.h"
#include "tests/bot/pilot.h"
#include "tests/bot/shop/shopper.h"

namespace bot {

// What playing either dungeon shares: the way in from the main lobby, the lineup, the shop and the popups. A
// subclass decides in the dungeon's lobby, where it also audits what was booked; a wrong booking is logged as
// an error.
class dungeon_pilot : public pilot {
  public:
    void watch() override;
    move next_move() override;
    std::string progress() const override { return progress_; }
    std::string result() const override { return result_; }

  protected:
    // The card is the mode's in the list of dungeons.
    dungeon_pilot(player& inout_player, policy in_policy, std::string in_card);

    virtual void watch_lobby() = 0;  // while the dungeon's lobby is the top screen
    virtual move lobby_move() = 0;
    virtual void watch_run() {}
    virtual move run_move() { return {}; }
    // Whether the node shows this text, in whichever language random taps have chosen.
    static bool reads(std::string_view in_path, std::string_view in_key);

    player& player_;
    std::string result_;
    fight_log fights_;
    int run_count_ = 0;  // runs or tries begun; a restart begins another

  private:
    move lineup_move();

    shopper shopper_;
    std::string card_, progress_;
    bool is_in_run_ = false, has_picked_lineup_ = false;
};

// One run through the Mimic Cellar, opening every chest. It ends in clear, defeat, or dropped by a restart.
class mimic_pilot : public dungeon_pilot {
  public:
    mimic_pilot(player& inout_player, policy in_policy)
        : dungeon_pilot(inout_player, in_policy, "mode_mimic") {}

    bool is_saved_in(std::string_view in_file) const override;
    std::string report() const override;

  private:
    struct ledger {
        double keys = 0, gold = 0, stones = 0;
        static ledger read();
    };

    void watch_lobby() override;
    move lobby_move() override;
    void watch_run() override;
    move run_move() override;

    ledger before_;
    int floor_ = 0;
    double gold_per_chest_ = 0, stones_per_mimic_ = 0;
    int chests_ = 0, mimics_ = 0;
    bool has_met_boss_ = false;
    std::optional<bool> was_shown_clear_;  // none when a restart swallowed the result
};

// Climbs Vell Tower for as long as rested soldiers, the day's free recovery and the sand last.
class tower_pilot : public dungeon_pilot {
  public:
    tower_pilot(player& inout_player, policy in_policy)
        : dungeon_pilot(inout_player, in_policy, "mode_tower") {}

    bool is_saved_in(std::string_view in_file) const override;
    std::string report() const override;

  private:
    struct standing {
        int floor = 0, resting = 0;
        int64_t essence = 0;
        static standing read();
    };

    void watch_lobby() override;
    move lobby_move() override;
    void audit_try(const standing& in_now) const;
    static bool has_rested_party();
    bool can_recover() const;

    standing last_;
    int first_floor_ = 0, booked_tries_ = 0, run_count_at_booking_ = 0;
};

}  // namespace bot
