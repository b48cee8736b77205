/*
 * Shows the chance and food price of fleeing, and attempts the escape on a click. set_info() works
 * out both before the popup opens, and returns false when there is no chance at all or the buy
 * button rejects the price.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_data.h"
#include "game/modes/stage/stage_enum.h"
#include "game/modes/stage/steps/util_escape.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/popups/popup.h"

namespace ns_stage::escape_confirm {

// Shows the chance and the cost of fleeing.
class stage_escape_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.part("btn_action", btn_action_);
        b.action("onActionClick", &stage_escape_confirm::onActionClick);
    }

    bool set_info(const args&) override {
        const float prob = util_escape::calc_prob();
        if (prob <= 0) return false;

        const auto& lang = lang_mgr::instance();
        // calc_prob() is capped for display only, so a chance of 1.2 reads the same as 1.0.
        const std::string percent =
            str_percent_after_convert(std::min(prob, 1.0f), {.decimals = 2, .has_sign = false});
        set_text(txt_desc_, format_text("{0}\n({1})", lang.get_text("ESCAPE_DESC"),
                                        format_text(lang.get_text("SUCC_PROB"), percent)));
        // The button's own result decides whether the popup opens, so the price must be set last.
        return btn_action_->set_info(
            {ns_goods::goods_enum::goods_type_etc::FOOD, stage_enum::FOOD_SUB_ESCAPE});
    }

  private:
    void onActionClick() {
        // The popup closes only when do_escape() returns true. An earlier click stops the test
        // before a second attempt is made.
        if (!did_click() && util_escape::do_escape()) hide();
    }

    ref<label> txt_desc_;
    ref<btn_buy> btn_action_;
};
REGISTER_COMPONENT(ns_stage::escape_confirm::stage_escape_confirm);

}  // namespace ns_stage::escape_confirm
