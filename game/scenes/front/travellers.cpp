#include "engine/scene/binder.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_lobby {

// Of the friends who may walk beside Tavi, shows those who have joined him.
class travellers : public component {
  public:
    void bind(binder& b) override {
        b.part("mirel", mirel_);
        b.part("wren", wren_);
        b.part("brogan", brogan_);
        b.part("aldo", aldo_);
    }

    void became_active() override {
        using ns_unit::soldier::soldier_enum;
        const auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
        mirel_->set_active(soldiers.is_alive(soldier_enum::ELENA));
        wren_->set_active(soldiers.is_alive(soldier_enum::JOY));
        brogan_->set_active(soldiers.is_alive(soldier_enum::TIRA));
        // Owned from the start, but met in the intro
        aldo_->set_active(ns_tutorial::tutorial_mgr::instance().is_intro_complete());
    }

  private:
    ref<node> mirel_, wren_, brogan_, aldo_;
};
REGISTER_COMPONENT(ns_scene_lobby::travellers);

}  // namespace ns_scene_lobby
