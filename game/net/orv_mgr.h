#pragma once
#include <string>
#include <string_view>

#include "game/core/manager.h"
#include "game/net/answer.h"

namespace lib_orv {

struct orv_enum {
    enum class gate_info_type : int { ALL, VALUE, SERVER, PROVIDER, MAINTENANCE_MSG, LOCALE };
};

// The publisher's gate, which stands before the game servers: it tells where they are, which versions may
// play, and whether they are in maintenance.
class orv_mgr : public manager<orv_mgr> {
  public:
    // Asks anew, and takes the wanted section of the answer. False: another question is under way.
    bool get_gate_info(orv_enum::gate_info_type in_type, int in_lang_type = -1);

    bool user_check();                          // tells the gate which device plays
    bool iap_log(std::string_view in_receipt);  // and what was bought
    // Opens the reward service's page, or its shop, with a token that holds once.
    bool zindle_reward_token_request(bool in_is_web_shop);

    std::string str_lang() const;  // as the gate names the language: "English"
    std::string device_id() const;
    std::string network_id() const;  // the platform's account; empty for a guest
};

}  // namespace lib_orv
