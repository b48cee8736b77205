/*
 * Leads the boot through a chain of steps: the brain holds the current step, and events that
 * report its success make the scene change to the next. started() sets off two routines side by
 * side, one that resets the session and creates the brain, and one that waits for the permission
 * check before it starts logging and ads. listen() wires the plain transitions, while handlers
 * with a choice to make pick the branch themselves. Those transitions are tied to the step they
 * leave, so an event that comes during another step is ignored.
 */
#include "game/scenes/front/login/scene_login.h"

#include "engine/scene/component_kind.h"
#include "engine/scene/node.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/time/noti_local_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/logs/log_reserve_info_mgr.h"
#include "game/scenes/front/login/json_loader.h"
#include "game/scenes/front/login/lang_loader.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_login {

REGISTER_COMPONENT(ns_scene_login::scene_login);

namespace {
using funnel_step = ns_log::ftue_enum::step;

void log_funnel(funnel_step in_step, int in_value = 0) {
    ns_log::ftue_log_mgr::instance().step(in_step, in_value);
}
}  // namespace

void report_progress(int in_percent) { game_event_mgr::instance().event_loading_progress.raise(in_percent); }

void send_boot_event(std::string_view in_name) { ns_log::log_event_mgr::instance().send(in_name, true); }

void scene_login::init() {
    scene_abstract::init();
    json_loader_ = &body().add<json_loader>();
    lang_loader_ = &body().add<lang_loader>();
}

void scene_login::started() {
    ns_log::ftue_log_mgr::instance().boot();
    // The boot doesn't wait for the permission request: start_boot() can move through its steps
    // while init_after_att() is still waiting for the answer.
    start(start_boot());
    start(init_after_att());
}

void scene_login::update() {
    // The brain is created a frame after started(), so the first updates can find none.
    if (brain_) brain_->update(game_mgr::instance().time_elapsed());
}

bool scene_login::change_state(state_type in_type, state_type in_required) {
    return brain_ && brain_->change_state(in_type, in_required);
}

// A first launch and a relogin share the resets, then part ways. The first launch begins at
// SAVE_DATA_BASIC_LOAD; a relogin starts further along the chain and loads neither the basic save
// nor the sounds again.
routine scene_login::start_boot() {
    co_await next_frame();
    auto& info = game_info_mgr::instance();
    game_mgr::instance().reset_after_scene_init();
    ns_network::session::instance().reset();
    ns_loading::loading_helper::instance().hide_all();
    ns_log::log_reserve_info_mgr::instance().timer_stop();
    info.set_login_scene_show_count(info.login_scene_show_count() + 1);
    info.set_need_lobby_enter_after_login(true);
    report_progress(1);
    // Must exist before the first change_state(), which does nothing and returns false without a
    // brain.
    brain_ = std::make_unique<brain>(*this);

    auto& changes = ns_scene::scene_mgr::instance();
    if (changes.prev_scene_index() != ns_scene::scene_enum::index::NONE) {  // a relogin
        check_exception();
        // This path skips the basic save step, whose event would otherwise have the title made, so
        // the title is asked for here.
        game_event_mgr::instance().event_login_title_visible.raise(true);
        ns_sound::sound_helper::instance().stop_bgm();
        // One that interrupted the loading of the texts goes on there, unless it never passed the gate.
        const bool skips_gate =
            !lang_mgr::instance().did_init_asset() && lib_orv::orv_mgr::instance().did_pass_gate();
        change_state(skips_gate ? state_type::DATA_LOAD : state_type::GATE_INFO_GET);
        co_return;
    }
    game_mgr::instance().refresh_framerate();
    changes.reset_scene(ns_scene::scene_enum::index::LOGIN);
    co_await next_frame();
    report_progress(3);
    co_await next_frame();
    change_state(state_type::SAVE_DATA_BASIC_LOAD);
    send_boot_event("app_title_main_start");
}

// The outside services start only after the player has answered the permission request.
routine scene_login::init_after_att() {
    send_boot_event("app_start");
    co_await next_frame();
    co_await lib_noti::noti_local_helper::instance().check_permission();
    log_funnel(funnel_step::PERM_DONE);

    auto& analytics = ns_log::log_event_mgr::instance();
    send_boot_event("start_plugin_init_start");
    analytics.set_did_init_analytics(true);
    send_boot_event("start_plugin_init_end");
    analytics.set_did_init_attribution(true);
    ns_ad::ad_watch_mgr::instance().init_ads();
}

// ---- transitions

void scene_login::listen() {
    scene_abstract::listen();
    using enum enums::state_type;
    auto& hub = game_event_mgr::instance();
    auto& session = ns_network::session::instance();
    const auto after = [this](event<>& in_event, state_type in_from, state_type in_to,
                              funnel_step in_logged = funnel_step::NONE) {
        // The step is checked before the log, so a late or repeated event neither counts in the
        // funnel nor moves the boot. For example, event_asset_load_succ moves ASSET_LOAD to
        // DATA_LOAD; a second one finds DATA_LOAD and returns.
        on(in_event, [=, this] {
            if (current_state_type() != in_from) return;
            if (in_logged != funnel_step::NONE) log_funnel(in_logged);
            change_state(in_to);
        });
    };

    after(hub.event_save_data_basic_load_succ, SAVE_DATA_BASIC_LOAD, SOUND_LOAD);
    after(hub.event_sound_load_succ, SOUND_LOAD, GATE_INFO_GET);
    after(session.event_gate_info_get_succ, GATE_INFO_GET, ASSET_LOAD, funnel_step::GATE_OK);
    after(hub.event_asset_load_succ, ASSET_LOAD, DATA_LOAD);
    after(hub.event_data_load_succ, DATA_LOAD, LANG_LOAD, funnel_step::DATA_LOAD_END);
    on(hub.event_lang_load_succ, &scene_login::onLangLoadSucc);
    // The fallback leaves the step as it is, so the boot still goes on only through
    // event_lang_load_succ.
    on(hub.event_lang_load_fail_using_orv,
       [this] { lang_loader_->load_lang_using_local(game_info_mgr::instance().lang_type()); });
    after(hub.event_save_data_load_succ, SAVE_DATA_LOAD, RESOURCE_LOAD);
    after(hub.event_resource_load_succ, RESOURCE_LOAD, PLATFORM_LOGIN, funnel_step::RESOURCE_LOAD_END);

    on(session.event_service_terms_succ, &scene_login::onServiceTermsSucc);
    // LOGIN has three ways out: back to the choice of platform, on to making an account, or
    // through onLoginSucc() to the server's save data.
    after(session.event_login_select, LOGIN, PLATFORM_LOGIN);
    after(session.event_account_make, LOGIN, ACCOUNT_MAKE);
    after(session.event_account_make_succ, ACCOUNT_MAKE, REGISTER, funnel_step::ACCOUNT_MAKE_OK);
    on(session.event_login_succ, &scene_login::onLoginSucc);
    on(session.event_server_save_data_load_succ, &scene_login::onServerSaveDataLoadSucc);
    after(session.event_basic_info_get_succ, BASIC_INFO_GET, PRE_PROCESS);
    after(hub.event_pre_process_succ, PRE_PROCESS, INPUT_READY);
    after(hub.event_login_skip_click, INPUT_READY, ENTER_GAME);

    on(hub.event_touch_back_btn, &scene_login::onTouchBackBtn);
    on(hub.event_bgm_set, [] { ns_sound::sound_helper::instance().stop_bgm(); });  // the title is silent
}

// The title listens only during this step, so that a later sign-in begins a new login.
void scene_login::wait_for_sign_in() {
    auto& signed_in = ns_network::session::instance().event_platform_login_succ;
    on(signed_in, [this, &signed_in] {
        off(signed_in);
        const auto type = ns_platform::platform_mgr::instance().login_type();
        log_funnel(funnel_step::PLATFORM_LOGIN_OK,
                   static_cast<int>(ns_log::ftue_log_mgr::to_login_tap_type(type)));
        change_state(state_type::SERVICE_TERMS_CHECK);
    });
}

void scene_login::onLangLoadSucc() {
    // Two steps wait for this same event, so the current one tells where to go. Requiring
    // LANG_LOAD in the other branch refuses the event in the remaining steps.
    if (current_state_type() == state_type::LANG_LOAD_AFTER_SERVER_SAVE_DATA_LOAD)
        change_state_after_server_data_load_succ();
    else
        change_state(state_type::SAVE_DATA_LOAD, state_type::LANG_LOAD);
}

void scene_login::onServiceTermsSucc() {
    if (current_state_type() != state_type::SERVICE_TERMS_CHECK) return;
    const bool is_new = game_info_mgr::instance().is_new_user();
    log_funnel(funnel_step::TERMS_OK, is_new);
    if (is_new) send_boot_event("app_game_server_login_start");
    // A new user makes an account and then passes through REGISTER; a known one goes straight to
    // LOGIN. Both paths meet again in onLoginSucc().
    change_state(is_new ? state_type::ACCOUNT_MAKE : state_type::LOGIN);
}

void scene_login::onLoginSucc() {
    // Read once, before the change, because the step being left also decides which funnel entry is
    // logged.
    const state_type step = current_state_type();
    if (step != state_type::LOGIN && step != state_type::REGISTER) return;
    send_boot_event("app_game_server_login_end");
    log_funnel(step == state_type::REGISTER ? funnel_step::REGISTER_OK : funnel_step::LOGIN_OK);
    change_state(state_type::SERVER_SAVE_DATA_LOAD);
}

void scene_login::onServerSaveDataLoadSucc() {
    if (current_state_type() != state_type::SERVER_SAVE_DATA_LOAD) return;
    ns_log::ftue_log_mgr::instance().on_server_data_loaded();
    // After the server's data is in, the player's language can differ from that of the texts in
    // use. The texts are then loaded in a step of their own, and onLangLoadSucc() takes up the
    // same path afterwards.
    if (lang_mgr::instance().is_lang_type_same(game_info_mgr::instance().lang_type()))
        change_state_after_server_data_load_succ();
    else
        change_state(state_type::LANG_LOAD_AFTER_SERVER_SAVE_DATA_LOAD);
}

// Where the paths with and without a second text load join. A player with an empty nickname gets
// the uid as one, here and through the session, before the basic info is requested; an existing
// nickname is left alone.
void scene_login::change_state_after_server_data_load_succ() {
    if (auto& info = game_info_mgr::instance(); info.nickname().empty()) {
        info.set_nickname(info.uid());
        ns_network::session::instance().nickname_set(info.uid());
    }
    change_state(state_type::BASIC_INFO_GET);
}

void scene_login::onTouchBackBtn() {
    ns_popup::popup_mgr::instance().show_exit_popup(*this, [] { game_mgr::instance().quit(); });
}

}  // namespace ns_scene_login
