/*
 * Asks at login whether to resume the active run, naming the stage and floor it stands at.
 * Continuing changes to the game scene and keeps the run, while the close button ends it through
 * stage_info_mgr::do_exit() and goes to the lobby. The overridden hide() refuses every call, so
 * both handlers close the popup through the base class.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_stage::continue_confirm {

// Offers an unfinished run at login. Declining deletes the run, so only its two buttons close it, never the
// back key, a stray tap beside it or code that hides popups.
class stage_continue_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.action("onContinueClick", &stage_continue_confirm::onContinueClick);
    }

    bool set_info(const args&) override {
        const auto& run = stage_info_mgr::instance();
        // Returning false rejects the popup, both outside the login scene and when there is no
        // active run left to offer.
        if (!ns_scene::scene_mgr::instance().is_current_scene_login() || !run.has_stage_active())
            return false;

        set_is_hide_when_click_dark_layer(false);
        set_is_hide_using_back_btn(false);
        const std::string place =
            stage_mgr::instance().str_chapter_stage(run.current_stage(), run.current_floor());
        set_text(txt_desc_,
                 format_text(lang_mgr::instance().get_text("STAGE_CONTINUE_DESC"), str_emphasis(place)));
        return true;
    }

    // The two handlers name popup::hide() explicitly to get past this override. A plain hide() in
    // them would leave the popup open.
    bool hide(bool, bool) override { return false; }

    void onCloseClick() override {
        if (did_click()) return;
        popup::hide();
        ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::CONTINUE_NO);
        stage_info_mgr::instance().do_exit();
        ns_scene::scene_mgr::instance().change_scene(ns_scene::scene_enum::index::LOBBY,
                                                     {.shows_gauge = false});
    }

  private:
    void onContinueClick() {
        if (did_click()) return;
        // The step is logged and the popup closed only once the scene change is accepted. On a
        // refusal the popup stays, so the run is neither lost nor counted as continued.
        if (!ns_scene::scene_mgr::instance().change_scene(ns_scene::scene_enum::index::GAME)) {
            ns_notice::notice_mgr::instance().show_error_notice();
            return;
        }
        ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::CONTINUE_YES);
        popup::hide();
    }

    ref<label> txt_desc_;
};
REGISTER_COMPONENT(ns_stage::continue_confirm::stage_continue_confirm);

}  // namespace ns_stage::continue_confirm
