// The two pages of the damage test popup.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/toggle.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/bonuses/util_value.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_damage_debug.h"
#include "game/roster/monsters/monster.h"
#include "game/roster/soldiers/battle/soldier_list.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/lists/dd_abstract.h"
#include "game/ui/tabs/part_abstract.h"

namespace ns_test::damage {

using ns_equipment::equipment_info;
using ns_equipment::equipment_info_mgr_my;
using ns_unit::unit;
using ns_unit::soldier::soldier_info_mgr_my;
using item_texts = ns_equipment::util_str;

// Lists backpack items by inventory index. The index is looked up again whenever the item is
// needed, so no item pointer is kept between the list and its use.
class dd_equipment : public dd_abstract<int> {
    void init_type_list() override {
        const int preset = ns_equipment_equip::equipment_equip_info_mgr_my::instance().current_preset();
        for (const auto* each : equipment_info_mgr_my::instance().make_info_list_all(preset)) {
            // Items whose scene does not count as a game scene are left out of the list.
            if (ns_scene::scene_mgr::is_scene_game(each->scene_index()))
                type_list_.push_back(each->inventory_index());
        }
    }

    std::string str_type(const int& in_index) const override {
        const equipment_info* info = equipment_info_mgr_my::instance().get_info(in_index);
        // The item may no longer be found under an index listed earlier; its entry text is then
        // empty.
        if (!info) return {};
        // The tier is stored from zero, so tier 0 reads as "tier 1".
        return format_text("{0} / tier {1} / lv {2} / {3}", item_texts::str_type(info->type()),
                           info->tier() + 1, info->compose_lv_view(),
                           item_texts::str_main_type(info->main_type()));
    }
};
REGISTER_COMPONENT(ns_test::damage::dd_equipment);

// Lists the alive soldiers by soldier index. The page uses the same number to find both the saved
// soldier and the one on the battle team.
class dd_soldier : public dd_abstract<int> {
    void init_type_list() override {
        for (const auto* each : soldier_info_mgr_my::instance().alive_list())
            type_list_.push_back(each->soldier_index());
    }

    std::string str_type(const int& in_index) const override {
        return ns_unit::soldier::soldier_mgr::instance().str_name(in_index);
    }
};
REGISTER_COMPONENT(ns_test::damage::dd_soldier);

// A dropdown, a critical toggle, and the result of the last run.
class part_damage : public part_abstract {
  public:
    void bind(binder& b) override {
        b.part("dd", dd_);
        b.part("txt_brief", txt_brief_);
        b.part("txt_desc", txt_desc_);
        b.part("toggle_critical", toggle_critical_);
        b.action("onApplyClick", &part_damage::onApplyClick);
    }

    void listen() override {
        // Both pages subscribe to this one event, so a page that is not active must ignore a
        // result meant for the other.
        on(game_event_mgr::instance().event_debug_damage, [this](const std::string& in_text) {
            if (body().is_active()) show_result(in_text);
        });
        if (!dd_) return;
        // A result belongs to the entry it was run for, so a new choice clears it; the refresh
        // then rewrites the brief for the new entry.
        on(dd_->event_select, [this](int) {
            show_result("");
            force_refresh();
        });
    }

  protected:
    virtual std::string str_brief() const { return {}; }
    // Reports through show_result or run_formula. If it returns without either, the result stays
    // blank.
    virtual void do_apply() = 0;

    // -1 for an empty dropdown, whose current value would read as 0.
    int chosen() const { return dd_->get_list_index(dd_->current_type()) < 0 ? -1 : dd_->current_type(); }
    void show_result(std::string_view in_text) { set_text(txt_desc_, in_text); }
    static const ns_team::util_team_abstract* team() {  // null outside a battle scene
        return ns_battle::battle_mgr::instance().get_util_team(ns_team::team_enum::team_type::MY_TEAM);
    }

    // The target is a default monster, which has only the base defence.
    void run_formula(const unit& in_attacker, ns_unit::damage_input in_hit) const {
        // in_hit is this function's own copy, so a caller fills in only what its attacker adds,
        // and the toggle and main flag are set here for every run.
        in_hit.is_critical = toggle_critical_->is_on();
        in_hit.is_main = true;
        const ns_unit::monster::monster target;
        // The text is not written to the label here. It goes out through the event and comes back
        // to the handler set up in listen(), which shows it on the active page.
        game_event_mgr::instance().event_debug_damage.raise(ns_unit::util_damage::str_debug_damage(
            ns_scene::scene_enum::index::GAME, in_attacker, target, in_hit));
    }

  private:
    void refresh_contents(const args&) override { set_text(txt_brief_, str_brief()); }
    void onApplyClick() {
        // Cleared before the run, so that a do_apply that ends early does not leave the previous
        // result standing as if it were new.
        show_result("");
        do_apply();
    }

    ref<dd_abstract<int>> dd_;
    ref<label> txt_brief_, txt_desc_;
    ref<toggle> toggle_critical_;
};

namespace equipment {

// Tests one backpack item. A weapon goes through the damage formula with the hero as attacker; a
// shield, armor or potion has its own value calculation printed for a defender.
class part_equipment : public part_damage {
    using main_type = ns_equipment::equipment_enum::main_type;

    // An empty dropdown looks up -1. Both callers handle a null result: the brief becomes empty
    // and do_apply reports it.
    const equipment_info* chosen_item() const { return equipment_info_mgr_my::instance().get_info(chosen()); }

    std::string str_brief() const override {
        const equipment_info* info = chosen_item();
        if (!info) return {};
        const bool is_equipped = ns_equipment_equip::equipment_equip_info_mgr_my::instance().is_equipped(
            info->preset(), info->inventory_index());
        return format_text("equip {0} / {1} / {2}", is_equipped ? "True" : "False", info->str_compose_lv(),
                           item_texts::str_main_type(info->main_type()));
    }

    void do_apply() override {
        const equipment_info* info = chosen_item();
        if (!info) return show_result("equipment_info is null");
        switch (info->main_type()) {
            case main_type::WEAPON: return apply_weapon(*info);
            case main_type::SHIELD: return apply_defence(*info, ns_equipment::util_value::str_debug_shield);
            case main_type::ARMOR: return apply_defence(*info, ns_equipment::util_value::str_debug_hp_max);
            case main_type::POTION: return apply_defence(*info, ns_equipment::util_value::str_debug_heal);
            default:
                show_result(
                    format_text("unsupported main_type : {0}", item_texts::str_main_type(info->main_type())));
        }
    }

    void apply_weapon(const equipment_info& in_item) {
        // Outside a battle there is no team, so a weapon ends with "hero is null".
        const unit* hero = team() ? team()->get_hero() : nullptr;
        if (!hero) return show_result("hero is null");
        // The item's own value and index go straight into the hit, so the chosen weapon does not
        // have to be equipped.
        run_formula(*hero, {.equipment_atk = in_item.value(), .equipment_index = in_item.equipment_index()});
    }

    // The parameter takes its type from str_debug_heal, so the shield and armor functions must
    // keep the same signature to be passed here.
    void apply_defence(const equipment_info& in_item,
                       decltype(ns_equipment::util_value::str_debug_heal)* in_str) {
        const unit* defender = nullptr;
        if (team()) {
            const auto soldiers = team()->get_soldier_all();
            // The first soldier stands for the team, and the hero is used when there are no
            // soldiers. With neither, or with no team at all, defender stays null and the message
            // below is shown.
            defender = soldiers.empty() ? team()->get_hero() : &*soldiers.front();
        }
        show_result(defender ? in_str(in_item, *defender) : "hero is null");
    }
};
REGISTER_COMPONENT(ns_test::damage::equipment::part_equipment);

}  // namespace equipment

namespace soldier {

// Runs the formula with a soldier as attacker. It prefers the soldier on the battle team and
// otherwise builds a temporary one, so unlike a weapon it can also be tested outside a battle.
class part_soldier : public part_damage {
    static constexpr int STAND_IN_UNIT_ID = 10000;

    void do_apply() override {
        const auto* info = soldier_info_mgr_my::instance().get_item(chosen());
        if (!info) return;
        if (const unit* fielded = team() ? team()->get_soldier(chosen()) : nullptr)
            return run_formula(*fielded, {});
        if (const auto stand_in = make_unit(*info)) run_formula(*stand_in, {});
    }

    // Builds a unit from the saved soldier's index and level, on the player's team and in the
    // front formation. The caller owns it, and it may be null.
    static std::unique_ptr<unit> make_unit(const ns_unit::soldier::soldier_info& in_info) {
        ns_unit::soldier::soldier_make_data data;
        data.unit_type = ns_unit::unit_enum::unit_type::SOLDIER;
        data.id = STAND_IN_UNIT_ID;
        data.unit_index = in_info.soldier_index();
        data.lv = in_info.lv();
        data.team = ns_team::team_enum::team_type::MY_TEAM;
        data.formation_type = ns_unit::unit_enum::formation_type::FRONT;
        auto made = ns_unit::soldier::soldier_factory().make(data);
        // The stats are reset here, before the unit is handed to the formula.
        if (made) made->reset_stat(true);
        return made;
    }
};
REGISTER_COMPONENT(ns_test::damage::soldier::part_soldier);

}  // namespace soldier

}  // namespace ns_test::damage
