#pragma once
#include <string>
#include <string_view>

#include "game/core/enums.h"
#include "game/core/manager.h"

namespace ns_version {

// The client's version, and the required and recommended ones.
class version_mgr : public manager<version_mgr> {
  public:
    version_mgr();

    const std::string& version_client() const { return version_client_; }
    std::string str_version_client() const;  // for a popup's footer
    std::string str_version_view() const;    // for the options
    bool is_update_need() const;
    std::string url() const;  // the store page

    // Set from the gate's response; refresh() then shows the update popup if needed.
    void set_version_server_update_major(std::string_view in_version) {
        version_server_update_major_ = in_version;
    }
    void set_version_server_update_minor(std::string_view in_version) {
        version_server_update_minor_ = in_version;
    }
    void set_url(std::string_view in_address) { url_ = in_address; }
    void refresh();
    void begin_login() {
        version_state_ = state::INVALID;
        did_show_update_minor_ = false;  // the boot waits until that popup is closed
    }

  private:
    using state = logic::enums::VERSION_STATE;

    bool need_update(std::string_view in_version_server) const;
    state calc_state() const;

    std::string version_client_;
    std::string version_server_update_major_, version_server_update_minor_, url_;
    state version_state_ = state::INVALID;
    bool did_show_update_minor_ = false;
};

}  // namespace ns_version
