/*
 * Collects the strokes of a frame and, at its end, paints only the tiles where they differ from
 * those of the last frame. Begin sets up the tiles, Add and the covers fill the list, and End
 * compares, paints and keeps the list for the next frame. Strokes are compared by their sums,
 * which stand at the same index as the strokes themselves. A floor for each tile names the last
 * solid stroke that covers it, so that nothing below is compared or painted there. Flush breaks
 * this off: it paints at once and makes the next frame start from nothing.
 */
#include "engine/draw/Strokes.h"

#include <string_view>

namespace engine {

// The same for strokes that paint the same.
static std::uint64_t SumOf(const Strokes::Stroke& stroke) {
  std::uint64_t sum = 0;
  const auto add = [&sum](const auto* parts, std::size_t count) {
    const std::string_view bytes(reinterpret_cast<const char*>(parts), count * sizeof(*parts));
    // The multiplication makes the order count: the same parts added in another order give another
    // sum.
    sum = (sum ^ std::hash<std::string_view>()(bytes)) * 0x9E3779B97F4A7C15;
  };
  // The bytes are hashed as they lie, so there must be no padding, whose content is undefined.
  // With pointers of 8 bytes the fields before `none` take 68, and `none` fills them up to 72, a
  // multiple of 8.
  struct {
    SDL_Texture* texture;
    Strokes::Stroke::Kind kind;
    unsigned stamp;
    SDL_Rect from, clip;
    SDL_FRect to;
    SDL_Color color;
    int none;
  } const plain{stroke.texture, stroke.kind, stroke.stamp, stroke.from, stroke.clip, stroke.to, stroke.color, 0};
  add(&plain, 1);
  if (!stroke.corners.empty()) add(stroke.corners.data(), stroke.corners.size());
  if (!stroke.indices.empty()) add(stroke.indices.data(), stroke.indices.size());
  return sum;
}

Strokes::~Strokes() {
  if (cover_) SDL_DestroyTexture(cover_);
}

void Strokes::Begin(int width, int height) {
  // Must come before the new size is stored, and before the marks are filled from `lost_`.
  if (width != width_ || height != height_) Forget();
  width_ = width;
  height_ = height;
  // Rounded up, so that a part of a tile at the edge counts: a width of 100 gives (100 + 31) / 32
  // = 4 columns, the last one 4 pixels wide.
  columns_ = (width + kTile - 1) / kTile;
  rows_ = (height + kTile - 1) / kTile;
  const auto tiles = static_cast<std::size_t>(columns_ * rows_);
  marks_.assign(tiles, lost_);
  renewed_.assign(tiles, 0);
  // With an empty last frame every stroke counts as new, and the old floors get the size of the
  // new grid.
  if (std::exchange(lost_, false)) {
    last_.clear();
    lastSums_.clear();
    lastFloors_.assign(tiles, 0);
  }
  open_ = true;
  Clip(nullptr);
}

void Strokes::Clip(const SDL_Rect* area) {
  const SDL_Rect all{0, 0, width_, height_};
  clip_ = all;
  // An area outside the window leaves an empty clip, and Add then drops all strokes until the next
  // Clip.
  if (area && !SDL_IntersectRect(area, &all, &clip_)) clip_ = {};
}

void Strokes::Add(Stroke stroke) {
  const auto [x, y, w, h] = stroke.to;
  const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
  // One pixel wider than the rounded edges: x = 10.5 with w = 5 gives left 10 and width 16 - 10 +
  // 1 = 7.
  const SDL_Rect around{left, top, static_cast<int>(std::ceil(x + w)) - left + 1,
                        static_cast<int>(std::ceil(y + h)) - top + 1};
  stroke.clip = clip_;
  if (!SDL_IntersectRect(&around, &clip_, &stroke.bounds)) return;
  // The sum is taken after the clip is set, since it is part of it, and before the stroke is moved
  // away. Both lists must grow together, as Find and Compare use one index for both.
  sums_.push_back(SumOf(stroke));
  now_.push_back(std::move(stroke));
}

Strokes::Floors Strokes::FloorsOf(const std::vector<Stroke>& strokes) const {
  // Where no solid stroke covers a tile the floor stays 0, so painting begins with the first
  // stroke.
  Floors floors(marks_.size(), 0);
  for (std::size_t i = 0; i < strokes.size(); ++i) {
    const Stroke& stroke = strokes[i];
    const auto& [x, y, w, h] = stroke.bounds;
    if (!stroke.solid || w < kTile || h < kTile) continue;
    // The bounds of a stroke are a little wider than itself, which covers whole pixels.
    const int right = std::min(x + w, static_cast<int>(stroke.to.x) + static_cast<int>(stroke.to.w));
    const int bottom = std::min(y + h, static_cast<int>(stroke.to.y) + static_cast<int>(stroke.to.h));
    // An end inside the window is rounded down to whole tiles, but one at the window's edge takes
    // in the narrow last tile. In a width of 100, a stroke from 10 to 100 covers columns 1 to 3,
    // and one from 10 to 90 only column 1.
    const auto end = [](int at, int all, int count) { return at == all ? count : at / kTile; };
    for (int row = (y + kTile - 1) / kTile; row < end(bottom, height_, rows_); ++row) {
      for (int column = (x + kTile - 1) / kTile; column < end(right, width_, columns_); ++column) {
        floors[static_cast<std::size_t>(row * columns_ + column)] = i;
      }
    }
  }
  return floors;
}

void Strokes::Mark(const SDL_Rect& area, std::size_t stroke, const Floors& floors) {
  for (int row = area.y / kTile; row <= (area.y + area.h - 1) / kTile; ++row) {
    for (int column = area.x / kTile; column <= (area.x + area.w - 1) / kTile; ++column) {
      const auto tile = static_cast<std::size_t>(row * columns_ + column);
      // A stroke below the floor was hidden there, so its coming or going changes nothing.
      if (stroke >= floors[tile]) marks_[tile] = 1;
    }
  }
}

void Strokes::Cover(SDL_Renderer* renderer, const std::uint32_t* pixels) {
  const auto count = static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_);
  const bool renewed = covered_.size() != count || !cover_;
  if (renewed) {
    if (cover_) SDL_DestroyTexture(cover_);
    cover_ = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width_, height_);
    SDL_SetTextureBlendMode(cover_, SDL_BLENDMODE_NONE);
    covered_.assign(count, 0);
  }
  for (int row = 0; row < rows_; ++row) {
    const int top = row * kTile, bottom = std::min(top + kTile, height_);
    const auto differs = [&](int column) {
      const int left = column * kTile, wide = std::min(kTile, width_ - left);
      for (int y = top; y < bottom; ++y) {
        const auto at = static_cast<std::size_t>(y) * width_ + left;
        if (std::memcmp(pixels + at, covered_.data() + at, static_cast<std::size_t>(wide) * 4) != 0) return true;
      }
      return false;
    };
    for (int column = 0; column < columns_; ++column) {
      // A run ends at a tile just found to be the same, so the step of the outer loop may pass
      // over it.
      const int first = column;
      while (column < columns_ && (renewed || differs(column))) ++column;
      if (column == first) continue;
      const SDL_Rect area{first * kTile, top, std::min(column * kTile, width_) - first * kTile, bottom - top};
      for (int y = top; y < bottom; ++y) {
        const auto at = static_cast<std::size_t>(y) * width_ + area.x;
        std::copy_n(pixels + at, area.w, covered_.data() + at);
      }
      // The source starts at the corner of the area, but its rows are as far apart as those of the
      // whole window.
      SDL_UpdateTexture(cover_, &area, pixels + static_cast<std::size_t>(top) * width_ + area.x, width_ * 4);
      // The stroke of the cover has the same sum whatever its pixels are, so Compare learns of new
      // ones only from here.
      std::fill_n(renewed_.begin() + row * columns_ + first, column - first, 1);
    }
  }
  kept_ = 0;
  AddCover();
}

void Strokes::AddCover() {
  const SDL_FRect all{0, 0, static_cast<float>(width_), static_cast<float>(height_)};
  Add({.kind = Stroke::Kind::Cover, .texture = cover_, .from = {0, 0, width_, height_}, .to = all, .solid = true});
}

bool Strokes::CoverAgain() {
  constexpr int kMostKept = 2;
  constexpr float kMuch = 0.4f;  // of the window
  // `seen_` still counts the tiles of the last frame. Of 1000 tiles, a cover seen in 500 is below
  // the limit of 600 and is used again, twice at most before new pixels are due. A frame without a
  // cover counts as all seen.
  const bool hidden = static_cast<float>(seen_) < (1 - kMuch) * static_cast<float>(marks_.size());
  if (last_.empty() || !cover_ || !hidden || kept_ == kMostKept) return false;
  ++kept_;
  AddCover();
  return true;
}

// Where the last frame has the same stroke, at or after `old`. Far ahead, past a long text that has moved, it must go
// on alike.
std::size_t Strokes::Find(std::size_t stroke, std::size_t old) const {
  constexpr std::size_t kNear = 64, kFar = 1024, kAlike = 4;
  const auto goesOn = [&](std::size_t at) {
    // Near the end of either list fewer than four are left to compare.
    const auto left = std::min({kAlike, sums_.size() - stroke, lastSums_.size() - at});
    return std::equal(sums_.begin() + stroke, sums_.begin() + stroke + left, lastSums_.begin() + at);
  };
  const std::size_t end = std::min(old + kFar, lastSums_.size());
  for (std::size_t at = old; at < end; ++at) {
    if (lastSums_[at] == sums_[stroke] && (at < old + kNear || goesOn(at))) return at;
  }
  return lastSums_.size();
}

// Those that both frames have in the same order leave what they paint as it is.
void Strokes::Compare() {
  // Goes through both lists once, greedily. With A B C before and A C D now, A and C are found, B
  // is marked as gone by the old floors, and D as new by the new ones.
  floors_ = FloorsOf(now_);
  seen_ = marks_.size();
  std::size_t old = 0;
  for (std::size_t i = 0; i < now_.size(); ++i) {
    const Stroke& stroke = now_[i];
    if (stroke.kind == Stroke::Kind::Cover) {
      seen_ = 0;
      for (std::size_t tile = 0; tile < marks_.size(); ++tile) {
        const bool seen = i >= floors_[tile];
        marks_[tile] |= seen && renewed_[tile];
        seen_ += seen;
      }
    }
    const std::size_t found = Find(i, old);
    if (found == last_.size()) {
      Mark(stroke.bounds, i, floors_);
      continue;
    }
    for (; old < found; ++old) Mark(last_[old].bounds, old, lastFloors_);
    ++old;
  }
  for (; old < last_.size(); ++old) Mark(last_[old].bounds, old, lastFloors_);
}

// The marked tiles in few rectangles.
std::vector<Strokes::Area> Strokes::Marked() const {
  std::vector<Area> areas;
  for (int row = 0; row < rows_; ++row) {
    for (int column = 0; column < columns_; ++column) {
      const auto tile = [&] { return static_cast<std::size_t>(row * columns_ + column); };
      if (!marks_[tile()]) continue;
      const int first = column;
      // All tiles of an area share a floor, since Paint starts the whole area from one stroke.
      const std::size_t floor = floors_[tile()];
      while (column < columns_ && marks_[tile()] && floors_[tile()] == floor) ++column;
      const SDL_Rect run{first * kTile, row * kTile, (column - first) * kTile, kTile};
      const auto above = std::ranges::find_if(areas, [&](const Area& area) {
        const auto& [x, y, w, h] = area.at;
        return area.floor == floor && x == run.x && w == run.w && y + h == run.y;
      });
      if (above == areas.end()) {
        areas.push_back({run, floor});
      } else {
        above->at.h += kTile;
      }
      // The tile that ended the run may begin another with a different floor, so the loop must
      // look at it again.
      --column;
    }
  }
  return areas;
}

void Strokes::Paint(SDL_Renderer* renderer, const Area& area) const {
  for (const Stroke& stroke : std::span(now_).subspan(area.floor)) {
    SDL_Rect seen;
    if (!SDL_IntersectRect(&stroke.bounds, &area.at, &seen)) continue;
    // Clipped to the area as well, or a stroke that blends would be laid a second time over tiles
    // that stay as they are.
    SDL_RenderSetClipRect(renderer, &seen);
    const auto [r, g, b, a] = stroke.color;
    switch (stroke.kind) {
      case Stroke::Kind::Fill:
        SDL_SetRenderDrawBlendMode(renderer, a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        SDL_SetRenderDrawColor(renderer, r, g, b, a);
        SDL_RenderFillRectF(renderer, &stroke.to);
        break;
      case Stroke::Kind::Paste:
        SDL_SetTextureColorMod(stroke.texture, r, g, b);
        SDL_SetTextureAlphaMod(stroke.texture, a);
        if (stroke.solid) SDL_SetTextureBlendMode(stroke.texture, SDL_BLENDMODE_NONE);
        SDL_RenderCopyF(renderer, stroke.texture, &stroke.from, &stroke.to);
        // Set back, since other strokes may paste the same texture and need blending.
        SDL_SetTextureBlendMode(stroke.texture, SDL_BLENDMODE_BLEND);
        break;
      case Stroke::Kind::Cover:
        SDL_RenderCopyF(renderer, stroke.texture, &stroke.from, &stroke.to);
        break;
      case Stroke::Kind::Shape:
        SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
        SDL_RenderGeometry(renderer, stroke.texture, stroke.corners.data(), static_cast<int>(stroke.corners.size()),
                           stroke.indices.data(), static_cast<int>(stroke.indices.size()));
    }
  }
}

void Strokes::Flush(SDL_Renderer* renderer) {
  if (!open_ || now_.empty()) return;
  Paint(renderer, {{0, 0, width_, height_}, 0});
  // SDL gathers its commands, so they are carried out here, while the textures are still as these
  // strokes need them.
  SDL_RenderFlush(renderer);
  now_.clear();
  sums_.clear();
  Forget();
  // What follows in this frame must be painted everywhere: even a stroke that the last frame had
  // too may now have been painted over.
  std::ranges::fill(marks_, 1);
}

void Strokes::End(SDL_Renderer* renderer) {
  Compare();
  for (const Area& area : Marked()) Paint(renderer, area);
  SDL_RenderSetClipRect(renderer, nullptr);
  if (lost_) {
    last_.clear();  // a part of it is gone
    lastSums_.clear();
  } else {
    // Swapped rather than copied, so that the vectors keep their memory from frame to frame.
    std::swap(last_, now_);
    std::swap(lastSums_, sums_);
    std::swap(lastFloors_, floors_);
  }
  now_.clear();
  sums_.clear();
  open_ = false;
}

}  // namespace engine
