/*
 * Works out the backpack's strength numbers and rolls the labels towards them. The list gathers
 * the model's events and passes one preset to its items. Each item computes its current power, or
 * during a drag the power after a drop and the difference to the base, scales both and hands them
 * to set_value_preview. That sets the new target and starts the roll from the number on display.
 */
#include "game/backpack/screens/power_list.h"

#include "engine/base/numbers.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/backpack/model/bonuses/util_power.h"
#include "game/backpack/model/bonuses/util_value.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/units/stat_mgr.h"
#include "game/core/text/markup.h"
#include "game/ui/notices/notice_mgr.h"

REGISTER_COMPONENT(ns_inventory::power_item);
REGISTER_COMPONENT(ns_inventory::power_list);

namespace ns_inventory {

using ns_equipment_preset::equipment_preset_mgr;

std::string power_item::str_value_preview(int in_value, BBNumber in_difference) {
    // Without a difference the text is a single line. Otherwise the coloured difference follows on
    // a second line, and a negative one takes the "down" colour.
    if (in_difference.IsZero()) return std::to_string(in_value);
    const bool is_gain = !in_difference.IsZeroOrBelow();
    return format_text(
        "{0}\n{1}", std::to_string(in_value),
        str_color(ns_unit::stat_mgr::str_diff_stat_using_value(in_difference),
                  is_gain ? game_enum::STR_COLOR_STAT_EMPHASIS : game_enum::STR_COLOR_STAT_DOWN));
}

void power_item::bind(binder& b) {
    b.value("power_type", power_type_);
    b.part("count", txt_value_);
    b.action("onClick", &power_item::onClick);
}

void power_item::refresh(int in_preset) {
    constexpr team_type TEAM = team_type::MY_TEAM;
    const auto main_type = static_cast<equipment_enum::main_type>(power_type_);  // numbered alike
    const BBNumber ratio = ns_equipment::util_value::calc_arena_ratio(main_type);
    const BBNumber current = util_power::calc_power(TEAM, in_preset, power_type_);
    if (!inventory_mgr::instance().drag.is_drag_ing()) return set_value_preview(current * ratio, 0);

    // A missing base falls back to the current power, and so does a missing preview below. With
    // neither, the difference is zero and the second line disappears.
    const BBNumber before = util_power::calc_power_drag_base(TEAM, in_preset, power_type_).value_or(current);
    // A merge preview takes precedence; the plain preview is computed only when there is none.
    auto preview = util_power::calc_power_preview_compose(TEAM, in_preset, power_type_);
    if (!preview) preview = util_power::calc_power_preview(TEAM, in_preset, power_type_);
    const BBNumber after = preview.value_or(current);
    // Base 100, preview 112 and ratio 0.5 show 56 with a difference of 6. The ratio is applied
    // before rounding, to the value and the difference alike.
    set_value_preview(after * ratio, BBNumber::RoundUp((after - before) * ratio));
}

void power_item::set_value_preview(BBNumber in_value, BBNumber in_difference) {
    const int target = static_cast<int>(BBNumber::RoundUp(in_value));
    // The old target is empty on the first call, so the first number appears at once and only
    // later ones roll.
    const std::optional<int> previous = std::exchange(value_target_, target);
    difference_ = in_difference;
    // Redraws even when the number stays the same, since the difference line may have changed.
    show(previous ? value_current_display_ : target);
    // A repeated refresh with the same target lets the running roll finish instead of starting its
    // duration over. If became_inactive stopped the roll halfway, this test fails and a new one
    // continues from the number on display.
    if (previous == target && tween_value_.is_running()) return;

    tween_value_.stop();
    if (value_current_display_ == target) return;
    // The roll runs in float, which can't hold every int above 16,777,216, so the end callback
    // writes the exact target.
    tween_value_ = tween::number(this, static_cast<float>(value_current_display_), static_cast<float>(target),
                                 DURATION_VALUE_TWEEN,
                                 [this](float value) { show(static_cast<int>(rounded_even(value))); })
                       .real_time()
                       .on_end(*this, [this, target] { show(target); });
}

void power_item::show(int in_value) {
    value_current_display_ = in_value;
    set_text(txt_value_, str_value_preview(in_value, difference_));
}

void power_item::onClick() {
    ns_notice::notice_mgr::instance().show_tooltip(this, ns_equipment::util_str::str_power_help(power_type_));
}

void power_list::bind(binder& b) { b.parts("power", items_); }

void power_list::listen() {
    inventory_mgr& hub = inventory_mgr::instance();
    auto& items = ns_equipment::equipment_mgr::instance();
    on(ns_equipment_equip::equipment_equip_mgr::instance().event_refresh, &power_list::refresh_default);
    on(items.event_power_refresh, &power_list::refresh_default);
    on(items.event_sell_succ, &power_list::refresh_default);
    on(hub.event_refresh, &power_list::refresh_default);
    on(hub.event_compose_succ, &power_list::refresh_default);
    on(hub.drag.event_drag_set, &power_list::refresh_default);
    on(hub.drag.event_drag_power_preview_refresh, &power_list::refresh_default);
    // This event hands its own preset to refresh; the others go through refresh_default.
    on(equipment_preset_mgr::instance().event_select, &power_list::refresh);
}

void power_list::refresh_default() { refresh(-1); }

void power_list::refresh(int in_preset) {
    // A negative index stands for the reserved preset, looked up at each refresh so that a change
    // of it is picked up.
    const int preset = in_preset < 0 ? equipment_preset_mgr::instance().preset_reserved() : in_preset;
    for (const auto& item : items_) {
        if (item) item->refresh(preset);
    }
}

}  // namespace ns_inventory
