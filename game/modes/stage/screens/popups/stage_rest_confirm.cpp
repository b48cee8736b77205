/*
 * Asks before the party rests, and chooses between a food button and an ad button by how often the
 * run has rested. The food button calls util_rest::do_rest() directly, while the ad button only
 * starts the ad, whose reward does the resting. refresh_gray() runs on opening and on each ad
 * refresh event, and both click handlers check again whether a rest would help, this time with a
 * notice.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_enum.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/modes/stage/stage_enum.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/steps/util_rest.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"

namespace ns_stage::rest_confirm {

// Asks before a rest. The first one of a run costs food, the second food and an ad.
class stage_rest_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.part("btn_action_free", btn_action_free_);
        b.part("btn_action_ad", btn_action_ad_);
        b.action("onActionFreeClick", &stage_rest_confirm::onActionFreeClick);
        b.action("onActionAdClick", &stage_rest_confirm::onActionAdClick);
    }

    // Whether an ad can be watched may change while the popup is open, so the gray state follows
    // the ad manager.
    void listen() override { on(ns_ad::ad_mgr::instance().event_refresh, &stage_rest_confirm::refresh_gray); }

    bool set_info(const args&) override {
        const int rests = stage_info_mgr::instance().use_count_rest();
        if (rests < 0 || rests >= stage_enum::REST_COUNT_MAX) return false;
        // A count of 0 gives the food button, and 1 up to REST_COUNT_MAX - 1 the ad button. From
        // REST_COUNT_MAX on the popup does not open.
        const bool is_ad = rests > 0;

        const std::string percent =
            str_percent_after_convert(stage_enum::HP_ADD_RATIO_REST, {.decimals = 2, .has_sign = false});
        const std::string desc = format_text(lang_mgr::instance().get_text("REST_CONFIRM"), percent);
        // The ad button is a plain button without a price, so the food cost is added to the text.
        set_text(txt_desc_, is_ad ? desc + "\n" + str_cost_ad() : desc);
        set_visible_obj(btn_action_ad_, is_ad);
        set_visible_obj(btn_action_free_, !is_ad);
        // The cost is set even when this button is hidden, and before refresh_gray(), which reads
        // its interactable() for the ad button as well.
        btn_action_free_->set_info(util_rest::make_cost(), true);
        refresh_gray();
        return true;
    }

  private:
    void refresh_gray() {
        // Passing false keeps this silent, because it runs without the player having clicked.
        const bool can_rest = btn_action_free_->interactable() && would_heal_anyone(false);
        btn_action_free_->body().get<button>()->set_gray(!can_rest);
        btn_action_ad_->set_gray(
            !can_rest || !ns_ad::ad_mgr::instance().can_start_watch(ns_ad::ad_enum::index::STAGE_REST));
    }

    static std::string str_cost_ad() {
        auto& goods = ns_goods::goods_mgr::instance();
        const auto cost = util_rest::make_cost();
        const std::string held = str_num(goods.get_value(cost.type(), cost.index()));
        // The arguments are the name of the good, the price and the amount held. The amount held
        // is coloured when it does not cover the price.
        return format_text(
            lang_mgr::instance().get_text("REST_CONFIRM_COST"),
            goods.str_goods(ns_goods::goods_enum::goods_type_etc::FOOD), cost.str_value(),
            goods.has_goods(cost, false) ? held : str_color(held, game_enum::STR_COLOR_STAT_DOWN));
    }

    static bool would_heal_anyone(bool in_need_notice) {
        const auto living = ns_team::util_team_my::instance().get_unit_list();
        // all_of is true for an empty list, so without this line an empty party would count as
        // fully healed and the rest would be refused.
        if (living.empty()) return true;
        const bool is_everyone_fit = std::ranges::all_of(living, &ns_unit::unit::is_hp_max);
        if (!is_everyone_fit && !std::ranges::all_of(living, &ns_unit::unit::is_heal_blocked)) return true;
        // Without in_need_notice this is false at once and shows nothing. Otherwise the notice
        // names the reason, full health coming before blocked healing.
        return in_need_notice &&
               ns_notice::refuse(is_everyone_fit ? "PARTY_HP_FULL" : "ABILITY_HEAL_BLOCK_SOLDIER");
    }

    void onActionFreeClick() {
        if (did_click() || !would_heal_anyone(true)) return;
        // Only a rest that did not happen needs closing here.
        if (!util_rest::do_rest(false)) hide();  // a rest that happens closes this itself
    }

    // The ad's reward rests the party.
    void onActionAdClick() {
        // The food is checked before the ad starts, so that nobody watches one for a rest they
        // cannot pay for. The true asks for a notice if food is short.
        if (did_click() || !would_heal_anyone(true) ||
            !ns_goods::goods_mgr::instance().has_goods(util_rest::make_cost(), true))
            return;
        ns_ad::ad_mgr::instance().check_show_ad(ns_ad::ad_enum::index::STAGE_REST, -1, -1, true);
    }

    ref<label> txt_desc_;
    ref<btn_buy> btn_action_free_;
    ref<button> btn_action_ad_;
};
REGISTER_COMPONENT(ns_stage::rest_confirm::stage_rest_confirm);

}  // namespace ns_stage::rest_confirm
