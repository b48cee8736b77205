// A panel of faulty buttons, on which tests/play/bots/crawl_faults.play shows that the crawler finds them.
#include <unistd.h>

#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "game/device/lang/lang_mgr.h"
#include "tests/given/given.h"

namespace bot {

class planted_faults : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_result", txt_result_);
        b.part("txt_countdown", txt_countdown_);
        offer_action("onSoundClick", [this](auto&) { set_text(txt_result_, "Done"); });
        offer_action("onErrorClick", [](auto&) { log_error("planted", "an error"); });
        offer_action("onKeyClick", [this](auto&) { set_text(txt_result_, "@NO_SUCH_KEY"); });
        offer_action("onEmptyClick",
                     [this](auto&) { set_text(txt_result_, lang_mgr::instance().get_text("NO_SUCH_TEXT")); });
        offer_action("onCrashClick", [](auto&) { _exit(EXIT_FAILURE); });
    }

    // Must not pass for the effect of a dead button.
    void update() override {
        set_text(txt_countdown_, std::to_string(static_cast<int>(clocks::real_time())));
    }

  private:
    ref<label> txt_result_, txt_countdown_;
};

}  // namespace bot

REGISTER_COMPONENT(bot::planted_faults);

// planted_faults [trap]: lays the panel over the present scene, or as a trap only its backdrop
GIVEN(planted_faults) {
    if (node* old = scenes::root().child("planted")) old->destroy();
    const prefab* panel = prefab::find("crawler/planted_faults");
    node* made = panel ? panel->make(scenes::root()) : nullptr;
    if (made && in_words.has("trap")) made->child("panel")->set_active(false);
    return made;
}
