/*
 * Offers the soldiers that a ticket can buy and exchanges the ticket for the chosen one. The base
 * popup handles the list and the choice; this class adds the use button. A click goes through the
 * ticket count, then the making of the reward, then a question to the player, and only a yes
 * reaches do_select.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "game/core/containers/args.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/soldiers/screens/pieces/soldier_choice.h"
#include "game/roster/soldiers/growth/util_select_ticket.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_soldier_ui::select_ticket {

using namespace ns_unit::soldier;

// Spends a select ticket on the grade S soldier of the player's choice. Opened with the ticket's goods type.
class soldier_select_ticket : public soldier_choice {
  public:
    void bind(binder& b) override {
        soldier_choice::bind(b);
        b.action("onUseClick", &soldier_select_ticket::onUseClick);
    }

    bool set_info(const args& in_args) override {
        // Stored first, because both the soldier list and ticket_count below depend on it.
        goods_type_ = convert_to_type(in_args, 0, goods_type::PICK_KEY_SOLDIER_S_SELECT);
        return show_soldiers(util_select_ticket::make_soldier_list(goods_type_), true,
                             format_text(lang_mgr::instance().get_text("PICK_KEY_SOLDIER_S_SELECT_HELP"),
                                         str_num(ticket_count())));
    }

  private:
    using goods_type = ns_goods::goods_enum::goods_type;

    int64_t ticket_count() const { return ns_user::user_info_mgr::instance().get_goods(goods_type_); }

    void onUseClick() {
        // Counted again at the click, since the number shown in the help text dates from the
        // opening.
        if (ticket_count() < 1) {
            ns_notice::refuse("NOT_ENOUGH_GOODS_TITLE");
            hide();
        } else if (const auto reward = util_select_ticket::make_reward(goods_type_, chosen())) {
            confirm(*reward);
        } else {
            // No reward could be made for this choice; the popup stays open so that another
            // soldier can be chosen.
            ns_notice::refuse();
        }
    }

    void confirm(const ns_reward::reward_data& in_reward) {
        const auto& lang = lang_mgr::instance();
        // A reward of type SOLDIER means that the player receives the soldier itself. Any other
        // type gets the question worded for a duplicate.
        const bool is_new = in_reward.type() == ns_reward::reward_enum::type::SOLDIER;
        const std::string question =
            format_text(lang.get_text(is_new ? "PICK_KEY_SOLDIER_S_SELECT_CONFIRM"
                                             : "PICK_KEY_SOLDIER_S_SELECT_CONFIRM_DUP"),
                        soldier_mgr::instance().str_name(chosen()),
                        ns_reward::reward_mgr::instance().str_reward(in_reward, true));
        // The soldier is copied into the callback, so the answer applies to the one named in the
        // question, whatever is chosen by then.
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            lang.get_text("PICK_KEY_SOLDIER_S_SELECT_TITLE"), question, *this,
            [this, soldier = chosen()] {
                // Closes only on success; after a failure the player is back at the list.
                if (util_select_ticket::do_select(goods_type_, soldier)) hide();
            },
            lang.get_text("PICK_KEY_SOLDIER_S_SELECT_BTN"));
    }

    goods_type goods_type_ = goods_type::NONE;
};
REGISTER_COMPONENT(ns_soldier_ui::select_ticket::soldier_select_ticket);

}  // namespace ns_soldier_ui::select_ticket
