/*
 * Boots the game, moves its managers forward once per frame and shuts it down again. The functions
 * keep no state of their own and work through the managers' instances, so the order of the calls
 * is what has to be preserved. start calls prepare before anything else, and open asks for the
 * login scene. load_without_login runs its loads one after the other and ends with the language
 * asset, whose flag is_loading reads too.
 */
#include "game/app/game_loop.h"

#include "engine/base/log.h"
#include "engine/render/sorting_layers.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/play_time_updater.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/layer_enum.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/core/time/timer_helper.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/input/esc_input_checker.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_loader.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/tables/table_registry.h"

void game_loop::prepare() {
    std::vector<std::string> layers;
    // The list keeps the order of layer_enum::NAMES, so reordering that table reorders the layers
    // passed on.
    for (auto& each : layer_enum::NAMES) layers.emplace_back(each.name);
    sorting_layers::set(std::move(layers));
    game_mgr::instance().refresh_framerate();
}

void game_loop::start() {
    prepare();
    // The device asks its first question before the boot reads the player's language.
    lang_mgr::instance().init_base(true, lang_mgr::convert_system_to_lang_type());
    for (auto& each : ns_save_data::save_data_mgr::instance().unlisted_stores())
        log_fatal("game_loop", format_text("the store {} has no row in save_types.cpp", each));
}

void game_loop::load_without_login() {
    // The language asset is loaded last, so its flag stands for the whole sequence and a second
    // call returns here.
    if (lang_mgr::instance().did_init_asset()) return;
    ns_sound::sound_loader::instance().load();
    for (const auto& each : ns_atlas::atlas_enum::TYPE_NAMES)
        ns_atlas::atlas_mgr::instance().load(each.value);
    local_json_data::table_registry::load_all();
    auto& saves = ns_save_data::save_data_mgr::instance();
    saves.load(ns_save_data::save_data_enum::type::GAME);
    saves.load_all({ns_save_data::save_data_enum::type::GAME});
    saves.keep_state();
    // Read after the saves, since the language is among the saved data.
    auto lang = game_info_mgr::instance().lang_type();
    lang_mgr::instance().init_base(true, lang);
    lang_mgr::instance().init_asset_using_resource(lang);
}

void game_loop::open() {
    using namespace ns_scene;
    scenes::load(std::string(scene_mgr::get_scene_filename(scene_enum::index::LOGIN)));
}

void game_loop::update() {
    game_mgr::instance().update();  // first: the others use its frame times
    ns_input_checker::esc_input_checker::instance().update();
    ns_timer::timer_helper::instance().update();
    ns_delay_timer::delay_timer_helper::instance().update();
    // After the timers, so that those which a listener starts count from the next frame.
    if (!game_info_mgr::instance().is_pause()) folded_calls::deliver();
    ns_battle::battle_mgr::instance().update();
    play_time_updater::instance().update();
    lib_network::http_connect_mgr::instance().update();
}

bool game_loop::is_loading() {
    return !lang_mgr::instance().did_init_asset() || ns_loading::loading_helper::instance().is_any_visible();
}

void game_loop::end() {
    // Has to come before the managers are destroyed, because it writes the waiting saves through
    // one of them. If the game is already quitting, nothing is saved twice.
    game_mgr::instance().quit();  // closing the window counts as quitting
    process_lifetime::end();
}
