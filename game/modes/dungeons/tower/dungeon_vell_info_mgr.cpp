/*
 * Keeps the saved progress of the tower: the floor, its wounded monster, the soldiers already
 * used, the shop and the recoveries. The setters skip a value that is already stored and save
 * after a change, and the resets raise events so that listeners follow. Loaded numbers are brought
 * back into range before use.
 */
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"

#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/local_data_floor.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_dungeon_vell::dungeon_vell_info_mgr)

namespace ns_dungeon_vell {

// The keys are part of the save format: renaming one would cut the field off from values already
// stored under it. The shop's members are written flat beside the others.
void dungeon_vell_info_mgr::saved_data::fields(archive& a) {
    a("is_new", is_new);
    a("floor", floor);
    a("monster_index", monster_index);
    a("monster_hp", monster_hp);
    a("recover_count", recover_count);
    a("soldier_disable_list", soldier_disable_list);
    a("coin", shop.coin);
    a("inven_slot", shop.inven_slot);
    a("shop_refresh_count", shop.shop_refresh_count);
    a("inven_shop_goods_list", shop.inven_shop_goods_list);
    a("did_take_coin_default", did_take_coin_default);
    a("did_recover_free", did_recover_free);
}

dungeon_vell_info_mgr::saved_data dungeon_vell_info_mgr::make_save_data() const {
    saved_data record = data_;
    record.is_new = is_new();
    return record;
}

bool dungeon_vell_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.floor, data_.recover_count);
    data_.floor = std::max(data_.floor, dungeon_vell_enum::FLOOR_MIN);
    // shop_level adds this count to the lowest level, so a stored -2 would otherwise give shop
    // level -1.
    data_.recover_count = std::max(data_.recover_count, 0);
    data_.shop.repair();
    return true;
}

bool dungeon_vell_info_mgr::reset_daily() {
    // Returns true only if a used free recovery was given back, so a second call on the same day
    // changes nothing.
    if (!did_recover_free()) return false;
    set_did_recover_free(false);
    dungeon_vell_mgr::instance().event_recover_refresh.raise();
    return true;
}

void dungeon_vell_info_mgr::reset_season() {
    // Carries is_new over and puts all other members back to their defaults.
    data_ = {.is_new = data_.is_new};
    // Saved before the events, because a listener such as the tower controller may request the
    // scene again and should find the new season's data.
    save(true, true);
    auto& tower = dungeon_vell_mgr::instance();
    tower.event_floor_refresh.raise();
    tower.event_recover_refresh.raise();
}

bool dungeon_vell_info_mgr::is_new() const {
    return data_.is_new && dungeon_vell_mgr::instance().check_unlock(false);
}

void dungeon_vell_info_mgr::set_is_new(bool in_is) {
    // std::exchange stores the new value and returns the old one, so an unchanged mark causes
    // neither a save nor an event.
    if (std::exchange(data_.is_new, in_is) == in_is) return;
    save();
    ns_dungeon::dungeon_mgr::instance().event_new_obj_refresh.raise(dungeon_vell_mgr::SCENE_INDEX);
}

void dungeon_vell_info_mgr::set_floor(int in_floor) {
    if (in_floor == data_.floor) return;
    data_.floor = std::max(in_floor, dungeon_vell_enum::FLOOR_MIN);
    // The stored monster and its wounds belong to the floor being left. Setting the same floor
    // again returns earlier and keeps them.
    data_.monster_index = MONSTER_INDEX_NONE;
    data_.monster_hp = {};
    save();
}

// The lower of two limits: with stage 41 reached and a table ending at floor 15, the stages allow
// 20 and the result is 15. An empty table leaves 20, and -1 means that no stage is known.
int dungeon_vell_info_mgr::floor_max() {
    const int stage_max = ns_stage::stage_mgr::instance().get_stage_max();
    if (stage_max < 1) return -1;
    const int by_stages = stage_max / dungeon_vell_enum::MAIN_STAGE_PER_FLOOR;
    const int by_table = local_data_floor::instance().floor_last();
    return by_table > 0 ? std::min(by_stages, by_table) : by_stages;
}

bool dungeon_vell_info_mgr::is_soldier_disable(int in_soldier_index) const {
    return std::ranges::find(data_.soldier_disable_list, in_soldier_index) !=
           data_.soldier_disable_list.end();
}

// Returns false without saving if the soldier is already listed, so the list holds no duplicates
// from here.
bool dungeon_vell_info_mgr::add_soldier_disable(int in_soldier_index) {
    if (is_soldier_disable(in_soldier_index)) return false;
    data_.soldier_disable_list.push_back(in_soldier_index);
    save();
    return true;
}

// No recovery gives level 1 and three give level 4; from six on it stays at 7, which keeps it
// within the odds table.
int dungeon_vell_info_mgr::shop_level() const {
    return dungeon_vell_enum::SHOP_LEVEL_MIN +
           std::min(recover_count(), dungeon_vell_enum::SHOP_LEVEL_MAX - dungeon_vell_enum::SHOP_LEVEL_MIN);
}

}  // namespace ns_dungeon_vell
