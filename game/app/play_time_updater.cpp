/*
 * Measures play in real time, independent of the speed of game time. Frame times add up in
 * second_, and a full second goes to the saved play time and to the counter behind the server
 * check. In scenes up to LOGIN, or during an error, both sums start over.
 */
#include "game/app/play_time_updater.h"

#include "engine/base/clocks.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/save/stores/record_info_mgr.h"

CREATE_MANAGER(play_time_updater)

void play_time_updater::update() {
    auto scene = ns_scene::scene_mgr::instance().current_scene_index();
    bool is_playing = scene > ns_scene::scene_enum::index::LOGIN && !game_info_mgr::instance().is_error();
    if (!is_playing) {
        second_ = 0;
        seconds_unchecked_ = 0;
        return;
    }
    second_ += clocks::real_frame_time();
    if (second_ < 1) return;
    // Keeps the remainder: 0.99 s plus a frame of 0.03 s leaves 0.02 s.
    second_ -= 1;

    auto& record = ns_record::record_info_mgr::instance();
    record.set_play_time(record.play_time() + 1);
    // A change to the login scene has already ended the session, so a check would be refused.
    if (++seconds_unchecked_ <= 60 || ns_scene::scene_mgr::instance().is_changing()) return;
    // Reached once the counter has passed 60. A scene change doesn't clear it, so the check
    // follows with the first second counted afterwards.
    seconds_unchecked_ = 0;
    lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::PROVIDER);
    ns_network::session::instance().check_exception("by_play_time", {}, {.force = true});
}
