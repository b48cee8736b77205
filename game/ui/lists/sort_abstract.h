#pragma once
#include "game/core/containers/sort_mgr.h"
#include "game/ui/lists/dd_abstract.h"

// The base of dropdowns of sort orders. A subclass lists them.
class sort_abstract : public dd_abstract<ns_sort::sort_enum::type> {
  protected:
    std::string str_type(const ns_sort::sort_enum::type& in_type) const override {
        return ns_sort::sort_mgr::str_type(in_type);
    }
};
