#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/ui/text_field.h"
#include "game/app/game_event_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/http/packet_enum_op_tool.h"
#include "game/save/save_data_mgr.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/tabs/part_abstract.h"

namespace ns_op_tool::account_copy {

namespace packets = ns_network::packet_enum_op_tool;
using lib_network::response;

// Copies the whole save of a live account onto an account of the development server. Each step below starts
// the next from its response. The server accepts the upload only while the target is locked.
class part_account_copy : public part_abstract {
  public:
    void bind(binder& b) override;

  private:
    // As they were typed when the copy began. Each step hands them on, as the next copy can begin meanwhile.
    struct accounts {
        op_tool_mgr::identity from, to;
    };
    using step = void (part_account_copy::*)(accounts, const response&);

    static constexpr int DB_INDEX = 0;
    static constexpr int FIRST_RECORD = 9;  // element of the "data_load_req" response
    static constexpr std::string_view ERROR_SOURCE = "The source uid was not found on the live server.";
    static constexpr std::string_view ERROR_TARGET =
        "The target uid was not found on the development server.";
    static constexpr std::string_view ERROR_SAVE = "The data could not be saved to the target uid.";

    void refresh_contents(const args&) override {}
    lib_network::callback_with_obj then(step in_step, const accounts& in_accounts);
    static bool send_nickname_get(std::string_view in_uid, lib_network::callback_with_obj in_callback,
                                  endpoint in_to);
    static void send_about_target(std::string_view in_packet, const accounts& in_accounts,
                                  lib_network::callback_with_obj in_callback = {});
    static lib_network::data_list make_target_fields(const accounts& in_accounts);
    void onProcessClick();
    void onNicknameFromAns(accounts in_accounts, const response& in_response);
    void onNicknameToAns(accounts in_accounts, const response& in_response);
    void onDataLoadAns(accounts in_accounts, const response& in_response);
    void onLockAns(accounts in_accounts, const response& in_response);
    void upload(const accounts& in_accounts, const ns_save_data::str_items& in_copies);
    void onDataSaveAns(accounts in_accounts, const response& in_response);

    ref<text_field> input_uid_from_, input_uid_to_;
};
REGISTER_COMPONENT(ns_op_tool::account_copy::part_account_copy);

void part_account_copy::bind(binder& b) {
    b.part("input_uid_from", input_uid_from_);
    b.part("input_uid_to", input_uid_to_);
    b.action("onProcessClick", &part_account_copy::onProcessClick);
}

lib_network::callback_with_obj part_account_copy::then(step in_step, const accounts& in_accounts) {
    return {this, [=, this](const response& in_response) { (this->*in_step)(in_accounts, in_response); }};
}

bool part_account_copy::send_nickname_get(std::string_view in_uid, lib_network::callback_with_obj in_callback,
                                          endpoint in_to) {
    return !in_uid.empty() &&
           op_tool_mgr::instance().send_packet(packets::NICKNAME_GET_REQ, op_tool_mgr::make_uid_field(in_uid),
                                               std::move(in_callback), in_to);
}

void part_account_copy::send_about_target(std::string_view in_packet, const accounts& in_accounts,
                                          lib_network::callback_with_obj in_callback) {
    op_tool_mgr::instance().send_packet(in_packet, op_tool_mgr::make_uid_field(in_accounts.to.uid),
                                        std::move(in_callback), endpoint::DEV);
}

lib_network::data_list part_account_copy::make_target_fields(const accounts& in_accounts) {
    auto fields = op_tool_mgr::make_uid_field(in_accounts.to.uid);
    fields.add_item("db_idx", DB_INDEX);
    return fields;
}

void part_account_copy::onProcessClick() {
    if (!op_tool_mgr::instance().check_load_enable()) return;
    const accounts typed{.from = {.uid = input_uid_from_->text(), .db_index = DB_INDEX},
                         .to = {.uid = input_uid_to_->text(), .db_index = DB_INDEX}};
    if (!send_nickname_get(typed.from.uid, then(&part_account_copy::onNicknameFromAns, typed),
                           endpoint::LIVE))
        op_tool_mgr::show_error(ERROR_SOURCE);
}

void part_account_copy::onNicknameFromAns(accounts in_accounts, const response& in_response) {
    in_accounts.from.nickname = in_response.text(2);
    if (!in_response.is_ok() || in_accounts.from.nickname.empty())
        return op_tool_mgr::show_error(ERROR_SOURCE);
    if (!send_nickname_get(in_accounts.to.uid, then(&part_account_copy::onNicknameToAns, in_accounts),
                           endpoint::DEV))
        op_tool_mgr::show_error(ERROR_TARGET);
}

void part_account_copy::onNicknameToAns(accounts in_accounts, const response& in_response) {
    auto& [from, to] = in_accounts;
    to.nickname = in_response.text(2);
    if (!in_response.is_ok() || to.nickname.empty()) return op_tool_mgr::show_error(ERROR_TARGET);
    const auto load = [this, in_accounts] {
        op_tool_mgr::instance().send_save_data_get(in_accounts.from.uid, DB_INDEX,
                                                   then(&part_account_copy::onDataLoadAns, in_accounts));
    };
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        "", format_text("copy ok?\n\n{0}({1})\n->\n{2}({3})", from.nickname, from.uid, to.nickname, to.uid),
        *this, load, "@CONFIRM");
}

void part_account_copy::onDataLoadAns(accounts in_accounts, const response& in_response) {
    auto& tool = op_tool_mgr::instance();
    if (!tool.load_account(in_response, FIRST_RECORD, in_accounts.to)) return;
    tool.set_is_work_ing(false);  // a lock on the same uid must not let the user tab save the source's data
    send_about_target(packets::USER_MAINTENANCE_START_REQ, in_accounts,
                      then(&part_account_copy::onLockAns, in_accounts));
}

void part_account_copy::onLockAns(accounts in_accounts, const response& in_response) {
    if (!in_response.is_ok()) return op_tool_mgr::show_error(ERROR_SAVE);
    auto& saves = ns_save_data::save_data_mgr::instance();
    saves.save_all();
    saves.make_save_str(
        {this, [=, this](const ns_save_data::str_items& in_copies) { upload(in_accounts, in_copies); }});
}

void part_account_copy::upload(const accounts& in_accounts, const ns_save_data::str_items& in_copies) {
    auto fields = make_target_fields(in_accounts);
    fields.add_item("update_offline", "0");
    for (const auto& [type, text] : in_copies)
        fields.add_item(ns_save_data::save_data_mgr::instance().str_name_for_server(type), text);
    op_tool_mgr::instance().send_packet(ns_network::packet_enum::SAVE_REQ, fields,
                                        then(&part_account_copy::onDataSaveAns, in_accounts), endpoint::DEV);
}

void part_account_copy::onDataSaveAns(accounts in_accounts, const response& in_response) {
    auto& tool = op_tool_mgr::instance();
    if (in_response.is_ok())
        tool.send_packet(packets::USER_SAVE_DATA_STATE_SET_REQ, make_target_fields(in_accounts), {},
                         endpoint::DEV);
    send_about_target(packets::USER_MAINTENANCE_END_REQ, in_accounts);
    if (!in_response.is_ok()) return tool.show_error(ERROR_SAVE);
    game_event_mgr::instance().event_save_to_server_succ.raise();
    tool.show_notice("save succ!");
}

}  // namespace ns_op_tool::account_copy
