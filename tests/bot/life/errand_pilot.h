#pragma once

#include <span>

#include "tests/bot/life/errands.h"

namespace bot {

// Returns to the lobby from wherever the game stands, and runs each of the errands that is due. It is "done"
// in the free lobby, and "in_run" where the game leads into a run instead.
class errand_pilot : public pilot {
  public:
    errand_pilot(player& inout_player, std::vector<errand> in_errands)
        : player_(inout_player), errands_(std::move(in_errands)) {}

    void watch() override;
    move next_move() override;
    std::string progress() const override;
    bool is_saved_in(std::string_view in_file) const override;
    std::string result() const override { return result_; }
    std::string report() const override { return {}; }

  private:
    move lobby_move();
    move leave_move();

    player& player_;
    std::vector<errand> errands_;
    size_t next_ = 0;  // a restart in the middle of an errand begins it again
    bool has_arrived_ = false;
    double lobby_since_ = 0;
    std::string result_;
};

}  // namespace bot
