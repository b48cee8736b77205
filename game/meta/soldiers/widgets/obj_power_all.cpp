/*
 * Works out the team power and moves the displayed number towards it. listen ties the events of
 * lineup, soldiers, gear, jewels, cards and talents to refresh, which picks the lineup to measure
 * and hands power and difference text to set_value_tween. From there show_value writes each step
 * and records it in value_current_display_, so a change in mid-count goes on from the number on
 * display.
 */
#include "game/meta/soldiers/widgets/obj_power_all.h"

#include <cmath>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/battle/units/stat_mgr.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"
#include "game/meta/hero_gear/user_power_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_hero_ui {

using ns_party::party_mgr;
using ns_user::user_power_mgr;

REGISTER_COMPONENT(ns_hero_ui::obj_power_all);

namespace {

std::string str_power_diff(BBNumber in_diff) {
    return str_color(ns_unit::stat_mgr::str_diff_stat_using_value(in_diff),
                     in_diff > 0 ? game_enum::STR_COLOR_STAT_UP2 : game_enum::STR_COLOR_STAT_DOWN);
}

}  // namespace

void obj_power_all::bind(binder& b) {
    b.part("txt_power", txt_power_);
    b.value("is_ing_party_lineup", is_ing_party_lineup_);
    b.action("onPowerClick", &obj_power_all::onClick);
}

void obj_power_all::listen() {
    // Subscribes refresh to each event passed in, through a fold over the comma operator.
    const auto refresh_on = [this](auto&... in_events) { (on(in_events, &obj_power_all::refresh), ...); };
    auto& party = party_mgr::instance();
    auto& soldiers = ns_unit::soldier::soldier_mgr::instance();
    auto& gear = ns_equipment_hero::equipment_hero_mgr::instance();
    auto& sockets = ns_jewel_equip::jewel_equip_mgr::instance();
    refresh_on(party.event_refresh, party.event_save_succ, party.event_party_set_mode_refresh,
               party.event_drag_power_preview_refresh);
    refresh_on(soldiers.event_refresh, soldiers.event_levelup_succ, soldiers.event_transcendence_succ,
               soldiers.event_awakening_succ);
    refresh_on(gear.event_levelup_succ, gear.event_upgrade_succ);
    refresh_on(ns_jewel::jewel_mgr::instance().event_refresh, sockets.event_equip_succ,
               sockets.event_unequip_succ, ns_jewel_preset::jewel_preset_mgr::instance().event_select);
    refresh_on(ns_backpack_card::backpack_card_mgr::instance().event_refresh,
               ns_talent::talent_mgr::instance().event_refresh);
}

void obj_power_all::refresh() {
    constexpr auto TEAM = party_mgr::team_type::MY_TEAM;
    // Outside the edit mode, or when no edit copy comes back, the plain team power is shown with
    // an empty difference.
    const auto edited = is_ing_party_lineup_ ? party_mgr::instance().make_party_info_edit() : std::nullopt;
    if (!edited) return set_value_tween(user_power_mgr::calc_team_power(TEAM), {});

    const BBNumber power = user_power_mgr::calc_team_power(TEAM, *edited);
    // Looked up by the edited preset, so the difference is against the saved state of that same
    // preset: 1200 edited and 1000 saved give 200.
    const auto* saved = ns_party::party_info_mgr::get_item(TEAM, edited->preset());
    set_value_tween(power,
                    saved ? str_power_diff(power - user_power_mgr::calc_team_power(TEAM, *saved)) : "");
}

void obj_power_all::set_value_tween(BBNumber in_power, std::string in_diff_text) {
    const int target = static_cast<int>(BBNumber::RoundUp(in_power));
    // The very first value has nothing to count from: from equals target, and it appears at once.
    const int from = value_current_display_.value_or(target);
    // Must be set before show_value, which reads it. That call also brings the difference up to
    // date when the number itself stays the same.
    diff_text_ = std::move(in_diff_text);
    // An old tween left running would write its own values over the new ones.
    tween_value_.stop();
    show_value(from);
    if (from == target) return;
    // Only the progress is a float: the largest ints would overflow on their way back from one.
    tween_value_ = tween::number(this, 0, 1, DURATION_VALUE_TWEEN, [this, from, target](float in_progress) {
                       // With int ends std::lerp works in double and returns exactly target at 1.
                       // From 100 to 200, a progress of 0.25 shows 125.
                       show_value(static_cast<int>(std::nearbyint(std::lerp(from, target, in_progress))));
                   }).real_time();
}

void obj_power_all::show_value(int in_value) {
    value_current_display_ = in_value;
    set_text(txt_power_, BBNumber(in_value).ToString() + (diff_text_.empty() ? "" : "\n" + diff_text_));
}

void obj_power_all::onClick() {
    ns_notice::notice_mgr::instance().show_tooltip(this, lang_mgr::instance().get_text("TEAM_POWER"));
}

}  // namespace ns_hero_ui
