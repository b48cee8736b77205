/*
 * Wraps the lineup editor in a popup: opening it refreshes the editor, a successful save closes
 * it, and closing resets edit mode.
 */
#include "engine/scene/binder.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/contents_lineup.h"
#include "game/ui/popups/popup.h"

namespace ns_party::lineup {

// The lineup editor on its own. It closes once a lineup was saved.
class party_lineup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("lineup", contents_lineup_);
    }
    void listen() override {
        on(party_mgr::instance().event_save_succ, [this](int) { hide(); });
    }
    bool set_info(const args&) override { return contents_lineup_->refresh(); }

    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        auto& party = party_mgr::instance();
        // Comes before the event, so a listener that asks for the mode while it redraws finds it
        // already reset. The save handler closes through this method too.
        party.reset_party_set_mode(true);
        party.event_refresh.raise(party_mgr::team_type::MY_TEAM, contents_lineup_->preset(), -1);
        return popup::hide(in_use_tween, in_use_esc);
    }

  private:
    ref<contents_lineup> contents_lineup_;
};
REGISTER_COMPONENT(ns_party::lineup::party_lineup);

}  // namespace ns_party::lineup
