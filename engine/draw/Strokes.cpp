#include "engine/draw/Strokes.h"

#include <cstring>

namespace engine {

static bool SameRect(const SDL_Rect& a, const SDL_Rect& b) { return std::memcmp(&a, &b, sizeof(a)) == 0; }

static bool SameStroke(const Strokes::Stroke& a, const Strokes::Stroke& b) {
  const auto same = [](const auto& some, const auto& others) {
    return some.size() == others.size() &&
           (some.empty() || std::memcmp(some.data(), others.data(), some.size() * sizeof(some[0])) == 0);
  };
  return a.kind == b.kind && a.texture == b.texture && a.stamp == b.stamp && SameRect(a.clip, b.clip) &&
         SameRect(a.from, b.from) && std::memcmp(&a.to, &b.to, sizeof(a.to)) == 0 &&
         std::memcmp(&a.color, &b.color, sizeof(a.color)) == 0 && same(a.corners, b.corners) &&
         same(a.indices, b.indices);
}

Strokes::~Strokes() {
  if (cover_) SDL_DestroyTexture(cover_);
}

void Strokes::Begin(int width, int height) {
  if (width != width_ || height != height_) Forget();
  width_ = width;
  height_ = height;
  columns_ = (width + kTile - 1) / kTile;
  rows_ = (height + kTile - 1) / kTile;
  marks_.assign(static_cast<std::size_t>(columns_ * rows_), lost_);
  if (std::exchange(lost_, false)) last_.clear();
  open_ = true;
  Clip(nullptr);
}

void Strokes::Clip(const SDL_Rect* area) {
  const SDL_Rect all{0, 0, width_, height_};
  clip_ = all;
  if (area && !SDL_IntersectRect(area, &all, &clip_)) clip_ = {};
}

void Strokes::Add(Stroke stroke) {
  const auto [x, y, w, h] = stroke.to;
  const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
  const SDL_Rect around{left, top, static_cast<int>(std::ceil(x + w)) - left + 1,
                        static_cast<int>(std::ceil(y + h)) - top + 1};
  stroke.clip = clip_;
  if (SDL_IntersectRect(&around, &clip_, &stroke.bounds)) now_.push_back(std::move(stroke));
}

void Strokes::Mark(const SDL_Rect& area) {
  for (int row = area.y / kTile; row <= (area.y + area.h - 1) / kTile; ++row) {
    const auto first = marks_.begin() + row * columns_;
    std::fill(first + area.x / kTile, first + (area.x + area.w - 1) / kTile + 1, 1);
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
      const int first = column;
      while (column < columns_ && (renewed || differs(column))) ++column;
      if (column == first) continue;
      const SDL_Rect area{first * kTile, top, std::min(column * kTile, width_) - first * kTile, bottom - top};
      for (int y = top; y < bottom; ++y) {
        const auto at = static_cast<std::size_t>(y) * width_ + area.x;
        std::copy_n(pixels + at, area.w, covered_.data() + at);
      }
      SDL_UpdateTexture(cover_, &area, pixels + static_cast<std::size_t>(top) * width_ + area.x, width_ * 4);
      Mark(area);
    }
  }
  const SDL_FRect all{0, 0, static_cast<float>(width_), static_cast<float>(height_)};
  Add({.kind = Stroke::Kind::Cover, .texture = cover_, .from = {0, 0, width_, height_}, .to = all});
}

// Those that both frames have in the same order leave what they paint as it is.
void Strokes::Compare() {
  constexpr std::size_t kAhead = 64;
  std::size_t old = 0;
  for (const Stroke& stroke : now_) {
    std::size_t found = old;
    const std::size_t end = std::min(old + kAhead, last_.size());
    while (found < end && !SameStroke(last_[found], stroke)) ++found;
    if (found == end) {
      Mark(stroke.bounds);
      continue;
    }
    for (; old < found; ++old) Mark(last_[old].bounds);
    ++old;
  }
  for (; old < last_.size(); ++old) Mark(last_[old].bounds);
}

// The marked tiles in few rectangles.
std::vector<SDL_Rect> Strokes::Marked() const {
  std::vector<SDL_Rect> areas;
  for (int row = 0; row < rows_; ++row) {
    for (int column = 0; column < columns_; ++column) {
      const int first = column;
      while (column < columns_ && marks_[static_cast<std::size_t>(row * columns_ + column)]) ++column;
      if (column == first) continue;
      const SDL_Rect run{first * kTile, row * kTile, (column - first) * kTile, kTile};
      const auto above = std::find_if(areas.begin(), areas.end(), [&](const SDL_Rect& area) {
        return area.x == run.x && area.w == run.w && area.y + area.h == run.y;
      });
      if (above == areas.end()) {
        areas.push_back(run);
      } else {
        above->h += kTile;
      }
    }
  }
  return areas;
}

void Strokes::Paint(SDL_Renderer* renderer, const SDL_Rect& area) const {
  for (const Stroke& stroke : now_) {
    SDL_Rect seen;
    if (!SDL_IntersectRect(&stroke.bounds, &area, &seen)) continue;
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
        [[fallthrough]];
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
  Paint(renderer, {0, 0, width_, height_});
  SDL_RenderFlush(renderer);
  now_.clear();
  Forget();
  std::ranges::fill(marks_, 1);
}

void Strokes::End(SDL_Renderer* renderer) {
  Compare();
  for (const SDL_Rect& area : Marked()) Paint(renderer, area);
  SDL_RenderSetClipRect(renderer, nullptr);
  if (lost_) {
    last_.clear();  // a part of it is gone
  } else {
    std::swap(last_, now_);
  }
  now_.clear();
  open_ = false;
}

}  // namespace engine
