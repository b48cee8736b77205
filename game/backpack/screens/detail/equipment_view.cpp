/*
 * Shows the item tables as a popup catalogue with one tab for each type that has rows. init makes
 * the tabs once; set_part, reached from set_info and from the tabs, drops the shown rows and
 * builds those of the chosen type. A row makes one entry per merge level, and the entry hands its
 * item and level to a brief that draws them, and to show_detail when tapped.
 */
#include "game/backpack/screens/detail/equipment_view.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/model/items/util_str.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_equipment::slot_equipment_brief_obj);
REGISTER_COMPONENT(ns_equipment::view::item);
REGISTER_COMPONENT(ns_equipment::view::item_row);
REGISTER_COMPONENT(ns_equipment::view::equipment_view);

namespace ns_equipment {

void slot_equipment_brief_obj::bind(binder& b) {
    b.part("equipment_obj", equipment_obj_);
    b.optional_part("txt_lv", txt_lv_);
}

void slot_equipment_brief_obj::init() {
    // The template's own scale is remembered once, so that set_info can multiply from it and
    // repeated calls do not add up. Only x is read, and it serves for the whole scale.
    if (equipment_obj_) equipment_obj_scale_default_ = equipment_obj_->body().scale().x;
}

void slot_equipment_brief_obj::set_info(const equipment_data& in_row, int in_lv) {
    set_text(txt_lv_, ns_unit::unit_mgr::str_lv(in_lv + 1));
    if (!equipment_obj_) return;
    // The picture is hidden if the item cannot be set up on its blocks.
    set_visible_obj(equipment_obj_, equipment_obj_->set_info(in_row, in_lv, equipment_enum::ROT_INDEX_BASE));
    const bool is_one_cell = in_row.appearance_type == equipment_enum::appearance_type::TYPE_1x1;
    // With a template scale of 0.8, a one-cell item gets 0.8 * 1.5 = 1.2. The factor 1 is needed
    // too: it undoes the enlargement when the same object later shows a bigger item.
    equipment_obj_->body().set_scale(equipment_obj_scale_default_ * (is_one_cell ? SCALE_ONE_CELL : 1));
}

namespace view {

namespace {

local_data::row_list catalogue_rows(equipment_enum::type in_type) {
    local_data::row_list rows;
    // The bound is inclusive. Rows come out in ascending generation, so the first one belongs to
    // the lowest generation that has any; init takes the tab's picture from it.
    for (int generation = 0; generation <= equipment_enum::GENERATION_MAX; ++generation)
        std::ranges::copy(local_data::instance().get_data_list_using_type(in_type, generation),
                          std::back_inserter(rows));
    return rows;
}

const sprite* tab_pic(const equipment_data& in_row) {
    // A type without an icon is represented by the picture of the given row at level 0.
    const sprite* icon = util_pic::get_pic_icon(in_row.type);
    return icon ? icon : util_pic::get_pic(&in_row, 0);
}

}  // namespace

void item::bind(binder& b) {
    b.part("brief", equipment_obj_);
    b.part("btn_detail", game_obj_btn_detail_);
    b.action("onDetailClick", &item::onDetailClick);
}

void item::set_info(const equipment_data& in_row, int in_lv) {
    equipment_data_ = &in_row;
    lv_ = in_lv;
    if (equipment_obj_) equipment_obj_->set_info(in_row, in_lv);
}

void item::onDetailClick() {
    // No owned item is passed, so the details describe the item in general. The button's node is
    // the anchor the card is placed against.
    if (equipment_data_)
        ns_inventory::inventory_mgr::instance().show_detail(*equipment_data_, nullptr, lv_,
                                                            game_obj_btn_detail_.get());
}

void item_row::bind(binder& b) {
    b.part("txt_title", txt_title_);
    b.part("txt_desc", txt_desc_);
    b.rows("entry", template_item_);
}

void item_row::set_info(const equipment_data& in_row) {
    set_text(txt_title_, in_row.name());
    set_text(txt_desc_, format_text("{0} / {1}", util_str::str_generation(in_row.generation),
                                    util_str::str_tier(in_row.tier, false)));
    // Entries are added without removing earlier ones, so a row object takes its item only once;
    // set_part makes new rows instead of refilling old ones.
    for (int lv = 0; lv <= (in_row.is_rune() ? 0 : equipment_enum::COMPOSE_LV_MAX); ++lv) {
        if (auto* level = template_item_.make<item>()) level->set_info(in_row, lv);
    }
}

void equipment_view::bind(binder& b) {
    popup::bind(b);
    b.part("txt_type", txt_type_);
    b.part("tab_list", transform_tab_list_);
    b.rows("type_tab", template_tab_);
    b.rows("row", template_row_);
}

void equipment_view::init() {
    for (int number = 0; number < static_cast<int>(equipment_enum::type::END); ++number) {
        const auto type = static_cast<equipment_enum::type>(number);
        const auto rows = catalogue_rows(type);
        // A type without rows gets no tab, which also guarantees that rows.front() below has an
        // element.
        node* tab = rows.empty() ? nullptr : template_tab_.make();
        if (!tab) continue;
        set_img(ref<picture>(tab->find_below<picture>()), tab_pic(*rows.front()));
        // Each copy needs a name of its own, because add_tab is told which tab to use by name.
        tab->set_name(format_text("tab_{0}", number));
        tabs_.add_tab(
            type, transform_tab_list_.get(), tab->name(), *this, [this, type] { set_part(type); },
            util_str::str_type(type));
    }
}

bool equipment_view::set_info(const args&) {
    // The arguments are ignored: each opening starts with AXE, whichever tab was chosen last.
    set_part(equipment_enum::type::AXE);
    return true;
}

void equipment_view::set_part(equipment_enum::type in_type) {
    // The tab is selected here as well because set_info arrives without a tap.
    tabs_.set_type(in_type);
    set_text(txt_type_, util_str::str_type(in_type));
    dispose_game_obj_list(items_);
    for (const equipment_data* row : catalogue_rows(in_type)) {
        auto* shown = template_row_.make<item_row>();
        // If a row cannot be made, the rest are given up; those already built stay on screen and
        // in items_.
        if (!shown) return;
        shown->set_info(*row);
        items_.emplace_back(shown);
    }
}

}  // namespace view
}  // namespace ns_equipment
