#pragma once
#include <span>

#include "game/core/containers/data_struct.h"
#include "game/meta/collections/backpack_cards/backpack_card.h"
#include "game/save/saved.h"

namespace ns_backpack_card {

// The copies of one item type's cards in one generation.
struct backpack_card_info {
    item_type type = item_type::NONE;
    data_struct<int, int> items;  // tier to copies

    void fields(archive& a);
};

// All cards of one generation.
struct backpack_card_info_struct {
    int generation = -1;
    data_struct<item_type, backpack_card_info> items;

    void fields(archive& a);
};

// The player's backpack cards, and the pick that was paid for but not yet chosen. Opponents have no cards.
class backpack_card_info_mgr : public ns_save_data::saved_mgr<backpack_card_info_mgr> {
  public:
    struct saved_data {
        data_struct<int, backpack_card_info_struct> items;
        int pick_count = 0;
        std::optional<std::vector<int>> pick_pending;
        void fields(archive& a);
    };
    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    const std::vector<int>& index_list() const { return data_.items.index_list(); }  // the generations
    const backpack_card_info* get_item(int in_generation, item_type in_type) const;
    int get_count(const backpack_card& in_card) const;
    int get_star(const backpack_card& in_card) const { return util_star::calc_star(get_count(in_card)); }
    bool is_star_max(const backpack_card& in_card) const {
        return get_star(in_card) >= backpack_card_enum::STAR_MAX;
    }
    int get_star_total(int in_generation) const;
    int get_star_total_all() const;

    // False for a card that has all its stars. One addition may go beyond the copies that they need.
    bool add_count(const backpack_card& in_card, int in_count);
    bool add_count_using_reward_index(int in_reward_index, int in_count);

    int pick_count() const { return data_.pick_count; }
    void set_pick_count(int in_count);

    std::span<const int> pick_pending() const;  // the candidates' reward indices; empty without a pick
    bool has_pick_pending() const { return !pick_pending().empty(); }
    bool set_pick_pending(std::vector<int> in_candidates);  // refuses an empty list
    bool clear_pick_pending();

  private:
    saved_data data_;
};

}  // namespace ns_backpack_card
