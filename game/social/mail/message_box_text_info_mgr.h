#pragma once
#include <map>
#include <string>

#include "game/core/manager.h"
#include "game/social/mail/message_box_enum.h"

namespace ns_message_box {

struct message_box_text_info {
    std::string title, desc;
};

// Caches the title and description of each mail type in the current language.
class message_box_text_info_mgr : public manager<message_box_text_info_mgr> {
  public:
    using type = message_box_enum::type;

    bool add_item(type in_type, message_box_text_info in_text);  // the first text of a type stays
    const message_box_text_info* get_item(type in_type) const;
    void reset() { items_.clear(); }

    // Whether the server has to be asked for this type. A type with local texts is cached instead.
    bool check_get_from_server(type in_type);

  private:
    std::map<type, message_box_text_info> items_;
};

}  // namespace ns_message_box
