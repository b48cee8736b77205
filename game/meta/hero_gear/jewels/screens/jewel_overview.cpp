// The two popups that show one jewel: its card alone, and its card above the sockets of its gear part.
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/jewels/screens/list_jewel.h"
#include "game/meta/hero_gear/jewels/screens/socket_holes.h"
#include "game/meta/hero_gear/jewels/screens/socket_rows.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/ui/custom_color_img.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/util_rect_transform.h"

namespace ns_jewel::overview {

using ns_jewel_equip::jewel_equip_info_mgr_my;
using ns_jewel_equip::jewel_equip_mgr;

// The card: the jewel's tile, name and ability, and the lock of its kind.
class current_info : public component {
  public:
    void bind(binder& b) override {
        b.part("gem", gem_);
        b.part("txt_title", txt_title_);
        b.part("txt_desc", txt_desc_);
        b.part("lock_on", game_obj_lock_on_);
        b.part("lock_off", game_obj_lock_off_);
        b.action("onLockClick", &current_info::onLockClick);
    }

    void set_info(const jewel_info& in_jewel) {
        gem_->set_info(in_jewel);
        set_text(txt_title_, jewel_mgr::str_title(in_jewel.type, in_jewel.tier));
        set_text(txt_desc_, jewel_mgr::str_ability(in_jewel));
        refresh_lock();
    }
    const jewel_info& jewel() const { return gem_->jewel(); }

  private:
    void refresh_lock() {
        const bool is_lock = jewel_info_mgr_my::instance().is_lock(jewel().id, jewel().type, jewel().tier);
        set_visible_obj(game_obj_lock_on_, is_lock);
        set_visible_obj(game_obj_lock_off_, !is_lock);
    }

    void onLockClick() {
        if (!jewel_info_mgr_my::instance().toggle_lock(jewel().id, jewel().type, jewel().tier)) return;
        refresh_lock();
        pointers::screen_changed();  // a double tap doesn't take it back
    }

    ref<list_jewel> gem_;
    ref<label> txt_title_, txt_desc_;
    ref<node> game_obj_lock_on_, game_obj_lock_off_;
};
REGISTER_COMPONENT(ns_jewel::overview::current_info);

// What both popups share: the card, and the buttons that socket its jewel and take it out.
class jewel_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("card", current_info_);
        b.part("btn_equip", game_obj_btn_equip_);
        b.part("btn_unequip", game_obj_btn_unequip_);
        b.action("onEquipClick", &jewel_popup::onEquipClick);
        b.action("onUnequipCardClick", &jewel_popup::onUnequipClick);
    }

  protected:
    void show_jewel(const jewel_info& in_jewel) { current_info_->set_info(in_jewel); }
    const jewel_info& jewel() const { return current_info_->jewel(); }
    const jewel_info* equipped_same_id() const {
        return jewel_equip_info_mgr_my::instance().get_equipped_same_id(jewel().type, jewel().id);
    }
    bool is_socketed() const {
        const jewel_info* same_id = equipped_same_id();
        return same_id && same_id->tier == jewel().tier;
    }
    int slot_empty() const { return jewel_equip_info_mgr_my::instance().get_slot_empty(jewel().type); }
    virtual int target_slot() const { return slot_empty(); }  // where the jewel goes
    // There is no socket for the jewel: another one has to make room, the one of its kind if there is any.
    virtual void replace(bool in_is_same_id) = 0;

    void refresh_btn() {
        const bool was_socketed = game_obj_btn_unequip_->is_active_self();
        set_visible_obj(game_obj_btn_equip_, jewel().is_owned() && !is_socketed());
        set_visible_obj(game_obj_btn_unequip_, jewel().is_owned() && is_socketed());
        if (game_obj_btn_unequip_->is_active_self() != was_socketed)
            pointers::content_changed();  // they share one place
    }

  private:
    void onEquipClick() {
        const jewel_info* same_id = equipped_same_id();
        const bool needs_replacing = same_id ? same_id->tier != jewel().tier : slot_empty() < 0;
        if (needs_replacing) {
            replace(same_id);
        } else if (same_id) {
            ns_notice::notice_mgr::instance().show_error_notice("JEWEL_EQUIP_FAIL_SAME_ID");
        } else {
            jewel_equip_mgr::instance().equip_set(jewel(), target_slot());
        }
    }

    void onUnequipClick() {
        if (const auto* socketed = equipped_same_id())
            jewel_equip_mgr::instance().show_unequip_confirm(*socketed);
    }

    ref<current_info> current_info_;
    ref<node> game_obj_btn_equip_, game_obj_btn_unequip_;
};

// Opened with a jewel, owned or not, and the rectangle to stand next to, which may be none.
class jewel_overview_brief : public jewel_popup {
  public:
    void bind(binder& b) override {
        jewel_popup::bind(b);
        b.part("bubble", rect_transform_contents_);
    }

    void init() override { size_ = rect_transform_contents_->size(); }

    void listen() override {
        on(jewel_equip_mgr::instance().event_equip_succ, &jewel_overview_brief::refresh_btn);
        on(jewel_equip_mgr::instance().event_unequip_succ, &jewel_overview_brief::refresh_btn);
    }

    bool set_info(const args& in_args) override {
        constexpr float BUTTON_HEIGHT = 72;
        const auto jewel = convert_to_type<jewel_info>(in_args, 0);
        if (!jewel.is_valid()) return false;
        show_jewel(jewel);
        refresh_btn();
        rect_transform_contents_->set_size({size_.x, size_.y + (jewel.is_owned() ? BUTTON_HEIGHT : 0)});
        opener_ = convert_to_type<ref<rectangle>>(in_args, 1);
        place();
        return true;
    }

  private:
    void place() override {
        constexpr float GAP = 16;
        util_rect_transform::set_pos_contents(opener_, rect_transform_contents_, GAP);
        node& bubble = rect_transform_contents_->body();
        bubble.set_position({0, bubble.position().y});  // it is nearly as wide as the screen
    }

    // The large popup shows the sockets to choose from. It stands over the workshop, so the list of what can
    // be fused makes room.
    void replace(bool in_is_same_id) override {
        ns_notice::notice_mgr::instance().show_notice(
            lang_mgr::instance().get_text(in_is_same_id ? "JEWEL_REPLACE_SAME_ID_NOTI" : "JEWEL_SLOT_FULL"));
        ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::JEWEL_COMPOSE);
        jewel_mgr::show_overview(jewel());
        hide();
    }

    ref<rectangle> opener_, rect_transform_contents_;
    vec2 size_;  // without a button
};
REGISTER_COMPONENT(ns_jewel::overview::jewel_overview_brief);

// Opened with an owned jewel: the hero, the gear part that the jewel fits, its sockets, and what the selected
// one holds. It covers only the upper half of the workshop, whose jewel list stays in use.
class jewel_overview : public jewel_popup {
  public:
    void bind(binder& b) override {
        jewel_popup::bind(b);
        b.part("figure", obj_unit_);
        b.part("txt_equipment", txt_equipment_);
        b.part("txt_tier", txt_tier_);
        b.part("img_bg", img_equipment_bg_);
        b.part("img_equipment", img_equipment_pic_);
        b.part("sockets", holes_);
        b.part("txt_socket", txt_socket_);
        b.part("btn_remove", game_obj_btn_remove_);
        b.action("onRemoveClick", &jewel_overview::onRemoveClick);
    }

    void listen() override {
        on(jewel_equip_mgr::instance().event_equip_succ, &jewel_overview::close);
        on(jewel_equip_mgr::instance().event_unequip_succ, &jewel_overview::refresh_sockets);
        on(ns_jewel_preset::jewel_preset_mgr::instance().event_select, &jewel_overview::refresh_sockets);
        on(jewel_mgr::instance().event_refresh, &jewel_overview::onJewelRefresh);
        on(jewel_mgr::instance().event_replace_select, &jewel_overview::onReplaceSelect);
        on(holes_->event_select, &jewel_overview::refresh_selected);
    }

    bool set_info(const args& in_args) override {
        using namespace ns_equipment_hero;
        const auto jewel = convert_to_type<jewel_info>(in_args, 0);
        if (!jewel.is_valid() || !jewel.is_owned()) return false;
        show_jewel(jewel);
        set_visible_obj(obj_unit_, obj_unit_->set_info_hero(1, ns_unit::unit_enum::model_type::NORMAL));

        const gear_tier tier =
            std::max(equipment_hero_info_mgr_my::instance().get_tier(jewel.type), gear_tier::TIER_1);
        set_text(txt_equipment_, equipment_hero_mgr::str_equipment(jewel.type));
        set_text(txt_tier_, equipment_hero_mgr::str_tier(tier));
        set_color(img_equipment_bg_, equipment_hero_enum::tiers_above_first(tier));
        set_img(img_equipment_pic_, equipment_hero_mgr::get_pic(jewel.type, tier));
        refresh_sockets();
        return true;
    }

  protected:
    int target_slot() const override {
        const bool is_free = holes_->selected() >= 0 && !selected_jewel() && is_open(holes_->selected());
        return is_free ? holes_->selected() : slot_empty();
    }

  private:
    // The selected socket's jewel, if it may; else the player has to select another.
    void replace(bool in_is_same_id) override {
        const jewel_info* socketed = selected_jewel();
        if (socketed && (!in_is_same_id || socketed->id == jewel().id)) {
            jewel_equip_mgr::instance().do_change(*socketed, jewel());
            return;
        }
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text(
            in_is_same_id ? "JEWEL_REPLACE_SAME_ID_NOTI" : "JEWEL_REPLACE_SELECT_NOTI"));
    }

    // Selects the socket that the jewel is about: the one that holds its kind, else the first free one.
    void refresh_sockets() {
        const auto& sockets = jewel_equip_info_mgr_my::instance();
        const jewel_info* same_id = equipped_same_id();
        holes_->make_items(jewel().type);
        holes_->select(same_id ? sockets.get_slot(sockets.current_preset(), *same_id) : slot_empty());
        // A part holds each id once, so only this id in another tier can make room for it.
        if (same_id && !is_socketed()) holes_->show_replace_btn(same_id->id);
        if (!same_id && slot_empty() < 0) holes_->show_replace_btn();
        refresh_selected();
    }

    void refresh_selected() {
        const jewel_info* socketed = selected_jewel();
        set_text(txt_socket_, str_selected());
        refresh_btn();
        // The card's own button takes out its twin.
        const bool is_twin = is_socketed() && socketed && socketed->id == jewel().id;
        set_visible_obj(game_obj_btn_remove_, socketed && !is_twin);
    }

    std::string str_selected() const {
        const int slot = holes_->selected();
        if (const jewel_info* socketed = selected_jewel())
            return jewel_mgr::str_ability_with_condition(*socketed);
        if (slot < 0) return lang_mgr::instance().get_text("JEWEL_REPLACE_SELECT_NOTI");
        return is_open(slot) ? lang_mgr::instance().get_text("SLOT_EMPTY") : str_socket_unlock(slot);
    }

    bool is_open(int in_slot) const {
        return in_slot < ns_equipment_hero::equipment_hero_mgr::get_jewel_slot_count(jewel().type);
    }
    const jewel_info* selected_jewel() const {
        return jewel_equip_info_mgr_my::instance().get_jewel(jewel().type, holes_->selected());
    }

    void onRemoveClick() {
        if (const auto* socketed = selected_jewel())
            jewel_equip_mgr::instance().show_unequip_confirm(*socketed);
    }
    void onReplaceSelect(const jewel_info& in_socketed) {
        if (!did_click()) jewel_equip_mgr::instance().do_change(in_socketed, jewel());
    }

    // A compose may have consumed the jewel, and given its inventory index to another.
    void onJewelRefresh() {
        if (!jewel().is_owned()) close();
    }

    void close() {
        if (state() != ns_popup::popup_enum::state::HIDING) hide();
    }

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<socket_holes> holes_;
    ref<label> txt_equipment_, txt_tier_, txt_socket_;
    ref<custom_color_img> img_equipment_bg_;
    ref<picture> img_equipment_pic_;
    ref<node> game_obj_btn_remove_;
};
REGISTER_COMPONENT(ns_jewel::overview::jewel_overview);

}  // namespace ns_jewel::overview
