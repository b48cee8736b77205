/*
 * Draws a soldier card in layers. The version that takes a table row sets the colours, portrait,
 * faction and weapon and hides everything that depends on the player. The index version looks up
 * that row, and the record version builds on it to add levels, the strip and the party mark. The
 * marks for selection, advantage, disabling and rest are left to the caller, who must reset them
 * when a card is used again.
 */
#include "game/meta/soldiers/widgets/item_ally.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/widgets/obj_faction.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/custom_color_img.h"

namespace ns_soldier_ui {

using ns_unit::unit_mgr;

REGISTER_COMPONENT(ns_soldier_ui::item_ally);

void item_ally::bind(binder& b) {
    b.part("card_bg", custom_color_bg_);
    b.part("card_glow", custom_color_glow_);
    b.part("portrait", img_pic_);
    b.part("faction", obj_faction_);
    b.part("weapon", img_weapon_);
    b.part("card_strip", game_obj_strip_);
    b.part("card_lv", txt_lv_);
    b.part("card_transcendence", txt_transcendence_);
    b.part("card_awakening", txt_awakening_);
    b.part("mark_equip", game_obj_equip_);
    b.part("mark_select", game_obj_select_);
    b.part("mark_advantage", game_obj_advantage_);
    b.part("mark_disable", game_obj_disable_);
    b.part("mark_rest", game_obj_rest_);
}

bool item_ally::set_info(const ns_unit::soldier::soldier_info& in_info) {
    // Runs first because it hides the texts, the strip and the party mark, which the lines below
    // then fill and show. Without a table row the card is left as it was.
    if (!set_info(in_info.soldier_index(), in_info.is_alive())) return false;
    set_text(txt_lv_, unit_mgr::str_lv(in_info.lv()));
    // A negative transcendence is shown as 0: -1 becomes 0, while 3 stays 3.
    set_text(txt_transcendence_, unit_mgr::str_awakening(std::max(in_info.transcendence(), 0)));
    set_text(txt_awakening_, unit_mgr::str_awakening(in_info.awakening()));
    for (auto& text : {txt_lv_, txt_transcendence_, txt_awakening_}) set_visible_obj(text, true);
    // A soldier that is not unlocked shows its texts without the strip.
    set_visible_obj(game_obj_strip_, in_info.is_alive());
    set_visible_equip(is_equipped(in_info.soldier_index()));
    return true;
}

void item_ally::set_info(const ns_unit::soldier::soldier_data& in_row, bool in_is_alive) {
    // Only the portrait takes this look; the background and glow keep the colour of the grade.
    const material& look = in_is_alive ? material::NORMAL : material::GRAY;
    // The grade's numeric value picks the entry for both coloured parts, so reordering the grade
    // enum would change the card colours.
    set_color(custom_color_bg_, static_cast<int>(in_row.grade));
    set_color(custom_color_glow_, static_cast<int>(in_row.grade));
    // The look is applied only if the picture could be set.
    if (set_img(img_pic_, ns_unit::soldier::soldier_mgr::instance().get_pic(in_row.index)))
        img_pic_->set_look(look);
    // The part is tested before use, so a card template may do without it.
    set_visible_obj(obj_faction_, obj_faction_ && obj_faction_->set_info(in_row.faction));
    set_img(img_weapon_, ns_equipment::util_pic::get_pic_icon(in_row.equipment_type));
    // A table row has no level or growth to show, and a card used before may still have these
    // texts visible.
    for (auto& text : {txt_lv_, txt_transcendence_, txt_awakening_}) set_visible_obj(text, false);
    set_visible_obj(game_obj_strip_, false);
    set_visible_equip(false);
}

bool item_ally::set_info(int in_soldier_index, bool in_is_alive) {
    const auto* row = ns_unit::soldier::soldier_mgr::instance().get_data(in_soldier_index);
    if (row) set_info(*row, in_is_alive);
    // False when the table has no such soldier; the card then keeps what it showed.
    return row;
}

// To be called after set_info, which would show the level and awakening again.
void item_ally::hide_what_rests_in_arena() {
    set_visible_obj(txt_lv_, false);
    set_visible_obj(txt_awakening_, false);
    // The strip remains only if there is a transcendence text left to stand on it.
    set_visible_obj(game_obj_strip_, txt_transcendence_ && !txt_transcendence_->text().empty());
}
void item_ally::set_visible_select(bool in_is_visible) { set_visible_obj(game_obj_select_, in_is_visible); }
void item_ally::set_visible_advantage(bool in_is_visible) {
    set_visible_obj(game_obj_advantage_, in_is_visible);
}
void item_ally::set_visible_disable(bool in_is_visible) { set_visible_obj(game_obj_disable_, in_is_visible); }
void item_ally::set_visible_rest(bool in_is_visible) { set_visible_obj(game_obj_rest_, in_is_visible); }
void item_ally::set_visible_equip(bool in_is_visible) { set_visible_obj(game_obj_equip_, in_is_visible); }

// Asks about the preset that is current at the time of the call, so a card drawn earlier keeps its
// old mark until it is set again.
bool item_ally::is_equipped(int in_soldier_index) {
    const auto& party = ns_party::party_mgr::instance();
    return party.is_equipped(ns_party::party_info_mgr_my::instance().current_preset(), in_soldier_index,
                             party.is_party_set_mode());
}

}  // namespace ns_soldier_ui
