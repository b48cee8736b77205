#pragma once
#include <cstdint>
#include <memory>
#include <string>

struct hb_font_t;
struct FT_FaceRec_;

// One face of a font file. The file is memory-mapped, so only the glyphs in use are loaded. It lives as long
// as the process.
class typeface {
  public:
    // Null if it can't be read. `in_thickness` emboldens every stroke, in em.
    static const typeface* open(const std::string& in_file, int in_face = 0, float in_thickness = 0);

    bool has(char32_t in_letter) const;
    hb_font_t* shaping() const { return shaping_; }  // measures in font units
    FT_FaceRec_* drawing() const { return drawing_; }
    float unit() const { return unit_; }  // one font unit, in em
    float thickness() const { return thickness_; }
    uint64_t number() const { return number_; }  // a unique id

  private:
    typeface() = default;

    hb_font_t* shaping_ = nullptr;
    FT_FaceRec_* drawing_ = nullptr;
    float unit_ = 0;
    float thickness_ = 0;
    uint64_t number_ = 0;
};
