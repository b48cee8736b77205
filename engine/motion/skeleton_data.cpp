/*
 * Turns the text of a figure into bones, slots, skins and animations that can be posed by index.
 * skeleton_data::read() runs a skeleton_reading, which gathers the lines with positions in figure
 * space. join_bones() then orders the bones and makes their places relative, join_slots() does the
 * same for the drawings, and add_animation() resolves the names in the clips to places in the flat
 * pose array. This order is needed: the slots use the sorted bones, and the clips use both.
 * Sprites are looked up later, when a drawing is first asked for its picture.
 */
#include "engine/motion/skeleton_data.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/motion/motion_files.h"
#include "engine/motion/word_lines.h"
#include "engine/render/sprite.h"

namespace {
// Among duplicate names the first one wins; -1 means no match.
template <class T>
int place_of_name(const std::vector<T>& in_list, std::string_view in_name) {
    auto found =
        std::find_if(in_list.begin(), in_list.end(), [&](auto& each) { return each.name == in_name; });
    return found == in_list.end() ? -1 : static_cast<int>(found - in_list.begin());
}
}  // namespace

int skeleton_data::find_bone(std::string_view in_name) const { return place_of_name(bones_, in_name); }
int skeleton_data::find_slot(std::string_view in_name) const { return place_of_name(slots_, in_name); }
int skeleton_data::find_skin(std::string_view in_name) const { return place_of_name(skins_, in_name); }

// The result points into animations_, which grows only while the figure is being read.
const skeleton_data::animation* skeleton_data::find_animation(std::string_view in_name) const {
    auto found = std::find_if(animations_.begin(), animations_.end(),
                              [&](auto& each) { return each.what->name == in_name; });
    return found == animations_.end() ? nullptr : &*found;
}

const sprite* skeleton_data::drawing::picture() const {
    // A failed lookup counts too: a missing sprite is searched for once, and later calls return
    // the same null.
    if (std::exchange(is_looked_up_, true)) return picture_;
    picture_ = path.empty() ? nullptr : sprite::find(path);
    if (!picture_) return nullptr;
    vec2 size = picture_->size;
    // A drawing in a frame hangs by the middle of its floor line, any other by its centre. With
    // place 0 0, a sprite of 40 by 60 and a floor of 10, the low corner is -20 -10 in a frame and
    // -20 -30 otherwise.
    vec2 low = place - (is_in_frame ? vec2{size.x / 2, floor} : size / 2);
    box_ = {low.x, low.y, size.x, size.y};
    return picture_;
}

// ---- reading

struct skeleton_reading {
    struct named_bone {
        std::string name, parent;
        vec2 at;  // in figure space
    };
    struct named_slot {
        std::string name, bone;
        std::vector<skeleton_data::drawing> drawings;
    };

    skeleton_data& out;
    word_lines lines;
    std::string prefix;
    float floor = 0;
    // The root needs no line of its own, and whatever is declared without "on" hangs from it.
    std::vector<named_bone> bones{{"root", "", {}}};
    std::vector<named_slot> slots;

    // The options after a line's first two words.
    struct line_options {
        std::string on = "root", of;
        vec2 at;
        bool has_place = false;
        std::string path;
    };
    // Options may come in any order. One bare word is taken as the path; a second one makes the
    // line invalid, as does a missing name.
    bool read_rest(line_options& out_options) {
        for (size_t i = 2; i < lines.count(); ++i) {
            if (lines[i] == "on") {
                out_options.on = lines[++i];
            } else if (lines[i] == "of") {
                out_options.of = lines[++i];
            } else if (lines[i] == "at") {
                out_options.has_place = true;
                if (!read_number(lines[++i], out_options.at.x) || !read_number(lines[++i], out_options.at.y))
                    return false;
            } else if (out_options.path.empty()) {
                out_options.path = lines[i];
            } else {
                return false;
            }
        }
        return lines.count() > 1;
    }

    // The drawing named like its line is placed in the figure's frame; any other where the line says.
    skeleton_data::drawing make_drawing(const line_options& in_options) const {
        skeleton_data::drawing made;
        made.name = lines[1];
        // Without a path, the prefix and the name make one: "unit/tavi/" and "head" give
        // "unit/tavi/head". A given path is used as it is, without the prefix, and "none" gives a
        // drawing that shows nothing.
        made.path = in_options.path.empty()     ? prefix + made.name
                    : in_options.path == "none" ? ""
                                                : in_options.path;
        // In "part head on torso at 0 74" there is no path, so the drawing stays in the figure's
        // frame at 0 0 and the numbers place only the bone.
        made.is_in_frame = in_options.path.empty() || !in_options.has_place;
        made.place = made.is_in_frame ? vec2{} : in_options.at;
        // The floor and the prefix are those read so far, so their lines must stand above the
        // drawings that they apply to.
        made.floor = floor;
        return made;
    }

    bool read_line() {
        std::string_view what = lines[0];
        std::string name(lines[1]);
        if (what == "drawings") return prefix = name, lines.count() == 2;
        if (what == "floor") return read_number(name, floor);
        if (what == "skin") return out.skins_.push_back({name, {}}), lines.count() == 2;
        line_options rest;
        if (!read_rest(rest)) return false;
        // A part is a bone and a slot of the same name, so it passes here and again below.
        if (what == "bone" || what == "part") bones.push_back({name, rest.on, rest.at});
        if (what == "bone") return true;
        if (what == "part") return slots.push_back({name, name, {make_drawing(rest)}}), true;
        if (what == "slot") return slots.push_back({name, rest.on, {make_drawing(rest)}}), true;
        if (what != "picture") return false;
        // The slot must be declared above its pictures. The index stays valid later because
        // join_slots() keeps the order of the slots.
        int slot = place_of_name(slots, rest.of);
        if (slot < 0) return false;
        auto made = make_drawing(rest);
        // Above the first skin a picture is one more drawing of its slot; below it, a change made
        // by the latest skin.
        if (out.skins_.empty())
            slots[static_cast<size_t>(slot)].drawings.push_back(std::move(made));
        else
            out.skins_.back().changes.push_back({slot, std::move(made)});
        return true;
    }

    // Sorts parents before their children.
    void join_bones() {
        // Each round moves the first bone whose parent is already in the new list. With arm_back
        // on torso declared before torso, the rounds take root, torso, then arm_back. The root
        // leads the waiting list and has no parent, so it gets index 0.
        std::vector<named_bone> waiting = std::exchange(bones, {});
        while (!waiting.empty()) {
            auto next = std::find_if(waiting.begin(), waiting.end(), [&](auto& each) {
                return each.parent.empty() || place_of_name(bones, each.parent) >= 0;
            });
            // The bones left over form a ring or name an unknown parent. Hanging one from the root
            // lets the loop go on and end, and its own children can then follow normally.
            if (next == waiting.end()) {
                next = waiting.begin();
                log_error("motion", "bone '{}' has the parent '{}', which is not connected to the root",
                          next->name, next->parent);
                next->parent = "root";
            }
            int parent = place_of_name(bones, next->parent);
            // Both lists grow together, so an index into one fits the other. A head at 0 74 on a
            // torso at 0 30 gets the relative place 0 44.
            vec2 from = parent < 0 ? vec2{} : bones[static_cast<size_t>(parent)].at;
            out.bones_.push_back({next->name, parent, next->at - from});
            bones.push_back(std::move(*next));
            waiting.erase(next);
        }
    }

    void join_slots() {
        for (auto& each : slots) {
            // A slot on an unknown bone falls back to index 0, the root.
            int bone = std::max(place_of_name(bones, each.bone), 0);
            vec2 at = bones[static_cast<size_t>(bone)].at;
            for (auto& drawing : each.drawings) drawing.place = drawing.place - at;
            out.slots_.push_back({each.name, bone, std::move(each.drawings)});
        }
        // Skins come after the slots because a change finds its bone through the finished slot.
        for (auto& skin : out.skins_) {
            for (auto& each : skin.changes) {
                int bone = out.slots_[static_cast<size_t>(each.slot)].bone;
                each.other.place = each.other.place - bones[static_cast<size_t>(bone)].at;
            }
        }
    }

    void read() {
        struct shared_clips {
            const clips* from;
            bool is_mirrored;
        };
        // Shared clips wait until the figure's own are added, so that an own clip replaces a
        // shared one of the same name wherever the lines stand.
        std::vector<shared_clips> shared;
        while (lines.next()) {
            if (lines[0] == "clip") {
                out.own_clips_ = clips::read_rest(lines);
            } else if (lines[0] == "clips") {
                if (auto* found = clips::find(lines[1])) shared.push_back({found, lines[2] == "mirrored"});
            } else if (!read_line()) {
                lines.report_error("syntax error");
            }
        }
        join_bones();
        join_slots();
        // The layout must match the offsets in add_animation(): five values per bone, then five
        // per slot. Bone positions rest at 0 because the place itself is kept in the bone.
        for (size_t i = 0; i < out.bones_.size(); ++i) out.rest_.insert(out.rest_.end(), {0, 0, 0, 1, 1});
        for (size_t i = 0; i < out.slots_.size(); ++i) out.rest_.insert(out.rest_.end(), {1, 1, 1, 1, 0});
        // Animations keep pointers to these clips, so own_clips_ must not change from here on.
        for (auto& each : out.own_clips_) out.add_animation(each, false, false);
        for (auto& file : shared) {
            for (auto& each : file.from->all()) out.add_animation(each, true, file.is_mirrored);
        }
    }
};

// Shared clips may name bones that this figure lacks.
void skeleton_data::add_animation(const clip& in_clip, bool in_is_shared, bool in_is_mirrored) {
    // The first clip of a name is kept, which is what gives own clips precedence.
    if (find_animation(in_clip.name)) return;
    struct value {
        std::string_view name;
        bool is_of_slot;
        int first, count;
        movable::mode about_rest;
        bool is_sideways = false;  // negated when mirrored
    };
    using mode = movable::mode;
    // Offsets count from the start of the bone's or slot's values. Of a mirrored position only x
    // is negated, since lay() applies the facing to the first value alone.
    static constexpr value VALUES[] = {{"position", false, 0, 2, mode::ADDED, true},
                                       {"x", false, 0, 1, mode::ADDED, true},
                                       {"y", false, 1, 1, mode::ADDED},
                                       {"angle", false, 2, 1, mode::ADDED, true},
                                       {"scale", false, 3, 2, mode::TIMES},
                                       {"scale_x", false, 3, 1, mode::TIMES},
                                       {"scale_y", false, 4, 1, mode::TIMES},
                                       {"tint", true, 0, 4, mode::SET},
                                       {"alpha", true, 3, 1, mode::SET},
                                       {"order", true, 4, 1, mode::SET}};

    animation made{&in_clip, {}};
    for (auto& curve : in_clip.curves) {
        // A curve without a name moves the root. A part's name finds both a bone and a slot; the
        // kind of value decides which one is used.
        int bone = curve.who.empty() ? 0 : find_bone(curve.who);
        int slot = find_slot(curve.who);
        size_t known = made.tracks.size();
        if (curve.is_text() && curve.what == "shows" && slot >= 0) {
            track& added = made.tracks.emplace_back(track{&curve});
            added.slot = slot;
            auto& drawings = slots_[static_cast<size_t>(slot)].drawings;
            // One index per key, in the order of the keys, as lay() expects. A text that names
            // none of the slot's drawings becomes -1 and hides the slot.
            for (auto& key : curve.keys) added.drawings.push_back(place_of_name(drawings, key.text));
        }
        for (auto& each : VALUES) {
            int which = each.is_of_slot ? slot : bone;
            if (curve.is_text() || each.name != curve.what || which < 0) continue;
            // With 3 bones, slot 2 starts at 3 * 5 + 2 * 5 = 25, and its order is value 29.
            int first = each.is_of_slot ? static_cast<int>(bones_.size()) * BONE_VALUES + which * SLOT_VALUES
                                        : which * BONE_VALUES;
            float facing = in_is_mirrored && each.is_sideways ? -1.0f : 1.0f;
            made.tracks.push_back({&curve, first + each.first, each.count, each.about_rest, facing});
        }
        // Only an own clip is expected to fit the figure fully; a shared one drops the curve
        // silently.
        if (made.tracks.size() == known && !in_is_shared)
            log_error("motion", "clip '{}': the figure has no '{} {}'", in_clip.name, curve.who, curve.what);
    }
    // Added even when no curve fitted, so the clip can still be played and its calls still fire.
    animations_.push_back(std::move(made));
}

std::unique_ptr<skeleton_data> skeleton_data::read(std::string in_file, std::string_view in_text) {
    auto made = std::make_unique<skeleton_data>();
    skeleton_reading{*made, word_lines(std::move(in_file), in_text)}.read();
    return made;
}

const skeleton_data* skeleton_data::find(std::string_view in_path) {
    return find_motion_file<skeleton_data>(in_path, "skeleton");
}
