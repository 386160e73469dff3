#include "engine/draw/Glyphs.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include "engine/Engine.h"
#include "engine/assets/Font.h"
#include "engine/core/Output.h"
#include "engine/core/PlainText.h"

namespace engine {

struct GlyphWork {
  // Regular, bold, and signs that those lack.
  static constexpr std::array kFiles{"/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKaiMono-Regular.ttf",
                                     "/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKaiMono-Bold.ttf",
                                     "/usr/share/fonts/truetype/ancient-scripts/Symbola_hint.ttf"};

  FT_Library library = nullptr;
  std::array<FT_Face, kFiles.size()> faces{};
  std::unordered_map<std::uint64_t, Glyphs::Glyph> glyphs;
  unsigned age = 0;  // of the sheets

  // Without a font its characters stay blank.
  GlyphWork() {
    FT_Init_FreeType(&library);
    for (std::size_t i = 0; i < kFiles.size(); ++i) {
      if (FT_New_Face(library, kFiles[i], 0, &faces[i]) != 0) {
        Output::Write(OutputKind::Error, std::string("no font ") + kFiles[i], "drawing");
      }
    }
  }
  ~GlyphWork() { FT_Done_FreeType(library); }  // with its faces
  GlyphWork(const GlyphWork&) = delete;

  // What was kept of sheets that have started anew is void.
  void Refresh() {
    if (std::exchange(age, Sheets::Age()) != Sheets::Age()) glyphs.clear();
  }
};

static EngineStatic<GlyphWork> glyphWork;

static Glyphs::Glyph DrawGlyph(GlyphWork& work, char32_t character, int size, bool bold) {
  FT_Face face = work.faces[bold ? 1 : 0];
  if (FT_Get_Char_Index(face, character) == 0) face = work.faces[2];
  const auto load = [&](int height) {
    FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(height));
    return FT_Load_Char(face, character, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT) == 0;
  };
  if (!load(size)) return {};
  const int cell = static_cast<int>(Font::Advance(character, static_cast<float>(size)));
  // Signs are as wide as they like; here each gets the room of its kind.
  if (const int width = static_cast<int>(face->glyph->bitmap.width); width > cell + 1) load(size * cell / width);
  const FT_Bitmap& shape = face->glyph->bitmap;
  const int width = static_cast<int>(shape.width), height = static_cast<int>(shape.rows);
  std::vector<std::uint8_t> covered;
  covered.reserve(static_cast<std::size_t>(width) * height);
  for (int y = 0; y < height; ++y)
    covered.insert(covered.end(), shape.buffer + y * shape.pitch, shape.buffer + y * shape.pitch + width);
  const int advance = static_cast<int>(face->glyph->advance.x >> 6);
  // A character's cell is as high as the font; its base line lies an eighth above the lower edge.
  const int base = (size + 4) / 8;
  return {Sheets::Add(width, height, covered), face->glyph->bitmap_left + (cell - advance) / 2,
          base + face->glyph->bitmap_top - height};
}

const Glyphs::Glyph& Glyphs::Find(char32_t character, int size, bool bold) {
  constexpr int kEach = 400;  // pixels that could be drawn while a character is looked up
  GlyphWork& work = *glyphWork;
  work.Refresh();
  if (character == PlainText::kLess) character = '<';
  const auto key = static_cast<std::uint64_t>(character) << 32 | static_cast<std::uint64_t>(size) << 1 | bold;
  const auto found = work.glyphs.find(key);
  if (found != work.glyphs.end()) return found->second;
  static const Glyph kLate{.spot = {nullptr, {0, 0, 1, 1}}};
  if (!Sheets::Affords(size * size + kEach)) return kLate;
  const Glyph glyph = DrawGlyph(work, character, size, bold);
  if (glyph.spot.Late()) return kLate;
  work.Refresh();  // the sheets may have been full
  return work.glyphs.insert_or_assign(key, glyph).first->second;
}

}  // namespace engine
