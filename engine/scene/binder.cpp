#include "engine/scene/binder.h"

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/scene/element.h"
#include "engine/scene/prefab_build.h"
#include "engine/scene/styles.h"

const attribute* binder::find(std::string_view in_name) {
    for (auto& each : attributes_) {
        if (each.name != in_name) continue;
        each.is_asked_for = true;
        return &each;
    }
    return nullptr;
}

bool binder::unreadable(std::string_view in_name, std::string_view in_why) {
    const attribute* written = find(in_name);
    const element& plan = *build_.nodes[static_cast<size_t>(node_)].plan;
    log_error("prefab", "{}: {}=\"{}\" {}", place_of(plan, *written), in_name, written->text, in_why);
    return false;
}

bool binder::text_of(std::string_view in_name, std::string_view& out) {
    const attribute* written = find(in_name);
    if (written) out = written->text;
    return written;
}

bool binder::texts_of(std::string_view in_name, std::vector<std::string_view>& out) {
    std::string_view all;
    if (!text_of(in_name, all)) return false;
    while (!all.empty()) {
        if (std::string_view text = take_until(all, ' '); !text.empty()) out.push_back(text);
    }
    return true;
}

bool binder::numbers(std::string_view in_name, float* out, int in_count) {
    const attribute* written = find(in_name);
    if (!written) return false;
    int given = static_cast<int>(written->numbers.size());
    if (given != in_count && given != 1)
        return unreadable(in_name, format_text("expects {} numbers, or one for all", in_count));
    for (int i = 0; i < in_count; ++i) out[i] = written->numbers[static_cast<size_t>(given == 1 ? 0 : i)];
    return true;
}

bool binder::value(std::string_view in_name, bool& out) {
    std::string_view text;
    if (!text_of(in_name, text)) return false;
    if (text != "true" && text != "false") return unreadable(in_name, "is not a boolean");
    out = text == "true";
    return true;
}

bool binder::value(std::string_view in_name, int& out) {
    float number;
    if (!numbers(in_name, &number, 1)) return false;
    out = static_cast<int>(number);
    return true;
}

bool binder::value(std::string_view in_name, float& out) { return numbers(in_name, &out, 1); }
bool binder::value(std::string_view in_name, vec2& out) { return numbers(in_name, &out.x, 2); }
bool binder::value(std::string_view in_name, vec3& out) { return numbers(in_name, &out.x, 3); }

bool binder::value(std::string_view in_name, std::string& out) {
    std::string_view text;
    if (!text_of(in_name, text)) return false;
    out = text;
    return true;
}

bool binder::value(std::string_view in_name, color& out) {
    std::string_view text;
    if (!text_of(in_name, text)) return false;
    return styles::read_color(text, out) || unreadable(in_name, "is no colour");
}

bool binder::value(std::string_view in_name, edges& out) {
    const attribute* written = find(in_name);
    if (!written) return false;
    auto& n = written->numbers;
    if (n.size() == 1)
        out = {n[0], n[0], n[0], n[0]};
    else if (n.size() == 2)
        out = {n[0], n[1], n[0], n[1]};
    else if (n.size() == 4)
        out = {n[0], n[1], n[2], n[3]};
    else
        return unreadable(in_name, "expects 1, 2 or 4 numbers");
    return true;
}

bool binder::value(std::string_view in_name, std::vector<float>& out) {
    const attribute* written = find(in_name);
    if (written) out = written->numbers;
    return written;
}

bool binder::value(std::string_view in_name, std::vector<color>& out) {
    std::vector<std::string_view> texts;
    if (!texts_of(in_name, texts)) return false;
    out.assign(texts.size(), {});
    for (size_t i = 0; i < texts.size(); ++i) {
        if (!styles::read_color(texts[i], out[i])) return unreadable(in_name, "is not a valid colour");
    }
    return true;
}

void binder::request(std::string_view in_name, part_need in_need, void* out, connector in_connect) {
    int& latest = build_.nodes[static_cast<size_t>(node_)].requests;
    build_.requests.push_back({in_name, out, in_connect, in_need, false, latest});
    latest = static_cast<int>(build_.requests.size()) - 1;
}

void binder::rows(std::string_view in_name, row_maker& out) {
    request(in_name, part_need::REQUIRED, &out, nullptr);
}

void binder::optional_rows(std::string_view in_name, row_maker& out) {
    request(in_name, part_need::OPTIONAL, &out, nullptr);
}
