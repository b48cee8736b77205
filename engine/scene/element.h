#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/vec.h"

struct component_kind;

// The parsed form of a template, shared by the parser, `prefab` and the binder.

struct attribute {
    std::string name;
    std::string text;
    std::vector<float> numbers;  // empty unless the text is a list of numbers
    int line = 0;                // 0 if it came from a style, which may go unread
    std::string file;            // set if the line is not in the element's own file
    mutable bool is_asked_for = false;
};

struct element : std::enable_shared_from_this<element> {
    struct component_plan {
        const component_kind* kind;
        std::vector<attribute> attributes;  // its own, from a <with>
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
    bool is_rows = false;  // instantiated by a row_maker, not with the rest
    std::vector<component_plan> components;
    std::vector<attribute> attributes;
    std::vector<std::shared_ptr<element>> children;
    mutable bool is_checked = false;  // its errors were logged at the first instantiation
};

// "prefab/shop/row.xml:12", for the log.
std::string place_of(const element& in_element, const attribute& in_attribute);

// Parses a template. Logs an error with the line and returns null if it is invalid.
std::shared_ptr<element> read_element(std::string_view in_file, std::string_view in_text);
