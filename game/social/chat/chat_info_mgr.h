#pragma once
#include <array>
#include <vector>

#include "game/core/manager.h"
#include "game/social/chat/chat_info.h"

namespace ns_chat {

// The messages received since the chat screen opened or the channel changed, oldest first.
class chat_info_mgr : public manager<chat_info_mgr> {
  public:
    using type = chat_enum::type;

    void init() override;
    bool add_item(const chat_info& in_message);  // refuses one that is stored already
    bool is_exist_item(const chat_info& in_message) const;
    const std::vector<chat_info>& get_list(type in_type) const {
        return lists_[static_cast<size_t>(in_type)];
    }
    const chat_info* get_first_item(type in_type) const;
    const chat_info* get_last_item(type in_type) const;
    void reset() { lists_ = {}; }

  private:
    std::array<std::vector<chat_info>, 2> lists_;  // by type
};

}  // namespace ns_chat
