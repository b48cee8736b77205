/*
 * Parses text lines into clips made of curves and calls, and evaluates a curve at a given time.
 * read() hands over to read_rest() at the first "clip" line, and each later line is added to the
 * latest clip. finish_clip() runs after the last line, because a missing length and the extra keys
 * of a loop depend on all the keys. Evaluation relies on what the parser enforces: a curve has at
 * least one key, and its times rise strictly.
 */
#include "engine/motion/clip.h"

#include <algorithm>

#include "engine/base/color.h"
#include "engine/base/numbers.h"
#include "engine/motion/motion_files.h"
#include "engine/motion/word_lines.h"

// ---- values

const clip::key* clip::curve::last_before(float in_time) const {
    const key* found = nullptr;
    for (auto& each : keys) {
        if (each.time > in_time) break;
        found = &each;
    }
    return found;
}

// The first value holds before the first key and the last one after the last key. In between, the
// later key's easing applies: with keys at 0 and 0.5, time 0.125 passes 0.25 to eased().
void clip::curve::at(float in_time, float out[4]) const {
    const key* from = last_before(in_time);
    const key* to = from && from != &keys.back() ? from + 1 : nullptr;
    if (!from) from = &keys[0];
    std::copy(from->value, from->value + 4, out);
    if (!to) return;
    float part = eased(to->way, (in_time - from->time) / (to->time - from->time), to->overshoot);
    for (int i = 0; i < 4; ++i) out[i] += (to->value[i] - from->value[i]) * part;
}

// ---- reading

namespace {

// Parses a key such as "0.15: 1 out_back", up to a comma or the end of the line.
bool read_clip_key(const word_lines& in_line, size_t& inout_at, clip::key& out) {
    std::string_view time = in_line[inout_at++];
    if (!time.ends_with(':') || !read_number(time.substr(0, time.size() - 1), out.time)) return false;
    int count = 0;
    for (; count < 4 && read_number(in_line[inout_at], out.value[count]); ++count) ++inout_at;
    std::string_view word = in_line[inout_at];
    // A word is tried as a switch, then as a colour, then as text, so text that spells a colour
    // becomes one.
    if (count == 0) {
        color tint;
        if (word == "on" || word == "off") {
            out.value[0] = word == "on" ? 1 : 0;
            out.way = ease::HOLD;
        } else if (color::read(word, tint)) {
            out.value[0] = tint.r, out.value[1] = tint.g, out.value[2] = tint.b, out.value[3] = tint.a;
        } else if (!word.empty() && word != ",") {
            out.text = word;
        } else {
            return false;
        }
        word = in_line[++inout_at];
    }
    // A single number fills all four values, so "0.15: 1 out_back" gives 1, 1, 1, 1. Switches and
    // colours have a count of 0 and skip this.
    if (count == 1) std::fill(out.value + 1, out.value + 4, out.value[0]);
    if (read_name(word, out.way)) {
        word = in_line[++inout_at];
        if (read_number(word, out.overshoot)) word = in_line[++inout_at];
    }
    if (word == ",") ++inout_at;
    // An empty word means the end of the line; any other leftover word fails the whole curve line.
    return word == "," || word.empty();
}

bool read_clip_curve(const word_lines& in_line, clip& out) {
    size_t at = 0;
    while (at < in_line.count() && !in_line[at].ends_with(':')) ++at;
    // The word ending in ':' is the first key's time, so one or two words must come before it.
    if (at == in_line.count() || at < 1 || at > 2) return false;
    clip::curve made{std::string(at == 2 ? in_line[0] : ""), std::string(in_line[at - 1]), {}};
    while (at < in_line.count()) {
        clip::key key;
        if (!read_clip_key(in_line, at, key)) return false;
        if (!made.keys.empty()) {
            const clip::key& before = made.keys.back();
            // Equal times would make at() divide by zero, and a curve can't mix text keys with
            // value keys.
            if (key.time <= before.time || key.text.empty() != before.text.empty()) return false;
        }
        made.keys.push_back(std::move(key));
    }
    out.curves.push_back(std::move(made));
    return true;
}

bool read_clip_call(const word_lines& in_line, clip& out) {
    clip::call made{0, std::string(in_line[2]), std::string(in_line[3])};
    if (!read_number(in_line[1], made.time) || made.name.empty() || in_line.count() > 4) return false;
    // The result is ignored, as the text needn't be a number.
    read_number(made.text, made.number);
    // upper_bound() puts a call behind those with the same time, so they keep the file's order.
    auto place = std::upper_bound(out.calls.begin(), out.calls.end(), made.time,
                                  [](float in_time, auto& each) { return in_time < each.time; });
    out.calls.insert(place, std::move(made));
    return true;
}

bool read_clip_head(const word_lines& in_line, clip& out) {
    out.name = in_line[1];
    for (size_t i = 2; i < in_line.count(); ++i) {
        if (in_line[i] == "loop")
            out.is_loop = true;
        else if (in_line[i] == "then" && i + 1 < in_line.count())
            out.next = in_line[++i];
        else if (!read_number(in_line[i], out.length))
            return false;
    }
    return !out.name.empty();
}

void finish_clip(clip& inout_clip) {
    if (inout_clip.length <= 0) {
        for (auto& each : inout_clip.curves)
            inout_clip.length = std::max(inout_clip.length, each.keys.back().time);
        for (auto& each : inout_clip.calls) inout_clip.length = std::max(inout_clip.length, each.time);
    }
    // A loop interpolates from its last keys back to its first.
    for (auto& each : inout_clip.curves) {
        if (!inout_clip.is_loop || each.is_text()) continue;
        // Both copies are taken before the list changes. With length 2 and keys at 0.5 and 1.5,
        // they land at 2.5 and -0.5, so time 0 lies midway between the last key and the first.
        clip::key first = each.keys.front(), last = each.keys.back();
        first.time += inout_clip.length;
        last.time -= inout_clip.length;
        if (each.keys.back().time < inout_clip.length) each.keys.push_back(first);
        if (each.keys.front().time > 0) each.keys.insert(each.keys.begin(), last);
    }
}

}  // namespace

std::vector<clip> clips::read_rest(word_lines& inout_lines) {
    std::vector<clip> made;
    // The caller has already read the first "clip" line, so made.back() exists for the lines that
    // follow.
    do {
        std::string_view first = inout_lines[0];
        bool is_read;
        if (first == "clip") {
            is_read = read_clip_head(inout_lines, made.emplace_back());
        } else if (first == "at") {
            is_read = read_clip_call(inout_lines, made.back());
        } else {
            is_read = read_clip_curve(inout_lines, made.back());
        }
        if (!is_read) inout_lines.report_error("syntax error");
    } while (inout_lines.next());
    for (auto& each : made) finish_clip(each);
    return made;
}

std::unique_ptr<clips> clips::read(std::string in_file, std::string_view in_text) {
    auto made = std::make_unique<clips>();
    word_lines lines(std::move(in_file), in_text);
    while (lines.next()) {
        if (lines[0] == "clip")
            made->all_ = read_rest(lines);
        else
            lines.report_error("expected a clip line first");
    }
    return made;
}

const clips* clips::find(std::string_view in_path) { return find_motion_file<clips>(in_path, "clips"); }

const clip* clips::get(std::string_view in_name) const {
    auto found = std::find_if(all_.begin(), all_.end(), [&](auto& each) { return each.name == in_name; });
    return found == all_.end() ? nullptr : &*found;
}
