/*
 * Fills a row of icons from a unit's abilities and buffs and explains each icon in a tooltip. Both
 * kinds travel as one variant: the list hands them out by position, and the item looks at which
 * kind it holds to choose picture, node name and text. Icons stay in items_ between rebuilds, so
 * an item must be able to change from one kind to the other.
 */
#include "game/battle/scene_objects/gauges/unit_ability_list.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/game_enum.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/ui/notices/notice_mgr.h"

REGISTER_COMPONENT(ns_unit_obj::unit_ability_item);
REGISTER_COMPONENT(ns_unit_obj::unit_ability_list);

namespace ns_unit_obj {

void unit_ability_item::bind(binder& b) {
    b.part("icon", img_pic_);
    b.action("onClick", &unit_ability_item::onClick);
}

// The template's picture is remembered before set_info can replace it, so an icon that last showed
// a buff can go back to it for an ability.
void unit_ability_item::init() { pic_ability_ = img_pic_ ? img_pic_->shown() : nullptr; }

void unit_ability_item::set_info(unit_ability_view_data in_view_data) {
    view_data_ = std::move(in_view_data);
    // The pointer refers into view_data_, so it is taken after the new data has been moved in.
    const auto* buff = std::get_if<ns_buff::active_buff_data>(&view_data_);
    set_img(img_pic_, buff ? ns_buff::buff_mgr::instance().get_pic(buff->index) : pic_ability_);
    const auto* row = buff ? ns_buff::buff_mgr::instance().get_data(buff->index) : nullptr;
    body().set_name(row ? row->filename : "ability");
}

std::string unit_ability_item::get_tooltip_str() const {
    constexpr auto COLOR = game_enum::STR_COLOR_STAT_EMPHASIS;
    if (const auto* ability = std::get_if<ns_ability::ability_stat_data>(&view_data_))
        return ns_ability::util_str::str_ability(*ability, {.color = COLOR});

    // The variant has only two kinds and abilities have returned above, so this get can't throw
    // for a properly assigned value.
    const auto& buff = std::get<ns_buff::active_buff_data>(view_data_);
    std::string name = ns_buff::buff_mgr::instance().str_name(buff.index);
    // Buffs without a positive value, and AGRO, show their name alone, with no percentage in
    // brackets.
    if (name.empty() || buff.value.IsZeroOrBelow() || buff.index == ns_buff::buff_enum::index::AGRO)
        return name;
    return format_text("{0} (<color={1}>{2}</color>)", name, COLOR, str_percent(buff.value, true));
}

void unit_ability_item::onClick() { ns_notice::notice_mgr::instance().show_tooltip(this, get_tooltip_str()); }

void unit_ability_list::bind(binder& b) {
    b.rows("item", item_maker_);
    b.value("room", room_);
}

void unit_ability_list::make_items(std::span<const ns_ability::ability_stat_data> in_abilities,
                                   std::span<const ns_buff::active_buff_data> in_buffs) {
    size_t count = 0;
    for (const auto& each : in_abilities) set_item(count++, each);
    for (const auto& each : in_buffs) set_item(count++, each);
    const float width = static_cast<float>(count) * ICON_STEP;
    // Five icons take 5 * 30 = 150, so a room of 120 scales the row to 0.8. A row that fits keeps
    // scale 1, and a room of 0 sets no limit.
    body().set_scale(room_ > 0 && width > room_ ? room_ / width : 1);
    // count now stands just past the last icon in use; the rest are hidden and kept for a longer
    // row.
    for (; count < items_.size(); ++count) set_visible_obj(items_[count], false);
}

void unit_ability_list::set_item(size_t in_position, unit_ability_view_data in_view_data) {
    // Positions must come in rising order without gaps, since at most one icon is added per call.
    // An icon that couldn't be made still takes its place in the list, which keeps positions and
    // entries aligned.
    if (in_position == items_.size()) items_.push_back(item_maker_.make<unit_ability_item>());
    if (set_visible_obj(items_[in_position], true)) items_[in_position]->set_info(std::move(in_view_data));
}

}  // namespace ns_unit_obj
