#pragma once
#include "engine/scene/component.h"
#include "game/core/containers/args.h"

// A tab page: see part_base. It fills itself when it is first shown, and again after its data has changed. It
// listens for changes while hidden too:
//
//     void part_mail::listen() { on(mail_mgr::instance().event_refresh, &part_mail::force_refresh); }
//     void part_mail::refresh_contents(const args&) { list_->set_info(mail_mgr::instance().items()); }
class part_abstract : public component {
  public:
    part_abstract() { listen_while_inactive(); }

    // Returns false if it was up to date.
    bool refresh(const args& in_args = {});
    void force_refresh();  // now if it is visible, otherwise when it is shown
    void reset_did_refresh() { did_refresh_ = false; }
    bool did_refresh() const { return did_refresh_; }
    virtual bool reset() { return false; }  // clears its selection
    void set_visible(bool in_is) { body().set_active(in_is); }

  protected:
    // Gets the arguments passed to refresh(); none for an automatic refresh.
    virtual void refresh_contents(const args& in_args) = 0;
    bool is_first_refresh() const { return is_first_refresh_; }  // it has never been filled

  private:
    bool did_refresh_ = false;
    bool is_first_refresh_ = true;
};
