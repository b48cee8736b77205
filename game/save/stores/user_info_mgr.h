#pragma once
#include <concepts>
#include <optional>

#include "game/core/containers/data_struct.h"
#include "game/economy/goods/goods_enum.h"
#include "game/save/saved.h"

namespace ns_user {

// An amount of any goods; a whole number stays exact.
class goods_amount {
  public:
    goods_amount(std::integral auto in_count) : count_(in_count) {}
    goods_amount(BBNumber in_number) : number_(in_number) {}
    goods_amount(std::floating_point auto in_number) : number_(in_number) {}

    explicit operator int64_t() const { return count_ ? *count_ : static_cast<int64_t>(number_); }
    explicit operator BBNumber() const { return count_ ? BBNumber(*count_) : number_; }

  private:
    std::optional<int64_t> count_;
    BBNumber number_;
};

struct change_options {
    bool need_after_process = true;  // false: it is neither saved nor shown, and the caller must do both
    bool use_shortage_popup = false;
    bool is_force = false;  // may go below zero
};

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

    // ---- all goods
    int64_t get_goods(goods_type in_goods) const;  // 0 for big-number goods
    BBNumber get_goods_infinity(goods_type in_goods) const;

    bool has_goods(goods_type in_goods, goods_amount in_amount) const;
    bool add_goods(goods_type in_goods, goods_amount in_amount, std::string_view in_reason,
                   change_options in_options = {});
    bool sub_goods(goods_type in_goods, goods_amount in_amount, std::string_view in_reason,
                   change_options in_options = {});
    bool set_goods(goods_type in_goods, goods_amount in_amount, std::string_view in_reason);
    // Take over the server's count, which isn't logged.
    bool sync_goods(goods_type in_goods, int64_t in_amount);
    bool dia_set(int64_t in_amount);

    // Adds keys only up to their cap, other goods without one.
    bool add_goods_using_max(goods_type in_goods, goods_amount in_amount, std::string_view in_reason);
    bool key_pvp_add(int64_t in_amount, std::string_view in_reason, int in_count_max);
    bool key_dungeon_mimic_add(int64_t in_amount, std::string_view in_reason);

    // ---- by name
    BBNumber gold() const;
    BBNumber equipment_stone_levelup_atk() const;
    BBNumber equipment_stone_levelup_def() const;
    BBNumber equipment_stone_levelup_hit() const;
    int64_t star() const;  // rubies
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
    template <class Amount>
    bool change(goods_type in_goods, Amount& inout_held, Amount in_amount,
                ns_goods::goods_enum::refresh_type in_type, std::string_view in_reason,
                change_options in_options);
    // Runs with the held amount of that kind and the given one in the same type; false for an unknown kind.
    template <class Run>
    bool with_held(goods_type in_goods, goods_amount in_amount, Run in_run);
    void after(goods_type in_goods, ns_goods::goods_enum::refresh_type in_type);

    saved_data data_;
};

}  // namespace ns_user
