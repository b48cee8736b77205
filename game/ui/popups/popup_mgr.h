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

// Opens, finds and closes the popups of the game, each by its index; there is one of each at most.
//
//     popup_mgr::instance().show(popup_enum::index::MAIL_DETAIL, {mail_index});
//
// What it is opened with is told by the popup's set_info.
class popup_mgr : public manager<popup_mgr> {
  public:
    using index = popup_enum::index;
    using layer = popup_enum::layer;

    static constexpr float LOADING_TIMEOUT_SEC = 15;
    static constexpr float LOADING_IS_SLOW_SEC = 0.3f;

    // In the next frame; in a pause, at once. One that is there takes what it is opened with and stays in its
    // place. Without a layer it opens on its own.
    bool show(index in_index, args in_args = {}, layer in_layer = layer::NONE);

    // Also calls off its loading. False when it isn't there.
    bool hide(index in_index, bool in_use_tween = true, bool in_use_esc = false);
    bool hide_all(bool in_is_only_real_popup, bool in_is_only_showing_index,
                  index in_except_index = index::NONE);
    bool hide_all(const std::vector<index>& in_indices);
    bool remove_item(index in_index);  // without a fade or a word to it; its own close ends here
    void reset();                      // a scene begins: what the last one asked for is forgotten

    // ---- questions; a popup is shown until it is gone, also while it fades
    bool is_show(index in_index) const { return get_item(in_index); }
    bool is_show(layer in_layer) const;
    bool is_loading(index in_index) const;
    bool reset_loading(index in_index);
    bool is_hide_using_back_btn(index in_index) const;
    bool is_hide_enable_when_click(index in_index) const;
    bool is_show_hud_hide_popup(index in_except_index = index::NONE) const;
    bool is_show_anything() const;  // messages don't count
    bool is_show_anything_except(const std::vector<index>& in_indices) const;
    bool is_front_popup_exist(index in_index) const;  // something opened after it
    bool is_result_popup_showing() const;
    index last_showing_index() const;  // the one that the back key reaches first

    popup* get_item(index in_index) const;  // null for none
    std::vector<index> index_list() const;  // of those that are there, in the order of their opening
    node* get_layer(layer in_layer) const;  // what its popups hang on; null when the scene has none
    node* get_layer(index in_index) const;
    bool move_to_top(index in_index);

    // ---- the common popups. Callbacks end with their owner; an empty text is refused.
    using callback = std::function<void()>;
    bool show_common_popup(std::string_view in_title, std::string_view in_text);
    // With a cancel callback it is a question with yes and no; else a message that any close confirms.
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
    // Whether to leave the game, or what the words say. The game pauses meanwhile. Asked while it is there,
    // it closes.
    bool show_exit_popup(const referable& in_owner, callback in_yes, callback in_no = {},
                         std::string_view in_title = "@EXIT", std::string_view in_text = "@EXIT_CONFIRM");

  private:
    // A template under way, and what for. A later request for the same popup is another load.
    struct load {
        int number;
        index what;
        args opened_with;
        layer where;
    };

    void onShow(index in_index, const args& in_args, layer in_layer);
    routine watch_load(int in_number);
    void onLoadComplete(int in_number, const prefab& in_template);
    popup* make_popup(const prefab& in_template, const load& in_load);
    load* find_load(int in_number);  // null once it is over
    void drop_load(int in_number);
    void add_showing_index_list(index in_index);
    void remove_showing_index_list(index in_index);

    std::vector<ref<popup>> items_;          // in the order of their opening
    std::vector<index> showing_index_list_;  // what the back key reaches, the oldest first
    std::vector<load> loads_;
    int last_load_ = 0;
    bool is_busy_shown_ = false;
};

}  // namespace ns_popup
