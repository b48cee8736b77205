#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/tools/tool_tabs.h"

namespace ns_op_tool {

// The operator scene's top level: the user tab, the account copy and the chat.
class control : public component {
  public:
    enum type : int { USER, ACCOUNT_COPY, CHAT };

    void bind(binder& b) override { b.part("txt_server_type", txt_server_type_); }
    void init() override;
    void became_active() override { tabs_.open(USER); }
    void update() override;

  private:
    tool_tabs tabs_;
    ref<label> txt_server_type_;
};
REGISTER_COMPONENT(ns_op_tool::control);

void control::init() {
    constexpr tool_tabs::entry TABS[] = {{"item_user", "user", "User"},
                                         {"item_account_copy", "account_copy", "Copy"},
                                         {"item_chat", "chat", "Chat"}};
    tabs_.add(*this, body().child("tab"), &body(), TABS);
    set_text(txt_server_type_, "This is the test server.");
}

void control::update() {
    const bool is_busy = op_tool_mgr::is_busy();
    auto& screen = group::of(body());
    screen.set_usable(!is_busy);
    screen.set_alpha(is_busy ? 0.5f : 1);
}

}  // namespace ns_op_tool
