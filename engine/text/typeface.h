#pragma once
#include <cstdint>
#include <memory>
#include <string>

struct hb_font_t;
struct FT_FaceRec_;

// One face of a font file. The file is mapped, not read, so that of a font with 60,000 letters only the few
// that are shown come into memory. Once opened it lives as long as the process.
class typeface {
  public:
    // Null when it can't be read. `in_thickness` is added to every stroke, by the letters' size.
    static const typeface* open(const std::string& in_file, int in_face = 0, float in_thickness = 0);

    bool has(char32_t in_letter) const;
    hb_font_t* shaping() const { return shaping_; }  // measures in the font's own units
    FT_FaceRec_* drawing() const { return drawing_; }
    float unit() const { return unit_; }  // one of the font's units, by the letters' size
    float thickness() const { return thickness_; }
    uint64_t number() const { return number_; }  // among all that were opened

  private:
    typeface() = default;

    hb_font_t* shaping_ = nullptr;
    FT_FaceRec_* drawing_ = nullptr;
    float unit_ = 0;
    float thickness_ = 0;
    uint64_t number_ = 0;
};
