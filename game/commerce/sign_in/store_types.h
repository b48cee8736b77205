#pragma once
#include <memory>
#include <string_view>

#include "game/commerce/platform_enum.h"

namespace ns_platform {

namespace iap {
class iap_controller_abstract;
}

// The app store that a build is made for. It owns that store's billing controller, which is created at the
// first login.
class type_abstract {
  public:
    static std::unique_ptr<type_abstract> make(platform_enum::type in_type);
    type_abstract();
    virtual ~type_abstract();

    bool login();  // shows the login buttons; false when no screen has them
    virtual std::string_view platform_name() const = 0;
    virtual bool did_iap_init() const;
    iap::iap_controller_abstract* iap_controller() const { return iap_controller_.get(); }

  protected:
    virtual void init_iap_controller() = 0;

    std::unique_ptr<iap::iap_controller_abstract> iap_controller_;
};

}  // namespace ns_platform
