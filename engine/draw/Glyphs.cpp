#include "engine/draw/Glyphs.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include "engine/Engine.h"
#include "engine/assets/Font.h"
#include "engine/core/Output.h"
#include "engine/core/PlainText.h"
#include "engine/draw/Look.h"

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

// The shape itself, and to its right the halo: as much as four of it cover together, one towards each corner.
static std::vector<Texture::Pixel32> PixelsOf(const FT_Bitmap& shape, int across, const Glyphs::Style& style) {
  const int width = static_cast<int>(shape.width), height = static_cast<int>(shape.rows), halo = style.halo;
  std::vector<std::uint8_t> covered(static_cast<std::size_t>(across) * (height + 2 * halo));
  const auto cover = [&](int left, int top) {
    for (int y = 0; y < height; ++y) {
      auto* const row = covered.data() + static_cast<std::ptrdiff_t>(top + y) * across + left;
      const std::uint8_t* const from = shape.buffer + static_cast<std::ptrdiff_t>(y) * shape.pitch;
      std::transform(row, row + width, from, row, [](int below, int own) {
        return static_cast<std::uint8_t>(255 - ((255 - below) * (255 - own) + 127) / 255);
      });
    }
  };
  cover(0, 0);
  for (const int right : {0, 2 * halo}) {
    for (const int down : {0, 2 * halo}) {
      if (halo > 0) cover(width + 1 + right, down);
    }
  }
  const auto solid = [](const Color& color) {
    const auto byte = [](float part) { return static_cast<std::uint8_t>(std::lround(part * 255)); };
    return Texture::Pixel32{byte(color.r), byte(color.g), byte(color.b), 255};
  };
  const auto ink = solid(style.pale ? Dresser::pale : Color::White), around = solid(Dresser::halo);
  std::vector<Texture::Pixel32> pixels(covered.size(), around);
  for (int y = 0; y < height; ++y) std::fill_n(pixels.begin() + static_cast<std::ptrdiff_t>(y) * across, width, ink);
  for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i][3] = covered[i];
  return pixels;
}

static Glyphs::Glyph DrawGlyph(GlyphWork& work, char32_t character, const Glyphs::Style& style) {
  const int size = style.size;
  FT_Face face = work.faces[style.bold ? 1 : 0];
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
  if (width == 0 || height == 0) return {};
  const int advance = static_cast<int>(face->glyph->advance.x >> 6);
  // A character's cell is as high as the font; its base line lies an eighth above the lower edge.
  const int base = (size + 4) / 8;
  const int around = 2 * style.halo, across = style.halo > 0 ? 2 * width + 1 + around : width;
  Glyphs::Glyph glyph{Sheets::Add(across, height + around, PixelsOf(shape, across, style)),
                      face->glyph->bitmap_left + (cell - advance) / 2, base + face->glyph->bitmap_top - height};
  if (style.halo == 0 || !glyph.spot.picture) return glyph;
  Rect& area = glyph.spot.area;
  area.width = static_cast<float>(width);
  area.height = static_cast<float>(height);
  glyph.halo = {area.x + area.width + 1, area.y, area.width + static_cast<float>(around),
                area.height + static_cast<float>(around)};
  return glyph;
}

const Glyphs::Glyph& Glyphs::Find(char32_t character, const Style& style) {
  constexpr int kEach = 400;  // pixels that could be drawn while a character is looked up
  GlyphWork& work = *glyphWork;
  work.Refresh();
  if (character == PlainText::kLess) character = '<';
  const auto key = static_cast<std::uint64_t>(character) << 32 | static_cast<std::uint64_t>(style.halo) << 16 |
                   static_cast<std::uint64_t>(style.size) << 2 | style.pale << 1 | style.bold;
  const auto found = work.glyphs.find(key);
  if (found != work.glyphs.end()) return found->second;
  static const Glyph kLate{.spot = {nullptr, {0, 0, 1, 1}}};
  if (!Sheets::Affords(style.size * style.size + kEach)) return kLate;
  const Glyph glyph = DrawGlyph(work, character, style);
  if (glyph.spot.Late()) return kLate;
  work.Refresh();  // the sheets may have been full
  return work.glyphs.insert_or_assign(key, glyph).first->second;
}

}  // namespace engine
