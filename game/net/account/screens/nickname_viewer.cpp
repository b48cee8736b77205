/*
 * Fills a label with the nickname at the start and again on event_nickname_refresh. The copy
 * button takes the name as stored, without the caption or the label::plain step that the display
 * needs.
 */
#include "engine/device/device.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/notices/notice_mgr.h"

// Shows the player's nickname, with a button that copies it.
class nickname_viewer : public component {
  public:
    void bind(binder& b) override {
        b.part("text", txt_);
        b.action("onCopyClick", &nickname_viewer::onCopyClick);
    }
    void init() override {
        listen_while_inactive();  // the name may be set while it is hidden
        refresh();
    }
    void listen() override {
        on(game_event_mgr::instance().event_nickname_refresh, &nickname_viewer::refresh);
    }

  private:
    void refresh() {
        auto& nickname = game_info_mgr::instance().nickname();
        set_text(txt_, str_label(lang_mgr::instance().get_text("NICKNAME"), label::plain(nickname)));
        // An empty name makes the body inactive. Since the component listens while inactive, the
        // refresh event can still bring it back once there is a name.
        body().set_active(!nickname.empty());
    }
    void onCopyClick() {
        device::copy(game_info_mgr::instance().nickname());
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("COPY_NOTICE"));
    }

    ref<label> txt_;
};

REGISTER_COMPONENT(nickname_viewer);
