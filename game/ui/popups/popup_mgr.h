#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "game/core/containers/args.h"
#include "game/core/manager.h"
#include "game/ui/popups/popup_enum.h"

class node;
namespace ns_reward {
class reward_data_list;
}

namespace ns_popup {

class popup;
struct popup_info;
struct question;

// Opens, finds and closes popups by index; at most one instance of each exists.
//
//     popup_mgr::instance().show(popup_enum::index::MAIL_DETAIL, {mail_index});
//
// Each popup's set_info documents its arguments.
class popup_mgr : public manager<popup_mgr> {
  public:
    using index = popup_enum::index;
    using layer = popup_enum::layer;

    // Opens it in the next frame. An open popup takes the new arguments and keeps its place; one that is
    // about to open keeps the first. Without a layer it uses its default one, or that of a popup that would
    // cover it there. Closing it before it has opened cancels the opening. False for an index that is only
    // reserved.
    bool show(index in_index, args in_args = {}, layer in_layer = layer::NONE);

    // False if it wasn't open yet.
    bool hide(index in_index, bool in_use_tween = true, bool in_use_esc = false);
    bool hide_all(bool in_is_only_real_popup, bool in_is_only_showing_index,
                  index in_except_index = popup_enum::NONE);
    bool hide_all(const std::vector<index>& in_indices);
    bool remove_item(index in_index);  // removes it without a fade or callbacks; every close ends here
    void reset();  // at a scene's start: drops what the last scene asked for, except for mere messages

    // ---- queries; a popup counts as shown while it fades
    bool is_show(index in_index) const { return get_item(in_index); }
    bool is_show(layer in_layer) const;
    bool is_loading(index in_index) const;  // whether it was asked for and isn't open yet
    bool is_opening() const;                // whether any but a transient message is about to open
    bool reset_loading(index in_index);
    bool is_hide_using_back_btn(index in_index) const;
    bool is_hide_enable_when_click(index in_index) const;
    bool is_show_hud_hide_popup(index in_except_index = popup_enum::NONE) const;
    bool is_show_anything() const;  // ignores transient messages
    bool is_show_anything_except(const std::vector<index>& in_indices) const;
    bool is_front_popup_exist(index in_index) const;  // whether another comes before it for the back key
    bool is_below_dialog(index in_index) const;       // whether one that the back key can't close covers it
    bool is_result_popup_showing() const;
    index last_showing_index() const;  // the one that the back key reaches first

    popup* get_item(index in_index) const;  // null for none
    std::vector<index> index_list() const;  // the open popups, in the back key's order
    node* get_layer(layer in_layer) const;  // the parent node of its popups; null if the scene has none
    node* get_layer(index in_index) const;
    bool move_to_top(index in_index);

    // ---- the common popups. Callbacks end with their owner; an empty text is refused. A message or question
    // waits until the one before it has been answered, or is read first if another popup covers that one.
    using callback = std::function<void()>;
    // With a callback for no it is a yes/no question; otherwise a message that any close confirms.
    bool show_common_popup(const referable& in_owner, question in_question);
    bool show_common_popup(std::string_view in_title, std::string_view in_text);
    bool show_common_popup(std::string_view in_title, std::string_view in_text, const referable& in_owner,
                           callback in_yes, callback in_no = {});
    // One labelled button, and a cross that cancels.
    bool show_common_confirm_popup(const referable& in_owner, question in_question);
    bool show_common_confirm_popup(std::string_view in_title, std::string_view in_text,
                                   const referable& in_owner, callback in_yes,
                                   std::string_view in_label = "@CONFIRM");
    bool show_common_reward_popup(std::string_view in_title, std::string_view in_text,
                                  const ns_reward::reward_data_list& in_rewards,
                                  bool in_is_hide_using_back_btn = true);
    // Confirms quitting, or whatever is asked, and pauses the game. Calling it while it is open closes it.
    bool show_exit_popup(const referable& in_owner, question in_question);
    bool show_exit_popup(const referable& in_owner, callback in_yes);

  private:
    struct request {
        index what;
        args opened_with;
        layer where;
        int64_t asked_in;  // the frame
    };

    routine open_in_turn();
    bool must_wait(const request& in_request) const;
    void open(const request& in_request);
    void add_to_back_key_order(popup& in_popup);
    layer find_layer(const popup_info& in_info) const;
    bool ask(index in_index, const referable& in_owner, question in_question);

    std::vector<ref<popup>> open_;  // the back key and the enter key reach the last
    std::vector<request> to_open_;  // in the order of asking, with the messages that wait for their turn
    routine_handle opening_;
};

}  // namespace ns_popup
