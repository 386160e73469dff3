/*
 * Paints rectangles, triangles and pictures through an SDL renderer, into memory or onto a window.
 * Begin and BeginWindow push a sheet, painting goes to the last one, and End pops it and returns
 * to the one before with its clip. When the window's renderer is a software one, what is painted
 * on the window is recorded as strokes and handed to the renderer later, at the latest in End.
 * Callers count from the bottom left while SDL counts from the top, so positions are turned over
 * on the way. Pictures are textures of the one current renderer and are of no use after its
 * painter is gone.
 */
#include "engine/draw/Painter.h"

#include <SDL.h>

#include <bit>

#include "engine/Engine.h"
#include "engine/assets/Texture.h"
#include "engine/draw/Films.h"
#include "engine/draw/Sheets.h"
#include "engine/draw/Strokes.h"

namespace engine {

// All that belongs to one renderer. A sheet without a picture stands for the window, and a null
// ground means that the renderer is borrowed from a window.
struct Painter::Work {
  struct Sheet {
    std::unique_ptr<Picture> picture;
    Vector2 size;
    std::optional<Rect> clip;
  };
  struct Shown {
    std::unique_ptr<Picture> picture;
    unsigned stamp = 0;
    int unused = 0;  // frames since it was painted with
  };

  SDL_Surface* ground = nullptr;  // without a window the renderer needs one, however small
  SDL_Renderer* renderer = nullptr;
  std::vector<Sheet> begun;  // the last is painted on
  // Render targets that End has put aside, for Begin to take again at the same size.
  std::vector<std::unique_ptr<Picture>> spare;
  std::unique_ptr<Picture> cover;                             // of a window
  std::map<std::pair<const Texture*, bool>, Shown> textures;  // as they are, and in grey
  // Kept between calls of Triangles so that their memory is used again.
  std::vector<SDL_FPoint> places, uvs;
  std::vector<SDL_Color> colors;
  bool keeps = false;  // the window's renderer paints into memory
  Strokes strokes;     // then its frame

  static SDL_Renderer* window;
  static std::unique_ptr<Painter> painter;

  // A null target is the renderer's own: the window, or the tiny ground when there is none.
  void Turn() const {  // to what is painted on now
    SDL_SetRenderTarget(renderer, begun.empty() || !begun.back().picture ? nullptr : begun.back().picture->texture_);
  }
  // The window's frame, while it is painted on and kept.
  Strokes* Kept() { return strokes.IsOpen() && !begun.empty() && !begun.back().picture ? &strokes : nullptr; }
  // The top edge is what remains above the area: on a sheet 100 high, y 10 with height 20 becomes
  // 70. A sheet must have been begun.
  SDL_FRect Flip(const Rect& area) const {
    return {area.x, begun.back().size.y - area.y - area.height, area.width, area.height};
  }
};

SDL_Renderer* Painter::Work::window = nullptr;
std::unique_ptr<Painter> Painter::Work::painter;

static void NeedSdl(bool done) {
  if (!done) throw Fault(std::string("drawing: ") + SDL_GetError());
}

static SDL_Color ToSdl(const Color& color) {
  // Adding 0.5 before the cut rounds to the nearest: 0.5 becomes 128, and 1 stays 255.
  const auto byte = [](float part) { return static_cast<Uint8>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
  return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

// A new texture's pixels are undefined, so they are written as clear, in strips that share one
// buffer: 150 rows go as 64, 64 and 22.
Picture::Picture(int width, int height) : Picture(width, height, SDL_TEXTUREACCESS_STATIC) {
  constexpr int kAtOnce = 64;  // rows: fresh memory for all of them takes longer than writing them
  const std::vector<std::uint32_t> clear(static_cast<std::size_t>(width) * std::min(height, kAtOnce));
  for (int y = 0; y < height; y += kAtOnce) Copy(0, y, width, std::min(height - y, kAtOnce), clear.data());
  stamp_ = ++changes_;
}

Picture::Picture(int width, int height, int access) : width_(width), height_(height) {
  // Current starts the painter if need be, so a picture can be made before anything is painted.
  texture_ = SDL_CreateTexture(Painter::Current().work_->renderer, SDL_PIXELFORMAT_ARGB8888, access, width, height);
  NeedSdl(texture_);
  SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_BLEND);
}

Picture::~Picture() {
  // reset() empties the painter's pointer before it deletes, so pictures that end within ~Painter
  // find none here and leave the texture to its renderer.
  if (!texture_ || !Painter::Work::painter) return;
  auto& work = *Painter::Work::painter->work_;
  // Recorded strokes hold bare texture handles. They have to reach the window before this one is
  // destroyed, and then the target is set back to the current sheet.
  if (work.strokes.IsOpen()) {
    SDL_SetRenderTarget(work.renderer, nullptr);
    work.strokes.Flush(work.renderer);
    work.Turn();
  }
  SDL_DestroyTexture(texture_);
}

void Picture::Write(int x, int y, int width, int height, const std::uint8_t* pixels) {
  // Strokes carry the stamp of their picture, so one painted with the new pixels can be told from
  // one with the old. Add leaves the stamp alone for that reason.
  stamp_ = ++changes_;
  Add(x, y, width, height, pixels);
}

void Picture::Add(int x, int y, int width, int height, const std::uint8_t* pixels) {
  std::vector<std::uint32_t> turned(static_cast<std::size_t>(width) * height);
  SDL_ConvertPixels(width, height, SDL_PIXELFORMAT_RGBA32, pixels, width * 4, SDL_PIXELFORMAT_ARGB8888, turned.data(),
                    width * 4);
  Copy(x, y, width, height, turned.data());
}

void Picture::Write(const std::uint32_t* pixels) {
  stamp_ = ++changes_;
  Copy(0, 0, width_, height_, pixels);
}

// Films bring another one every few frames: it is turned over and written at one go.
void Picture::Write(const Texture& texture, bool grey) {
  constexpr std::uint32_t kAlpha = 0xff000000;
  void* memory = nullptr;
  int pitch = 0;
  // Locking needs a texture with streaming access, as PictureOf makes it. The locked memory may
  // have longer rows than the picture, hence the pitch below.
  NeedSdl(SDL_LockTexture(texture_, nullptr, &memory, &pitch) == 0);
  std::uint32_t shared = kAlpha;
  for (int y = 0; y < height_; ++y) {
    // The texture's rows run from the bottom and the picture's from the top: with 3 rows, row 0 is
    // taken from row 2.
    const auto* const from = texture.Pixels().data() + static_cast<std::ptrdiff_t>(height_ - 1 - y) * width_;
    auto* const to = reinterpret_cast<std::uint32_t*>(static_cast<std::uint8_t*>(memory) + std::ptrdiff_t{y} * pitch);
    for (int x = 0; x < width_; ++x) {
      const auto pixel = std::bit_cast<std::uint32_t>(from[x]);
      // Alpha and green stay in place while red and blue change sides: 0xff332211 becomes
      // 0xff112233.
      to[x] = (pixel & 0xff00ff00) | (pixel >> 16 & 255) | (pixel & 255) << 16;
      // The bits that all pixels have in common. A single alpha below 255 clears one of the top
      // eight, and the picture is then not solid.
      shared &= pixel;
    }
    if (grey) std::transform(to, to + width_, to, &Films::Grey);
  }
  SDL_UnlockTexture(texture_);
  stamp_ = ++changes_;
  solid_ = (shared & kAlpha) == kAlpha;
}

void Picture::Copy(int x, int y, int width, int height, const std::uint32_t* pixels) {
  const SDL_Rect area{x, y, width, height};
  NeedSdl(SDL_UpdateTexture(texture_, &area, pixels, width * 4) == 0);
}

// The painter is made at the first call and dropped at a reset; a call after that makes a new one.
Painter& Painter::Current() {
  if (!Work::painter) {
    Work::painter.reset(new Painter);
    AtReset([] { Work::painter.reset(); });
  }
  return *Work::painter;
}

bool Painter::Started() { return Work::painter != nullptr; }

void Painter::UseWindow(SDL_Renderer* renderer) {
  // Textures belong to their renderer, so the old painter goes with its pictures, and the next
  // Current takes up the new renderer. Null leads back to painting in memory.
  Work::painter.reset();
  Work::window = renderer;
}

Painter::Painter() : work_(new Work) {
  work_->renderer = Work::window;
  if (Work::window) {
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(Work::window, &info);
    // Strokes are worth keeping just for a software renderer; others are painted on directly.
    work_->keeps = info.flags & SDL_RENDERER_SOFTWARE;
    return;
  }
  work_->ground = SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_ARGB8888);
  NeedSdl(work_->ground);
  work_->renderer = SDL_CreateSoftwareRenderer(work_->ground);
  NeedSdl(work_->renderer);
}

// The renderer takes its textures along.
Painter::~Painter() {
  Sheets::Clear();
  Films::Clear();
  work_->begun.clear();
  work_->spare.clear();
  work_->cover.reset();
  work_->textures.clear();
  // With a ground the renderer was made here and is destroyed before the surface it paints on. A
  // window's renderer is left to its owner.
  if (!work_->ground) return;
  SDL_DestroyRenderer(work_->renderer);
  SDL_FreeSurface(work_->ground);
}

// A picture taken from the spare ones still shows what was last painted there, so a caller that
// doesn't cover it all should Clear first.
void Painter::Begin(int width, int height) {
  if (work_->begun.empty()) Sheets::Begin(false);
  Work::Sheet sheet{.picture = {}, .size = {static_cast<float>(width), static_cast<float>(height)}};
  auto& spare = work_->spare;
  for (auto& picture : spare) {
    if (picture->width_ != width || picture->height_ != height) continue;
    sheet.picture = std::move(picture);
    // Moving the picture out left a null behind. Erasing it spoils the loop's iterators, so the
    // loop has to end right after.
    std::erase(spare, nullptr);
    break;
  }
  if (!sheet.picture) sheet.picture.reset(new Picture(width, height, SDL_TEXTUREACCESS_TARGET));
  work_->begun.push_back(std::move(sheet));
  // The clip is set for the current target, so the target has to be changed first.
  work_->Turn();
  Clip({});
}

void Painter::BeginWindow() {
  Sheets::Begin(true);
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(work_->renderer, &width, &height);
  work_->begun.push_back({.picture = {}, .size = {static_cast<float>(width), static_cast<float>(height)}});
  // This comes before Clip, which goes to the strokes once they are open and to the renderer
  // otherwise.
  if (work_->keeps) work_->strokes.Begin(width, height);
  work_->Turn();
  Clip({});
}

void Painter::End() {
  constexpr std::size_t kMostSpare = 4;
  constexpr int kMostUnused = 300;
  auto& [picture, size, clip] = work_->begun.back();
  // Noted now, since the picture may be moved away and the sheet is gone after pop_back.
  const bool window = !picture;
  if (window) {
    if (work_->strokes.IsOpen()) work_->strokes.End(work_->renderer);
    SDL_RenderPresent(work_->renderer);
  } else if (work_->spare.size() < kMostSpare) {
    work_->spare.push_back(std::move(picture));
  }
  work_->begun.pop_back();
  work_->Turn();
  // The sheet that waited gets its clip back. What follows is left to the outermost End, so that
  // ages count once a frame and not once for each nested sheet.
  if (!work_->begun.empty()) return Clip(std::optional<Rect>(work_->begun.back().clip));
  Films::Age(kMostUnused);
  Sheets::End(window);
  for (auto each = work_->textures.begin(); each != work_->textures.end();) {
    // Each use sets the count to 0. A texture last used in frame 1 stands at 301 when frame 301
    // ends, and is dropped there.
    each = ++each->second.unused > kMostUnused ? work_->textures.erase(each) : std::next(each);
  }
}

void Painter::ForgetWindow() { work_->strokes.Forget(); }

Vector2 Painter::Size() const { return work_->begun.back().size; }

void Painter::Clear(const Color& color) {
  const auto [r, g, b, a] = ToSdl(color);
  if (auto* const strokes = work_->Kept()) {
    // The stroke is marked as solid, hiding all below it, so its alpha is forced to 255.
    return strokes->Add({.to = {0, 0, Size().x, Size().y}, .color = {r, g, b, 255}, .solid = true});
  }
  SDL_SetRenderDrawColor(work_->renderer, r, g, b, a);
  SDL_RenderClear(work_->renderer);
}

void Painter::Fill(const Rect& area, const Color& color) {
  const auto [r, g, b, a] = ToSdl(color);
  if (a == 0) return;
  const SDL_FRect flipped = work_->Flip(area);
  // Edges fall on whole pixels, so that neighbours neither overlap nor leave a gap.
  const float left = std::round(flipped.x), top = std::round(flipped.y);
  // Both edges are rounded and the size is their difference: 10.4 with width 5.2 spans 10 to 16,
  // and a neighbour that begins at 15.6 begins at 16 too.
  const SDL_FRect whole{left, top, std::round(flipped.x + flipped.w) - left, std::round(flipped.y + flipped.h) - top};
  if (whole.w <= 0 || whole.h <= 0) return;
  if (auto* const strokes = work_->Kept()) {
    return strokes->Add({.to = whole, .color = {r, g, b, a}, .solid = a == 255});
  }
  SDL_SetRenderDrawBlendMode(work_->renderer, a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
  SDL_SetRenderDrawColor(work_->renderer, r, g, b, a);
  SDL_RenderFillRectF(work_->renderer, &whole);
}

void Painter::Cover(const std::uint32_t* pixels) {
  if (auto* const strokes = work_->Kept()) return strokes->Cover(work_->renderer, pixels);
  const auto& sheet = work_->begun.back();
  const int width = static_cast<int>(sheet.size.x), height = static_cast<int>(sheet.size.y);
  SDL_RenderFlush(work_->renderer);  // what was painted before would come after it
  if (sheet.picture) {
    // This replaces the target's pixels directly, without regard to the clip. The buffer must hold
    // width times height pixels.
    NeedSdl(SDL_UpdateTexture(sheet.picture->texture_, nullptr, pixels, width * 4) == 0);
    return;
  }
  auto& cover = work_->cover;
  if (!cover || cover->width_ != width || cover->height_ != height) cover.reset(new Picture(width, height));
  NeedSdl(SDL_UpdateTexture(cover->texture_, nullptr, pixels, width * 4) == 0);
  // Without blending, the pixels replace what is there, whatever their alpha.
  SDL_SetTextureBlendMode(cover->texture_, SDL_BLENDMODE_NONE);
  SDL_RenderCopy(work_->renderer, cover->texture_, nullptr, nullptr);
}

bool Painter::CoverAgain() {
  // Memory and windows that keep no strokes give false, with nothing painted.
  auto* const strokes = work_->Kept();
  return strokes && strokes->CoverAgain();
}

// The two ends of an upright rectangle of one colour; none for anything else.
static std::optional<std::pair<Painter::Vertex, Painter::Vertex>> UprightEnds(
    std::span<const Painter::Vertex> vertices) {
  if (vertices.size() != 4) return {};
  // The sum is least at the bottom left and greatest at the top right: corners (0, 0), (10, 0),
  // (10, 5) and (0, 5) give 0, 10, 15 and 5.
  const auto sum = [](const Painter::Vertex& one) { return one.at.x + one.at.y; };
  const auto [low, high] = std::ranges::minmax(vertices, {}, sum);
  for (const auto& one : vertices) {
    const bool right = one.at.x == high.at.x, up = one.at.y == high.at.y;
    if ((!right && one.at.x != low.at.x) || (!up && one.at.y != low.at.y) || !(one.color == low.color) ||
        one.uv.x != (right ? high : low).uv.x || one.uv.y != (up ? high : low).uv.y) {
      return {};
    }
  }
  // A mirrored or empty part can't be given to Paste as a rectangle, so it stays with the
  // triangles.
  if (high.uv.x <= low.uv.x || high.uv.y <= low.uv.y) return {};
  return std::pair(low, high);
}

void Painter::Triangles(std::span<const Vertex> vertices, std::span<const int> indices, const Picture* picture) {
  // A triangle with a picture as large as the screen gets lost when it is painted into memory, and takes long with one
  // that hides what is below it.
  constexpr float kLarge = 300'000;
  if (const auto ends = picture && indices.size() == 6 ? UprightEnds(vertices) : std::nullopt) {
    const auto& [low, high] = *ends;
    const Vector2 size = high.at - low.at,
                  pixels{static_cast<float>(picture->width_), static_cast<float>(picture->height_)};
    // 640 by 480 is 307,200 pixels and is pasted for its size alone; 600 by 500 is just at the
    // limit and isn't.
    if (size.x * size.y > kLarge || picture->solid_) {
      const Vector2 part = Scale(high.uv - low.uv, pixels);
      // The part is measured from the picture's top: uv.y from 0.25 to 0.75 in 100 rows begins at
      // row 25 and is 50 high. One tint will do, as all corners share a colour.
      return Paste(*picture, {low.uv.x * pixels.x, (1 - high.uv.y) * pixels.y, part.x, part.y},
                   {low.at.x, low.at.y, size.x, size.y}, low.color);
    }
  }
  // These are references to the painter's buffers, not copies.
  auto [places, uvs, colors] = std::tie(work_->places, work_->uvs, work_->colors);
  places.clear();
  uvs.clear();
  colors.clear();
  const float height = work_->begun.back().size.y;
  for (const Vertex& vertex : vertices) {
    places.push_back({vertex.at.x, height - vertex.at.y});
    uvs.push_back({vertex.uv.x, 1 - vertex.uv.y});
    colors.push_back(ToSdl(vertex.color));
  }
  if (auto* const strokes = work_->Kept()) {
    // The stroke outlives this call, so it gets its own copy of the corners and indices; the
    // buffers are filled anew next time.
    Strokes::Stroke stroke{.kind = Strokes::Stroke::Kind::Shape, .indices = {indices.begin(), indices.end()}};
    if (picture) std::tie(stroke.texture, stroke.stamp) = std::pair(picture->texture_, picture->stamp_);
    for (std::size_t i = 0; i < places.size(); ++i) stroke.corners.push_back({places[i], colors[i], uvs[i]});
    SDL_EncloseFPoints(places.data(), static_cast<int>(places.size()), nullptr, &stroke.to);
    return strokes->Add(std::move(stroke));
  }
  // An opaque Fill leaves blending off, and shapes without a picture are painted with this mode.
  SDL_SetRenderDrawBlendMode(work_->renderer, SDL_BLENDMODE_BLEND);
  SDL_RenderGeometryRaw(work_->renderer, picture ? picture->texture_ : nullptr, &places.data()->x, sizeof(SDL_FPoint),
                        colors.data(), sizeof(SDL_Color), &uvs.data()->x, sizeof(SDL_FPoint),
                        static_cast<int>(vertices.size()), indices.data(), static_cast<int>(indices.size()),
                        sizeof(int));
}

void Painter::Paste(const Picture& picture, const Rect& part, const Rect& into, const Color& tint) {
  const auto [r, g, b, a] = ToSdl(tint);
  if (a == 0) return;
  // The part already counts from the top, so just the target is turned over. Fractions of a pixel
  // in the part are cut off.
  const SDL_Rect from{static_cast<int>(part.x), static_cast<int>(part.y), static_cast<int>(part.width),
                      static_cast<int>(part.height)};
  const SDL_FRect to = work_->Flip(into);
  if (auto* const strokes = work_->Kept()) {
    return strokes->Add({.kind = Strokes::Stroke::Kind::Paste,
                         .texture = picture.texture_,
                         .stamp = picture.stamp_,
                         .from = from,
                         .to = to,
                         .color = {r, g, b, a},
                         .solid = picture.solid_ && a == 255});
  }
  // Tint and alpha stay with the texture after the call, so they are set before each copy, white
  // included.
  SDL_SetTextureColorMod(picture.texture_, r, g, b);
  SDL_SetTextureAlphaMod(picture.texture_, a);
  SDL_RenderCopyF(work_->renderer, picture.texture_, &from, &to);
}

void Painter::Clip(const std::optional<Rect>& area) {
  // Remembered in the sheet so that End can set it again after a nested one.
  work_->begun.back().clip = area;
  auto* const strokes = work_->Kept();
  const auto set = [&](const SDL_Rect* whole) {
    strokes ? strokes->Clip(whole) : static_cast<void>(SDL_RenderSetClipRect(work_->renderer, whole));
  };
  if (!area) return set(nullptr);
  const SDL_FRect flipped = work_->Flip(*area);
  // Edges are rounded as in Fill, so a clip and a filled area of the same rectangle end on the
  // same pixels. A negative size becomes 0.
  const int left = static_cast<int>(std::lround(flipped.x)), top = static_cast<int>(std::lround(flipped.y));
  const SDL_Rect whole{left, top, std::max(static_cast<int>(std::lround(flipped.x + flipped.w)) - left, 0),
                       std::max(static_cast<int>(std::lround(flipped.y + flipped.h)) - top, 0)};
  set(&whole);
}

void Painter::Read(Texture& into) const {
  const int width = static_cast<int>(Size().x), height = static_cast<int>(Size().y);
  std::vector<Texture::Pixel32> rows(static_cast<std::size_t>(width) * height);
  NeedSdl(SDL_RenderReadPixels(work_->renderer, nullptr, SDL_PIXELFORMAT_RGBA32, rows.data(), width * 4) == 0);
  // SDL gives the top row first and a texture wants the bottom one, so rows change places in
  // pairs: of 5, 0 with 4 and 1 with 3, while 2 stays.
  for (int low = 0, high = height - 1; low < high; ++low, --high) {
    std::swap_ranges(rows.begin() + low * width, rows.begin() + (low + 1) * width, rows.begin() + high * width);
  }
  into.SetPixels(width, height, std::move(rows));
}

// The returned picture belongs to the painter: it ends when it goes unused for too long, when the
// texture changes its size, or with the painter.
const Picture* Painter::PictureOf(const Texture& texture, bool grey) {
  if (texture.Pixels().empty()) return nullptr;
  auto& shown = work_->textures[{&texture, grey}];
  shown.unused = 0;
  // The picture is checked too, because a new entry's stamp of 0 says nothing about any pixels.
  if (shown.picture && shown.stamp == texture.Stamp()) return shown.picture.get();
  const int width = texture.Width(), height = texture.Height();
  if (!shown.picture || shown.picture->width_ != width || shown.picture->height_ != height) {
    shown.picture.reset(new Picture(width, height, SDL_TEXTUREACCESS_STREAMING));
  }
  shown.stamp = texture.Stamp();
  shown.picture->Write(texture, grey);
  return shown.picture.get();
}

}  // namespace engine
