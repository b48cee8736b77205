#pragma once
#include "game/backpack/model/shop/shop_run_store.h"
#include "game/core/numbers/BBNumber.h"
#include "game/save/saved.h"

namespace ns_dungeon_vell {

// How far the player has come in the floor tower.
// to be built with game/modes/dungeons: all but the shop's state
class dungeon_vell_info_mgr : public ns_save_data::saved_mgr<dungeon_vell_info_mgr>,
                              public ns_shop_equipment::shop_run_store {
  public:
    struct saved_data {
        int recover_count = 0;
        ns_shop_equipment::shop_run_data shop;

        void fields(archive& a);
    };

    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    int recover_count() const { return data_.recover_count; }  // this season
    void set_recover_count(int in_count);
    int shop_level() const;  // 1 to 7; rises with each recovery
    void save_shop() override { save(); }

    int floor() const { return -1; }
    int floor_using_max() const { return floor(); }  // capped at the top floor
    int monster_index() const { return -1; }         // of the current floor; -1 until one is chosen
    bool has_monster_index() const { return monster_index() != -1; }
    void set_monster_index(int /*in_index*/) {}
    BBNumber monster_hp() const { return 0; }  // left after a failed try; 0 for none
    void reset_daily();
    void reset_season();

  private:
    const ns_shop_equipment::shop_run_data& shop_data() const override { return data_.shop; }

    saved_data data_;
};

}  // namespace ns_dungeon_vell
