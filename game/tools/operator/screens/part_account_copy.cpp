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
    static constexpr int DB_INDEX = 0;
    static constexpr int FIRST_RECORD = 9;  // element of the "data_load_req" response
    static constexpr std::string_view ERROR_SOURCE = "The source uid was not found on the live server.";
    static constexpr std::string_view ERROR_TARGET =
        "The target uid was not found on the development server.";
    static constexpr std::string_view ERROR_SAVE = "The data could not be saved to the target uid.";

    void refresh_contents(const args&) override {}
    static bool send_nickname_get(std::string_view in_uid, lib_network::callback_with_obj in_callback,
                                  endpoint in_to);
    void send_about_target(std::string_view in_packet, lib_network::callback_with_obj in_callback = {});
    void onProcessClick();
    void onNicknameFromAns(const response& in_response);
    void onNicknameToAns(const response& in_response);
    void onDataLoadAns(const response& in_response);
    void onLockAns(const response& in_response);
    void upload(const ns_save_data::str_items& in_copies);
    void onDataSaveAns(const response& in_response);

    ref<text_field> input_uid_from_, input_uid_to_;
    op_tool_mgr::identity from_, to_;  // as they were when the copy began
};
REGISTER_COMPONENT(ns_op_tool::account_copy::part_account_copy);

void part_account_copy::bind(binder& b) {
    b.part("input_uid_from", input_uid_from_);
    b.part("input_uid_to", input_uid_to_);
    b.action("onProcessClick", &part_account_copy::onProcessClick);
}

bool part_account_copy::send_nickname_get(std::string_view in_uid, lib_network::callback_with_obj in_callback,
                                          endpoint in_to) {
    return !in_uid.empty() &&
           op_tool_mgr::instance().send_packet(packets::NICKNAME_GET_REQ, op_tool_mgr::make_uid_field(in_uid),
                                               std::move(in_callback), in_to);
}

void part_account_copy::send_about_target(std::string_view in_packet,
                                          lib_network::callback_with_obj in_callback) {
    op_tool_mgr::instance().send_packet(in_packet, op_tool_mgr::make_uid_field(to_.uid),
                                        std::move(in_callback), endpoint::DEV);
}

void part_account_copy::onProcessClick() {
    if (!op_tool_mgr::instance().check_load_enable()) return;
    from_ = {.uid = input_uid_from_->text(), .db_index = DB_INDEX};
    to_ = {.uid = input_uid_to_->text(), .db_index = DB_INDEX};
    if (!send_nickname_get(from_.uid, {this, &part_account_copy::onNicknameFromAns}, endpoint::LIVE))
        op_tool_mgr::show_error(ERROR_SOURCE);
}

void part_account_copy::onNicknameFromAns(const response& in_response) {
    from_.nickname = in_response.text(2);
    if (!in_response.is_ok() || from_.nickname.empty()) return op_tool_mgr::show_error(ERROR_SOURCE);
    if (!send_nickname_get(to_.uid, {this, &part_account_copy::onNicknameToAns}, endpoint::DEV))
        op_tool_mgr::show_error(ERROR_TARGET);
}

void part_account_copy::onNicknameToAns(const response& in_response) {
    to_.nickname = in_response.text(2);
    if (!in_response.is_ok() || to_.nickname.empty()) return op_tool_mgr::show_error(ERROR_TARGET);
    const auto load = [this] {
        op_tool_mgr::instance().send_save_data_get(from_.uid, DB_INDEX,
                                                   {this, &part_account_copy::onDataLoadAns});
    };
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        "",
        format_text("copy ok?\n\n{0}({1})\n->\n{2}({3})", from_.nickname, from_.uid, to_.nickname, to_.uid),
        *this, load, "@CONFIRM");
}

void part_account_copy::onDataLoadAns(const response& in_response) {
    auto& tool = op_tool_mgr::instance();
    if (!tool.load_account(in_response, FIRST_RECORD, to_)) return;
    tool.set_is_work_ing(false);  // a lock on the same uid must not let the user tab save the source's data
    send_about_target(packets::USER_MAINTENANCE_START_REQ, {this, &part_account_copy::onLockAns});
}

void part_account_copy::onLockAns(const response& in_response) {
    if (!in_response.is_ok()) return op_tool_mgr::show_error(ERROR_SAVE);
    auto& saves = ns_save_data::save_data_mgr::instance();
    saves.save_all();
    saves.make_save_str({this, &part_account_copy::upload});
}

void part_account_copy::upload(const ns_save_data::str_items& in_copies) {
    auto fields = op_tool_mgr::make_uid_field(to_.uid);
    fields.add_item("update_offline", "0");
    fields.add_item("db_idx", DB_INDEX);
    for (const auto& [type, text] : in_copies)
        fields.add_item(ns_save_data::save_data_mgr::instance().str_name_for_server(type), text);
    op_tool_mgr::instance().send_packet(ns_network::packet_enum::SAVE_REQ, fields,
                                        {this, &part_account_copy::onDataSaveAns}, endpoint::DEV);
}

void part_account_copy::onDataSaveAns(const response& in_response) {
    auto& tool = op_tool_mgr::instance();
    if (in_response.is_ok()) tool.send_user_save_data_state_set(endpoint::DEV);
    send_about_target(packets::USER_MAINTENANCE_END_REQ);
    if (!in_response.is_ok()) return tool.show_error(ERROR_SAVE);
    game_event_mgr::instance().event_save_to_server_succ.raise();
    tool.show_notice("save succ!");
}

}  // namespace ns_op_tool::account_copy
