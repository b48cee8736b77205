#pragma once
#include "engine/scene/component.h"

namespace ns_party {

// Asks, then runs a battle mode's automatic lineup. Name the derived class in the lineup editor's template:
//     <use template="party/contents_lineup" part="lineup" auto="ns_party::btn_party_auto"/>
class btn_party_auto_abstract : public component {
  public:
    void bind(binder& b) override;

  private:
    virtual bool do_party_equip_auto() = 0;
    void onClick();
};

class btn_party_auto : public btn_party_auto_abstract {
    bool do_party_equip_auto() override;
};

// Opens the lineup popup.
class btn_party_manage : public component {
  public:
    void bind(binder& b) override;
    void listen() override;

  private:
    void onClick();
};

}  // namespace ns_party
