#pragma once
#include <concepts>

#include "game/core/containers/data_struct.h"
#include "game/economy/goods/goods_enum.h"
#include "game/save/saved.h"

namespace ns_user {

// The player's goods. Every change carries a reason for the server log, and is refused after an error. Most
// goods are integers; gold and the three hero stones are big numbers. DIA is owned by the server and only
// mirrored here: a local change ends the session.
class user_info_mgr : public ns_save_data::saved_mgr<user_info_mgr> {
  public:
    using goods_type = ns_goods::goods_enum::goods_type;

    struct goods_item {
        goods_type goods_type_ = ns_goods::goods_enum::NONE;
        int64_t value = 0;
        void fields(archive& a);
    };
    struct goods_infinity_item {
        goods_type goods_type_ = ns_goods::goods_enum::NONE;
        BBNumber value;  // whole
        void fields(archive& a);
    };
    template <class Item>
    struct goods_list {
        data_struct<goods_type, Item> items;
        void fields(archive& a) { a("items_", items); }
    };
    struct saved_data {
        goods_list<goods_item> goods;
        goods_list<goods_infinity_item> goods_infinity;
        bool did_init = false;
        void fields(archive& a);
    };
    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);
    std::string save_to_log() override;

    bool check_exception();  // on the first entry into the game
    bool did_init() const { return data_.did_init; }
    void set_did_init(bool in_did);

    // ---- all goods. Without the post-processing
    // flag, a change is neither saved nor shown, and the caller must do both.
    int64_t get_goods(goods_type in_goods) const;  // 0 for big-number goods
    BBNumber get_goods_infinity(goods_type in_goods) const;

    bool has_goods(goods_type in_goods, BBNumber in_amount) const;
    bool add_goods(goods_type in_goods, BBNumber in_amount, bool in_need_after_process,
                   std::string_view in_reason);
    // Adds keys only up to their cap.
    bool add_goods_using_max(goods_type in_goods, BBNumber in_amount, bool in_need_after_process,
                             std::string_view in_reason);
    // Forced, it may go below zero.
    bool sub_goods(goods_type in_goods, BBNumber in_amount, bool in_need_after_process,
                   bool in_use_shortage_popup, std::string_view in_reason, bool in_is_force = false);
    bool set_goods(goods_type in_goods, BBNumber in_amount, std::string_view in_reason);

    // The same for integer amounts, compared exactly.
    bool has_goods(goods_type in_goods, std::integral auto in_amount) const {
        return has_count(in_goods, in_amount);
    }
    bool add_goods(goods_type in_goods, std::integral auto in_amount, bool in_need_after_process,
                   std::string_view in_reason) {
        return add_count(in_goods, in_amount, in_need_after_process, in_reason);
    }
    bool sub_goods(goods_type in_goods, std::integral auto in_amount, bool in_need_after_process,
                   bool in_use_shortage_popup, std::string_view in_reason, bool in_is_force = false) {
        return sub_count(in_goods, in_amount, in_need_after_process, in_use_shortage_popup, in_reason,
                         in_is_force);
    }
    bool set_goods(goods_type in_goods, std::integral auto in_amount, std::string_view in_reason,
                   bool in_is_sync = false) {
        return set_count(in_goods, in_amount, in_reason, in_is_sync);
    }

    bool key_pvp_add(int64_t in_amount, bool in_need_after_process, std::string_view in_reason,
                     bool in_is_check_max, int in_count_max = 0);
    bool key_dungeon_mimic_add(int64_t in_amount, bool in_need_after_process, std::string_view in_reason,
                               bool in_is_check_max);
    bool dia_set(int64_t in_amount);

    // ---- by name
    BBNumber gold() const;
    BBNumber equipment_stone_levelup_atk() const;
    BBNumber equipment_stone_levelup_def() const;
    BBNumber equipment_stone_levelup_hit() const;
    int64_t star() const;
    int64_t dia() const;
    int64_t mileage() const;
    int64_t mileage_pickup() const;
    int64_t soldier_powder() const;
    int64_t pick_key_soldier() const;
    int64_t pick_key_backpack_card() const;
    int64_t pick_key_soldier_s_select() const;
    int64_t pick_key_soldier_s() const;
    int64_t talent_crystal() const;
    int64_t coin_pvp() const;
    int64_t essence_vell() const;
    int64_t sand_vell() const;
    int64_t key_pvp() const;
    int64_t key_dungeon_mimic() const;

  private:
    bool has_count(goods_type in_goods, int64_t in_amount) const;
    bool add_count(goods_type in_goods, int64_t in_amount, bool in_need_after_process,
                   std::string_view in_reason);
    bool sub_count(goods_type in_goods, int64_t in_amount, bool in_need_after_process,
                   bool in_use_shortage_popup, std::string_view in_reason, bool in_is_force);
    bool set_count(goods_type in_goods, int64_t in_amount, std::string_view in_reason, bool in_is_sync);
    void after(goods_type in_goods, ns_goods::goods_enum::refresh_type in_type);
    bool add_key(goods_type in_key, int64_t in_amount, bool in_need_after_process, std::string_view in_reason,
                 int in_count_max);

    saved_data data_;
};

}  // namespace ns_user
