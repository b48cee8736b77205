#pragma once
#include "game/social/chat/chat_info.h"
#include "game/ui/lists/list_view_recycle_controller.h"

namespace ns_chat::big {

struct item_data {
    chat_info message;
    bool is_func_visible = false;  // the block and report buttons
};

// The stored messages without those of blocked players. It follows the newest one unless the player has
// scrolled up.
class list : public ns_list_view::list_view_recycle_controller_v<item_data> {
  public:
    void make_items(chat_enum::add_type in_add_type);  // rebuilds the rows from the store
    void follow_newest() { need_set_btm_ = true; }     // the next rebuild scrolls to the bottom
    bool is_at_btm() const;
    bool can_scroll() const { return content_pos_y_max() > 0; }
    void set_btm();
    bool toggle_func();  // false, with a notice, if no player's line is shown

  private:
    static constexpr float SCROLL_BTM_EPSILON = 1;

    float content_height() const;
    float content_pos_y() const;
    float content_pos_y_max() const;
    void set_content_pos_y(float in_y);

    bool need_set_btm_ = true;
    bool is_func_visible_ = false;
};

}  // namespace ns_chat::big
