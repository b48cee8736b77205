#pragma once
#include "game/core/enums.h"
#include "game/net/screens/session_popup.h"

namespace ns_network {

// Explains why the server refuses play. Arguments: the exception type and a text.
class server_exception_popup : public session_popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    using type = logic::enums::SERVER_EXCEPTION_TYPE;

    std::string str_title() const;
    std::string str_desc(const std::string& in_text) const;
    void onCommunityClick();

    type exception_type_ = type::NONE;
};

}  // namespace ns_network
