#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/color.h"
#include "engine/base/edges.h"
#include "engine/base/names.h"
#include "engine/scene/component.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/node.h"
#include "engine/scene/prefab_build.h"
#include "engine/scene/rows.h"

struct attribute;

// A component declares through the binder what it needs from its template:
//
//     void shop_popup::bind(binder& b) {
//         popup::bind(b);
//         b.part("txt_title", txt_title_);      // a node, or a component on it
//         b.parts("star", stars_);              // all of that name, in the template's order
//         b.value("speed", speed_);             // a number, text, flag, colour, size or enumeration
//         b.asset("icon", icon_);               // a const sprite*, const prefab*, ... by its path
//         b.rows("row", row_);                  // made as often as needed
//         b.action("onCloseClick", &shop_popup::onCloseClick);
//     }
//
// Values and assets are available at once, parts and rows from init() on. An absent attribute leaves its
// field unchanged.
class binder {
  public:
    // Returns false if the attribute is absent.
    bool value(std::string_view in_name, bool& out);
    bool value(std::string_view in_name, int& out);
    bool value(std::string_view in_name, float& out);
    bool value(std::string_view in_name, std::string& out);
    bool value(std::string_view in_name, vec2& out);  // one number stands for both
    bool value(std::string_view in_name, vec3& out);
    bool value(std::string_view in_name, color& out);  // "#RRGGBB", "#RRGGBBAA", or a name of the palette
    // One number, "horizontal vertical" or "left top right bottom".
    bool value(std::string_view in_name, edges& out);
    bool value(std::string_view in_name, std::vector<float>& out);
    bool value(std::string_view in_name, std::vector<color>& out);
    template <named_enum E>
    bool value(std::string_view in_name, E& out) {
        std::string_view text;
        if (!text_of(in_name, text)) return false;
        return read_name(text, out) || unreadable(in_name, "is not one of the allowed names");
    }

    // Resolved through static const T* T::find(std::string_view path).
    template <class T>
    bool asset(std::string_view in_name, const T*& out) {
        std::string_view path;
        if (!text_of(in_name, path) || path.empty()) return false;
        const T* found = T::find(path);
        if (!found) return unreadable(in_name, "refers to nothing that exists");
        out = found;
        return true;
    }
    template <class T>
    bool assets(std::string_view in_name, std::vector<const T*>& out) {
        std::vector<std::string_view> paths;
        if (!texts_of(in_name, paths)) return false;
        out.clear();
        for (std::string_view path : paths) out.push_back(T::find(path));
        return true;
    }

    // A template that lacks the part is an error.
    template <class T>
    void part(std::string_view in_name, ref<T>& out) {
        request(in_name, part_need::REQUIRED, &out, connect_one<T>);
    }
    // For what only some of the component's templates have.
    template <class T>
    void optional_part(std::string_view in_name, ref<T>& out) {
        request(in_name, part_need::OPTIONAL, &out, connect_one<T>);
    }
    // Any number of them, also none.
    template <class T>
    void parts(std::string_view in_name, std::vector<ref<T>>& out) {
        out.clear();
        request(in_name, part_need::ALL, &out, [](void* out, node& in_node) {
            return connect(static_cast<std::vector<ref<T>>*>(out)->emplace_back(), in_node);
        });
    }
    // Logs an attribute whose text was read but means nothing. Returns false.
    bool unreadable(std::string_view in_name, std::string_view in_why);
    void rows(std::string_view in_name, row_maker& out);
    void optional_rows(std::string_view in_name, row_maker& out);

    template <class Self>
    void action(std::string_view in_name, void (Self::*in_method)()) {
        auto* self = static_cast<Self*>(&component_);
        component_.offer_action(in_name, [self, in_method](const action_call&) { (self->*in_method)(); });
    }
    template <class Self>
    void action(std::string_view in_name, void (Self::*in_method)(const action_call&)) {
        auto* self = static_cast<Self*>(&component_);
        component_.offer_action(
            in_name, [self, in_method](const action_call& in_call) { (self->*in_method)(in_call); });
    }

  private:
    friend class prefab;
    using connector = bool (*)(void* out, node& in_node);

    binder(prefab_build& in_build, int in_node, component& in_component,
           const std::vector<attribute>& in_attributes)
        : build_(in_build), node_(in_node), component_(in_component), attributes_(in_attributes) {}

    template <class T>
    static bool connect(ref<T>& out, node& in_node) {
        if constexpr (std::is_same_v<T, node>)
            out = &in_node;
        else
            out = in_node.get<T>();
        return bool(out);
    }

    template <class T>
    static bool connect_one(void* out, node& in_node) {
        return connect(*static_cast<ref<T>*>(out), in_node);
    }

    const attribute* find(std::string_view in_name);
    bool text_of(std::string_view in_name, std::string_view& out);
    bool texts_of(std::string_view in_name, std::vector<std::string_view>& out);
    bool numbers(std::string_view in_name, float* out, int in_count);
    void request(std::string_view in_name, part_need in_need, void* out, connector in_connect);

    prefab_build& build_;
    int node_;
    component& component_;
    const std::vector<attribute>& attributes_;
};
