/*
 * Implements what the dungeons' lobby, entry and result popups have in common, leaving the mode's
 * own parts to virtual methods. The lobby asks the server for permission when it opens and holds
 * it until the next opening or answer. The entry popup wraps the lineup and ties the start button
 * to its edit mode. The result popup shows the outcome and leaves the scene as it closes.
 */
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_enum.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/scene_objects/monsters/monster_obj_chapter_boss.h"
#include "game/core/node_helpers.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/contents_lineup.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/net/session/session.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_dungeon {

// ---- lobby

void lobby_abstract::bind(binder& b) {
    popup::bind(b);
    b.part("txt_title", txt_title_);
}

void lobby_abstract::listen() {
    on(dungeon_mgr::instance().event_enable, &lobby_abstract::onDungeonEnable);
    // A saved party redraws the derived screen, since refresh() is virtual.
    on(ns_party::party_mgr::instance().event_save_succ, &lobby_abstract::refresh);
}

bool lobby_abstract::set_info(const args&) {
    // A tap beside the popup must not close it, because onCloseClick() also has to take the player
    // out of the scene.
    set_is_hide_when_click_dark_layer(false);
    // Permission from an earlier opening doesn't carry over. This has to stand before
    // check_enable(), whose answer sets the flag.
    is_enable_using_server_ = false;
    ns_loading::loading_helper::instance().hide_when_ready();
    game_connect_mgr::instance().reset_daily_refresh(false);
    dungeon_mgr::instance().check_enable(scene_index_);
    set_text(txt_title_, ns_scene::scene_mgr::str_name(scene_index_));
    refresh();
    return true;
}

void lobby_abstract::onCloseClick() {
    // The popup hides once go_lobby() has agreed, so a refused move leaves the player on a working
    // screen.
    if (!did_click() && ns_battle::battle_mgr::instance().go_lobby()) hide();
}

bool lobby_abstract::check_open() const {
    if (is_enable_using_server_) return true;
    // Being offline gets its own refusal, as no answer can be expected then. Otherwise the player
    // is told that loading is under way.
    if (!ns_network::session::instance().is_online()) return ns_notice::refuse("DISCONNECT_DESC");
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("LOAD_INFO_ING"));
    return false;
}

void lobby_abstract::set_countdown(const ref<label>& in_label, float in_remain_sec, std::string_view in_key) {
    // The cast drops the fraction, so 59.9 counts as 59 and 0.9 as 0. A text that comes back empty
    // hides the label as well.
    const std::string text = ns_time::time_mgr::str_time(ns_time::time_enum::type::BRIEF_LV_1,
                                                         static_cast<int>(in_remain_sec), in_key);
    set_text(in_label, text);
    set_visible_obj(in_label, !text.empty());
}

void lobby_abstract::onDungeonEnable(bool in_is_enable) {
    // A failed request arrives here as false too, so it also brings up the maintenance popup.
    is_enable_using_server_ = in_is_enable;
    if (!in_is_enable) dungeon_mgr::instance().show_maintenance_popup();
}

// ---- entry

void enter_abstract::bind(binder& b) {
    popup::bind(b);
    b.part("lineup", contents_lineup_);
    b.part("btn_start", btn_start_);
    b.action("onStartClick", &enter_abstract::onStartClick);
}

void enter_abstract::listen() {
    on(ns_party::party_mgr::instance().event_party_set_mode_refresh, &enter_abstract::refresh_start_btn);
}

bool enter_abstract::set_info(const args&) {
    // A lineup that can't be refreshed keeps the popup from opening.
    if (!contents_lineup_->refresh()) return false;
    // The event reports later changes of the edit mode, so the button's first state has to be set
    // here.
    refresh_start_btn();
    return true;
}

bool enter_abstract::hide(bool in_use_tween, bool in_use_esc) {
    // Raised before the popup goes, so that listeners can redraw the player's team for the preset
    // that was shown here. This holds for closing without starting as well.
    ns_party::party_mgr::instance().event_refresh.raise(ns_team::team_enum::team_type::MY_TEAM,
                                                        contents_lineup_->preset(), -1);
    return popup::hide(in_use_tween, in_use_esc);
}

int enter_abstract::party_count() const {
    // Counts the preset that the lineup shows, which is the one the player has just edited.
    return ns_party::party_info_mgr_my::instance().get_party_count(contents_lineup_->preset());
}

bool enter_abstract::check_party_not_empty() { return contents_lineup_->check_not_empty(); }

void enter_abstract::edit_lineup() { contents_lineup_->set_mode_edit(); }

void enter_abstract::refresh_start_btn() {
    // Hidden during editing, so a run can't be started from a party that is still being changed.
    set_visible_obj(btn_start_, !ns_party::party_mgr::instance().is_party_set_mode());
}

// ---- result

result_abstract::result_abstract() : timed_close_popup(game_enum::CLOSE_ENABLE_TIME_RESULT) {}

void result_abstract::bind(binder& b) {
    timed_close_popup::bind(b);
    b.part("txt_result", txt_result_);
    b.part("txt_floor", txt_floor_);
    b.part("reward_list", reward_list_);
    b.part("report", game_obj_report_);
    b.parts("win", game_objs_win_);
    b.parts("lose", game_objs_lose_);
}

void result_abstract::listen() {
    // The back button takes the same path as the close button.
    on(game_event_mgr::instance().event_touch_back_btn, &result_abstract::onCloseClick);
}

bool result_abstract::hide(bool in_use_tween, bool in_use_esc) {
    // hide() can be called again while the popup is already closing. The state is tested before
    // popup::hide() runs, so that such a call doesn't leave the scene twice.
    if (state() != ns_popup::popup_enum::state::HIDING) leave_scene();
    return popup::hide(in_use_tween, in_use_esc);
}

bool result_abstract::show_result(ns_battle::battle_enum::result in_result, int in_floor,
                                  const ns_reward::reward_data_list& in_rewards) {
    using enum ns_battle::battle_enum::result;
    // Returns before anything is changed, so a derived set_info() can pass the false on.
    if (in_result == NONE) return false;
    game_info_mgr::instance().set_is_slow(false);
    set_text(txt_result_, ns_battle::battle_mgr::str_result(in_result));
    set_text(txt_floor_, ns_stage::stage_mgr::instance().str_floor(in_floor));

    // Everything but FAIL counts as a win here, so a sweep shows the winning objects as well.
    const bool is_win = in_result != FAIL;
    for (const auto& each : game_objs_win_) set_visible_obj(each, is_win);
    for (const auto& each : game_objs_lose_) set_visible_obj(each, !is_win);
    reward_list_->make_items(in_rewards.merged());

    // A sweep has no battle report: the object is hidden, and the damage meter keeps the floor it
    // had.
    set_visible_obj(game_obj_report_, in_result != SWEEP);
    if (in_result != SWEEP) ns_damage_meter::damage_meter_mgr::instance().set_floor(in_floor);
    // Runs as a routine because the winning sound may have to wait, while the popup itself should
    // open at once.
    start(play_sound(in_result));
    return true;
}

// A tower floor's chapter boss lands before the fanfare starts.
routine result_abstract::play_sound(ns_battle::battle_enum::result in_result) {
    using enum ns_battle::battle_enum::result;
    auto& sounds = ns_sound::sound_helper::instance();
    if (in_result == FAIL) {
        sounds.play_effect_result_lose();
        co_return;
    }
    // Sweeps and ordinary wins pass through here too, so has_landed() must also hold when no boss
    // is on its way down, or the fanfare would not start.
    co_await until(ns_unit_obj::monster_obj::monster_obj_chapter_boss::has_landed);
    sounds.play_effect_result_win();
}

// A dungeon's rules. The texts are in the template.
class dungeon_help : public ns_popup::popup {
    bool set_info(const args&) override { return true; }
};

}  // namespace ns_dungeon

REGISTER_COMPONENT(ns_dungeon::dungeon_help);
