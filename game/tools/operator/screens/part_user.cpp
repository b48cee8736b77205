#include "engine/scene/binder.h"
#include "engine/ui/text_field.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/net/http/packet_enum_op_tool.h"
#include "game/net/session/session.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/tools/tool_tabs.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_op_tool::user {

// The user tab: finds a player, loads the account into its fifteen data pages, and saves it back.
class part_user : public part_abstract {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

  private:
    static constexpr int FIRST_RECORD = 7;  // element of the "data_load_req" response

    void refresh_contents(const args&) override;
    void refresh_save_button();
    void onNicknameLoadClick();
    void onUidLoadClick();
    void onUidGetAns(const lib_network::response& in_response);
    void send_save_data_get(const std::string& in_uid, int in_db_index, bool in_need_notice);
    void reload(bool in_need_notice);
    void onResetClick();
    void onAcceptClick();
    void onSaveToServerSucc();

    tool_tabs tabs_;
    ref<node> tab_list_, pages_, game_obj_btn_accept_;
    ref<text_field> input_nickname_, input_uid_;
    int db_index_ = -1;  // of the last load
};
REGISTER_COMPONENT(ns_op_tool::user::part_user);

void part_user::bind(binder& b) {
    b.part("tab_list", tab_list_);
    b.part("pages", pages_);
    b.part("btn_accept", game_obj_btn_accept_);
    b.part("input_nickname", input_nickname_);
    b.part("input_uid", input_uid_);
    b.action("onNicknameLoadClick", &part_user::onNicknameLoadClick);
    b.action("onUidLoadClick", &part_user::onUidLoadClick);
    b.action("onResetClick", &part_user::onResetClick);
    b.action("onAcceptClick", &part_user::onAcceptClick);
}

void part_user::init() {
    constexpr tool_tabs::entry TABS[] = {
        {"item_basic", "part_basic", "Basics"},
        {"item_goods", "part_goods", "Goods"},
        {"item_equipment", "part_equipment", "Items"},
        {"item_soldier", "part_soldier", "Soldiers"},
        {"item_stage", "part_stage", "Stage"},
        {"item_jewel", "part_jewel", "Jewels"},
        {"item_talent", "part_talent", "Talents"},
        {"item_backpack_card", "part_backpack_card", "Cards"},
        {"item_achievement", "part_achievement", "Achievement"},
        {"item_mission_daily", "part_mission_daily", "Missions"},
        {"item_quest", "part_quest", "Quest"},
        {"item_ad", "part_ad", "Ads"},
        {"item_buff", "part_buff", "Buffs"},
        {"item_skin", "part_skin", "Skins"},
        {"item_profile", "part_profile", "Profiles"},
    };
    tabs_.add(*this, tab_list_.get(), pages_.get(), TABS);
}

void part_user::listen() {
    auto& tool = op_tool_mgr::instance();
    on(tool.event_work_state_refresh, &part_user::refresh_save_button);
    // The player may have saved before the lock, and edits that weren't saved before the unlock are lost.
    on(tool.event_lock_change, [this] { reload(false); });
    // The account copy on the other tab raises the same event.
    on(game_event_mgr::instance().event_save_to_server_succ, [this] {
        if (body().is_active()) onSaveToServerSucc();
    });
}

void part_user::refresh_contents(const args&) {
    set_text(input_nickname_, game_info_mgr::instance().nickname());
    set_text(input_uid_, game_info_mgr::instance().uid());
    tabs_.refresh();
    refresh_save_button();
}

void part_user::refresh_save_button() {
    set_visible_obj(game_obj_btn_accept_, op_tool_mgr::instance().is_work_enable());
}

// ---- loading

void part_user::onNicknameLoadClick() {
    if (!op_tool_mgr::instance().check_load_enable() || input_nickname_->text().empty()) return;
    lib_network::data_list fields;
    fields.add_item("nickname", input_nickname_->text());
    op_tool_mgr::instance().send_packet(ns_network::packet_enum_op_tool::UID_GET_USING_NICKNAME_REQ, fields,
                                        {this, &part_user::onUidGetAns});
}

void part_user::onUidGetAns(const lib_network::response& in_response) {
    if (!in_response.is_ok() || in_response.number(3) < 0)
        return op_tool_mgr::show_error("user_info get fail!");
    send_save_data_get(in_response.text(2), in_response.number(3), true);
}

void part_user::onUidLoadClick() {
    if (op_tool_mgr::instance().check_load_enable())
        send_save_data_get(input_uid_->text(), std::max(db_index_, 0), true);
}

void part_user::send_save_data_get(const std::string& in_uid, int in_db_index, bool in_need_notice) {
    const auto on_response = [=, this](const lib_network::response& in_response) {
        const bool is_loaded = op_tool_mgr::instance().load_account(
            in_response, FIRST_RECORD, {in_uid, in_response.text(2), in_db_index});
        if (in_response.is_ok()) force_refresh();  // a failed load has reset the stores
        if (!is_loaded || !in_need_notice) return;
        op_tool_mgr::show_notice("The player's data has been loaded.");
        log_debug("ns_op_tool.user.part_user", "{}",
                  ns_unit::hero::hero_info_mgr_my::instance().save_to_str());
    };
    if (op_tool_mgr::instance().send_save_data_get(in_uid, in_db_index, {this, on_response}))
        db_index_ = in_db_index;
}

void part_user::reload(bool in_need_notice) {
    send_save_data_get(game_info_mgr::instance().uid(), ns_network::session::instance().db_index(),
                       in_need_notice);
}

void part_user::onResetClick() {
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        "", "Load the data from the server again?", *this, [this] { reload(true); }, "@CONFIRM");
}

// ---- saving

void part_user::onAcceptClick() {
    if (!op_tool_mgr::instance().check_work_enable()) return;
    const auto upload = [] {
        if (!op_tool_mgr::instance().check_work_enable()) return;
        auto& saves = ns_save_data::save_data_mgr::instance();
        saves.save_all();
        saves.reset_sent();
        saves.save_to_server(true);
    };
    ns_popup::popup_mgr::instance().show_common_confirm_popup("", "Save the data to the server?", *this,
                                                              upload, "@CONFIRM");
}

void part_user::onSaveToServerSucc() {
    auto& tool = op_tool_mgr::instance();
    tool.send_user_maintenance_end(false);
    tool.send_user_save_data_state_set(endpoint::LIVE);
    tool.show_notice("The data has been saved.");
}

}  // namespace ns_op_tool::user
