#pragma once
#include "game/net/http/response.h"
#include "game/ui/tabs/part_abstract.h"

class text_field;

namespace ns_op_tool::chat {

// Shows the server's chat store. It is dormant: no tab leads to it, and nothing sends its two requests.
class part_chat : public part_abstract {
  public:
    void bind(binder& b) override;
    void onChatGetAllAns(const lib_network::response& in_response);
    void onChatResetAns(const lib_network::response& in_response);

  private:
    void refresh_contents(const args&) override;
    void clear();

    ref<text_field> input_chat_;
};

}  // namespace ns_op_tool::chat
