#pragma once
#include <string>
#include <string_view>

#include "game/core/enums.h"
#include "game/core/manager.h"

namespace ns_version {

// Which version of the game this is, and which ones the store still allows and recommends.
class version_mgr : public manager<version_mgr> {
  public:
    version_mgr();

    const std::string& version_client() const { return version_client_; }
    std::string str_version_client() const;  // for the foot of a popup
    std::string str_version_view() const { return "Version " + version_client_; }
    bool is_update_need() const;
    std::string url() const;  // where the game is updated

    // What the gate tells. After it refresh() shows the popup that it calls for.
    void set_version_server_update_major(std::string_view in_version) {
        version_server_update_major_ = in_version;
    }
    void set_version_server_update_minor(std::string_view in_version) {
        version_server_update_minor_ = in_version;
    }
    void set_url(std::string_view in_address) { url_ = in_address; }
    void refresh();
    void begin_login() { did_show_update_minor_ = false; }  // its way in waits until that popup is closed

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
