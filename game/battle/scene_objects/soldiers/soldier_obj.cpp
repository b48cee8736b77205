/*
 * Shows one soldier as a card and carries its attack from start to finish. set_info empties the
 * card, binds the unit and fills picture, icons and bars; after that, the hub events that unit_obj
 * subscribes to reach the overrides here. An attack comes in two halves: ani_attack raises
 * is_skill_ani_ing_, starts the jump and asks for a cut-in, or in the arena sets a timer, and
 * use_skill later takes the flag down, deals the damage and ends the attack. reset clears the flag
 * too, so a callback that arrives after it does nothing.
 */
#include "game/battle/scene_objects/soldiers/soldier_obj.h"

#include "engine/base/rng.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/gauges/cooltime_gauge.h"
#include "game/battle/scene_objects/gauges/hp_gauge.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/assets/material_mgr.h"
#include "game/meta/soldiers/widgets/obj_bubble.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/custom_color_img.h"

REGISTER_COMPONENT(ns_unit_obj::soldier_obj::soldier_obj);

using ns_scene::scene_mgr;
using ns_unit::unit_enum;
using ns_unit::soldier::soldier_mgr;

namespace ns_unit_obj::soldier_obj {

namespace {

constexpr float CARD_FIGURE_SCALE = 0.9f;
constexpr float SKILL_MOTION_MOVE_Y = 25;
// The three phases add up to 0.2 + 0.3 + 0.2 = 0.7 seconds for the whole jump.
constexpr float SKILL_MOTION_DURATION_UP = 0.2f, SKILL_MOTION_DURATION_STAY = 0.3f,
                SKILL_MOTION_DURATION_DOWN = 0.2f;
constexpr float CARD_HEAL_EFFECT_SEC = 1, CARD_HEAL_EFFECT_REST_SEC = 3;
constexpr bool IS_BUBBLE_ENABLE = false;  // soldiers do not talk from their cards
constexpr float CARD_BUBBLE_SHOW_SEC = 2.5f;
// Half extents: a hurt effect lands between -20 and 20 in x and between -30 and 30 in y.
constexpr vec2 CARD_HURT_SCATTER{20, 30};

}  // namespace

void soldier_obj::bind(binder& b) {
    unit_obj::bind(b);
    b.part("contents", contents_);
    b.part("cooltime_gauge", cooltime_gauge_);
    b.part("obj_unit", obj_unit_);
    b.part("txt_hp", txt_hp_);
    // The same part is bound a second time under another component type: the label takes the text,
    // CustomColor supplies the colour for low HP.
    b.part("txt_hp", custom_color_txt_hp_);
    b.part("txt_formation", txt_formation_type_);
    b.part("img_grade", img_grade_);
    b.part("img_formation", img_formation_);
    b.part("img_faction", img_faction_);
    b.part("img_weapon", img_weapon_);
    b.part("effect_hp_low", game_obj_effect_hp_low_);
    b.part("effect_shield", game_obj_effect_shield_);
    b.part("effect_skill", game_obj_effect_skill_);
    b.optional_part("bubble", obj_bubble_);
    b.action("onClick", &soldier_obj::onClick);
}

void soldier_obj::listen() {
    unit_obj::listen();
    // The bar image lies somewhere below the gauge's own node. The gauge is an optional part, so
    // img_hp_ can be null.
    img_hp_ = hp_gauge_ ? hp_gauge_->body().find_below<custom_color_img>() : nullptr;
    on(game_event_mgr::instance().event_reset_ingame_info, &soldier_obj::onResetIngameInfo);
    on(soldier_mgr::instance().event_talk_show, [this](int in_soldier_index, std::string_view) {
        const bool is_speaker =
            team() == ns_team::team_enum::team_type::MY_TEAM && in_soldier_index == soldier_index();
        if (IS_BUBBLE_ENABLE && is_speaker && obj_bubble_) obj_bubble_->set_icon(CARD_BUBBLE_SHOW_SEC);
    });
}

// The reset comes before the check, so a refused unit leaves an empty card and not the previous
// soldier. set_unit must precede the rest, because soldier_index() and unit() read the bound unit.
bool soldier_obj::set_info(ns_unit::unit& in_unit) {
    reset();
    if (!in_unit.is_soldier()) return false;
    set_unit(in_unit);
    if (obj_unit_)
        obj_unit_->set_info_soldier(soldier_index(), CARD_FIGURE_SCALE, unit_enum::model_type::FRAME);
    set_icons();
    set_hp_gauge(gauge_refresh_type::NONE);
    set_shield_obj(gauge_refresh_type::NONE);
    refresh_ability_list();
    // do_dead returns false for a living unit. show_alive(true) then removes the grey that an
    // earlier, dead soldier may have left on this card.
    if (!do_dead()) show_alive(true);
    return true;
}

void soldier_obj::reset() {
    unit_obj::reset();
    // A cut-in or timer still under way will call use_skill later; with the flag down that call
    // returns false and cannot act for the next soldier on this card.
    is_skill_ani_ing_ = false;
    stop_skill_motion();
    if (obj_unit_) obj_unit_->reset();
    set_visible_obj(img_faction_, false);
    set_visible_obj(img_weapon_, false);
    set_visible_obj(cooltime_gauge_, false);
    set_text(txt_hp_, "");
}

void soldier_obj::onResetIngameInfo() {
    // Must run before set_hp_gauge: it also hides the low-HP warning, which the gauge refresh then
    // switches on again where it still applies.
    hide_effects();
    set_visible_obj(cooltime_gauge_, false);
    set_hp_gauge(gauge_refresh_type::NONE);  // low HP outlasts the fight, and so does its warning
}

void soldier_obj::set_slot(int in_slot) {
    // The slot belongs to the card's place and not to the soldier, so reset leaves it alone.
    slot_ = in_slot;
    const auto formation = soldier_mgr::get_formation_type(in_slot);
    set_color(img_formation_, formation == unit_enum::formation_type::BACK ? 1 : 0);
    set_text(txt_formation_type_, ns_unit::unit_mgr::str_formation_type(formation));
}

// The template lists each table in the order of its enumeration.
void soldier_obj::set_icons() {
    const auto* row = soldier_mgr::instance().get_data(soldier_index());
    // Without a table row the faction and weapon icons stay hidden, as reset left them.
    if (!row) return;
    set_color(img_grade_, static_cast<int>(row->grade));
    set_img(img_faction_, static_cast<int>(row->faction));
    set_img(img_weapon_, static_cast<int>(row->equipment_type));
}

void soldier_obj::onClick() {
    if (unit() && !scene_mgr::instance().is_current_scene_intro_all())
        soldier_mgr::instance().show_mini_info(soldier_index(), team());
}

// Centre of the card, or the node's position if it has no rectangle. Damage numbers appear here,
// and the cut-in takes its x from it.
vec2 soldier_obj::hurt_pos() const { return body().rect() ? body().rect()->world_center() : pos(); }

std::optional<area> soldier_obj::rect_world() const {
    if (!body().rect()) return std::nullopt;
    const auto corners = body().rect()->world_corners();
    return area::from_corners(corners[0], corners[2]);
}

std::span<const ns_ability::ability_stat_data> soldier_obj::ability_list_backup() const {
    // An empty card falls back to the base class, whose list is empty.
    const auto* info = unit() ? soldier_mgr::get_soldier_info(*unit()) : nullptr;
    return info ? info->ability_list_backup() : unit_obj::ability_list_backup();
}

// ---- skill

bool soldier_obj::ani_attack(bool) {
    // Outside the arena someone must listen to the cut-in event, or nobody would call use_skill.
    // Returning false makes do_attack_ani deal the damage and end the attack at once.
    auto& cut_in_start = soldier_mgr::instance().event_skill_use_start;
    const bool is_arena = scene_mgr::instance().is_current_scene_pvp();
    if (!is_arena && !cut_in_start.has_listeners()) return false;

    // Flag, action pause and jump come before the event, because a cut-in that cannot play answers
    // from inside raise: use_skill then runs before this method returns and needs the flag set.
    is_skill_ani_ing_ = true;
    ns_battle::battle_info_mgr::instance().action_start();
    play_skill_motion();
    if (is_arena) {
        // The arena has no cut-in, so a one-frame timer takes its place. Team and slot are part of
        // its name, so that slot 2 of one team and slot 2 of the other get separate timers.
        ns_delay_timer::delay_timer_helper::instance().start_using_frame(
            format_text("soldier_obj_skill_use_pvp_{0}_{1}", team(), slot_), 1, *this,
            [this] { use_skill(); });
    } else {
        cut_in_start.raise(*this);
    }
    // True even if the skill has already taken effect inside raise; false would send do_attack_ani
    // through damage and ending a second time.
    return true;
}

bool soldier_obj::use_skill() {
    // The flag drops before anything else happens, so a second call for the same attack ends here.
    if (!std::exchange(is_skill_ani_ing_, false)) return false;
    // Damage first: it requires the attack state, which do_attack_ani_end leaves.
    onModelAttack({});
    do_attack_ani_end();
    return true;
}

void soldier_obj::play_skill_motion() {
    // Brings the contents back to their origin first, so that a jump that interrupts another
    // starts from rest.
    stop_skill_motion();
    // The two teams move in opposite directions: 25 for one's own card, -25 for an enemy's.
    const float height =
        team() == ns_team::team_enum::team_type::ENEMY_TEAM ? -SKILL_MOTION_MOVE_Y : SKILL_MOTION_MOVE_Y;
    set_visible_obj(game_obj_effect_skill_, true);
    skill_motion_ =
        tween::sequence()
            .append(
                tween::move_anchored(contents_, {0, height}, SKILL_MOTION_DURATION_UP).ease(ease::OUT_QUAD))
            .wait(SKILL_MOTION_DURATION_STAY)
            .append(tween::move_anchored(contents_, {}, SKILL_MOTION_DURATION_DOWN).ease(ease::IN_QUAD))
            .call(*this, [this] { set_visible_obj(game_obj_effect_skill_, false); });
}

void soldier_obj::stop_skill_motion() {
    // A tween stopped halfway leaves the contents off their place and the effect showing, so both
    // are put back by hand.
    skill_motion_.stop();
    set_visible_obj(game_obj_effect_skill_, false);
    if (contents_ && contents_->rect()) contents_->rect()->set_anchored_position({});
}

void soldier_obj::refresh_cooltime() {
    // Needs a bound unit. Both ways in ensure it: the hub event checks is_me, and do_revival
    // continues only after the base class has accepted the unit.
    if (set_visible_obj(cooltime_gauge_, true)) cooltime_gauge_->refresh(*unit());
}

// ---- HP, shield, death and revival

bool soldier_obj::set_hp_gauge(gauge_refresh_type in_type) {
    // The base class returns true only with a gauge and a unit, so unit() can be used without a
    // check from here on, also in set_hp_text.
    if (!unit_obj::set_hp_gauge(in_type)) return false;
    set_hp_text();
    if (in_type == gauge_refresh_type::ADD)
        show_heal_effect(ns_maze::maze_mgr::instance().is_rest_ing() ? CARD_HEAL_EFFECT_REST_SEC
                                                                     : CARD_HEAL_EFFECT_SEC);
    // Strictly below: 199 of 1000 HP is low, 200 of 1000 is not.
    const bool is_low = unit()->hp_ratio() < HP_RATIO_LOW;
    set_visible_obj(game_obj_effect_hp_low_, is_low);
    set_color(img_hp_, is_low ? 1 : 0);
    return true;
}

void soldier_obj::set_hp_text() {
    const bool is_shown = !scene_mgr::instance().is_current_scene_intro_all();
    if (!set_visible_obj(txt_hp_, is_shown) || !is_shown) return;
    const std::string hp = unit()->is_dead() ? "0" : unit()->hp().ToString();
    str_hp_.clear();
    // Only the current value is coloured. 150 of 1000 becomes a colour tag around 150, followed by
    // a plain /1000.
    if (unit()->hp_ratio() < HP_RATIO_LOW) {
        str_hp_.append("<color=").append(CustomColor::get_color_str(custom_color_txt_hp_, 0)).append(">");
        str_hp_.append(hp).append("</color>");
    } else {
        str_hp_.append(hp);
    }
    set_text(txt_hp_, str_hp_.append("/").append(unit()->hp_max().ToString()));
}

bool soldier_obj::set_shield_obj(gauge_refresh_type in_type) {
    if (!unit_obj::set_shield_obj(in_type)) return false;
    if (in_type == gauge_refresh_type::ADD) restart_effect(game_obj_effect_shield_);
    return true;
}

void soldier_obj::do_hurt_effect() {
    if (!game_obj_effect_hurt_) return;
    auto scatter = [](float in_reach) { return cosmetic_rng::random_float(-in_reach, in_reach); };
    game_obj_effect_hurt_->set_position({scatter(CARD_HURT_SCATTER.x), scatter(CARD_HURT_SCATTER.y)});
    restart_effect(game_obj_effect_hurt_);
}

bool soldier_obj::do_dead() {
    if (!unit_obj::do_dead()) return false;
    // Can run more than once for a death, from set_info, became_active and the hub; each run sets
    // the same look.
    set_visible_obj(cooltime_gauge_, false);
    show_alive(false);
    return true;
}

bool soldier_obj::do_revival() {
    if (!unit_obj::do_revival()) return false;
    // do_dead hid the cooldown gauge. Outside a battle it stays hidden.
    if (ns_battle::battle_info_mgr::instance().is_battle_ing()) refresh_cooltime();
    show_alive(true);
    return true;
}

void soldier_obj::show_alive(bool in_is_alive) {
    // Picture and backdrop change together or not at all.
    if (!obj_unit_ || !img_grade_) return;
    if (in_is_alive) {
        obj_unit_->ani_frame();
        obj_unit_->set_material_default();
    } else {
        obj_unit_->ani_stop();
        obj_unit_->set_material_gray();
    }
    // Also where the card is red for its low HP.
    const auto set_backdrop =
        in_is_alive ? lib_material::material_mgr::set_default : lib_material::material_mgr::set_gray;
    set_backdrop(img_grade_->body().get<drawable>());
    if (game_obj_effect_hp_low_) set_backdrop(game_obj_effect_hp_low_->get<drawable>());
}

// The base reset reaches this override too. The skill effect is missing here because
// stop_skill_motion hides it along with the jump.
void soldier_obj::hide_effects() {
    unit_obj::hide_effects();
    set_visible_obj(game_obj_effect_hp_low_, false);
    set_visible_obj(game_obj_effect_shield_, false);
    set_visible_obj(obj_bubble_, false);
}

}  // namespace ns_unit_obj::soldier_obj
