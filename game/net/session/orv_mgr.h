#pragma once
#include <string>
#include <string_view>

#include "game/core/manager.h"
#include "game/net/http/data_list.h"
#include "game/net/http/deployment.h"
#include "game/net/http/response.h"

struct http_response;
namespace lang_enum {
enum class lang_type : int;
}

namespace lib_orv {

struct orv_enum {
    enum class gate_info_type : int { ALL, VALUE, SERVER, PROVIDER, MAINTENANCE_MSG, LOCALE };
};

// The client of the publisher's gate, which provides the server addresses, the allowed versions and the
// maintenance state.
class orv_mgr : public manager<orv_mgr> {
  public:
    using gate_info_type = orv_enum::gate_info_type;

    void init() override { settings_ = deployment::read(); }

    // Requests the gate info and applies that section, in the current language by default. Returns false if a
    // request is pending, whose response then applies all sections.
    bool get_gate_info(gate_info_type in_type, lang_enum::lang_type in_lang = lang_enum::lang_type(-1));
    // The same as a form post, outside the request queues.
    void get_gate_info_internal(gate_info_type in_type);
    bool did_pass_gate() const { return did_pass_gate_; }  // at least once since the launch
    // Fetches the gate's texts of a language, then switches to it and stores them. A failure raises
    // event_lang_load_fail_using_orv. Returns false for an invalid language.
    // The checksum is stored with the texts, once they have arrived.
    bool get_locale(lang_enum::lang_type in_lang, int64_t in_checksum = -1);

    void user_check();                          // reports the player and device to the gate
    bool iap_log(std::string_view in_receipt);  // reports a purchase
    // Opens the reward service's page or shop with a single-use token.
    void zindle_reward_token_request(bool in_is_web_shop);

    static std::string str_lang();  // the gate's name for the language: "English"
    // Adds the device and platform account fields.
    static void add_device(lib_network::data_list& inout_fields);

  private:
    lib_network::data_list make_fields(std::string_view in_lang) const;
    void onOrvGetAns(const lib_network::response& in_response);
    void receive_gate_info(gate_info_type in_type, std::string_view in_json);
    bool parse_gate_info(gate_info_type in_type, std::string_view in_json);
    void log_get_fail(std::string_view in_reason) const;
    static bool locale_data_set(lang_enum::lang_type in_lang, int64_t in_checksum, std::string_view in_text);
    void post(std::string in_url, std::vector<lib_network::data_list::field> in_fields,
              std::function<void(const http_response&)> in_done = {});
    void open_reward_page(std::string_view in_token, bool in_is_web_shop) const;

    deployment settings_;
    gate_info_type send_type_ = gate_info_type::ALL;  // of the pending request
    bool did_pass_gate_ = false;
};

}  // namespace lib_orv
