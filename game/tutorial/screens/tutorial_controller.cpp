#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "engine/ui/pointers.h"
#include "game/core/node_helpers.h"
#include "game/core/tag_enum.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_tutorial {

// Hosts the tutorial screen in a scene: builds it when a sequence starts and destroys it when it ends.
class tutorial_controller : public component {
  public:
    void bind(binder& b) override { b.asset("prefab_tuto_ui", prefab_tuto_ui_); }

    void listen() override {
        on(tutorial_mgr::instance().event_tutorial_ui_init, &tutorial_controller::onTutoUiInit);
        on(tutorial_mgr::instance().event_end, [this](tutorial_enum::index, bool) {
            // An earlier listener may have started the next sequence, which keeps the screen.
            if (tutorial_mgr::instance().is_playing_anything() || !tutorial_ui_) return;
            dispose(tutorial_ui_);
            pointers::screen_changed();
        });
    }

    // A sequence cannot outlive its scene: without its screen nothing would end its pause. Nor can a delayed
    // start, whose targets are in that scene.
    void became_inactive() override {
        if (!tutorial_mgr::exists()) return;
        auto& tutorials = tutorial_mgr::instance();
        if ((is_hosting_ && tutorials.is_playing_anything()) || tutorials.is_start_reserved())
            tutorials.abort();
    }

  private:
    void onTutoUiInit(tutorial_enum::index in_index, bool in_is_force) {
        node* canvas = scenes::find_by_tag(tag_enum::TUTORIAL);
        if (!tutorial_ui_ && prefab_tuto_ui_ && canvas) {
            tutorial_ui_ = prefab_tuto_ui_->make(*canvas);
            pointers::screen_changed();
        }
        is_hosting_ = bool(tutorial_ui_);
        if (is_hosting_)
            tutorial_mgr::instance().init_tutorial_ui_complete(in_index, in_is_force);
        else
            tutorial_mgr::instance().end(false);
    }

    const prefab* prefab_tuto_ui_ = nullptr;
    ref<node> tutorial_ui_;
    bool is_hosting_ = false;
};

REGISTER_COMPONENT(ns_tutorial::tutorial_controller);

}  // namespace ns_tutorial
