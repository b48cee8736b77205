#pragma once

#include <string_view>

#include "game/core/layer_enum.h"
#include "game/ui/popups/popup_enum.h"

// Names of the sorting layers; empty for a value outside its enumeration.
struct layer_mgr {
    static constexpr std::string_view get_layer_name(layer_enum::index in_layer) { return name_of(in_layer); }
    static constexpr std::string_view get_layer_name(ns_popup::popup_enum::layer in_layer) {
        return name_of(in_layer);
    }
};
