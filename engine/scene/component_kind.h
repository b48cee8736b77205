#pragma once
#include <string_view>
#include <vector>

class component;

// The registry of components that templates can name: REGISTER_COMPONENT(ns_shop::shop_popup);
struct component_kind {
    std::string_view name;
    component* (*make)();

    component_kind(std::string_view in_name, component* (*in_make)());
    static const component_kind* find(std::string_view in_name);
};

// A template tag that stands for a node with these components:
//     REGISTER_ELEMENT("button", "rectangle shape label button");
struct element_kind {
    std::string_view tag;
    std::string_view components;

    element_kind(std::string_view in_tag, std::string_view in_components);
    static const element_kind* find(std::string_view in_tag);
};

#define REGISTERED_NAME_OF(line) registered_##line
#define REGISTERED_NAME(line) REGISTERED_NAME_OF(line)
#define REGISTER_COMPONENT(type) \
    static const component_kind REGISTERED_NAME(__COUNTER__)(#type, []() -> component* { return new type; })
#define REGISTER_ELEMENT(tag, components) \
    static const element_kind REGISTERED_NAME(__COUNTER__)(tag, components)
