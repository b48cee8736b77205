/*
 * Downloads the content that holds the data tables and then reads the tables from it, as two
 * separate boot steps. They share the did_load_tables flag of game_mgr: a download lowers it, and
 * the reading step works only while it is down, so the download step has to end first. Success is
 * reported by an event, and failure ends the session through stop_with_asset_error.
 */
#include "game/scenes/front/login/json_loader.h"

#include "engine/assets/content.h"
#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/battle/flow/skills/skill_data.h"
#include "game/device/assets/addressable_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/tables/local_data_abstract.h"
#include "game/scenes/front/login/boot/brain.h"

namespace ns_scene_login {

namespace {

void stop_with_asset_error(std::string_view in_log_reason) {
    // On a first boot only the base texts are set up by now, so the key has to be among them. The
    // log reason is separate and not translated.
    ns_network::session::instance().disconnect(lang_mgr::instance().get_text("ERROR_ASSET_BUNDLE"),
                                               {.shows_reason = true, .log_reason = in_log_reason});
}

// Returns the reason for the server's log, or nothing when every table was loaded.
std::string_view load_boot_tables() {
    const auto tables = local_json_data::table_registry::boot_tables();
    std::map<std::string, std::string> texts;
    for (const auto* table : tables) {
        // A file that cannot be read is only left out here. If some others were read, the missing
        // one is left for load_json_data_addr to judge.
        if (auto text = content::read("tables/" + table->filename_addr() + ".json"))
            texts[table->filename_addr()] = *std::move(text);
    }
    if (texts.empty()) return "asset_bundle load fail";

    for (auto* table : tables) {
        std::string error;
        // The first failure ends the loop. did_load_tables then stays false, so the next run
        // starts again with all the tables.
        if (game_mgr::load_json_data_addr(*table, texts, error)) continue;
        if (!error.empty()) log_error("json_loader", error);
        // The results are literals because the caller gets a string_view; a view of the local
        // error string would dangle.
        return "asset_bundle fail";
    }
    // Only the skill table reads these two, while it loads.
    ns_skill::local_active_data::instance().dispose();
    ns_skill::local_passive_data::instance().dispose();
    return {};
}

}  // namespace

bool json_loader::asset_download() {
    if (!is_awake()) return false;
    // A repeated call replaces the running download, so two loops never report progress against
    // each other.
    stop(download_);
    download_ = start(download_with_retries());
    return true;
}

routine json_loader::download_with_retries() {
    using step = ns_log::ftue_enum::step;
    constexpr std::string_view LABEL = ns_addressable::addressable_enum::LABEL_BASIC;
    co_await next_frame();
    auto& funnel = ns_log::ftue_log_mgr::instance();
    const double time_start = clocks::real_time();

    for (int tries = 1;; ++tries) {
        auto operation = downloader->get_download_size(LABEL);
        while (!operation->is_done) co_await next_frame();
        // Logged in whole kilobytes: 2097152 bytes give 2048, and 0 means that nothing is missing.
        if (operation->is_succ) funnel.step(step::ASSET_DL_START, static_cast<int>(operation->bytes / 1024));
        if (operation->is_succ && operation->bytes > 0) {
            // Before the download, which may be interrupted. The old rows stay until the new ones are read,
            // because the player's records need them.
            game_mgr::instance().set_did_load_tables(false);
            // The fraction is cut to whole percent: 0.5 of the range of 5 is 2.5, so the gauge
            // shows 22.
            for (operation = downloader->download(LABEL); !operation->is_done; co_await next_frame())
                report_progress(PROGRESS_START + static_cast<int>(operation->fraction * PROGRESS_RANGE));
        }
        // operation is now the size request or the download, whichever ran last, so one test
        // covers both.
        if (operation->is_succ) break;
        // Tested before the retry is logged and waited for, so three failed tries make two retries
        // and two pauses.
        if (tries == DOWNLOAD_RETRY_MAX) co_return stop_with_asset_error("asset_download fail");
        funnel.step(step::ASSET_DL_RETRY, tries, operation->error);
        co_await real_seconds(DOWNLOAD_RETRY_DELAY);
    }
    funnel.step(step::ASSET_DL_END, static_cast<int>(clocks::real_time() - time_start));
    game_event_mgr::instance().event_asset_load_succ.raise();
}

bool json_loader::lood_json_data_addr() {
    if (!is_awake()) return false;
    auto& game = game_mgr::instance();
    if (!game.did_load_tables()) {
        if (const std::string_view failure = load_boot_tables(); !failure.empty()) {
            stop_with_asset_error(failure);
            // True says that the call was taken, not that the tables are loaded; the session has
            // been ended by then.
            return true;
        }
        game.set_did_load_tables(true);
    }
    // Set before the event, because state_data_load reads it when it is left.
    game.set_need_reset_str(true);
    game_event_mgr::instance().event_data_load_succ.raise();
    return true;
}

}  // namespace ns_scene_login
