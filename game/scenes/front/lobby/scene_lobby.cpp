// The lobby's root, its HUD, its figures and its dungeon button. Only templates name them; see docs/lobby.md.
#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_abstract.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/scene_objects/figures/unit_lobby.h"
#include "game/commerce/ads/ad_cooltime_mgr.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/gacha/pick_connect_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/idle/offline_mode_connect_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/quest/quest_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/logs/log_reserve_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/social/prompts/survey_mgr.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/effects/tween_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

namespace ns_scene_lobby {

using ns_scene::scene_enum;
using ns_tutorial::tutorial_enum;
using ns_tutorial::tutorial_mgr;
using ns_tween_lib::tween_mgr::set_visible_with_fade;

constexpr float LOBBY_UI_FADE_SEC = 0.2f, LOBBY_LOGO_FADE_SEC = 0.5f;

// The hub between runs. Every entry refreshes what the server keeps and opens the popups that were queued.
class scene_lobby : public ns_scene::scene_abstract {
  public:
    void bind(binder& b) override { b.part("menu", game_obj_menu_); }

    void listen() override {
        scene_abstract::listen();
        auto& hub = game_event_mgr::instance();
        on(hub.event_part_menu_hide, refresh_sound);  // a page may have played other music
        on(hub.event_bgm_set, refresh_sound);         // the music is no longer muted
        on(hub.event_touch_back_btn, &scene_lobby::onTouchBackBtn);
        // One raise of UI_VISIBLE reaches two listeners: this one fades the menu, and hud_lobby
        // fades its own part of the screen.
        on(tutorial_mgr::instance().event_state_change, [this](tutorial_enum::state in_state,
                                                               const args& in_args) {
            if (in_state == tutorial_enum::state::UI_VISIBLE)
                set_visible_with_fade(game_obj_menu_, convert_to_type<bool>(in_args, 0), LOBBY_UI_FADE_SEC);
        });
    }

    void started() override {
        game_mgr::instance().reset_after_scene_init();
        check_exception();
        refresh_sound();
        // Asks for the loading screen to go once it can. It may still cover the lobby during the
        // steps below, which is why show_first_morning() waits for it.
        ns_loading::loading_helper::instance().hide_when_ready();
        check_start_tuto();
        refresh();
        do_after_scene_change();
        ns_survey::survey_mgr::instance().check_show_request();
        // The routine runs on over later frames, while started() continues with the next line at
        // once.
        if (ns_survey::survey_mgr::instance().check_show_request_clear_all()) start(show_first_morning());
        ns_iap_condition::iap_condition_mgr::instance().check_show_request();
    }

  private:
    static void refresh_sound() {
        ns_sound::sound_helper::instance().play_bgm(ns_sound::sound_enum::bgm_group::LOBBY);
    }

    // Starts one lesson at most: the title for a player without a record of it, otherwise the
    // lineup if its conditions hold.
    void check_start_tuto() {
        if (!ns_tutorial::tutorial_info_mgr::instance().is_exist(tutorial_enum::index::INTRO_TITLE)) {
            tutorial_mgr::instance().start(tutorial_enum::index::INTRO_TITLE, true);
            // Without this return the lineup lesson could start on top of the title.
            return;
        }
        const auto& stages = ns_stage::stage_mgr::instance();
        // True just between the two stage lessons: the first one is over and the second is not.
        const bool is_before_stage_2 = !stages.is_stage_1_tuto_ing() && stages.is_stage_2_tuto_ing();
        // Two living soldiers with one in the party leave one to place, so the lesson makes sense.
        // With two in the party the player has already done what it teaches.
        const bool has_spare_soldier = ns_unit::soldier::soldier_info_mgr_my::instance().live_count() >= 2 &&
                                       ns_party::party_info_mgr_my::instance().get_party_count() <= 1;
        if (is_before_stage_2 && has_spare_soldier && tutorial_mgr::instance().is_enabled())
            start(teach_lineup());
    }

    // The first letter brings a soldier. It opens before the lineup lesson, so that she takes part in it.
    routine teach_lineup() {
        using namespace ns_message_box;
        // Starts the request; the letters can be read only after the wait that follows.
        message_box_connect_mgr::instance().message_get();
        co_await wait_for_letter();
        const auto& letters = message_box_info_mgr::instance().items();
        const auto found = std::ranges::find(letters, ns_reward::reward_enum::type::SOLDIER,
                                             [](const auto& each) { return each.reward.type(); });
        // The list may hold no such letter, for instance when the wait ran out. The lesson then
        // goes on without opening one.
        if (found != letters.end()) message_box_mgr::instance().show_detail(*found);

        const auto& popups = ns_popup::popup_mgr::instance();
        // is_opening() covers the time between the request for a popup and its appearance. Without
        // it the loop could end before the letter is on screen.
        const auto is_reading = [&popups] { return popups.is_opening() || popups.is_show_anything(); };
        while (is_reading()) co_await next_frame();
        // Closing the letter can leave the taking of its soldier still under way. This second wait
        // lets it finish, and the loop below lets the player close whatever popup it brings.
        co_await wait_for_letter();
        while (is_reading()) co_await next_frame();
        // Comes last, so that the lesson meets the new soldier and an empty screen.
        tutorial_mgr::instance().start(tutorial_enum::index::PARTY_EQUIP, true);
    }

    // Until it has loaded, or its soldier is taken. Without a connection the lesson begins without her.
    static routine wait_for_letter() {
        constexpr float LETTER_WAIT_SEC = 3;
        const auto& mail = ns_message_box::message_box_connect_mgr::instance();
        auto& info = game_info_mgr::instance();
        info.set_is_btn_click_enable(false);  // or a quick player sets out without the lesson
        // Counts down by the length of each frame, so the limit is about three seconds at any
        // frame rate.
        for (float left = LETTER_WAIT_SEC; left > 0; left -= clocks::frame_time()) {
            // Leaves as soon as neither the list, nor its texts, nor a taking is being sent. If
            // nothing is under way, the wait ends without losing a frame.
            if (!mail.is_message_get_send() && !mail.is_text_get_send() && !mail.is_sending_take()) break;
            co_await next_frame();
        }
        // Reached both when the work is done and when the time runs out, so a lost connection does
        // not leave the buttons dead.
        info.set_is_btn_click_enable(true);
    }

    // The end of chapter 2 brings the mornings back. The player sees the camp's first one alone for a moment,
    // before the HUD returns, and with it the popups and banners that wait for is_player_in_control().
    static routine show_first_morning() {
        constexpr float ALONE_SEC = 3.5f;
        // Borrows the tutorial's event, though no tutorial needs to run: the menu and the HUD
        // already listen to it and hide together.
        auto& screens = tutorial_mgr::instance().event_state_change;
        // Switched off for the whole scene, since the player should not press what is hidden. Each
        // path through the routine has to reach the line that switches it on again.
        game_info_mgr::instance().set_is_btn_click_enable(false);
        screens.raise(tutorial_enum::state::UI_VISIBLE, {false});
        while (ns_loading::loading_helper::instance().is_covering()) co_await next_frame();
        // Counted from the moment the loading screen is gone, so that the player sees the full 3.5
        // seconds.
        co_await real_seconds(ALONE_SEC);
        screens.raise(tutorial_enum::state::UI_VISIBLE, {true});
        game_info_mgr::instance().set_is_btn_click_enable(true);
        // do_after_scene_change() has started this timer once already, but it may have run out
        // while the HUD was hidden. Starting it again gives the queued popups another chance.
        ns_popup::popup_reserve_mgr::instance().check_start_timer(
            ns_popup::popup_enum::reserve_timer_type::FAST);
    }

    // Runs on each entry to the lobby, not just after a login. No result is used here; the
    // managers keep what they receive.
    static void refresh() {
        ns_save_data::save_data_mgr::instance().save_auto_timer_start();
        ns_log::log_reserve_info_mgr::instance().do_process();
        ns_ad::ad_cooltime_mgr::instance().refresh_all();
        ns_offline_mode::offline_mode_connect_mgr::instance().time_get(false);
        ns_message_box::message_box_connect_mgr::instance().refresh_after_delay();
        ns_attendance::attendance_connect_mgr::instance().check_refresh_after_delay();
        // Asks for the buffs as they apply in GAME, although the lobby is the current scene.
        ns_global_buff::global_buff_mgr::instance().refresh_all(scene_enum::index::GAME,
                                                                ns_team::team_enum::team_type::MY_TEAM);
        game_connect_mgr::instance().basic_info_get();
        ns_quest::quest_mgr::instance().check_complete_already();
        ns_quest::quest_info_mgr::instance().refresh_quest();
    }

    static void do_after_scene_change() {
        auto& info = game_info_mgr::instance();
        const auto previous = ns_scene::scene_mgr::instance().prev_scene_index();
        // A login is recognised by the flag or by the scene the player came from. Coming back from
        // a run matches neither, unless the flag was set.
        const bool is_after_login = info.need_lobby_enter_after_login() ||
                                    previous == scene_enum::index::LOGIN ||
                                    previous == scene_enum::index::DATA_LOAD;
        // Cleared after it has been read, or each later return to the lobby would count as a login
        // too.
        info.set_need_lobby_enter_after_login(false);
        if (is_after_login) ns_log::log_event_mgr::instance().send("logo_start");
        ns_popup::popup_reserve_mgr::instance().check_start_timer(
            ns_popup::popup_enum::reserve_timer_type::FAST);
        using purpose = ns_pvp::pvp_enum::enable_send_type;
        // The request names its purpose: REFRESH when the player comes straight from PVP,
        // REFRESH_LOBBY from anywhere else.
        ns_pvp::pvp_connect_mgr::instance().config_get(
            previous == scene_enum::index::PVP ? purpose::REFRESH : purpose::REFRESH_LOBBY, false);
        // Checked on each entry, so that a pull or a letter left pending when the player went away
        // is looked at again on the next visit.
        ns_pick::pick_mgr::instance().check_pick_pending();
        ns_message_box::message_box_mgr::instance().check_take_pending();
        // The purchase system is set up before its orders are checked.
        ns_platform::platform_mgr::instance().iap_init();
        ns_platform::platform_mgr::instance().iap_check_orders();
        ns_pick::pick_connect_mgr::instance().pickup_soldier_config_get_after_delay();
    }

    void onTouchBackBtn() {
        auto& popups = ns_popup::popup_mgr::instance();
        // The exit question stays away once the game is quitting, and also while a result popup
        // shows, so the back key does not put it on top of the result.
        if (!game_mgr::instance().did_quit() && !popups.is_result_popup_showing())
            popups.show_exit_popup(*this, [] { game_mgr::instance().quit(); });
    }

    ref<node> game_obj_menu_;
};
REGISTER_COMPONENT(ns_scene_lobby::scene_lobby);

// Lets the title tutorial swap the HUD for the logo. A tap on the background closes the talk bubbles.
class hud_lobby : public component {
  public:
    void bind(binder& b) override {
        b.part("ui", game_obj_ui_);
        b.part("logo", game_obj_logo_);
        b.action("onBGClick", &hud_lobby::onBGClick);
    }
    // A fade of 0 seconds hides the logo at once, so it does not flash up on entry. It stays
    // hidden until LOGO_VISIBLE arrives with true.
    void init() override { set_visible_with_fade(game_obj_logo_, false, 0); }
    void listen() override { on(tutorial_mgr::instance().event_state_change, &hud_lobby::onTutoStateChange); }

  private:
    // The bubbles belong to the figures, which this class does not know. unit_list_lobby listens
    // and closes them.
    void onBGClick() { game_event_mgr::instance().event_hide_bubble_all.raise(); }

    // The two parts are switched separately: hiding the HUD does not bring up the logo, so a swap
    // takes two raises of the event.
    void onTutoStateChange(tutorial_enum::state in_state, const args& in_args) {
        if (in_state == tutorial_enum::state::UI_VISIBLE)
            set_visible_with_fade(game_obj_ui_, convert_to_type<bool>(in_args, 0), LOBBY_UI_FADE_SEC);
        else if (in_state == tutorial_enum::state::LOGO_VISIBLE)
            set_visible_with_fade(game_obj_logo_, convert_to_type<bool>(in_args, 0), LOBBY_LOGO_FADE_SEC);
    }

    ref<node> game_obj_ui_, game_obj_logo_;
};
REGISTER_COMPONENT(ns_scene_lobby::hud_lobby);

// The hero and the lineup below this node. Only one of them talks at a time. They make way for the speakers
// who stand in front of them while the logo shows.
class unit_list_lobby : public component {
  public:
    void init() override {
        // Collected once. A figure added below this node later gets no click handler and takes no
        // part in the closing of bubbles.
        for (auto* figure : body().all_below<ns_unit::unit_lobby>()) items_.emplace_back(figure);
    }

    void listen() override {
        // The handler below fades out this very node. Without listening while inactive, the list
        // could miss the event that brings it back.
        listen_while_inactive();
        on(tutorial_mgr::instance().event_state_change,
           [this](tutorial_enum::state in_state, const args& in_args) {
               // The value is turned round: when the logo appears the figures go, and when it
               // leaves they return.
               if (in_state == tutorial_enum::state::LOGO_VISIBLE)
                   set_visible_with_fade(&body(), !convert_to_type<bool>(in_args, 0), LOBBY_LOGO_FADE_SEC);
           });
        // Needs the list that init() has filled; with an empty one no figure would react to a
        // click.
        for (auto& figure : items_) on(figure->event_click, &unit_list_lobby::onItemClick);
        on(game_event_mgr::instance().event_hide_bubble_all, [this] { hide_bubble_all(); });
        // A change of party builds the soldiers again, so the figures match the new lineup.
        on(ns_party::party_mgr::instance().event_refresh, &unit_list_lobby::make_obj_soldier);
    }

    // The refresh event reports later changes only, so the first soldiers are made here, as well
    // as on each return to the active state.
    void became_active() override { make_obj_soldier(); }

  private:
    void make_obj_soldier() {
        for (auto& figure : items_) {
            // Figures that are not soldiers, such as the hero, do not depend on the lineup and are
            // left alone. The null check skips figures that are gone since init().
            if (figure && figure->unit_type() == ns_unit::unit_enum::unit_type::SOLDIER) figure->make_obj();
        }
    }

    void onItemClick(ns_unit::unit_lobby& in_figure) {
        // With a bubble open, a click only closes it. If one figure talks and the player taps
        // another, the first falls silent, and a second tap makes the other speak. A tap on the
        // talking figure just closes its bubble.
        if (!hide_bubble_all()) in_figure.show_talk();
    }

    bool hide_bubble_all() {  // true when one was open
        bool was_open = false;
        for (auto& figure : items_) {
            // The loop does not stop at the first open bubble, so none is left behind whatever
            // state the list was in.
            if (!figure || !figure->is_show_bubble()) continue;
            figure->hide_bubble();
            was_open = true;
        }
        return was_open;
    }

    std::vector<ref<ns_unit::unit_lobby>> items_;
};
REGISTER_COMPONENT(ns_scene_lobby::unit_list_lobby);

// Opens the choice of dungeons from the lobby, provided that the feature is unlocked.
class btn_dungeon : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_dungeon::onClick); }

  private:
    void onClick() {
        using ns_contents_unlock::contents_unlock_mgr;
        // The unlock of DUNGEON_MIMIC decides for the whole selection, not for that one dungeon
        // alone.
        if (contents_unlock_mgr::instance().check_use_enable(contents_unlock_mgr::index::DUNGEON_MIMIC, true))
            ns_dungeon::dungeon_mgr::instance().show_select();
    }
};
REGISTER_COMPONENT(ns_scene_lobby::btn_dungeon);

}  // namespace ns_scene_lobby
