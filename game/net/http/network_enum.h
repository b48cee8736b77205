#pragma once
#include <string_view>

// Constants of the game-server protocol.
namespace lib_network::network_enum {

enum class state : int {
    IDLE = 0,   // nothing in flight
    SEND = 1,   // one request in flight
    ERROR = 2,  // refuses everything until it is reset
};

constexpr int MAX_TRY_COUNT = 3;  // after this many retries of a request the session ends
constexpr int MAX_TRY_COUNT_DIRECT = 1;
constexpr int MAX_SIGN_FAIL_RESEND = 2;
constexpr int RESEND_NOTICE_FAIL_COUNT = 3;

// Seconds.
constexpr float PACKET_WAIT_MAX_TIME = 20.0f;
constexpr float REQUEST_TIMEOUT_MAX_TIME_DIRECT = 30.0f;
constexpr float REQUEST_TIMEOUT_MAX_TIME_REDIS = 20.0f;
constexpr float DELAY_AFTER_ERROR = 3.0f;
constexpr float DELAY_AFTER_ERROR_MAX = 30.0f;
constexpr float DELAY_RETRY_DIRECT = 0.5f;

constexpr char STR_SEPERATOR_SPLIT = ',';  // between the items of one element

constexpr int RESULT_AUTH_FAIL = -401;
constexpr int RESULT_SIGN_FAIL = -402;  // element 2 is the server's clock
constexpr int RESULT_REPLAY = -403;

constexpr std::string_view POST_KEY_UID = "uid";  // a request with this field is signed
constexpr std::string_view POST_KEY_TOKEN = "tk";
constexpr std::string_view POST_KEY_TS = "ts";
constexpr std::string_view POST_KEY_NONCE = "nonce";
constexpr std::string_view POST_KEY_SIG = "sig";
constexpr std::string_view POST_KEY_TICKET = "ticket";
constexpr std::string_view POST_KEY_SECRET = "secret";

}  // namespace lib_network::network_enum
