#include "engine/render/sorting_layers.h"

#include <algorithm>

#include "engine/render/renderer.h"
#include "engine/scene/binder.h"

namespace {
std::vector<std::string>& layer_names() {
    static std::vector<std::string> names;
    return names;
}
}  // namespace

void sorting_layers::set(std::vector<std::string> in_names) {
    layer_names() = std::move(in_names);
    renderer::sort_again();
}

int sorting_layers::find(std::string_view in_name) {
    auto& names = layer_names();
    auto found = std::find(names.begin(), names.end(), in_name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

void sorting_layers::bind(binder& b, int& out_layer) {
    std::string name;
    if (!b.value("layer", name)) return;
    out_layer = find(name);
    if (out_layer < 0) b.unreadable("layer", "is not a sorting layer");
}

std::string_view sorting_layers::name(int in_layer) {
    auto& names = layer_names();
    return in_layer >= 0 && in_layer < std::ssize(names)
               ? std::string_view(names[static_cast<size_t>(in_layer)])
               : std::string_view();
}

int sorting_layers::standard() { return std::max(0, find("Default")); }
