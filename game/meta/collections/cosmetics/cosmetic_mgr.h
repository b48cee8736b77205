#pragma once
#include <optional>

#include "engine/base/event.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/save/tables/local_data_abstract.h"

struct sprite;

// What profile pictures, profile frames and skins have in common. Their abilities are loaded and checked, but
// no team receives them.
namespace ns_cosmetic {

constexpr int INDEX_DEFAULT = 0;  // owned by every player, and worn at first

// A row of a cosmetics table. Rows are found by position, which must equal their index.
struct cosmetic_data {
    int index = -1;
    ability_index ability = ns_ability::ability_enum::NONE;
    float ability_ratio = -1;
    bool is_enable = false;

    bool is_valid() const { return index >= 0 && is_enable; }
    std::optional<ns_ability::ability_stat_data> ability_stat_data() const;  // none also for a faulty one
    void fields(archive& a);
};

using cosmetic_table = local_json_data::local_data_abstract<cosmetic_data>;

class cosmetic_store;

// The base of the picture manager and the frame manager: one kind's table, sprites and events.
class cosmetic_mgr {
  public:
    virtual ~cosmetic_mgr() = default;

    folded_event<int> event_refresh;  // the changed index; -1 after a removal
    event<int> event_select;          // the player tapped it in the select popup

    const cosmetic_data* get_data(int in_index) const { return table().get_data_using_list_index(in_index); }
    int index_last() const { return table().index_last(); }
    const sprite* get_pic(int in_index) const;
    bool do_equip(int in_index);  // false if the player lacks it or wears it already

    virtual std::string str_type() const = 0;
    virtual cosmetic_store& my_store() const = 0;

  private:
    virtual const cosmetic_table& table() const = 0;
    virtual std::string sprite_name(int in_index) const = 0;
};

}  // namespace ns_cosmetic
