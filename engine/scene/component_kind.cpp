/*
 * Keeps two global registries, of component factories and of element tags, filled by the
 * constructors of static objects and searched by name. The maps hold pointers and string views, so
 * the registered objects and their names must last as long as lookups are made.
 */
#include "engine/scene/component_kind.h"

#include <map>

// Components register during static initialisation, in any order.
namespace {
auto& component_kinds() {
    // Built on first use and never freed, so it is there for the statics of other files.
    static auto& kinds = *new std::map<std::string_view, const component_kind*>;
    return kinds;
}
auto& element_kinds() {
    static auto& kinds = *new std::map<std::string_view, const element_kind*>;
    return kinds;
}
}  // namespace

component_kind::component_kind(std::string_view in_name, component* (*in_make)())
    : name(in_name), make(in_make) {
    component_kinds()[name] = this;
}

const component_kind* component_kind::find(std::string_view in_name) {
    auto found = component_kinds().find(in_name);
    return found == component_kinds().end() ? nullptr : found->second;
}

element_kind::element_kind(std::string_view in_tag, std::string_view in_components)
    : tag(in_tag), components(in_components) {
    element_kinds()[tag] = this;
}

const element_kind* element_kind::find(std::string_view in_tag) {
    auto found = element_kinds().find(in_tag);
    return found == element_kinds().end() ? nullptr : found->second;
}
