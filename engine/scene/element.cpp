/*
 * Turns a template's XML into a tree of elements, with the included templates merged in. An
 * element_reader handles one file: read_one() builds an element and read_child() adds its
 * children, while read_use() starts a nested reader and hands it parameters, styles and slot
 * content. Styles are applied first, then the tag's attributes, then those of a `use`, because
 * set() lets later values replace earlier ones. An invalid child is logged and left out, while an
 * invalid root makes the result null.
 */
#include "engine/scene/element.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <pugixml.hpp>

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/styles.h"

namespace {

using elements = std::vector<std::shared_ptr<element>>;
using parameters = std::vector<std::pair<std::string, std::string>>;
using file_texts = std::map<std::string, std::optional<std::string>>;  // by path; missing ones are empty

// Splits at spaces and commas. One piece that isn't a number empties the whole list: "10, 20"
// gives {10, 20}, but "10px" gives {}, since reading resumes at "px" and fails.
std::vector<float> numbers_in(std::string_view in_text) {
    std::vector<float> numbers;
    const char* at = in_text.data();
    const char* end = at + in_text.size();
    while (at < end) {
        if (*at == ' ' || *at == ',') {
            ++at;
            continue;
        }
        float number;
        auto read = std::from_chars(at, end, number);
        if (read.ec != std::errc{}) return {};
        numbers.push_back(number);
        at = read.ptr;
    }
    return numbers;
}

attribute made_attribute(std::string in_name, std::string in_text, int in_line) {
    auto numbers = numbers_in(in_text);
    return {std::move(in_name), std::move(in_text), std::move(numbers), in_line, {}};
}

// Parses one template file, and recursively those that it includes with `use`.
class element_reader {
  public:
    // What a `use` passes to the included template.
    struct use {
        parameters given;   // the parameters in braces
        std::string style;  // added to the root's own
        elements content;   // for the slot
        int depth = 0;
    };

    // One template may include another many times, so `inout_files` keeps what was read.
    element_reader(std::string_view in_file, std::string_view in_text, file_texts& inout_files, use in_use)
        : file_(in_file), text_(in_text), files_(inout_files), use_(std::move(in_use)) {}

    std::shared_ptr<element> read() {
        pugi::xml_document document;
        auto parsed =
            document.load_buffer(text_.data(), text_.size(), pugi::parse_default | pugi::parse_trim_pcdata);
        if (!parsed) return fail(line_at(parsed.offset), parsed.description());
        pugi::xml_node first = document.document_element();
        if (!first) return fail(1, "has no root element");
        auto root = read_one(first);
        if (root) {
            for (auto& each : use_.content) {
                if (each) root->children.push_back(std::move(each));  // the template has no slot
            }
        }
        return root;
    }

  private:
    int line_at(ptrdiff_t in_offset) const {
        size_t end = std::min(text_.size(), static_cast<size_t>(std::max<ptrdiff_t>(in_offset, 0)));
        return 1 +
               static_cast<int>(std::count(text_.begin(), text_.begin() + static_cast<ptrdiff_t>(end), '\n'));
    }

    std::shared_ptr<element> fail(int in_line, std::string_view in_why) const {
        log_error("prefab", "{}:{}: {}", file_, in_line, in_why);
        return nullptr;
    }

    // Replaces "{title}" by that parameter, or by nothing. "{0}" is left for the text.
    std::string filled(std::string_view in_text) const {
        std::string text(in_text);
        for (size_t open = text.find('{'); open != std::string::npos; open = text.find('{', open)) {
            size_t close = text.find('}', open);
            if (close == std::string::npos) break;
            // Only a name that begins with a lower-case letter is a parameter, so with title
            // "Shop" the text "{title} {0}" becomes "Shop {0}".
            if (close == open + 1 || !std::islower(static_cast<unsigned char>(text[open + 1]))) {
                ++open;
                continue;
            }
            std::string_view name(text.data() + open + 1, close - open - 1);
            auto given = std::find_if(use_.given.begin(), use_.given.end(),
                                      [&](auto& each) { return each.first == name; });
            std::string value = given == use_.given.end() ? "" : given->second;
            text.replace(open, close - open + 1, value);
            // Goes on after the inserted value, so braces inside it aren't filled again and a
            // value that contains its own name can't loop forever.
            open += value.size();
        }
        return text;
    }

    // Whether its value is a parameter that wasn't given: then the element keeps its default.
    static bool is_left_out(const pugi::xml_attribute& in_attribute, const std::string& in_filled) {
        // width="{w}" without w is left out, also when w was given as an empty text, while a plain
        // width="" is still set.
        return in_filled.empty() && in_attribute.value()[0] == '{';
    }

    std::shared_ptr<element> read_one(pugi::xml_node in_xml) {
        std::string_view tag = in_xml.name();
        if (tag == "use") return read_use(in_xml, filled(in_xml.attribute("template").value()));
        if (tag == "rows") return read_rows(in_xml);

        int line = line_at(in_xml.offset_debug());
        auto made = std::make_shared<element>();
        made->file = file_;
        made->line = line;

        std::string components;
        if (tag != "node") {
            // A tag that isn't registered is taken for a kit template: "panel" is read from
            // "prefab/ui/panel.xml".
            auto* kind = element_kind::find(tag);
            if (!kind)
                return read_use(in_xml, format_text("ui/{}", tag));  // the kit's templates are tags, too
            components = kind->components;
        }
        // The style from the `use` is taken out here, so only the root, which is read first, gets
        // it and its children don't.
        std::string own_styles =
            filled(in_xml.attribute("style").value()) + " " + std::exchange(use_.style, {});
        for (auto& [name, value] : styles::of(tag, own_styles)) set(*made, name, value, 0, components);
        for (auto each : in_xml.attributes()) {
            std::string value = filled(each.value());
            if (std::string_view(each.name()) != "style" && !is_left_out(each, value))
                set(*made, each.name(), value, line, components);
        }
        // Comes after the attributes, since set() appends the names from a `component` attribute
        // or style to this list.
        add_components(*made, components, line);
        for (pugi::xml_node each : in_xml.children()) read_child(*made, each);
        return made;
    }

    void read_child(element& inout_parent, pugi::xml_node in_xml) {
        if (in_xml.type() != pugi::node_element) return;
        // if="{price}" keeps the child only when price is filled with some text, even "false", and
        // `unless` does the reverse. The attribute is then removed so that it doesn't reach the
        // element.
        for (auto [name, needs_value] : {std::pair{"if", true}, {"unless", false}}) {
            auto condition = in_xml.attribute(name);
            if (condition && filled(condition.value()).empty() == needs_value) return;
            in_xml.remove_attribute(condition);
        }
        std::string_view tag = in_xml.name();
        if (tag == "slot") {
            // These elements were read by the including file's reader, with its parameters. The
            // list is cleared, so a second slot gets nothing.
            for (auto& each : use_.content) inout_parent.children.push_back(std::move(each));
            use_.content.clear();
        } else if (tag == "with") {
            int line = line_at(in_xml.offset_debug());
            size_t before = inout_parent.components.size();
            add_components(inout_parent, in_xml.attribute("component").value(), line);
            // An unknown name was logged and added nothing, so back() would be another component
            // or none at all.
            if (inout_parent.components.size() == before) return;
            auto& plan = inout_parent.components.back();
            plan.has_own = true;
            for (auto each : in_xml.attributes()) {
                if (std::string_view(each.name()) != "component")
                    plan.attributes.push_back(made_attribute(each.name(), filled(each.value()), line));
            }
        } else if (auto child = read_one(in_xml)) {
            inout_parent.children.push_back(std::move(child));
        }
    }

    std::shared_ptr<element> read_rows(pugi::xml_node in_xml) {
        auto row = read_one(in_xml.first_child());
        if (!row) return nullptr;
        row->is_rows = true;
        row->part = in_xml.attribute("part").value();
        return row;
    }

    std::shared_ptr<element> read_use(pugi::xml_node in_xml, const std::string& path) {
        int line = line_at(in_xml.offset_debug());
        std::string file = "prefab/" + path + ".xml";
        // A missing file is remembered as well, so it is read once per parse. `text` stays valid
        // while nested readers add files, since std::map doesn't move its values.
        auto [found, is_new] = files_.try_emplace(file);
        if (is_new) found->second = content::read(file);
        const auto& text = found->second;
        if (!text) return fail(line, format_text("unknown element or template '{}'", path));
        // Depth starts at 0 and grows by one with each nested reader, so a template that includes
        // itself ends here with an error instead of recursing without end.
        if (use_.depth > 20) return fail(line, format_text("'{}' uses itself", path));

        // Takes the pending style before the children are read below; otherwise the first of them
        // would get it in read_one().
        use handed{{}, std::exchange(use_.style, {}), {}, use_.depth + 1};
        parameters own;
        for (auto each : in_xml.attributes()) {
            std::string name = each.name(), value = filled(each.value());
            // An attribute whose "{name}" occurs in the template's text is a parameter; others are
            // meant for its root. With "{title}" in the file, title="Shop" fills it in, while
            // width="80" without a "{width}" is set on the root.
            bool is_parameter = text->find("{" + name + "}") != std::string::npos;
            if (name == "style" && !is_parameter)
                handed.style = value + " " + handed.style;
            else if (name != "template" && !is_left_out(each, value))
                (is_parameter ? handed.given : own).emplace_back(name, value);
        }
        // A temporary parent that collects the slot content and any `with` components until the
        // root is made. Reading them here fills in this file's parameters, not the included one's.
        element holder;
        for (pugi::xml_node each : in_xml.children()) read_child(holder, each);

        handed.content = std::move(holder.children);

        auto made = element_reader(file, *text, files_, std::move(handed)).read();
        if (!made) return nullptr;
        std::string components;
        for (auto& [name, value] : own) set(*made, name, value, line, components);
        add_components(*made, components, line);
        for (auto& each : holder.components) made->components.push_back(std::move(each));
        return made;
    }

    void add_components(element& inout_element, std::string_view in_names, int in_line) {
        while (!in_names.empty()) {
            std::string_view name = take_until(in_names, ' ');
            if (name.empty()) continue;
            if (auto* kind = component_kind::find(name))
                inout_element.components.push_back({kind, {}, false});
            else
                fail(in_line, format_text("unknown component '{}'", name));
        }
    }

    // Sends the known names to the element's fields and keeps the rest as attributes. Whether a
    // part must be claimed depends on the file that sets it, not on the element's own file.
    void set(element& out, const std::string& in_name, const std::string& in_text, int in_line,
             std::string& inout_components) {
        auto value = made_attribute(in_name, in_text, in_line);
        if (in_line > 0 && out.file != file_) value.file = file_;  // set by a `use` on another file's root
        auto& n = value.numbers;
        auto both = [&] {
            if (n.empty() || n.size() > 2)
                log_error("prefab", "{}: {}=\"{}\" expects one or two numbers", place_of(out, value), in_name,
                          in_text);
            // One number serves for both axes: "2" gives {2, 2} and "3 5" gives {3, 5}. Without
            // numbers the result is {0, 0}, for scale too.
            return n.empty() ? vec2{} : vec2{n[0], n.back()};
        };
        if (in_name == "name")
            out.name = in_text;
        else if (in_name == "part")
            out.part = in_text, out.must_be_claimed = !file_.starts_with("prefab/ui/");
        else if (in_name == "tag")
            out.tag = in_text;
        else if (in_name == "active")
            out.is_active = in_text != "false";
        else if (in_name == "position")
            out.position = both();
        else if (in_name == "scale")
            out.scale = both();
        else if (in_name == "depth")
            out.depth = both().x;
        else if (in_name == "angle")
            out.angles = {0, 0, both().x};
        else if (in_name == "component")
            inout_components += " " + in_text;
        else {
            // A later value replaces an earlier one of the same name, and `size` also removes an
            // earlier width and height. A width that follows a `size` is kept beside it.
            std::erase_if(out.attributes, [&](auto& each) {
                bool is_side = each.name == "width" || each.name == "height";
                return each.name == in_name || (in_name == "size" && is_side);
            });
            out.attributes.push_back(std::move(value));
        }
    }

    std::string file_;
    std::string_view text_;
    file_texts& files_;
    use use_;
};

}  // namespace

std::string place_of(const element& in_element, const attribute& in_attribute) {
    return format_text("{}:{}", in_attribute.file.empty() ? in_element.file : in_attribute.file,
                       in_attribute.line ? in_attribute.line : in_element.line);
}

std::shared_ptr<element> read_element(std::string_view in_file, std::string_view in_text) {
    file_texts files;
    return element_reader(in_file, in_text, files, {}).read();
}
