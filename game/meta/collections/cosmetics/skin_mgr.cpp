/*
 * Gives the hero's costumes their names and icons, opens their popups and keeps each team's owned
 * and worn skins. skin_mgr reads the table rows for display, while skin_info_mgr loads a team's
 * indexes from the save data. Its change hooks save and then raise skin_mgr's events, on which the
 * open skin popups redraw. An event gift is requested through the message box, and a flag in
 * game_info_mgr keeps it from being requested again once it was added.
 */
#include "game/meta/collections/cosmetics/skin_mgr.h"

#include "engine/render/sprite.h"
#include "game/app/game_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_skin::local_data)
CREATE_MANAGER(ns_skin::skin_mgr)
CREATE_MANAGER(ns_skin::skin_info_mgr_my)
CREATE_MANAGER(ns_skin::skin_info_mgr_enemy)

namespace ns_skin {

void skin_data::fields(archive& a) {
    cosmetic_data::fields(a);
    a("n", name_lang), a("f", filename), a("o", order);
}

void skin_mgr::init() {
    using namespace ns_message_box;
    // The flag is set when the message box reports the message as added, not when check_event_take
    // sends the request, so a request that fails can be made again.
    on(message_box_mgr::instance().event_add_succ, [](message_box_enum::type in_type) {
        if (in_type == message_box_enum::type::EVENT_TEAM_LV)
            game_info_mgr::instance().set_event_take_skin(true);
    });
}

std::string skin_mgr::get_filename(int in_index) const {
    const skin_data* row = get_data(in_index);
    return row ? row->filename : std::string();
}

std::string skin_mgr::str_name(int in_index) const {
    // A missing row gives an empty name, which the skin popups take as the sign to make up a
    // title.
    const skin_data* row = get_data(in_index);
    return row ? lang_mgr::instance().get_text(row->name_lang) : std::string();
}

const sprite* skin_mgr::get_pic_icon(int in_index) const {
    return in_index < 0 ? nullptr : sprite::find("common/costume");  // one picture stands for every costume
}

bool skin_mgr::show_manage() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SKIN_MANAGE);
}

bool skin_mgr::show_overview(int in_index) {
    return in_index >= 0 &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SKIN_OVERVIEW, {in_index});
}

bool skin_mgr::check_event_take(int in_team_lv) {
    using namespace ns_message_box;
    if (in_team_lv < EVENT_TEAM_LV_MIN || game_info_mgr::instance().event_take_skin()) return false;
    return message_box_connect_mgr::instance().message_add(message_box_enum::type::EVENT_TEAM_LV, 0);
}

void skin_info_mgr::saved_data::fields(archive& a) {
    a("items", items), a("select_skin_index", select_skin_index);
}

bool skin_info_mgr::load_from_save_data(saved_data in_data) {
    load(std::move(in_data.items), in_data.select_skin_index);
    return true;
}

std::string skin_info_mgr::save_to_log() {
    std::string text;
    // Indexes 0, 2 and 5 give "0|2|5". The bar is left out while text is empty, and a store
    // without skins gives an empty text.
    for (int index : index_list()) text += (text.empty() ? "" : "|") + std::to_string(index);
    return text;
}

int skin_info_mgr::get_select_skin_index(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return skin_info_mgr_my::instance().select_skin_index();
    if (in_team == team_type::ENEMY_TEAM) return skin_info_mgr_enemy::instance().select_skin_index();
    return -1;
}

void skin_info_mgr::on_item_change(int in_index) {
    // Only the player's own store is saved and announced here; a change to the enemy's items ends
    // at this line.
    if (!is_my_team()) return;
    save();
    skin_mgr::instance().event_refresh.raise(in_index);
}

void skin_info_mgr::on_equip_change() {
    save();
    skin_mgr::instance().event_select_succ.raise(select_skin_index());
}

}  // namespace ns_skin
