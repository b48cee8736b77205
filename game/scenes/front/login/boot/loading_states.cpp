// The first eight boot steps, in their order: local records, sounds, the gate, tables, texts and atlases.
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/device/sound/sound_loader.h"
#include "game/net/account/kept_login.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/version_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/scenes/front/login/json_loader.h"
#include "game/scenes/front/login/lang_loader.h"
#include "game/scenes/front/login/scene_login.h"

namespace ns_scene_login {

namespace {

// Finds out who is playing and in which language, before anything else is loaded.
class state_save_data_basic_load : public boot_state {
    void enter(scene_login&) override {
        report_progress(5);
        // When the game record cannot be loaded, the kept login is the second source.
        if (!ns_save_data::save_data_mgr::instance().load(ns_save_data::save_data_enum::type::GAME))
            ns_network::kept_login::restore();
        auto language = game_info_mgr::instance().lang_type();
        // NONE means that no language has been chosen yet, so the device's language decides.
        if (language == lang_enum::lang_type::NONE) language = lang_mgr::convert_system_to_lang_type();
        lang_mgr::instance().init_base(true, language);
    }
    void execute(scene_login&, float) override {
        // Raised from execute, so enter has finished and the base texts are set up by then. It
        // repeats each frame until the scene moves on.
        game_event_mgr::instance().event_save_data_basic_load_succ.raise();
    }
};

class state_sound_load : public boot_state {
    void enter(scene_login&) override {
        report_progress(10);
        did_load_ = false;
    }
    void execute(scene_login&, float) override {
        // exchange returns the old value. The first frame gets false and loads, the second gets
        // true and raises the event, so the event always comes a frame after the load.
        if (std::exchange(did_load_, true))
            game_event_mgr::instance().event_sound_load_succ.raise();
        else
            ns_sound::sound_loader::instance().load();
    }
    void exit(scene_login&) override { ns_sound::sound_helper::instance().stop_bgm(); }

    bool did_load_ = false;
};

// Asks for the gate's information up to three times. Unanswered requests go out at about 0, 15 and
// 30 seconds, and the session ends at about 45.
class state_gate_info_get : public boot_state {
    static constexpr float TIME_MAX = 15;  // real seconds to wait for one response
    static constexpr int FAIL_COUNT_MAX = 3;

    void enter(scene_login&) override {
        fail_count_ = 0;
        report_progress(15);
        send_request();
    }
    void execute(scene_login&, float) override {
        // An error or a needed update stops the clock, so the offline disconnect cannot cut in
        // while the player deals with either.
        if (game_info_mgr::instance().is_error() || ns_version::version_mgr::instance().is_update_need())
            return;
        time_ += game_mgr::instance().time_elapsed_origin();
        if (time_ < TIME_MAX) return;
        // Counts the request that has just run out. The values 1 and 2 send another one; 3 gives
        // up.
        if (++fail_count_ < FAIL_COUNT_MAX)
            send_request();
        else
            ns_network::session::instance().disconnect("offline. gate_info_get");
    }
    void send_request() {
        // Each request gets the full waiting time of its own.
        time_ = 0;
        lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL);
    }

    float time_ = 0;
    int fail_count_ = 0;
};

class state_asset_load : public boot_state {
    void enter(scene_login& in_scene) override {
        // From here json_loader moves the gauge from 20 up to 25, where state_data_load takes
        // over.
        report_progress(json_loader::PROGRESS_START);
        in_scene.tables().asset_download();
    }
};

class state_data_load : public boot_state {
    void enter(scene_login& in_scene) override {
        report_progress(25);
        // The tables are read within this call, so the success event or the disconnect can come
        // before enter returns.
        in_scene.tables().lood_json_data_addr();
    }
    void exit(scene_login&) override {
        // The flag is not cleared here. The language step ends with refresh_table_texts, which
        // clears it and resets the texts again in the loaded language.
        if (game_mgr::instance().need_reset_str()) game_mgr::instance().reset_str();
    }
};

class state_lang_load : public boot_state {
    void enter(scene_login& in_scene) override {
        send_boot_event("app_locale_init_start");
        report_progress(30);
        in_scene.texts().load_lang();
    }
    void exit(scene_login&) override {
        // Runs before the end event, so the refresh counts as part of the language step in
        // analytics.
        lang_loader::refresh_table_texts();
        send_boot_event("app_locale_init_end");
    }
};

// Has to come after the tables, because the player's records need their rows.
class state_save_data_load : public boot_state {
    void enter(scene_login&) override {
        send_boot_event("app_player_data_init_start");
        report_progress(35);
        ns_save_data::save_data_mgr::instance().load_all({ns_save_data::save_data_enum::type::GAME});
        // Stays the last line of enter: the scene may leave this state while the event is being
        // raised.
        game_event_mgr::instance().event_save_data_load_succ.raise();
    }
    void exit(scene_login&) override { send_boot_event("app_player_data_init_end"); }
};

// Spreads the atlases over three frames.
class state_resource_load : public boot_state {
    using atlas = ns_atlas::atlas_enum::type;

    void enter(scene_login&) override {
        current_index_ = 0;
        send_boot_event("app_game_model_init_start");
    }
    void execute(scene_login&, float) override {
        using enum ns_atlas::atlas_enum::type;
        // One case per frame, which lets the gauge show 36, 37 and 38 in turn. The event has a
        // fourth frame to itself, and from then on the index matches no case, so it is raised once
        // per enter.
        switch (current_index_++) {
            case 0: return load(36, {COMMON});
            case 1: return load(37, {EQUIPMENT, EQUIPMENT_HERO, SOLDIER_PIC, SOLDIER_SKILL, PROFILE});
            case 2: return load(38, {ADVENTURE_ITEM, SHRINE, TRAP, TALENT});
            case 3: game_event_mgr::instance().event_resource_load_succ.raise();
        }
    }
    void exit(scene_login&) override {
        game_event_mgr::instance().event_login_title_visible.raise(true);
        send_boot_event("app_game_model_init_end");
    }
    static void load(int in_percent, std::initializer_list<atlas> in_atlases) {
        report_progress(in_percent);
        for (atlas each : in_atlases) ns_atlas::atlas_mgr::instance().load(each);
    }

    // The next group of atlases to load; the event follows when it reaches 3.
    int current_index_ = 0;
};

}  // namespace

// The keys connect these objects to the boot steps. A state that is left out here has no object
// for its step.
void brain::add_loading_states() {
    using enum enums::state_type;
    add<state_save_data_basic_load>(SAVE_DATA_BASIC_LOAD);
    add<state_sound_load>(SOUND_LOAD);
    add<state_gate_info_get>(GATE_INFO_GET);
    add<state_asset_load>(ASSET_LOAD);
    add<state_data_load>(DATA_LOAD);
    add<state_lang_load>(LANG_LOAD);
    add<state_save_data_load>(SAVE_DATA_LOAD);
    add<state_resource_load>(RESOURCE_LOAD);
}

}  // namespace ns_scene_login
