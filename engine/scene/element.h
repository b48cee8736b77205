#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/vec.h"

struct component_kind;

// What a template says, read once: the inside of `prefab`, shared by its reader, its maker and the binder.

struct attribute {
    std::string name;
    std::string text;
    std::vector<float> numbers;  // empty when the text is no list of numbers
    int line = 0;                // 0 for what a style brought along: nobody has to ask for that
    std::string file;            // where that line is, if not in the element's own file
    mutable bool is_asked_for = false;
};

struct element : std::enable_shared_from_this<element> {
    struct component_plan {
        const component_kind* kind;
        std::vector<attribute> attributes;  // of its own, written in a <with>
        bool has_own = false;
    };

    std::string file;
    int line = 0;
    std::string name;
    std::string part;
    bool must_be_claimed = true;  // false for the parts that a kit template offers to any screen
    std::string tag;
    vec2 position, scale{1, 1};
    vec3 angles;
    float depth = 0;
    bool is_active = true;
    bool is_rows = false;  // made by a row_maker, not with the rest
    std::vector<component_plan> components;
    std::vector<attribute> attributes;
    std::vector<std::shared_ptr<element>> children;
    mutable bool is_checked = false;  // its first making told what nobody asked for
};

// "prefab/shop/row.xml:12", for the log.
std::string place_of(const element& in_element, const attribute& in_attribute);

// Reads a template's text; null when it is broken, which the log tells with its line.
std::shared_ptr<element> read_element(std::string_view in_file, std::string_view in_text);
