/*
 * Lets the player pick an amount from 1 to the most that can be summoned, and passes it to
 * do_summon. The slider holds the amount; the description text and the yes button both read it
 * from there. Each change of the slider rewrites the text.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/screens/amount_slider.h"
#include "game/roster/soldiers/growth/util_select_ticket.h"
#include "game/ui/popups/popup.h"

namespace ns_soldier_ui::summon_ticket {

namespace util_select_ticket = ns_unit::soldier::util_select_ticket;

// Asks how many random grade S tickets to use. Opened with the ticket's goods type.
class summon_ticket_amount : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("title", txt_title_);
        b.part("txt_desc", txt_desc_);
        b.part("amount", amount_slider_);
        b.action("onYesClick", &summon_ticket_amount::onYesClick);
    }
    void listen() override { on(amount_slider_->event_value_changed, &summon_ticket_amount::refresh_desc); }

    bool set_info(const args& in_args) override {
        goods_type_ = convert_to_type(in_args, 0, util_select_ticket::goods_type::NONE);
        const int count_max = util_select_ticket::get_summon_count_max(goods_type_);
        // If the slider refuses the range, set_info fails as well, before any text is set.
        if (!amount_slider_->set_info(1, count_max)) return false;
        amount_slider_->set_value_current(1);
        // With a maximum of 1 there is nothing to choose. The hidden slider still holds the 1 set
        // above, which onYesClick reads.
        set_visible_obj(amount_slider_, count_max > 1);
        set_text(txt_title_, ns_goods::goods_mgr::instance().str_goods(goods_type_));
        // Called directly so that the first text does not depend on the slider reporting a change.
        refresh_desc();
        return true;
    }

  private:
    void refresh_desc() {
        set_text(txt_desc_, format_text(lang_mgr::instance().get_text("PICK_KEY_SOLDIER_S_CONFIRM"),
                                        str_num(amount_slider_->value_current())));
    }

    void onYesClick() {
        // Read at the click from the same slider as the text, so the number used is the number
        // shown.
        util_select_ticket::do_summon(goods_type_, amount_slider_->value_current());
        hide();
    }

    ref<label> txt_title_, txt_desc_;
    ref<ns_item::amount_slider> amount_slider_;
    util_select_ticket::goods_type goods_type_ = util_select_ticket::goods_type::NONE;
};
REGISTER_COMPONENT(ns_soldier_ui::summon_ticket::summon_ticket_amount);

}  // namespace ns_soldier_ui::summon_ticket
