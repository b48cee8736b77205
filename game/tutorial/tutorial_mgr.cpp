#include "game/tutorial/tutorial_mgr.h"

#include "engine/render/camera.h"
#include "engine/render/canvas.h"
#include "engine/render/picture.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointers.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/core/time/timer_helper.h"
#include "game/device/sound/sound_helper.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/tutorial/scripts/tuto_type_abstract.h"
#include "game/tutorial/scripts/tuto_type_factory.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_tutorial::tutorial_mgr)

namespace ns_tutorial {

using ns_delay_timer::delay_timer_helper;
using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_popup::popup_enum;
using ns_sound::sound_helper;
using ns_timer::timer_helper;

namespace {

constexpr auto TIMER_TYPE = ns_timer::timer_enum::type::TUTORIAL;
constexpr std::string_view TIMER_ID_START = "tuto_start";
constexpr float SAME_RECT_TOLERANCE = 0.5f;  // canvas units

// The bounds of world points in a rectangle's space, measured from its top left corner downwards.
area bounds_from_top_left(const rectangle& in_space, std::span<const vec2> in_points,
                          const area& in_offsets) {
    vec2 low = in_space.body().to_local(in_points.front()), high = low;
    for (const vec2 each : in_points) {
        const vec2 local = in_space.body().to_local(each);
        low = {std::min(low.x, local.x), std::min(low.y, local.y)};
        high = {std::max(high.x, local.x), std::max(high.y, local.y)};
    }
    const area space = in_space.local_area();
    return {low.x - space.x + in_offsets.x, space.top() - high.y + in_offsets.y,
            high.x - low.x + in_offsets.width, high.y - low.y + in_offsets.height};
}

// A story's mask would keep them open until its end. Messages lie above it, and what refuses the back key
// must be answered.
void hide_windows() {
    auto& popups = ns_popup::popup_mgr::instance();
    auto closed = popups.index_list();
    std::erase_if(closed, [&](popup_enum::index each) {
        const auto* there = popups.get_item(each);
        return there->layer() >= popup_enum::layer::POPUP_COMMON || !there->is_hide_using_back_btn();
    });
    popups.hide_all(closed);
    popups.hide_all({popup_enum::index::TOOLTIP, popup_enum::index::NOTICE});  // what they are about is over
}

}  // namespace

// ---- starting

bool tutorial_mgr::check_startable(index in_index, bool in_is_force) {
    if (!is_enabled_ || is_playing_anything()) return false;
    if (in_index != index::NONE && (in_is_force || !tutorial_info_mgr::instance().is_exist(in_index)))
        return true;
    end(false);
    return false;
}

bool tutorial_mgr::start(index in_index, bool in_is_force) {
    if (!check_startable(in_index, in_is_force)) return false;
    current_state_ = state::INIT_ING;
    game_info_mgr::instance().set_is_pause_but_time_passed(true);
    game_mgr::instance().hide_sleep_mode();
    ns_loading::loading_helper::instance().hide_when_ready();
    if (event_tutorial_ui_init.raise(in_index, in_is_force)) return true;
    end(false);  // no screen will ever end the pause
    return false;
}

bool tutorial_mgr::start_after_delay(index in_index, bool in_is_force, float in_delay_sec) {
    if (!is_enabled_ || in_index == index::NONE) return false;
    const auto start_unless_busy = [=, this] {
        // The player first closes what was opened meanwhile.
        if (ns_popup::popup_mgr::instance().is_show_anything()) {
            start_after_delay(in_index, in_is_force, in_delay_sec);
            return;
        }
        start(in_index, in_is_force);
    };
    return delay_timer_helper::instance().start_using_sec(TIMER_ID_START, in_delay_sec, true, *this,
                                                          start_unless_busy);
}

bool tutorial_mgr::is_start_reserved() const {
    return delay_timer_helper::instance().is_exist_using_sec(TIMER_ID_START);
}

bool tutorial_mgr::init_tutorial_ui_complete(index in_index, bool in_is_force) {
    if (!check_startable(in_index, in_is_force)) return false;
    tuto_type_ = tuto_type_factory::make(in_index);
    if (!tuto_type_) {
        end(false);
        return false;
    }
    current_state_ = state::PLAYING;
    current_index_ = in_index;
    ftue_log_mgr::instance().tuto_start(static_cast<int>(in_index));
    if (tuto_type_->use_bgm_story()) sound_helper::instance().play_bgm_story();
    if (is_playing_story()) hide_windows();
    event_start.raise(in_index);
    show(0);
    return true;
}

// ---- stepping

bool tutorial_mgr::show(int in_step, const guide_rect& in_rect) {
    if (in_step < 0 || current_state_ != state::PLAYING) return false;
    timer_helper::instance().remove_items(TIMER_TYPE);  // a pending advance would leave this step at once
    const auto script = tuto_type_;
    if (set_step(in_step, in_rect)) return true;
    if (script == tuto_type_) end(false);
    return false;
}

bool tutorial_mgr::set_step(int in_step, const guide_rect& in_rect) {
    if (in_step >= tuto_type_->step_end()) return false;
    current_step_ = in_step;
    ftue_log_mgr::instance().tuto_step(static_cast<int>(current_index_), in_step);
    sound_helper::instance().stop_voice_story(true);
    event_tutorial_ui_reset.raise(tuto_type_->is_skip_enable());
    ns_unit::unit_mgr::instance().event_talk_icon_hide.raise();
    event_state_change.raise(tutorial_enum::state::SOLDIER_LIST_VISIBLE, {true});
    return tuto_type_ && tuto_type_->set_step(in_step, in_rect);
}

bool tutorial_mgr::next_step(float in_delay_sec, const guide_rect& in_rect) {
    auto& timers = timer_helper::instance();
    timers.complete_force(TIMER_TYPE);
    const auto advance = [this, in_rect] { show(current_step_ + 1, in_rect); };
    return timers.start_using_sec(TIMER_TYPE, std::max(in_delay_sec, 0.0f), true, *this, advance, true);
}

bool tutorial_mgr::next_step_if_playing(std::initializer_list<index> in_any_of, float in_delay_sec) {
    return is_playing(in_any_of) && next_step(in_delay_sec);
}

bool tutorial_mgr::next_step_using_obj(node* in_target, float in_offset) {
    return next_step_using_obj(in_target, area{in_offset, in_offset, -2 * in_offset, -2 * in_offset});
}

bool tutorial_mgr::next_step_using_obj(node* in_target, const area& in_offsets) {
    if (!in_target) return false;
    const bool is_ui = in_target->rect();
    const guide_rect rect =
        is_ui ? calc_rect_ui(in_target, in_offsets) : calc_rect_world_obj(*in_target, in_offsets);
    if (!rect) return false;
    if (is_ui) {
        guide_target_ = in_target;
        guide_target_rect_captured_ = *rect;
        guide_target_offsets_ = in_offsets;
    }
    return next_step(NEXT_STEP_DELAY_SEC, rect);
}

// ---- the guide target

// Only the target's own flag counts: after a flick the turn button's panel is hidden again before it is
// found.
guide_rect tutorial_mgr::calc_rect_ui(const node* in_target, const area& in_offsets) const {
    if (!in_target || !in_target->rect() || !in_target->is_active_self()) return {};
    const rectangle* space = guide_rect_reference_.get();
    if (const auto* above = space ? nullptr : in_target->find_above<canvas>()) space = above->body().rect();
    if (!space) return {};
    return bounds_from_top_left(*space, in_target->rect()->world_corners(), in_offsets);
}

// A picture in the world is seen by the main camera, which need not be the mask's.
guide_rect tutorial_mgr::calc_rect_world_obj(const node& in_target, const area& in_offsets) const {
    const auto* image = in_target.get<picture>();
    if (!image || !image->view() || !guide_rect_reference_) return {};
    const auto on_mask = [&](vec2 in_local) {
        return pointers::place_for(guide_rect_reference_->body(),
                                   image->view()->to_screen(in_target.to_world(in_local)));
    };
    const vec2 corners[] = {on_mask(image->painted_area().low()), on_mask(image->painted_area().high())};
    return bounds_from_top_left(*guide_rect_reference_, corners, in_offsets);
}

bool tutorial_mgr::is_guide_target_rect(const area& in_rect) const {
    return guide_target_ && is_same_rect(in_rect, guide_target_rect_captured_);
}

bool tutorial_mgr::is_same_rect(const area& in_a, const area& in_b) {
    return std::max({std::abs(in_a.x - in_b.x), std::abs(in_a.y - in_b.y), std::abs(in_a.width - in_b.width),
                     std::abs(in_a.height - in_b.height)}) < SAME_RECT_TOLERANCE;
}

void tutorial_mgr::set_guide_rect_reference(rectangle& in_space) { guide_rect_reference_ = &in_space; }

// ---- ending

bool tutorial_mgr::end(bool in_is_skip) {
    if (current_state_ == state::END) return false;
    stop_playing(true);
    if (tuto_type_) {
        ftue_log_mgr::instance().tuto_end(static_cast<int>(current_index_), in_is_skip);
        tuto_type_->end(in_is_skip);
    }
    finish(current_index_, in_is_skip);
    ns_popup::popup_reserve_mgr::instance().check_start_timer(popup_enum::reserve_timer_type::FAST);
    return true;
}

bool tutorial_mgr::abort() {
    delay_timer_helper::instance().remove_item_using_sec(TIMER_ID_START);
    if (current_state_ == state::END) return false;
    stop_playing(false);
    if (tuto_type_) ftue_log_mgr::instance().tuto_abort(static_cast<int>(current_index_));
    finish(index::NONE, true);
    return true;
}

// The state changes first, so that nothing that the script's end sets off can end the sequence twice.
void tutorial_mgr::stop_playing(bool in_use_voice_fade) {
    current_state_ = state::END;
    timer_helper::instance().remove_items(TIMER_TYPE);
    game_info_mgr::instance().set_is_pause_but_time_passed(false);
    guide_target_ = nullptr;
    sound_helper::instance().stop_voice_story(in_use_voice_fade);
    sound_helper::instance().unload_voice_story();
}

void tutorial_mgr::finish(index in_ended, bool in_is_skip) {
    const auto script = std::exchange(tuto_type_, nullptr);
    if (script && script->use_bgm_story()) sound_helper::instance().stop_bgm_story();
    prev_index_ = in_ended;
    current_index_ = index::NONE;
    current_step_ = -1;
    if (script) script->dispose();
    event_end.raise(in_ended, in_is_skip);
    ns_unit::unit_mgr::instance().event_talk_icon_dispose.raise();
}

bool tutorial_mgr::skip_confirm() {
    if (!tuto_type_ || !tuto_type_->is_skip_enable()) return false;
    auto& popups = ns_popup::popup_mgr::instance();
    constexpr auto QUESTION = popup_enum::index::COMMON_POPUP;
    if (popups.is_show(QUESTION)) {
        onSkipCancel();
        return popups.hide(QUESTION, false);  // another message may be open, and must call back
    }
    if (!popups.get_layer(QUESTION)) return false;
    game_info_mgr::instance().set_is_pause(true);
    ftue_log_mgr::instance().step(ftue_enum::step::TUTO_SKIP_ASK, static_cast<int>(current_index_));
    return popups.show_common_popup(
        is_playing_story() ? "@STORY" : "@TUTO", "@SKIP_CONFIRM", *this, [this] { onSkipOk(); },
        [this] { onSkipCancel(); });
}

void tutorial_mgr::onSkipOk() {
    game_info_mgr::instance().set_is_pause(false);
    ftue_log_mgr::instance().step(
        ftue_enum::step::TUTO_SKIP_OK,
        ftue_log_mgr::make_tuto_val(static_cast<int>(current_index_), current_step_));
    end(true);
}

void tutorial_mgr::onSkipCancel() {
    game_info_mgr::instance().set_is_pause(false);
    ftue_log_mgr::instance().step(ftue_enum::step::TUTO_SKIP_CANCEL, static_cast<int>(current_index_));
}

bool tutorial_mgr::check_popup_block_shop_tuto(popup_enum::index in_popup) {
    using enum popup_enum::index;
    const bool is_blocking = in_popup == AD_WATCH_CONFIRM || in_popup == GOODS_PICK_KEY_HELP ||
                             in_popup == EQUIPMENT_DETAIL || in_popup == SHOP_EQUIPMENT_RATE;
    if (!is_blocking || !is_playing_shop()) return false;
    ftue_log_mgr::instance().tuto_blocked(static_cast<int>(current_index_), current_step_,
                                          static_cast<int>(in_popup));
    return abort();
}

// ---- queries

bool tutorial_mgr::is_playing(std::initializer_list<index> in_any_of) const {
    return is_playing_anything() && std::ranges::any_of(in_any_of, [this](index each) {
               return each == index::NONE || each == current_index_;
           });
}

bool tutorial_mgr::is_playing_shop() const {
    return is_playing({index::SHOP_BUY_EQUIP, index::EQUIPMENT_ROTATION, index::EQUIPMENT_COMPOSE,
                       index::HINT_SHOP_LOCK, index::HINT_SHOP_REFRESH});
}

bool tutorial_mgr::is_playing_story() const {
    return is_playing_anything() && !is_playing_shop() && !is_playing({index::PARTY_EQUIP});
}

bool tutorial_mgr::is_intro_complete() const {
    const auto& done = tutorial_info_mgr::instance();
    return done.is_exist(index::INTRO_END) || done.is_exist(index::INTRO_TITLE) ||
           done.is_exist(index::SHOP_INVEN);
}

bool tutorial_mgr::is_intro_title_complete() const {
    return tutorial_info_mgr::instance().is_exist(index::INTRO_TITLE);
}

// ---- the intro

bool tutorial_mgr::count_intro_battle_ally_attack() {
    if (!ns_scene::scene_mgr::instance().is_current_scene_intro_battle()) return false;
    return ++intro_battle_ally_attack_count_ < INTRO_BATTLE_ALLY_ATTACK_COUNT_FORCE ||
           force_intro_battle_boss_attack();
}

bool tutorial_mgr::force_intro_battle_boss_attack() {
    ns_unit::unit* boss = ns_team::util_team_enemy::instance().get_boss();
    if (!boss || boss->is_dead()) return false;
    reset_intro_battle_ally_attack_count();
    boss->cooltime().remove_item(ns_cooltime::cooltime_enum::type::ATTACK);
    return true;
}

bool tutorial_mgr::next_scene_after_intro_end(bool in_is_save) {
    if (ns_scene::scene_mgr::instance().is_current_scene_intro_all())
        ns_log::log_event_mgr::instance().send("intro_end");
    ftue_log_mgr::instance().step(ftue_enum::step::INTRO_DONE, in_is_save);
    if (in_is_save) save_intro();
    game_mgr::instance().check_exception_before_game_enter();
    return ns_battle::battle_mgr::instance().go_lobby();
}

bool tutorial_mgr::save_intro() {
    for (int i = static_cast<int>(index::INTRO_BATTLE_START); i <= static_cast<int>(index::INTRO_TITLE); ++i)
        tutorial_info_mgr::instance().push_data(static_cast<index>(i));
    return true;
}

}  // namespace ns_tutorial
