/*
 * Keeps the boss bars in step with the battle by listening to its events. Bars are built from the
 * enemy team in one pass, and later events find theirs by unit id, so a unit without a bar is
 * passed over. The time bar depends on the same list: it appears at the start of a battle that has
 * boss bars and goes once none of them is active.
 */
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rows.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/scene_objects/gauges/hp_gauge_boss.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"

namespace ns_unit_obj {

// One bar for each living enemy boss, rebuilt when a battle is readied and when a boss changes its phase, and
// during the battle an optional one for the time that is left.
class boss_hp_gauge_list : public component {
  public:
    void bind(binder& b) override {
        b.rows("bar", bar_maker_);
        b.rows("bar_phase", bar_phase_maker_);
        b.optional_part("time_bar", time_bar_);
    }

    void listen() override {
        auto& battle = ns_battle::battle_event_mgr::instance();
        on(battle.event_boss_hp_gauge_make, [this] {
            make_items();
            set_visible_obj(time_bar_, false);  // until the battle starts
        });
        on(battle.event_battle_start, [this] { set_visible_obj(time_bar_, !items_.empty()); });
        // A phase change goes through the full rebuild, which is how a bar gets its new phase
        // number and full set of values.
        on(battle.event_boss_phase_change, &boss_hp_gauge_list::make_items);
        on(battle.event_boss_hp_gauge_refresh, &boss_hp_gauge_list::onHpRefresh);
        on(battle.event_boss_cooltime_gauge_refresh, [this](ns_unit::unit& in_boss) {
            if (auto* bar = get_item(in_boss.id()); bar && !in_boss.is_dead()) bar->refresh_cooltime(in_boss);
        });
        on(unit_obj_mgr::instance().event_buff_refresh, [this](ref<ns_unit::unit> in_unit) {
            // The buff event can carry an empty reference, and it also concerns units whose buffs
            // don't belong on a boss bar.
            if (!in_unit || !in_unit->is_boss_gauge_using()) return;
            if (auto* bar = get_item(in_unit->id())) bar->refresh_icons(*in_unit);
        });
    }

  private:
    // The old bars are disposed of first, so a rebuild never leaves two bars for one boss. Dead
    // bosses and those without an HP bar are skipped.
    void make_items() {
        dispose_game_obj_list(items_);
        for (const auto& boss : ns_team::util_team_enemy::instance().units()) {
            if (boss->is_dead() || !boss->is_boss_hp_enable()) continue;
            auto* bar =
                (boss->is_boss_chapter() ? bar_phase_maker_ : bar_maker_).make<ns_unit::hp_gauge_boss>();
            // A template that can't be made ends the whole build, keeping the bars made so far.
            if (!bar) return;
            bar->unit_id = boss->id();
            bar->set_name(boss->unit_name());
            // The phase must be set before reset, because reset chooses the bar's colour and fill,
            // and with phase 0 it would use the segments instead.
            if (boss->is_boss_chapter()) bar->set_phase(boss->phase());
            bar->reset(boss->hp(), boss->hp_max());
            bar->refresh_icons(*boss);
            items_.push_back(bar);
        }
    }

    void onHpRefresh(ns_unit::unit& in_boss, game_enum::gauge_refresh_type in_type) {
        auto* bar = get_item(in_boss.id());
        if (!bar) return;
        // A dead boss's bar is hidden, not removed, so it stays in items_ until the next rebuild.
        bar->body().set_active(!in_boss.is_dead());
        bar->refresh(in_boss, in_type);
        // With several bosses the time bar stays until the last active bar is hidden.
        if (std::ranges::none_of(items_, [](const auto& each) { return is_active(each); }))
            set_visible_obj(time_bar_, false);
    }

    // Null for a unit without a bar, so callers test the result. Empty references in the list are
    // skipped.
    ns_unit::hp_gauge_boss* get_item(int in_unit_id) const {
        for (const auto& each : items_) {
            if (each && each->unit_id == in_unit_id) return each.get();
        }
        return nullptr;
    }

    row_maker bar_maker_, bar_phase_maker_;
    std::vector<ref<ns_unit::hp_gauge_boss>> items_;
    ref<node> time_bar_;
};

}  // namespace ns_unit_obj

REGISTER_COMPONENT(ns_unit_obj::boss_hp_gauge_list);
