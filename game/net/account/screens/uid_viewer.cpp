/*
 * Reads the uid once, at the start, shows it in separated form under a caption, and makes the body
 * inactive if there is none. It listens to no event. The copy button fetches the uid again and
 * copies it without the separation or the "(test)" that a beta adds on screen.
 */
#include "engine/device/device.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/core/conf.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/notices/notice_mgr.h"

// Shows the player's uid for support, with a button that copies it.
class uid_viewer : public component {
  public:
    void bind(binder& b) override {
        b.part("text", txt_);
        b.action("onCopyClick", &uid_viewer::onCopyClick);
    }
    void init() override {
        auto uid = game_info_mgr::instance().uid_seperate();
        set_text(txt_,
                 str_label(lang_mgr::instance().get_text("USER_ID"), conf::is_beta ? uid + "(test)" : uid));
        body().set_active(!uid.empty());
    }

  private:
    void onCopyClick() {
        device::copy(game_info_mgr::instance().uid());
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("COPY_NOTICE"));
    }

    ref<label> txt_;
};

REGISTER_COMPONENT(uid_viewer);
