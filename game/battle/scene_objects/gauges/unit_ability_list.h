#pragma once
#include <span>
#include <string>
#include <variant>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/abilities/buffs/buff_data.h"

class picture;
struct sprite;

namespace ns_unit_obj {

using unit_ability_view_data = std::variant<ns_ability::ability_stat_data, ns_buff::active_buff_data>;

// One icon of the row. A buff shows its own picture, an ability the template's; a tap opens a tooltip.
class unit_ability_item : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    void set_info(unit_ability_view_data in_view_data);
    std::string get_tooltip_str() const;

  private:
    void onClick();

    ref<picture> img_pic_;
    const sprite* pic_ability_ = nullptr;
    unit_ability_view_data view_data_;
};

// A unit's icon row: its abilities, then its buffs. Icons are reused from one rebuild to the next. With
// `room`, the row shrinks rather than get wider.
class unit_ability_list : public component {
  public:
    void bind(binder& b) override;

    void make_items(std::span<const ns_ability::ability_stat_data> in_abilities,
                    std::span<const ns_buff::active_buff_data> in_buffs);

  private:
    void set_item(size_t in_position, unit_ability_view_data in_view_data);

    static constexpr float ICON_STEP = 30;

    row_maker item_maker_;
    float room_ = 0;
    std::vector<ref<unit_ability_item>> items_;
};

}  // namespace ns_unit_obj
