// The boot steps from the sign-in to the scene change, in their order.
#include "engine/device/phone_screen.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/sign_in/auth_helper.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/device/ab_mgr.h"
#include "game/device/input/util_input.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/net/account/util_user_account.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/scenes/front/login/lang_loader.h"
#include "game/scenes/front/login/scene_login.h"
#include "game/scenes/front/story/story_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_login {

namespace {

using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_network::session;
using ns_platform::platform_mgr;

// Waits for a sign-in, and after TIME_MAX logs a returning guest in without a tap. The clock runs
// only while the player is idle: an open phone screen, an open popup or a sign-in in progress
// holds it.
class state_platform_login : public boot_state {
    static constexpr float TIME_MAX = 120;  // seconds after which a guest is logged in without a tap

    void enter(scene_login& in_scene) override {
        time_ = 0;
        report_progress(60);
        in_scene.wait_for_sign_in();
        // Login is enabled before the event and the reservation check, so whatever they set off
        // already finds it enabled.
        platform_mgr::instance().set_is_login_enable(true);
        game_event_mgr::instance().event_platform_login.raise();
        platform_mgr::instance().check_guest_login_reserved();
    }
    void execute(scene_login&, float in_time_elapsed) override {
        const bool is_choosing = phone_screen::is_any_open() ||
                                 ns_popup::popup_mgr::instance().is_show_anything() ||
                                 ns_platform::auth_helper::instance().is_sign_in_ing();
        // The first test makes the automatic login a single attempt. With 119.99 on the clock and
        // a frame of 0.02, time_ becomes 120.01 and the code below tries once; from the next frame
        // on this line returns. A player who is not a guest at that moment just keeps the buttons.
        if (time_ >= TIME_MAX || is_choosing) return;
        time_ += in_time_elapsed;
        // A guest who needs a new account is left out, because platform_login_controller asks that
        // player to confirm before it makes one.
        if (time_ < TIME_MAX || !game_info_mgr::instance().is_guest() ||
            platform_mgr::instance().needs_new_account())
            return;
        ftue_log_mgr::instance().step(ftue_enum::step::LOGIN_TAP,
                                      static_cast<int>(ftue_enum::login_tap_type::GUEST_AUTO));
        platform_mgr::instance().guest_login();
    }
    void exit(scene_login&) override {
        platform_mgr::instance().set_is_login_enable(false);
        platform_mgr::instance().clear_guest_login_reserved();
        // Hides the login buttons and brings the loading gauge back; both listen for this event.
        game_event_mgr::instance().event_platform_login_controller_hide.raise();
    }

    // Idle seconds since enter, not the whole time spent in this step.
    float time_ = 0;
};

class state_service_terms_check : public boot_state {
    void enter(scene_login&) override {
        report_progress(65);
        session::instance().service_terms_version_get();
    }
};

class state_login : public boot_state {
    void enter(scene_login&) override {
        send_boot_event("app_game_server_login_start");
        report_progress(70);
        session::instance().login();
    }
};

class state_account_make : public boot_state {
    void enter(scene_login&) override {
        report_progress(73);
        // The nickname and the mark for its change are cleared before the request, so a new
        // account does not start with those of an earlier one on the device.
        game_info_mgr::instance().set_nickname({});
        ns_record::record_info_mgr::instance().set_did_nickname_change(false);  // the first one is free again
        session::instance().account_register();
    }
};

class state_register : public boot_state {
    void enter(scene_login&) override {
        report_progress(75);
        // Easy to mix up with the call in state_account_make: that step uses account_register,
        // this one register_account.
        session::instance().register_account();
    }
};

class state_server_save_data_load : public boot_state {
    void enter(scene_login&) override {
        report_progress(78);
        session::instance().check_exception("server_save_data_load", {}, {.force = true});
        ns_save_data::save_data_connect_mgr::instance().load(false);
    }
    void exit(scene_login&) override {
        auto& info = game_info_mgr::instance();
        // Done on the way out because the server's count is known only after the load. It has to
        // be in place before state_basic_info_get calls login_count_add later in the boot.
        info.set_login_count(info.login_count_from_server());
        game_mgr::instance().check_account_reset_leftover();
    }
};

class state_lang_load_after_server_save_data_load : public boot_state {
    void enter(scene_login& in_scene) override {
        report_progress(80);
        // The flag goes up before load_lang, which can raise its success event inside the call
        // when the texts are already there. With the flag down, refresh_table_texts in exit would
        // do nothing and the tables would keep their earlier texts.
        game_mgr::instance().set_need_reset_str(true);
        in_scene.texts().load_lang();
    }
    void exit(scene_login&) override { lang_loader::refresh_table_texts(); }
};

class state_basic_info_get : public boot_state {
    static constexpr float TIME_MAX = 60;  // real seconds to wait for all responses

    void enter(scene_login&) override {
        report_progress(85);
        // Both resets come ahead of the requests; placed after them, they could wipe answers that
        // had already arrived.
        session::instance().reset_basic_info();
        ns_iap::iap_info_mgr::instance().reset();
        session::instance().login_count_add();
        game_connect_mgr::instance().time_get();
        ns_iap::iap_connect_mgr::instance().purchase_info_get(true);
        ns_iap::iap_connect_mgr::instance().purchase_reward_get();
        lib_orv::orv_mgr::instance().user_check();
        time_ = 0;
    }
    // These requests are sent again for as long as nobody answers.
    void execute(scene_login&, float) override {
        // The limit is meant in real seconds, so the time is taken from game_mgr and the step's
        // own elapsed time is ignored.
        time_ += game_mgr::instance().time_elapsed_origin();
        if (time_ >= TIME_MAX) session::instance().disconnect("offline. basic_info_get");
    }

    float time_ = 0;
};

// Brings the loaded progress up to date.
class state_pre_process : public boot_state {
    void enter(scene_login& in_scene) override {
        report_progress(90);
        in_scene.start(do_pre_process());
    }
    // Static and run by the scene, so it uses nothing of the state object and works through the
    // managers alone.
    static routine do_pre_process() {
        ns_popup::popup_mgr::instance().reset();
        ns_story::story_info_mgr::instance().push_data(ns_story::story_enum::index::CHAPTER_1, true);
        // An existing hero record is left alone; the reset is only for a player who has none.
        if (auto& heroes = ns_unit::hero::hero_info_mgr_my::instance(); !heroes.hero_info()) heroes.reset();
        ns_achievement::achievement_info_mgr::instance().sync_progress();
        ns_equipment::equipment_mgr::instance().remove_legacy_rune_gold();
        ns_network::util_user_account::settle_nickname_change();
        // Puts at least one frame between the work and the event, so the scene never moves on
        // while enter is still running.
        co_await next_frame();
        game_event_mgr::instance().event_pre_process_succ.raise();
    }
};

// Waits on the title for a tap or a key. A player who has not seen the intro goes straight on.
class state_input_ready : public boot_state {
    static constexpr float TIME_TOTAL = 20;  // seconds after which it goes on by itself

    void enter(scene_login& in_scene) override {
        time_ = 0;
        if (!ns_tutorial::tutorial_mgr::instance().is_intro_complete()) {
            // Returning here keeps the tap-to-start label hidden and the loading gauge on screen,
            // since the gauge gives way only when that label's event carries true.
            in_scene.change_state(state_type::ENTER_GAME);
            return;
        }
        game_event_mgr::instance().event_touch_img_visible.raise(true);
        game_event_mgr::instance().event_input_ready.raise();
    }
    void execute(scene_login& in_scene, float in_time_elapsed) override {
        const auto& info = game_info_mgr::instance();
        // An error, a pause or a popup stops the countdown as well as the keys, so a key pressed
        // to answer a popup does not start the game.
        if (info.is_error() || info.is_pause() || ns_popup::popup_mgr::instance().is_show_anything()) return;
        time_ += in_time_elapsed;
        // The back key opens and closes the exit question instead.
        const bool is_key = util_input::is_any_key_click_keyboard() && !util_input::is_esc_click();
        // Only keys and the timer are handled here; a tap is not read in this step.
        if (is_key || time_ >= TIME_TOTAL) in_scene.change_state(state_type::ENTER_GAME);
    }
    // Also raised for a player who skipped the wait and never saw the label. That is harmless to
    // the gauge, which ignores false.
    void exit(scene_login&) override { game_event_mgr::instance().event_touch_img_visible.raise(false); }

    float time_ = 0;
};

// Leaves the boot in two steps on separate frames: first the checks, then the scene change.
// execute does one step per frame and waits while a popup is open.
class state_enter_game : public boot_state {
    // LOBBY is 2 and CONTINUE_QUESTION is 3. New destinations belong at the end, or the numbers
    // already logged would change their meaning.
    enum class destination : int { INTRO = 1, LOBBY, CONTINUE_QUESTION };  // the funnel's values

    void enter(scene_login&) override {
        current_index_ = 0;
        const std::string& uid = game_info_mgr::instance().uid();
        // Without a uid there is nothing to attribute, so an empty one is not passed on.
        if (!uid.empty()) ns_log::log_event_mgr::instance().event_attribution_custom_id.raise(uid);
    }
    void execute(scene_login&, float) override {
        // A new player, who gets here without a tap, may be choosing the language.
        if (ns_popup::popup_mgr::instance().is_show_anything()) return;
        // If this check opens a popup, the test above holds the next frames back, so leave_scene
        // runs only after the popup has closed.
        if (current_index_ == 0) game_mgr::instance().check_exception_before_game_enter();
        if (current_index_ == 1) leave_scene();
        // Goes 0, 1, 2 and stays at 2, which makes the check and the departure happen once per
        // enter.
        current_index_ = std::min(current_index_ + 1, 2);
    }
    static void log_entry(destination in_destination) {
        ftue_log_mgr::instance().step(ftue_enum::step::ENTER_GAME, static_cast<int>(in_destination));
    }
    static void leave_scene() {
        using enum ns_scene::scene_enum::index;
        auto& changes = ns_scene::scene_mgr::instance();
        report_progress(100);
        // This test comes first, so a player without the intro goes there even if a stage is still
        // active.
        if (!ns_tutorial::tutorial_mgr::instance().is_intro_complete()) {
            log_entry(destination::INTRO);
            changes.change_scene(ns_ab::ab_mgr::is_intro_battle_enable() ? INTRO_BATTLE : INTRO,
                                 {.uses_loading_scene = false, .shows_gauge = false});
        } else if (ns_stage::stage_info_mgr::instance().has_stage_active() &&
                   ns_popup::popup_mgr::instance().show(
                       ns_popup::popup_enum::index::STAGE_CONTINUE_CONFIRM)) {
            // No scene change is requested on this path, and current_index_ will not bring execute
            // back here, so what follows depends on the answer to the popup. If the popup cannot
            // be shown, the condition fails and the player goes to the lobby instead of being
            // stuck.
            log_entry(destination::CONTINUE_QUESTION);
            ftue_log_mgr::instance().step(ftue_enum::step::CONTINUE_SHOW);
        } else {
            log_entry(destination::LOBBY);
            changes.change_scene(LOBBY, {.shows_gauge = false});
        }
    }

    // The next step to do: 0 for the check, 1 for leaving, 2 for nothing more.
    int current_index_ = 0;
};

}  // namespace

// States are registered by their key, so the order of these lines does not set the order of the
// boot. Each object is made once per brain and meets its old fields when a relogin enters it
// again; that is why the enter methods set time_ and current_index_ back to 0. A new state with
// fields has to do the same.
void brain::add_account_states() {
    using enum enums::state_type;
    add<state_platform_login>(PLATFORM_LOGIN);
    add<state_service_terms_check>(SERVICE_TERMS_CHECK);
    add<state_login>(LOGIN);
    add<state_account_make>(ACCOUNT_MAKE);
    add<state_register>(REGISTER);
    add<state_server_save_data_load>(SERVER_SAVE_DATA_LOAD);
    add<state_lang_load_after_server_save_data_load>(LANG_LOAD_AFTER_SERVER_SAVE_DATA_LOAD);
    add<state_basic_info_get>(BASIC_INFO_GET);
    add<state_pre_process>(PRE_PROCESS);
    add<state_input_ready>(INPUT_READY);
    add<state_enter_game>(ENTER_GAME);
}

}  // namespace ns_scene_login
