#include "game/save/stores/record_info_mgr.h"

#include "game/app/game_event_mgr.h"

namespace ns_record {

void record_info_mgr::saved_data::fields(archive& a) {
    a("play_time", play_time);
    a("hunt_monster_count", hunt_monster_count);
    a("hunt_boss_count", hunt_boss_count);
    a("rebirth_count", rebirth_count);
    a("parade_newbie_take_count", parade_newbie_take_count);
    a("play_count_pvp", play_count_pvp);
    a("did_buy_iap", did_buy_iap);
    a("did_nickname_change", did_nickname_change);
    a("compose_count", compose_count);
    a("rotation_count", rotation_count);
}

bool record_info_mgr::load_from_save_data(const saved_data& in_data) {
    data_ = in_data;
    data_.play_count_pvp = 0;
    return true;
}

void record_info_mgr::set_play_time(int in_seconds) {
    constexpr int SAVED_EVERY = 30;
    data_.play_time = in_seconds;
    if (in_seconds % SAVED_EVERY == 0) save();
    game_event_mgr::instance().event_play_time_refresh.raise();
}

void record_info_mgr::tell_count() {
    save();
    game_event_mgr::instance().event_record_refresh.raise();
}

void record_info_mgr::set_mark(bool& inout_mark, bool in_is) {
    if (inout_mark == in_is) return;
    inout_mark = in_is;
    save();
}

}  // namespace ns_record
