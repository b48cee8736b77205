/*
 * Shows or hides a maintenance banner by following maintenance_mgr. refresh runs once at init and
 * again on event_refesh, and sets both the text and the node's own active state.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/session/maintenance_mgr.h"

namespace ns_maintenance {

// A banner shown while a maintenance is announced.
class maintenance_notice : public component {
  public:
    void bind(binder& b) override { b.part("text", txt_); }
    void init() override {
        // refresh switches off its own node, so without this the event that should bring the
        // banner back would not reach it.
        listen_while_inactive();
        refresh();
    }
    void listen() override { on(maintenance_mgr::instance().event_refesh, &maintenance_notice::refresh); }

  private:
    void refresh() {
        auto& maintenance = maintenance_mgr::instance();
        set_text(txt_, maintenance.str_notice_message, lang_mgr::instance().get_text("MAINTENANCE_DESC"));
        body().set_active(txt_ && maintenance.type() == maintenance_enum::type::MAINTENANCE_NOTICE);
    }

    ref<label> txt_;
};

REGISTER_COMPONENT(ns_maintenance::maintenance_notice);

}  // namespace ns_maintenance
