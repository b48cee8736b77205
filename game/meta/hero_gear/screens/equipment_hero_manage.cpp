// The popup of one gear part: what it gives, its sockets, and the way on from its level.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/pointers.h"
#include "game/app/game_enum.h"
#include "game/battle/units/stat_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/payment.h"
#include "game/economy/goods/screens/goods_slots.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/screens/socket_rows.h"
#include "game/meta/hero_gear/screens/equipment_hero_slot_item.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/meta/hero_gear/util_levelup.h"
#include "game/ui/popups/popup.h"

namespace ns_equipment_hero::manage {

// The card: the part, its tier, and its stat now and at the next level.
class brief_info : public component {
  public:
    void bind(binder& b) override {
        b.part("gear", slot_item_);
        b.part("txt_tier", txt_tier_);
        b.part("txt_value", txt_value_);
        b.part("txt_next", txt_next_);
        b.part("txt_help", txt_help_);
    }

    // Returns false for a part without table data, before any text is touched; refresh then hides
    // the whole card.
    bool set_info(const equipment_hero_info& in_gear) {
        if (!in_gear.data()) return false;
        slot_item_->set_type(in_gear.type);
        set_text(txt_tier_, equipment_hero_mgr::str_tier(in_gear.tier()));
        set_text_color(txt_tier_, equipment_hero_mgr::get_color_tier(in_gear.tier()));
        set_text(txt_value_, str_value(in_gear));
        set_text(txt_help_, find_help_key(in_gear.stat_index()));

        // The next level is read from a copy whose total level is one higher, so the player's own
        // record stays as it is. When that copy has no table data there is no further level, and
        // the line is hidden.
        equipment_hero_info next = in_gear;
        ++next.lv_total;
        set_visible_obj(txt_next_, next.data() != nullptr);
        set_text(txt_next_,
                 format_text(lang_mgr::instance().get_text("EQUIPMENT_HERO_NEXT"), str_value(next)));
        return true;
    }

  private:
    // These keys have no "@" because str_value looks them up itself through get_text, to fill in
    // the number. The keys of find_help_key have one and go to set_text as they are. A stat
    // outside the six gives an empty key.
    static std::string_view find_stat_key(ns_unit::stat_enum::index in_stat) {
        using enum ns_unit::stat_enum::index;
        switch (in_stat) {
            case ATTACK: return "STAT_RATIO_ATK";
            case HP: return "STAT_RATIO_HP";
            case CRITICAL: return "STAT_RATIO_CRITICAL";
            case HIT: return "STAT_RATIO_HIT";
            case DEFENSE: return "STAT_RATIO_DEFENSE";
            case DODGE: return "STAT_RATIO_DODGE";
            default: return {};
        }
    }

    static std::string_view find_help_key(ns_unit::stat_enum::index in_stat) {
        using enum ns_unit::stat_enum::index;
        switch (in_stat) {
            case ATTACK: return "@GEAR_HELP_ATTACK";
            case HP: return "@GEAR_HELP_HP";
            case CRITICAL: return "@GEAR_HELP_CRITICAL";
            case HIT: return "@GEAR_HELP_HIT";
            case DEFENSE: return "@GEAR_HELP_DEFENSE";
            case DODGE: return "@GEAR_HELP_DODGE";
            default: return {};
        }
    }

    // "17(+5)": the value, and how much of it comes from the team's abilities.
    static std::string str_value_number(float in_table_value, float in_team_value) {
        // Both numbers are rounded before the subtraction, so that the bonus fits the total on
        // screen. With 12.4 from the table and 16.6 with the team, this gives 17 and 17 - 12 = 5,
        // while rounding the plain difference of 4.2 would give 4. A negative bonus takes the
        // colour for a loss.
        const BBNumber value = BBNumber::Round(BBNumber(in_team_value));
        const BBNumber bonus = value - BBNumber::Round(BBNumber(in_table_value));
        return value.ToString() +
               str_color(ns_unit::stat_mgr::str_diff_stat_using_value(bonus),
                         bonus < 0 ? game_enum::STR_COLOR_STAT_DOWN : game_enum::STR_COLOR_STAT_EMPHASIS);
    }

    static std::string str_value(const equipment_hero_info& in_gear) {
        // A stat of zero or less gives an empty text instead of a line with a zero in it.
        if (in_gear.stat_value() <= 0) return {};
        return format_text(lang_mgr::instance().get_text(find_stat_key(in_gear.stat_index())),
                           str_value_number(in_gear.stat_value_base(), in_gear.stat_value()));
    }

    ref<workshop::equipment_hero_slot_item> slot_item_;
    ref<label> txt_tier_, txt_value_, txt_next_, txt_help_;
};
REGISTER_COMPONENT(ns_equipment_hero::manage::brief_info);

// Opened with the part.
class equipment_hero_manage : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("title", txt_title_);
        b.part("card", brief_info_);
        b.part("sockets", slot_jewel_list_);
        b.parts("goods_cost", items_obj_cost_);
        b.part("levelup", game_obj_btn_levelup_list_);
        b.part("upgrade", game_obj_btn_upgrade_);
        b.part("lv_max", game_obj_lv_max_);
        b.parts("btn_levelup", btn_levelup_list_);
        b.action("onLevelupClick", &equipment_hero_manage::onLevelupClick);
        b.action("onLevelupBatchClick", &equipment_hero_manage::onLevelupBatchClick);
        b.action("onUpgradeClick", &equipment_hero_manage::onUpgradeClick);
    }

    void listen() override {
        // Whatever arguments an event carries are dropped, so events of different kinds can share
        // the one refresh.
        const auto refresh_on = [this](auto&... in_events) {
            (on(in_events, [this](auto...) { refresh(); }), ...);
        };
        auto& gear = equipment_hero_mgr::instance();
        auto& sockets = ns_jewel_equip::jewel_equip_mgr::instance();
        // Goods decide whether the buttons are grey, levels and tiers change the card, the price
        // and which button shows, and the socket events change the jewel rows.
        refresh_on(ns_goods::goods_mgr::instance().event_goods_refresh, gear.event_levelup_succ,
                   gear.event_upgrade_succ, sockets.event_equip_succ, sockets.event_unequip_succ);
    }

    // Needs the gear part as the first argument and returns false without it. It is also false
    // when the player has no record of that part.
    bool set_info(const args& in_args) override {
        if (in_args.count() == 0) return false;
        type_ = convert_to_type(in_args, 0, gear_part::WEAPON);
        return refresh();
    }

  private:
    // Rebuilds the whole popup from the current records, both on opening and after each event. A
    // missing record returns false before anything on screen has changed.
    bool refresh() {
        const auto* gear = equipment_hero_info_mgr_my::instance().get_item(type_);
        if (!gear) return false;
        set_text(txt_title_, equipment_hero_mgr::str_equipment(type_));
        // The card fills itself first and its result decides whether it is seen, so a part without
        // table data shows no card.
        set_visible_obj(brief_info_, brief_info_->set_info(*gear));
        slot_jewel_list_->make_items(type_);
        set_visible_obj(game_obj_lv_max_, gear->is_lv_total_max());
        set_visible_obj(game_obj_btn_upgrade_, util_upgrade::is_enable_upgrade(type_));
        // The level-up buttons appear only when there is a price to pay. The upgrade button above
        // has its own test, because that step is free.
        set_visible_obj(game_obj_btn_levelup_list_, set_info_cost(*gear));
        return true;
    }

    // Fills the price and tells whether there is one. Without a cost list it returns early and
    // leaves the old price and greying in place, which doesn't matter because refresh hides the
    // group that holds the buttons.
    bool set_info_cost(const equipment_hero_info& in_gear) {
        const auto costs = util_levelup::calc_levelup_cost_list(type_, in_gear.lv_total);
        if (!costs) return false;
        // Runs over the places on screen, not over the costs: with three places and two costs, the
        // third finds no cost and is hidden.
        for (int i = 0; i < std::ssize(items_obj_cost_); ++i) {
            const auto* cost = costs->get_item(i);
            set_visible_obj(items_obj_cost_[i], cost && items_obj_cost_[i]->set_info(*cost));
        }
        // The buttons share one test, the price of the next level, so they turn grey together.
        for (const auto& each : btn_levelup_list_) each->set_gray(!ns_goods::can_pay(*costs, false));
        // An empty cost list counts as no price and hides the buttons too.
        return costs->count() > 0;
    }

    // The free upgrade and these buttons share one place: a double tap doesn't go on with the other.
    void onLevelupClick() {
        // One level changes the buttons only when it makes the free upgrade due. The pointers are
        // told just in that case, so that tapping on for more levels isn't interrupted.
        if (util_levelup::do_levelup(type_) && util_upgrade::is_enable_upgrade(type_))
            pointers::content_changed();
    }
    void onLevelupBatchClick() {
        // After a batch, a success is enough to tell the pointers, without asking whether the
        // upgrade became due.
        if (util_levelup::do_levelup_batch(type_)) pointers::content_changed();
    }
    void onUpgradeClick() {
        if (util_upgrade::do_upgrade(type_)) pointers::content_changed();
    }

    // Set by set_info before the first refresh; the refresh and the three click handlers work on
    // this part.
    gear_part type_ = gear_part::NONE;
    ref<label> txt_title_;
    ref<brief_info> brief_info_;
    ref<ns_jewel::slot_jewel_list_type> slot_jewel_list_;
    std::vector<ref<ns_goods::goods_cost>> items_obj_cost_;
    std::vector<ref<button>> btn_levelup_list_;
    ref<node> game_obj_btn_levelup_list_, game_obj_btn_upgrade_, game_obj_lv_max_;
};
REGISTER_COMPONENT(ns_equipment_hero::manage::equipment_hero_manage);

}  // namespace ns_equipment_hero::manage
