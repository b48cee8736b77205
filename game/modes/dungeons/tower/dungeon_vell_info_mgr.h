#pragma once
#include "game/backpack/model/shop/shop_run_store.h"
#include "game/core/numbers/BBNumber.h"
#include "game/modes/dungeons/tower/dungeon_vell_enum.h"
#include "game/save/saved.h"

namespace ns_dungeon_vell {

// The saved record of this week's climb of the floor tower, with its shop. Setters save.
class dungeon_vell_info_mgr : public ns_save_data::saved_mgr<dungeon_vell_info_mgr>,
                              public ns_shop_equipment::shop_run_store {
  public:
    static constexpr int MONSTER_INDEX_NONE = -1;

    struct saved_data {
        bool is_new = true;
        int floor = dungeon_vell_enum::FLOOR_MIN;
        int monster_index = MONSTER_INDEX_NONE;
        BBNumber monster_hp;
        int recover_count = 0;
        std::vector<int> soldier_disable_list;
        ns_shop_equipment::shop_run_data shop;
        bool did_take_coin_default = false;
        bool did_recover_free = false;

        void fields(archive& a);
    };

    void init() override { data_ = {}; }
    saved_data make_save_data() const;
    bool load_from_save_data(saved_data in_data);

    bool reset_daily();   // returns the free recovery; false when it was not used
    void reset_season();  // back to floor 1; the backpack waits for begin_season()

    bool is_new() const;  // never while the tower is locked
    void set_is_new(bool in_is);

    // ---- the floor and its monster
    int floor() const { return data_.floor; }  // the one to play next; one above the top when all are cleared
    void set_floor(int in_floor);              // forgets the monster
    static int floor_max();                    // -1 without a stage table
    int floor_using_max() const { return std::min(floor(), floor_max()); }
    bool is_floor_max() const { return floor() > floor_max(); }
    int monster_index() const { return data_.monster_index; }
    void set_monster_index(int in_index) { change(data_.monster_index, in_index); }
    BBNumber monster_hp() const { return data_.monster_hp; }  // left after a failed try; 0 for unhurt
    void set_monster_hp(BBNumber in_hp) { change(data_.monster_hp, in_hp); }

    // ---- soldiers who have fought since the last recovery
    const std::vector<int>& soldier_disable_list() const { return data_.soldier_disable_list; }
    bool is_soldier_disable(int in_soldier_index) const;
    bool add_soldier_disable(int in_soldier_index);  // false when listed already
    void clear_soldier_disable() { change(data_.soldier_disable_list, {}); }
    int recover_count() const { return data_.recover_count; }  // this season
    void set_recover_count(int in_count) { change(data_.recover_count, std::max(in_count, 0)); }
    bool did_recover_free() const { return data_.did_recover_free; }  // today
    void set_did_recover_free(bool in_did) { change(data_.did_recover_free, in_did); }

    // ---- the shop
    int shop_level() const;  // 1 to 7; rises with each recovery
    bool is_shop_level_max() const { return shop_level() >= dungeon_vell_enum::SHOP_LEVEL_MAX; }
    bool did_take_coin_default() const { return data_.did_take_coin_default; }  // the season's start package
    void set_did_take_coin_default(bool in_did) { change(data_.did_take_coin_default, in_did); }
    void save_shop() override { save(); }

  private:
    template <class T>
    void change(T& inout_field, T in_value) {
        if (inout_field == in_value) return;
        inout_field = std::move(in_value);
        save();
    }

    const ns_shop_equipment::shop_run_data& shop_data() const override { return data_.shop; }

    saved_data data_;
};

}  // namespace ns_dungeon_vell
