#pragma once
#include <vector>

#include "game/economy/goods/goods_mgr.h"

// The goods that staff screens list: every saved kind that has a name.
inline std::vector<ns_goods::goods_enum::goods_type> listed_goods() {
    using ns_goods::goods_mgr;
    std::vector<goods_mgr::goods_type> listed;
    for (const auto& each : names_of(ns_goods::goods_enum::NONE)) {
        if (goods_mgr::is_save_enable_goods(each.value) &&
            !goods_mgr::instance().str_goods(each.value).empty())
            listed.push_back(each.value);
    }
    return listed;
}
