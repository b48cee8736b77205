/*
 * A popup that shows granted rewards and cannot be closed at first. set_info makes the tiles
 * hidden in their cells, locks the popup, and starts one routine per tile to reveal it plus one
 * that unlocks the popup. Closing it refreshes the mailbox and asks for a review where the
 * arguments said so, then raises event_take_result_hided.
 */
#include "engine/scene/binder.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/screens/fit_scroll.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/social/prompts/review_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_reward::take_result {

// Reveals what was granted, one tile after another. Opened with the reward_data_list, whether the rewards
// went to the mailbox, and whether to ask for a review afterwards.
class reward_take_result : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("item", prefab_item_);
        b.part("scroll", scroll_);
        b.part("txt_help", txt_help_);
        b.part("close_msg", game_obj_close_msg_);
        b.part("btn_mail", game_obj_btn_mail_);
        b.action("onMailClick", &reward_take_result::onMailClick);
    }

    bool set_info(const args& in_args) override {
        const auto rewards = convert_to_type<reward_data_list>(in_args, 0);
        // All three arguments are required, and an empty call returns before the popup's state
        // changes.
        if (in_args.count() < 3 || !rewards.is_valid()) return false;
        is_msg_box_ = convert_to_type<bool>(in_args, 1);
        need_review_show_ = convert_to_type<bool>(in_args, 2);

        make_items(rewards);
        ns_sound::sound_helper::instance().play_effect_reward();
        // Reads is_msg_box_ when it unlocks later, so the flags above have to be set by then.
        set_closable(false);
        // Has to come before start_reveal, which it would otherwise cancel. Without it, an
        // unlock_after left from an earlier opening could end the new lock too soon.
        stop_all();
        start_reveal();
        return true;
    }

  private:
    static constexpr float SCROLL_HEIGHT_MAX = 590;  // four rows of four
    static constexpr float REVEAL_STEP_SEC = 0.05f;
    // The lock grows with the number of tiles: up to 3 tiles give 0.5 s, 4 give 0.8 s, and 5 or
    // more give the maximum of 1 s.
    static constexpr float LOCK_MIN_SEC = 0.5f, LOCK_MAX_SEC = 1, LOCK_PER_ITEM_SEC = 0.2f;
    static constexpr int LOCK_MIN_COUNT = 3;

    void make_items(const reward_data_list& in_rewards) {
        dispose_game_obj_list(cells_);
        for (const reward_data& reward : in_rewards.items()) {
            node* cell = prefab_item_.make();
            auto* tile = cell ? cell->find_below<list_reward>() : nullptr;
            if (!tile) continue;
            tile->set_info(reward);
            // Hides the tile inside the cell and not the cell itself, which is what reveal_after
            // later relies on.
            tile->body().set_active(false);  // the cell keeps its place in the grid
            cells_.push_back(cell);
        }
        // Comes after the loop, because the height is measured from the finished content.
        if (scroll_) fit_scroll(*scroll_, SCROLL_HEIGHT_MAX);
    }

    void start_reveal() {
        // The first tile appears at once, the fifth after 0.2 s and the sixteenth after 0.75 s.
        for (size_t i = 0; i < cells_.size(); ++i) start(reveal_after(cells_[i], i * REVEAL_STEP_SEC));
        const int count = static_cast<int>(cells_.size());
        start(unlock_after(count <= LOCK_MIN_COUNT ? LOCK_MIN_SEC
                                                   : std::min(count * LOCK_PER_ITEM_SEC, LOCK_MAX_SEC)));
    }

    // Static, with its own ref to the cell: make_items may dispose of the cells during the wait,
    // so the ref is tested before use.
    static routine reveal_after(ref<node> in_cell, float in_seconds) {
        // Skips the wait for the first tile, which is thus visible as soon as the popup opens.
        if (in_seconds > 0) co_await real_seconds(in_seconds);
        if (in_cell) set_visible_obj(ref(in_cell->find_below<list_reward>()), true);
    }

    routine unlock_after(float in_seconds) {
        co_await real_seconds(in_seconds);
        set_closable(true);
    }

    // Keeps the tap outside the popup, the close hint and the mail parts in step. The mail button
    // and its help text also need rewards that went to the mailbox.
    void set_closable(bool in_is_closable) {
        set_is_hide_when_click_dark_layer(in_is_closable);
        set_visible_obj(game_obj_close_msg_, in_is_closable);
        set_visible_obj(game_obj_btn_mail_, in_is_closable && is_msg_box_);
        set_visible_obj(txt_help_, in_is_closable && is_msg_box_);
    }

    void onMailClick() {
        if (did_click()) return;
        ns_message_box::message_box_mgr::instance().show_manage();
        hide();
    }

    // Runs the base part first and raises the event last, so listeners are called after the
    // mailbox and review requests have been made.
    bool hide_internal() override {
        popup::hide_internal();
        if (is_msg_box_) ns_message_box::message_box_connect_mgr::instance().refresh_after_delay();
        if (need_review_show_) ns_review::review_mgr::instance().check_show_request(false);
        reward_mgr::instance().event_take_result_hided.raise();
        return true;
    }

    row_maker prefab_item_;
    std::vector<ref<node>> cells_;
    ref<scroll_view> scroll_;
    ref<node> txt_help_, game_obj_close_msg_, game_obj_btn_mail_;
    bool is_msg_box_ = false;
    bool need_review_show_ = false;
};

}  // namespace ns_reward::take_result

REGISTER_COMPONENT(ns_reward::take_result::reward_take_result);
