// The data pages of what the player owns: goods, backpack items, soldiers and jewels.
#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/scene/component_kind.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/items/util_str.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_info_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/tools/listed_goods.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/tools/operator/pages/part_list_abstract.h"

namespace ns_op_tool::user::goods {

using ns_goods::goods_mgr;

// Each amount is read from goods_mgr as display text and written to user_info_mgr as a number.
// Input therefore has to be parsed, in one of two ways that depend on the kind of goods.
class part_goods : public part_list_abstract {
    using goods_type = goods_mgr::goods_type;

    void add_items() override {
        for (const goods_type type : listed_goods()) {
            // As long as write stays empty, item::set_info builds a plain text cell, so DIA is
            // shown without an input field.
            cell_data value{"value", [type] { return goods_mgr::instance().str_value(type); }};
            // DIA is kept by the server, which overwrites the copy in the save at every login.
            if (type != goods_type::DIA)
                value.write = [type](std::string_view in_text) { set(type, in_text); };
            add_item({std::string(name_of(type)), goods_mgr::instance().str_goods(type), {value}});
        }
    }

    // After a refusal the old amount comes back by itself, because cell::onEndEdit reads the value
    // again once the write has returned.
    static void set(goods_type in_type, std::string_view in_text) {
        const bool is_accepted =
            goods_mgr::is_infinity_goods(in_type) ? set_big(in_type, in_text) : set_whole(in_type, in_text);
        if (!is_accepted) op_tool_mgr::show_error("Please Input number only(ex)12345");
    }

    // Empty text counts as accepted and changes nothing. Zero has to be typed as exactly "0":
    // "abc" parses as zero and is refused, and so is "-5", which is below zero.
    static bool set_big(goods_type in_type, std::string_view in_text) {
        if (in_text.empty()) return true;
        const BBNumber amount(in_text);
        if (amount.IsZeroOrBelow() && in_text != "0") return false;  // an unreadable text parses as zero
        return ns_user::user_info_mgr::instance().set_goods(in_type, amount, "op_tool");
    }

    // The checks run from left to right, so unreadable or negative text is refused before the
    // store is touched. An amount equal to the held one is accepted without calling set_goods; any
    // other amount is accepted only if set_goods returns true.
    static bool set_whole(goods_type in_type, std::string_view in_text) {
        auto& store = ns_user::user_info_mgr::instance();
        int64_t amount = 0;
        return read_number(in_text, amount) && amount >= 0 &&
               (amount == store.get_goods(in_type) || store.set_goods(in_type, amount, "op_tool"));
    }
};
REGISTER_COMPONENT(ns_op_tool::user::goods::part_goods);

}  // namespace ns_op_tool::user::goods

namespace ns_op_tool::user::equipment {

class part_equipment : public part_list_abstract {
    static auto& store() { return ns_equipment::equipment_info_mgr_my::instance(); }

    void add_items() override {
        for (const auto* each :
             store().make_info_list_all(ns_equipment_preset::equipment_preset_enum::PRESET_STAGE)) {
            // The callbacks keep the inventory index and not the item pointer. They look the item
            // up on each call, so they cope with an item that has left the store since the row was
            // built.
            const int index = each->inventory_index();
            add_item({std::to_string(index),
                      each->name(),
                      {text_cell("grade", ns_equipment::util_str::str_tier(each->tier(), false)),
                       work_cell("lv", std::bind_front(lv, index), std::bind_front(set_lv, index))},
                      {{"Remove", std::bind_front(remove, index)}}});
        }
    }

    // An item that is no longer in the store reads as level 0.
    static int lv(int in_index) {
        const auto* info = store().get_info(in_index);
        return info ? info->compose_lv_view() : 0;
    }

    // The operator types the level as it is shown, and the setter takes one less: an input of 5
    // passes 4 to set_compose_lv. Keep this in step with lv(), which returns the shown form.
    static void set_lv(int in_index, int in_lv_view) {
        if (auto* info = store().get_info(in_index)) info->set_compose_lv(in_lv_view - 1);
        store().save();
    }

    // The order matters. check_exception is given no index, so it has to notice by itself that an
    // equipped item is gone, which it can do only after the removal.
    static void remove(int in_index) {
        store().remove(in_index);
        ns_equipment_equip::equipment_equip_info_mgr_my::instance().check_exception();  // frees its cells
    }
};
REGISTER_COMPONENT(ns_op_tool::user::equipment::part_equipment);

}  // namespace ns_op_tool::user::equipment

namespace ns_op_tool::user::soldier {

using ns_unit::soldier::soldier_info;

// Rows come from the soldier table, so soldiers the player doesn't own are listed as well and can
// be given.
class part_soldier : public part_list_abstract {
    static auto& store() { return ns_unit::soldier::soldier_info_mgr_my::instance(); }

    void add_items() override {
        const auto& table = ns_unit::soldier::local_data::instance();
        for (const int key : table.index_list()) {
            // The list key only finds the table row. The soldier index inside that row is what the
            // stores, the name lookup and the callbacks work with.
            const int index = table.get_data_using_list_index(key)->soldier_index();
            add_item({std::to_string(index),
                      ns_unit::soldier::soldier_mgr::instance().str_name(index),
                      {number("lv", index, &soldier_info::lv_base, &soldier_info::set_lv),
                       number("count", index, &soldier_info::count, &soldier_info::set_count),
                       have_cell(store().is_alive(index))},
                      {{"Give", [index] { store().add_item(index); }},
                       {"Reset", std::bind_front(reset_growth, index)}}});
        }
    }

    // Builds the level and the count cell from one pattern: the member pointers say which getter
    // and setter of soldier_info to use. The record is looked up at each read and write, and a
    // missing one reads as 0 and takes no value.
    static cell_data number(std::string in_caption, int in_index, int (soldier_info::*in_get)() const,
                            void (soldier_info::*in_set)(int)) {
        const auto read = [=] {
            const soldier_info* info = store().get_item(in_index);
            return info ? (info->*in_get)() : 0;
        };
        cell_data made = count_cell(std::move(in_caption), read, [=](int in_value) {
            if (soldier_info* info = store().get_item(in_index)) (info->*in_set)(in_value);
            store().save();
        });
        // Fixed while the row is built: the number of a soldier who isn't owned can't be edited.
        // After "Give" the page is refreshed, and the rebuilt cell takes input.
        made.is_editable = store().is_alive(in_index);
        return made;
    }

    // An owned soldier stays owned, because lineups refer to it.
    static void reset_growth(int in_index) {
        soldier_info* info = store().get_item(in_index);
        if (!info) return;
        // Only an owned soldier goes back to the lowest level. For one who isn't owned the level
        // is left alone, while the other three values are cleared either way.
        if (info->is_alive()) info->set_lv(ns_unit::soldier::soldier_enum::LV_MIN);
        info->set_transcendence(0);
        info->set_awakening(0);
        info->set_count(0);
        store().save();
    }
};
REGISTER_COMPONENT(ns_op_tool::user::soldier::part_soldier);

}  // namespace ns_op_tool::user::soldier

namespace ns_op_tool::user::jewel {

class part_jewel : public part_list_abstract {
    void add_items() override {
        for (const auto& [index, info] : ns_jewel::jewel_info_mgr_my::instance().items()) {
            const std::string part = ns_equipment_hero::equipment_hero_mgr::str_equipment(info.type);
            // bind_front stores its own copy of the jewel, so the action doesn't depend on the
            // store's element, which goes away during the removal.
            add_item({std::to_string(index),
                      format_text("[{0}] {1}", info.id, part),
                      {text_cell("grade", ns_jewel::jewel_mgr::str_tier(info.tier)),
                       text_cell("index", std::to_string(index))},
                      {{"Remove", std::bind_front(remove, info)}}});
        }
    }

    // Its sockets are emptied first, or they would pass to the next jewel that gets this index.
    static void remove(const ns_jewel::jewel_info& in_jewel) {
        auto& sockets = ns_jewel_equip::jewel_equip_info_mgr_my::instance();
        // The preset numbers are copied into a vector first. The loop then walks a list of its
        // own, whatever equip_set changes in the store meanwhile.
        for (const int preset : std::vector(sockets.make_save_data().items.index_list())) {
            // A negative slot means that this preset doesn't hold the jewel. In the call below, -1
            // stands in place of a jewel and leaves the slot empty.
            if (const int slot = sockets.get_slot(preset, in_jewel); slot >= 0)
                sockets.equip_set(preset, in_jewel.type, slot, -1);
        }
        // The argument is a pointer and a length, here a list of one index. It points into the
        // copy held by the action, so it stays valid while the store drops its element.
        ns_jewel::jewel_info_mgr_my::instance().remove_items({&in_jewel.inventory_index, 1});
    }
};
REGISTER_COMPONENT(ns_op_tool::user::jewel::part_jewel);

}  // namespace ns_op_tool::user::jewel
