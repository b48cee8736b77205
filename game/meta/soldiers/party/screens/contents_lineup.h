#pragma once
#include "game/meta/soldiers/party/screens/lineup_card.h"

class label;

namespace ns_party::lineup {

class entry_list;
class equip_list;

// The lineup editor that the entry screen of every battle mode embeds (the template party/contents_lineup).
// In NORMAL it shows the saved lineup. In EDIT taps and drags change party_mgr's edit copy, which only Save
// writes back. Hiding the editor abandons the copy.
class contents_lineup : public component {
  public:
    enum class mode { NORMAL, EDIT };

    void bind(binder& b) override;
    void init() override { set_mode(mode::NORMAL); }
    void listen() override;
    void became_inactive() override;

    // Call it whenever the screen is shown. An empty lineup opens in EDIT. False without a current preset.
    bool refresh();
    bool set_mode_edit();  // false when it is in EDIT already
    // For a start button: warns about an empty lineup, and opens EDIT when the warning is closed.
    bool check_not_empty();
    int preset() const { return preset_; }
    mode current_mode() const { return current_mode_; }

  private:
    void onEditClick() { set_mode_edit(); }
    void onSaveClick();
    void onCancelClick();
    void set_mode(mode in_mode);
    void make_list();
    void refresh_arrows();

    void onDrag(lineup_card& in_card, drag_phase in_phase, const pointer& in_finger);
    void begin_drag(const lineup_card& in_card, const pointer& in_finger);
    void aim_drag(const pointer& in_finger);
    void do_drop();
    void cancel_drag();

    ref<equip_list> equip_list_;
    ref<entry_list> entry_list_;
    ref<node> game_obj_btn_edit_, game_obj_btn_save_, game_obj_edit_mode_, game_obj_empty_;
    ref<label> txt_help_;
    int preset_ = -1;
    mode current_mode_ = mode::NORMAL;
};

}  // namespace ns_party::lineup
