#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_keys.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/soldiers/screens/pieces/piece_list.h"
#include "game/meta/soldiers/widgets/brief_soldier.h"
#include "game/roster/soldiers/growth/util_select_ticket.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_soldier_ui::select_ticket {

using namespace ns_unit::soldier;

// Spends a select ticket on the grade S soldier of the player's choice. Opened with the ticket's goods type.
class soldier_select_ticket : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("brief", brief_);
        b.part("piece_list", list_);
        b.part("txt_help", txt_help_);
        b.action("onUseClick", &soldier_select_ticket::onUseClick);
    }
    void listen() override { on(soldier_mgr::instance().event_piece_select, &soldier_select_ticket::select); }

    bool set_info(const args& in_args) override {
        goods_type_ = convert_to_type(in_args, 0, goods_type::PICK_KEY_SOLDIER_S_SELECT);
        const auto rows = util_select_ticket::make_soldier_list(goods_type_);
        if (rows.empty()) return ns_notice::refuse(lang_enum::SOLDIER_PIECE_SELECT_EMPTY);
        list_->make_items(rows, true);
        select(rows.front()->index);
        set_text(txt_help_,
                 format_text(lang_mgr::instance().get_text(lang_enum::PICK_KEY_SOLDIER_S_SELECT_HELP),
                             str_num(ticket_count())));
        return true;
    }

  private:
    using goods_type = ns_goods::goods_enum::goods_type;

    int64_t ticket_count() const { return ns_user::user_info_mgr::instance().get_goods(goods_type_); }

    void select(int in_soldier) {
        const soldier_data* row = soldier_mgr::instance().get_data(in_soldier);
        if (!row) return;
        chosen_ = in_soldier;
        if (soldier_info_mgr_my::instance().is_alive(chosen_))
            brief_->set_info(chosen_);
        else
            brief_->set_info(*row);
        list_->show_selection(chosen_);
    }

    void onUseClick() {
        if (ticket_count() < 1) {
            ns_notice::refuse(lang_enum::NOT_ENOUGH_GOODS_TITLE);
            hide();
        } else if (const auto reward = util_select_ticket::make_reward(goods_type_, chosen_)) {
            confirm(*reward);
        } else {
            ns_notice::refuse();
        }
    }

    void confirm(const ns_reward::reward_data& in_reward) {
        const auto& lang = lang_mgr::instance();
        const bool is_new = in_reward.type() == ns_reward::reward_enum::type::SOLDIER;
        const std::string question =
            format_text(lang.get_text(is_new ? lang_enum::PICK_KEY_SOLDIER_S_SELECT_CONFIRM
                                             : lang_enum::PICK_KEY_SOLDIER_S_SELECT_CONFIRM_DUP),
                        soldier_mgr::instance().str_name(chosen_),
                        ns_reward::reward_mgr::instance().str_reward(in_reward, true));
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            lang.get_text(lang_enum::PICK_KEY_SOLDIER_S_SELECT_TITLE), question, *this,
            [this, soldier = chosen_] {
                if (util_select_ticket::do_select(goods_type_, soldier)) hide();
            },
            {}, lang.get_text(lang_enum::PICK_KEY_SOLDIER_S_SELECT_BTN));
    }

    ref<brief_soldier> brief_;
    ref<piece_sell::list> list_;
    ref<label> txt_help_;
    goods_type goods_type_ = goods_type::NONE;
    int chosen_ = -1;
};
REGISTER_COMPONENT(ns_soldier_ui::select_ticket::soldier_select_ticket);

}  // namespace ns_soldier_ui::select_ticket
