#pragma once
#include "game/net/http/response.h"
#include "game/ui/tabs/part_abstract.h"

class text_field;

namespace ns_op_tool::chat {

// Shows the server's messages in the channel of the tool's language, and can delete them.
class part_chat : public part_abstract {
  public:
    void bind(binder& b) override;
    void onChatGetAllAns(const lib_network::response& in_response);
    void onChatResetAns(const lib_network::response& in_response);

  private:
    void refresh_contents(const args&) override;
    void clear();
    void send(std::string_view in_packet, void (part_chat::*in_method)(const lib_network::response&));
    void onRefreshClick();
    void onResetClick();

    ref<text_field> input_chat_;
};

}  // namespace ns_op_tool::chat
