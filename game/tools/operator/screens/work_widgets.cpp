#include "game/tools/operator/screens/work_widgets.h"

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/ui/text_field.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/tools/operator/op_tool_settings.h"

namespace ns_op_tool::user {

REGISTER_COMPONENT(ns_op_tool::user::obj_working_check);

void obj_working_check::listen() {
    on(op_tool_mgr::instance().event_work_state_refresh, &obj_working_check::refresh);
}

void obj_working_check::set_is_editable(bool in_is) {
    is_editable_ = in_is;
    refresh();
}

void obj_working_check::refresh() {
    if (auto* field = body().get<text_field>())
        field->set_read_only(!is_editable_ || !op_tool_mgr::instance().is_work_enable());
}

// A button that takes or releases the lock. It shows only while that is possible and editing is switched on.
class btn_work_abstract : public component {
  public:
    btn_work_abstract() { listen_while_inactive(); }
    void bind(binder& b) override { b.action("onWorkClick", &btn_work_abstract::onWorkClick); }
    void init() override { refresh(); }
    void listen() override {
        on(op_tool_mgr::instance().event_work_state_refresh, &btn_work_abstract::refresh);
    }

  protected:
    virtual bool is_offered() const = 0;
    virtual void onWorkClick() = 0;

  private:
    void refresh() { body().set_active(op_tool_settings::current().is_op_tool_work_enable && is_offered()); }
};

class btn_work_start : public btn_work_abstract {
    bool is_offered() const override {
        return op_tool_mgr::instance().is_loaded() && !op_tool_mgr::instance().is_work_ing();
    }
    void onWorkClick() override {
        auto& tool = op_tool_mgr::instance();
        if (tool.is_work_ing()) return;
        if (tool.is_state_account_normal())
            tool.send_user_maintenance_start();
        else
            tool.show_error(format_text("The account is in an unusual state.\nstate {0}",
                                        static_cast<int>(tool.account().state)));
    }
};
REGISTER_COMPONENT(ns_op_tool::user::btn_work_start);

class btn_work_end : public btn_work_abstract {
    bool is_offered() const override { return op_tool_mgr::instance().is_work_ing(); }
    void onWorkClick() override {
        if (is_offered()) op_tool_mgr::instance().send_user_maintenance_end(true);
    }
};
REGISTER_COMPONENT(ns_op_tool::user::btn_work_end);

}  // namespace ns_op_tool::user
