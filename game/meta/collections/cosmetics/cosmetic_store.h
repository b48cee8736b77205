#pragma once
#include <span>

#include "game/core/containers/data_struct.h"
#include "game/save/team_saved.h"

namespace ns_cosmetic {

class cosmetic_mgr;

struct cosmetic_info {
    int index = -1;
    bool is_new = false;

    void fields(archive& a);
};

// The cosmetics of one kind that a team owns, in the order of their arrival, and the one that it wears.
class cosmetic_store {
  public:
    using item_map = data_struct<int, cosmetic_info>;
    virtual ~cosmetic_store() = default;

    const std::vector<int>& index_list() const { return items_.index_list(); }
    const cosmetic_info* get_item(int in_index) const { return items_.get_item(in_index); }
    bool is_exist(int in_index) const { return items_.has_item(in_index); }
    int count() const;  // without those that the table no longer offers

    // True also when it is already owned. With in_is_init nothing is saved or raised.
    bool add_item(int in_index, bool in_is_init = false);

    int equip_index() const { return equip_index_; }
    bool equip_set(int in_index);  // true when it changed

    bool is_new(int in_index) const;
    bool is_new_all() const;      // true if any is new
    bool set_view(int in_index);  // clears the new mark; true if there was one

  protected:
    // Adds the default item, and wears it if the stored choice is not owned.
    void load(item_map in_items, int in_equip_index);

    virtual bool is_offered(int in_index) const = 0;
    virtual void on_item_change(int in_index) = 0;
    virtual void on_equip_change() = 0;

    item_map items_;

  private:
    int equip_index_ = 0;
};

// The saved store of profile pictures or of profile frames.
class profile_store : public ns_save_data::team_saved<profile_store>, public cosmetic_store {
  public:
    struct saved_data {
        item_map items;
        int equip_index = 0;
        void fields(archive& a);
    };
    void init() override;
    saved_data make_save_data() const { return {items_, equip_index()}; }
    bool load_from_save_data(saved_data in_data);

    // Even the default and the worn item can be removed; the next load repairs that.
    bool remove_item(int in_index);
    void remove_items(std::span<const int> in_indexes);

  protected:
    void on_equip_change() override;

  private:
    virtual cosmetic_mgr& kind() const = 0;
    bool is_offered(int in_index) const override;
    void on_item_change(int in_index) override;
};

}  // namespace ns_cosmetic
