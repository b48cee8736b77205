/*
 * Picks the store class for a platform value and drives its sign-in. The three private classes
 * differ in their name and in the billing controller they create. login() creates that controller
 * if there is none yet, then raises the event that shows the login buttons, so for the real stores
 * did_iap_init() is false until the first login.
 */
#include "game/commerce/sign_in/store_types.h"

#include "game/app/game_event_mgr.h"
#include "game/commerce/purchases/iap_controller.h"

namespace ns_platform {

namespace {

class type_play_store : public type_abstract {
    std::string_view platform_name() const override { return "play_store"; }
    void init_iap_controller() override {
        iap_controller_ = std::make_unique<iap::iap_controller_play_store>();
    }
};

class type_app_store : public type_abstract {
    std::string_view platform_name() const override { return "app_store"; }
    void init_iap_controller() override {
        iap_controller_ = std::make_unique<iap::iap_controller_app_store>();
    }
};

class type_none : public type_abstract {
    std::string_view platform_name() const override { return "none"; }
    // The inherited check needs a controller and this class creates none, so it would stay false
    // for good.
    bool did_iap_init() const override { return true; }
    void init_iap_controller() override {}
};

}  // namespace

std::unique_ptr<type_abstract> type_abstract::make(platform_enum::type in_type) {
    switch (in_type) {
        case platform_enum::type::PLAY_STORE: return std::make_unique<type_play_store>();
        case platform_enum::type::APP_STORE: return std::make_unique<type_app_store>();
        // Any value without a store class lands here, so the result is never null.
        default: return std::make_unique<type_none>();
    }
}

// The header only forward-declares the controller, so the code that deletes it must be compiled
// here, where its full type is known.
type_abstract::type_abstract() = default;
type_abstract::~type_abstract() = default;

bool type_abstract::login() {
    // A repeated login keeps the controller; replacing it would leave pointers from
    // iap_controller() dangling.
    if (!iap_controller_) init_iap_controller();
    return game_event_mgr::instance().event_platform_login_controller_show.raise();
}

bool type_abstract::did_iap_init() const {
    using enum iap::iap_controller_abstract::init_state_type;
    // NOT_SUPPORT counts as finished too. A missing controller or any other state gives false.
    return iap_controller_ &&
           (iap_controller_->init_state() == SUCC || iap_controller_->init_state() == NOT_SUPPORT);
}

}  // namespace ns_platform
