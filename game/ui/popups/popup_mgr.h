#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "game/core/containers/args.h"
#include "game/core/manager.h"
#include "game/ui/popups/popup_enum.h"

class node;
class prefab;
namespace ns_reward {
class reward_data_list;
}

namespace ns_popup {

class popup;
struct popup_info;

// Opens, finds and closes popups by index; at most one instance of each exists.
//
//     popup_mgr::instance().show(popup_enum::index::MAIL_DETAIL, {mail_index});
//
// Each popup's set_info documents its arguments.
class popup_mgr : public manager<popup_mgr> {
  public:
    using index = popup_enum::index;
    using layer = popup_enum::layer;

    static constexpr float LOADING_TIMEOUT_SEC = 15;
    static constexpr float LOADING_IS_SLOW_SEC = 0.3f;

    // Opens it in the next frame, or at once during a pause. An open popup takes the new arguments and keeps
    // its place. Without a layer it uses its default one, or that of a popup that would cover it there.
    // Closing it before it has opened cancels the opening.
    bool show(index in_index, args in_args = {}, layer in_layer = layer::NONE);

    // False if it wasn't open yet.
    bool hide(index in_index, bool in_use_tween = true, bool in_use_esc = false);
    bool hide_all(bool in_is_only_real_popup, bool in_is_only_showing_index,
                  index in_except_index = popup_enum::NONE);
    bool hide_all(const std::vector<index>& in_indices);
    bool remove_item(index in_index);  // removes it without a fade or callbacks; every close ends here
    void reset();                      // at a scene change: drops the pending requests

    // ---- queries; a popup counts as shown while it fades
    bool is_show(index in_index) const { return get_item(in_index); }
    bool is_show(layer in_layer) const;
    bool is_loading(index in_index) const;
    bool is_opening() const;  // whether any but a transient message is about to open
    bool reset_loading(index in_index);
    bool is_hide_using_back_btn(index in_index) const;
    bool is_hide_enable_when_click(index in_index) const;
    bool is_show_hud_hide_popup(index in_except_index = popup_enum::NONE) const;
    bool is_show_anything() const;  // ignores transient messages
    bool is_show_anything_except(const std::vector<index>& in_indices) const;
    bool is_front_popup_exist(index in_index) const;  // whether another was opened after it
    bool is_below_dialog(index in_index) const;       // whether one that the back key can't close covers it
    bool is_result_popup_showing() const;
    index last_showing_index() const;  // the one that the back key reaches first

    popup* get_item(index in_index) const;  // null for none
    std::vector<index> index_list() const;  // the open popups, in opening order
    node* get_layer(layer in_layer) const;  // the parent node of its popups; null if the scene has none
    node* get_layer(index in_index) const;
    bool move_to_top(index in_index);

    // ---- the common popups. Callbacks end with their owner; an empty text is refused.
    using callback = std::function<void()>;
    bool show_common_popup(std::string_view in_title, std::string_view in_text);
    // With a cancel callback it is a yes/no question; otherwise a message that any close confirms.
    bool show_common_popup(std::string_view in_title, std::string_view in_text, const referable& in_owner,
                           callback in_ok, callback in_cancel = {}, bool in_is_hide_using_back_btn = true,
                           bool in_is_use_close_btn = false);
    // One labelled button, and a cross that cancels.
    bool show_common_confirm_popup(std::string_view in_title, std::string_view in_text,
                                   const referable& in_owner, callback in_ok, callback in_cancel = {},
                                   std::string_view in_confirm_text = {},
                                   bool in_is_hide_using_back_btn = true);
    bool show_common_reward_popup(std::string_view in_title, std::string_view in_text,
                                  const ns_reward::reward_data_list& in_rewards,
                                  bool in_is_hide_using_back_btn = true);
    // Confirms quitting, or whatever the given text asks, and pauses the game. Calling it while it is open
    // closes it.
    bool show_exit_popup(const referable& in_owner, callback in_yes, callback in_no = {},
                         std::string_view in_title = "@EXIT", std::string_view in_text = "@EXIT_CONFIRM");

  private:
    // A pending template load. A later request for the same popup is a separate load.
    struct load {
        int number;
        index what;
        args opened_with;
        layer where;
    };

    // A request to open a popup, until the next frame.
    struct request {
        int number;
        index what;
    };

    void onShow(index in_index, const args& in_args, layer in_layer);
    layer find_layer(const popup_info& in_info) const;
    routine watch_load(int in_number);
    void onLoadComplete(int in_number, const prefab& in_template);
    popup* make_popup(const prefab& in_template, const load& in_load);
    load* find_load(int in_number);  // null once it has finished
    void drop_load(int in_number);
    void add_showing_index_list(index in_index);
    void remove_showing_index_list(index in_index);

    std::vector<ref<popup>> items_;          // in opening order
    std::vector<index> showing_index_list_;  // the back-key stack, oldest first
    std::vector<request> requests_;
    std::vector<load> loads_;
    int last_number_ = 0;  // of the requests and loads
    bool is_busy_shown_ = false;
};

}  // namespace ns_popup
