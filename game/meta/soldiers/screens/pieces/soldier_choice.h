#pragma once
#include <string_view>
#include <vector>

#include "game/ui/popups/popup.h"

class label;
namespace ns_unit::soldier {
struct soldier_data;
}

namespace ns_soldier_ui {

class brief_soldier;
namespace piece_sell {
class list;
}

// A popup in which the player chooses one soldier from a list.
class soldier_choice : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;

  protected:
    // Chooses the first. False, with a notice, for an empty list. With in_only_owned_pieces, a soldier's
    // pieces are hidden until it is unlocked.
    bool show_soldiers(const std::vector<const ns_unit::soldier::soldier_data*>& in_rows,
                       bool in_only_owned_pieces, std::string_view in_help);
    int chosen() const { return chosen_; }

  private:
    void select(int in_soldier);

    ref<brief_soldier> brief_;
    ref<piece_sell::list> list_;
    ref<label> txt_help_;
    bool only_owned_pieces_ = false;
    int chosen_ = -1;
};

}  // namespace ns_soldier_ui
