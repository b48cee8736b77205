#pragma once
#include <string>
#include <string_view>

#include "game/core/manager.h"

namespace ns_version {

// Which version of the game this is, and which ones the store still allows and recommends.
class version_mgr : public manager<version_mgr> {
  public:
    const std::string& version_client() const;
    std::string str_version_client() const;  // for the foot of a popup
    std::string str_version_view() const;    // for the options
    bool is_update_need() const;

    // What the gate tells.
    void set_version_server_update_major(std::string_view in_version) {
        version_server_update_major_ = in_version;
    }
    void set_version_server_update_minor(std::string_view in_version) {
        version_server_update_minor_ = in_version;
    }
    void set_url(std::string_view in_address) { url_ = in_address; }
    void refresh();  // shows the popup that follows from it

    std::string url() const;  // where the game is updated

  private:
    std::string version_server_update_major_, version_server_update_minor_, url_;
};

}  // namespace ns_version
