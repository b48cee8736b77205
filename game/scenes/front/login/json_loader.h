#pragma once
#include <memory>
#include <string>

#include "engine/scene/component.h"

namespace ns_scene_login {

// Fetches content of a label that is not on the device yet. This base class serves builds that ship all of
// their content, so nothing is ever missing; a build with remote content derives from it.
class content_downloader {
  public:
    struct operation {
        bool is_done = true;
        bool is_succ = true;
        float fraction = 1;  // of a download
        int64_t bytes = 0;   // the result of a size request
        std::string error;
    };
    using handle = std::shared_ptr<const operation>;

    virtual ~content_downloader() = default;
    virtual handle get_download_size(std::string_view /*in_label*/) { return std::make_shared<operation>(); }
    virtual handle download(std::string_view /*in_label*/) { return std::make_shared<operation>(); }
};

// Brings the data tables onto the device and loads them. A failure ends the session. Both steps are repeated
// at a relogin, which loads the tables again only if it downloaded new content.
class json_loader : public component {
  public:
    static constexpr int DOWNLOAD_RETRY_MAX = 3;                   // tries, the first included
    static constexpr float DOWNLOAD_RETRY_DELAY = 1;               // real seconds
    static constexpr int PROGRESS_START = 20, PROGRESS_RANGE = 5;  // percent of the boot

    bool asset_download();       // ends with event_asset_load_succ
    bool lood_json_data_addr();  // ends with event_data_load_succ

    std::unique_ptr<content_downloader> downloader = std::make_unique<content_downloader>();

  private:
    routine download_with_retries();

    routine_handle download_;
};

}  // namespace ns_scene_login
