#pragma once

#include <memory>
#include <optional>
#include <span>

#include "engine/core/Math.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

class Texture;

// Pixels to paint with, kept where the painter has them at once. It ends with the painter.
class Picture {
 public:
  Picture(int width, int height);  // clear at first
  ~Picture();
  Picture(const Picture&) = delete;

  int Width() const { return width_; }
  int Height() const { return height_; }
  // Four bytes a pixel, red first; places and rows run from the top.
  void Write(int x, int y, int width, int height, const std::uint8_t* pixels);
  // The same where nobody has looked yet: what was painted with the rest stays as it is.
  void Add(int x, int y, int width, int height, const std::uint8_t* pixels);
  // All of it, as the painter's `Cover` takes it.
  void Write(const std::uint32_t* pixels);

 private:
  friend class Painter;
  Picture(int width, int height, int access);
  void Write(const Texture& texture, bool grey);  // of its size
  void Copy(int x, int y, int width, int height, const std::uint32_t* pixels);

  SDL_Texture* texture_ = nullptr;
  int width_, height_;
  bool solid_ = false;  // no pixel is clear
  unsigned stamp_ = 0;  // another number after each change of any picture
  static inline unsigned changes_ = 0;
};

// Paints into memory or into a window. Points are pixels from the bottom left of what is painted on, and places in a
// picture run from 0 to 1, from its bottom left too. Nothing is started before the first call.
class Painter {
 public:
  struct Vertex {
    Vector2 at;
    Color color = Color::White;
    Vector2 uv;
  };

  static Painter& Current();
  static bool Started();
  // From now on all is painted by a window's renderer.
  static void UseWindow(SDL_Renderer* renderer);

  // Into memory, or onto the window when there is one. What was begun before waits until the end of this.
  void Begin(int width, int height);
  void BeginWindow();
  void End();
  void ForgetWindow();  // it no longer holds the last frame
  Vector2 Size() const;

  void Clear(const Color& color);
  void Fill(const Rect& area, const Color& color);
  // All of it, with rows of pixels from the top: alpha, red, green and blue from the highest byte.
  void Cover(const std::uint32_t* pixels);
  // The same with the pixels of the last frame, where that will do: a window hides most of them.
  bool CoverAgain();
  // Three indices a triangle; without a picture in plain colours.
  void Triangles(std::span<const Vertex> vertices, std::span<const int> indices, const Picture* picture = nullptr);
  // A part of a picture, in pixels from its top left, into a rectangle.
  void Paste(const Picture& picture, const Rect& part, const Rect& into, const Color& tint);
  // Nothing is painted outside of it until the next call; none: everywhere.
  void Clip(const std::optional<Rect>& area);

  // What was painted since `Begin`.
  void Read(Texture& into) const;
  // A texture as a picture, the same until its pixels change; none while it is a plain colour.
  const Picture* PictureOf(const Texture& texture, bool grey = false);

  ~Painter();

 private:
  struct Work;
  Painter();

  friend class Picture;
  std::unique_ptr<Work> work_;
};

}  // namespace engine
