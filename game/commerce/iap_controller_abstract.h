#pragma once
#include <string_view>

namespace ns_platform::iap {

// Talks to the billing service of one app store.
// to be built with game/commerce
class iap_controller_abstract {
  public:
    enum class init_state_type : int { NONE, SUCC, NOT_SUPPORT };

    virtual ~iap_controller_abstract() = default;
    void init() {}
    bool init_complete() { return false; }
    init_state_type init_state() const { return init_state_; }
    void set_init_state(init_state_type in_state) { init_state_ = in_state; }
    bool check_buy(std::string_view /*in_product_id*/) { return false; }
    bool restore() { return false; }

  private:
    init_state_type init_state_ = init_state_type::NONE;
};

class iap_controller_play_store : public iap_controller_abstract {};
class iap_controller_app_store : public iap_controller_abstract {};

}  // namespace ns_platform::iap
