#pragma once
#include "game/core/containers/filter_mgr.h"
#include "game/ui/lists/dd_abstract.h"

// The base of dropdowns of list filters or reasons. A subclass lists them.
class filter_abstract : public dd_abstract<ns_filter::filter_enum::type> {
  protected:
    std::string str_type(const ns_filter::filter_enum::type& in_type) const override {
        return ns_filter::filter_mgr::str_type(in_type);
    }
};
