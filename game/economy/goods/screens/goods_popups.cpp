/*
 * Holds two popups about goods. The overview throws away its old rows whenever it is filled and
 * makes one row for each goods type in a fixed list, and each row then follows changes through the
 * goods display it is built on. The key help needs no data and has one button, which clears the
 * way for the shop and closes the popup.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/node_helpers.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/screens/goods_displays.h"
#include "game/ui/popups/popup.h"

namespace ns_goods::overview {

// One row of the overview: a goods display with its name.
class list_goods : public goods_abstract {
  public:
    // The name label comes on top of the picture and count that the base binds, so the row's
    // layout needs all three parts.
    void bind(binder& b) override {
        goods_abstract::bind(b);
        b.part("txt_name", txt_name_);
    }

    void set_info(goods_enum::goods_type in_type) {
        // Names the node after its goods type, so that rows made from the same template can be
        // told apart.
        body().set_name(std::string(name_of(in_type)));
        set_goods_type(in_type);
        // The base knows nothing of the name label, so the name is set here once. Later changes to
        // the owned amount leave it alone.
        set_text(txt_name_, goods_mgr::instance().str_goods(in_type));
    }

  private:
    ref<label> txt_name_;
};

// Lists everything that the player holds.
class goods_overview : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("row", row_);
    }

    bool set_info(const args&) override {
        using enum goods_enum::goods_type;
        // Filling the popup again would otherwise add a second set of rows below the first.
        dispose_game_obj_list(items_);
        // The order here is the order of the rows, and it differs from the enum's. New goods need
        // an entry to get a row. The random levelup stone has none, because it becomes one of the
        // other three when given.
        for (const auto type : {GOLD,
                                RUBY,
                                DIA,
                                MILEAGE_SUMMON,
                                MILEAGE_SUMMON_PICKUP,
                                SOLDIER_EXP,
                                SOLDIER_POWDER,
                                SOLDIER_STONE,
                                PICK_KEY_BACKPACK_CARD,
                                TALENT_CRYSTAL,
                                PICK_KEY_SOLDIER,
                                PICK_KEY_JEWEL,
                                PICK_KEY_SOLDIER_S_SELECT,
                                PICK_KEY_SOLDIER_S,
                                COIN_PVP,
                                ESSENCE_VELL,
                                SAND_VELL,
                                KEY_PVP,
                                KEY_DUNGEON_MIMIC,
                                EQUIPMENT_HERO_LEVELUP_ATK,
                                EQUIPMENT_HERO_LEVELUP_DEF,
                                EQUIPMENT_HERO_LEVELUP_HIT}) {
            // When no row can be made, that goods type is skipped and the rest still appear.
            if (auto* item = row_.make<list_goods>()) {
                item->set_info(type);
                items_.push_back(item);
            }
        }
        return true;
    }

  private:
    row_maker row_;
    std::vector<ref<list_goods>> items_;
};

}  // namespace ns_goods::overview

namespace ns_goods::pick_key_help {

// Shown in place of the usual notice when the player lacks summon keys.
class goods_pick_key_help : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.action("onMoveClick", &goods_pick_key_help::onMoveClick);
    }
    bool set_info(const args&) override { return true; }

  private:
    // The shop manager deals with the other popups first, and this one hides itself last.
    void onMoveClick() {
        ns_shop::shop_mgr::instance().hide_popup_before_shop_show();
        hide();
    }
};

}  // namespace ns_goods::pick_key_help

REGISTER_COMPONENT(ns_goods::overview::list_goods);
REGISTER_COMPONENT(ns_goods::overview::goods_overview);
REGISTER_COMPONENT(ns_goods::pick_key_help::goods_pick_key_help);
