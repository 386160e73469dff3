#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"

namespace engine {

class Json;

// Pixels from the bottom left, eight bits a channel.
class Texture : public Asset {
 public:
  using Pixel32 = std::array<std::uint8_t, 4>;
  static constexpr std::int64_t kMostPixels = 8192 * 8192;

  static Ref<Texture> Make(int width, int height, Color fill = Color::White);
  // None when the bytes are no picture, or one of more pixels.
  static Ref<Texture> FromPng(std::string_view bytes, std::int64_t mostPixels = kMostPixels);

  int Width() const { return width_; }
  int Height() const { return height_; }
  // A place outside reads the nearest edge; writing there does nothing.
  Color Pixel(int x, int y) const;
  void SetPixel(int x, int y, Color color);
  // Between the pixels around a place; the texture runs from 0 to 1 both ways.
  Color Sample(float u, float v) const;

  // All rows; none while every pixel is the same.
  const std::vector<Pixel32>& Pixels() const { return pixels_; }
  // Gives back the old ones, whose memory may serve again.
  std::vector<Pixel32> SetPixels(int width, int height, std::vector<Pixel32> pixels);
  // Another one after every change.
  unsigned Stamp() const { return stamp_; }

  std::string Png() const;
  // Takes the picture's own size; false and unchanged when the bytes are no picture.
  bool LoadPng(std::string_view bytes, std::int64_t mostPixels = kMostPixels);

  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();

 protected:
  Texture(int width, int height, Color fill);

 private:
  static Pixel32 Pack(Color color);
  Pixel32 At(int x, int y) const;

  int width_, height_;
  Pixel32 fill_;
  std::vector<Pixel32> pixels_;  // none while all are `fill_`
  unsigned stamp_ = 0;
  static inline unsigned lastStamp_ = 0;
};

// What a camera draws into; black until it has drawn.
class RenderTexture : public Texture {
 public:
  static Ref<RenderTexture> Take(int width, int height);
  // The texture may still be shown, but its owner has done with it.
  static void GiveBack(const Ref<RenderTexture>& texture);

 private:
  using Texture::Texture;
};

}  // namespace engine
