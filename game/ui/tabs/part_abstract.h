#pragma once
#include "engine/scene/component.h"
#include "game/core/containers/args.h"

// A page behind a tab: see part_base. It is filled when it is first looked at, and anew once what it shows
// has changed. It hears of changes also while it is hidden:
//
//     void part_mail::listen() { on(mail_mgr::instance().event_refresh, &part_mail::refresh_anew); }
//     void part_mail::refresh_contents(const args&) { list_->set_info(mail_mgr::instance().items()); }
class part_abstract : public component {
  public:
    part_abstract() { listen_while_inactive(); }

    // False when it was up to date, and nothing was done.
    bool refresh(const args& in_args = {});
    void refresh_anew();  // now, if it is seen, else when it is
    void reset_did_refresh() { did_refresh_ = false; }
    bool did_refresh() const { return did_refresh_; }
    virtual bool reset() { return false; }  // takes back what was chosen on it
    void set_visible(bool in_is) { body().set_active(in_is); }

  protected:
    // With what the screen hands to refresh(); nothing when it happens by itself.
    virtual void refresh_contents(const args& in_args) = 0;
    bool is_first_refresh() const { return is_first_refresh_; }  // nothing was ever shown

  private:
    bool did_refresh_ = false;
    bool is_first_refresh_ = true;
};
