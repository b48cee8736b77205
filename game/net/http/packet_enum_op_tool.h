/*
 * Gives each operator request name as a compile-time constant, so that a misspelt constant fails
 * to compile instead of reaching the server. There is no logic or state here; the views point at
 * string literals and stay valid for the whole run.
 */
#pragma once
#include <string_view>

// The names of the operator packets, which use their own endpoint.
namespace ns_network::packet_enum_op_tool {

constexpr std::string_view ENABLE_REQ = "enable_req";
constexpr std::string_view UID_GET_USING_NICKNAME_REQ = "uid_get_using_nickname_req";
constexpr std::string_view NICKNAME_GET_REQ = "nickname_get_req";
// The constant's name and its text differ here, unlike in the rest of the list, so a search for
// one will not find the other.
constexpr std::string_view OP_TOOL_LOAD_REQ = "data_load_req";
constexpr std::string_view USER_MAINTENANCE_START_REQ = "user_maintenance_start_req";
constexpr std::string_view USER_MAINTENANCE_END_REQ = "user_maintenance_end_req";
constexpr std::string_view USER_SAVE_DATA_STATE_SET_REQ = "user_save_data_state_set_req";
constexpr std::string_view COUPON_GENERATE_REQ = "coupon_generate_req";
// Coupon types and coupon rewards have the same four operations: add, delete, get and update.
constexpr std::string_view COUPON_TYPE_ADD_REQ = "coupon_type_add_req";
constexpr std::string_view COUPON_TYPE_DELETE_REQ = "coupon_type_delete_req";
constexpr std::string_view COUPON_TYPE_GET_REQ = "coupon_type_get_req";
constexpr std::string_view COUPON_TYPE_UPDATE_REQ = "coupon_type_update_req";
constexpr std::string_view COUPON_REWARD_ADD_REQ = "coupon_reward_add_req";
constexpr std::string_view COUPON_REWARD_DELETE_REQ = "coupon_reward_delete_req";
constexpr std::string_view COUPON_REWARD_GET_REQ = "coupon_reward_get_req";
constexpr std::string_view COUPON_REWARD_UPDATE_REQ = "coupon_reward_update_req";
constexpr std::string_view COUPON_USE_INFO_GET_REQ = "coupon_use_info_get_req";
constexpr std::string_view CHAT_GET_ALL_REDIS_REQ = "chat_get_all_redis_req";
constexpr std::string_view CHAT_RESET_REDIS_REQ = "chat_reset_redis_req";

}  // namespace ns_network::packet_enum_op_tool
