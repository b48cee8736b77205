#pragma once
#include <string>

#include "game/core/containers/data_struct.h"
#include "game/core/manager.h"

struct sprite;

namespace ns_notice_game {

struct notice_game_info {
    int type = -1;
    std::string url_img;
    std::string caption;              // written on the picture; may be empty
    std::string str, url;             // the text and its link, once the detail has been fetched
    const sprite* picture = nullptr;  // once it has been downloaded

    bool is_contents_exist() const { return !str.empty(); }
};

// The notices that the server last listed, by type.
class notice_game_info_mgr : public manager<notice_game_info_mgr> {
  public:
    // Refuses a negative type and one that is listed. The address may end in "#" and a caption.
    bool add_item(int in_type, std::string_view in_url_img);
    notice_game_info* get_item(int in_type) { return items_.get_item(in_type); }
    const std::vector<int>& index_list() const { return items_.index_list(); }
    int count() const { return items_.count(); }
    void reset() { items_.reset(); }

    bool did_show = false;  // since the game started; then the board no longer opens by itself

  private:
    data_struct<int, notice_game_info> items_;
};

}  // namespace ns_notice_game
