#pragma once
#include <string>
#include <string_view>

#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"

namespace ns_chat {

struct chat_info;

// A blocked player, as they looked when they were blocked.
struct chat_block_info {
    std::string uid, name;
    int profile_image_index = -1;
    void fields(archive& a);
};

// The players whose messages are hidden: the record "chat_block". It also holds the player's own chat
// ban, which is not saved.
class chat_block_info_mgr : public ns_save_data::saved_mgr<chat_block_info_mgr> {
  public:
    struct saved_data {
        data_struct<std::string, chat_block_info> items;  // by uid, in the order of blocking
        void fields(archive& a);
    };

    void init() override { data_ = {}, block_remain_time_ = -1; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool add_item(const chat_info& in_message);  // blocks its sender; false for the player, or a second time
    bool remove_item(std::string_view in_uid);
    bool is_exist(std::string_view in_uid) const { return data_.items.has_item(in_uid); }
    const data_struct<std::string, chat_block_info>& items() const { return data_.items; }

    // The seconds that the server last reported; they are not counted down.
    void set_block_remain_time(int in_seconds) { block_remain_time_ = in_seconds; }
    bool check_block_me();  // shows the ban popup and returns true while the player is banned

  private:
    void publish_change();

    saved_data data_;
    int block_remain_time_ = -1;
};

}  // namespace ns_chat
