/*
 * Holds the pixels of a texture, reads and changes them, blends between them and converts them
 * from and to PNG. A texture of a single colour stores just fill_; pixels_ stays empty until
 * SetPixel or SetPixels fills it, so code that reads pixels has to deal with both states. SetPixel
 * and SetPixels take a new stamp from a counter that all textures share.
 */
#include "engine/assets/Texture.h"

#include <png.h>

#include "engine/core/Base64.h"
#include "engine/core/Json.h"

namespace engine {

Texture::Texture(int width, int height, Color fill) : width_(width), height_(height), fill_(Pack(fill)) {
  if (width < 1 || height < 1 || width > 16384 || height > 16384) throw Fault(Fault::Kind::Range, "texture size");
}

Ref<Texture> Texture::Make(int width, int height, Color fill) { return new Texture(width, height, fill); }

Ref<Texture> Texture::FromPng(std::string_view bytes, std::int64_t mostPixels) {
  // The single pixel is a placeholder: LoadPng replaces it and the size with those of the picture.
  const Ref<Texture> texture = Make(1, 1);
  return texture->LoadPng(bytes, mostPixels) ? texture : nullptr;
}

Texture::Pixel32 Texture::Pack(Color color) {
  // Adding 0.5 makes the cast round to the nearest: 0.5 gives 127.5 + 0.5 = 128, and 1 gives
  // 255.5, cut to 255.
  const auto byte = [](float part) { return static_cast<std::uint8_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
  return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

Texture::Pixel32 Texture::At(int x, int y) const {
  if (pixels_.empty()) return fill_;
  // Sample counts on this clamping, as it asks for pixels one step beyond the edges.
  x = std::clamp(x, 0, width_ - 1);
  y = std::clamp(y, 0, height_ - 1);
  return pixels_[static_cast<std::size_t>(y) * width_ + x];
}

Color Texture::Pixel(int x, int y) const {
  const Pixel32 pixel = At(x, y);
  return Color{pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, pixel[3] / 255.0f};
}

void Texture::SetPixel(int x, int y, Color color) {
  // Comes first, so that a write outside neither allocates the pixels nor changes the stamp.
  if (x < 0 || y < 0 || x >= width_ || y >= height_) return;
  // The first write spreads the fill over all pixels, since from here on At no longer looks at
  // fill_.
  if (pixels_.empty()) pixels_.assign(static_cast<std::size_t>(width_) * height_, fill_);
  pixels_[static_cast<std::size_t>(y) * width_ + x] = Pack(color);
  stamp_ = ++lastStamp_;
}

// At finds its pixel by the new size, so there must be width * height pixels, or none to fall back
// on fill_.
std::vector<Texture::Pixel32> Texture::SetPixels(int width, int height, std::vector<Pixel32> pixels) {
  width_ = width;
  height_ = height;
  stamp_ = ++lastStamp_;
  return std::exchange(pixels_, std::move(pixels));
}

Color Texture::Sample(float u, float v) const {
  // Pixel centres lie at halves. In a texture 4 wide, u = 0.5 gives x = 1.5, an even blend of
  // pixels 1 and 2. At u = 0, x is -0.5 and floor gives -1, where a cast alone would give 0 and a
  // negative weight.
  const float x = std::clamp(u, 0.0f, 1.0f) * width_ - 0.5f, y = std::clamp(v, 0.0f, 1.0f) * height_ - 0.5f;
  const int left = static_cast<int>(std::floor(x)), low = static_cast<int>(std::floor(y));
  const Color below = Lerp(Pixel(left, low), Pixel(left + 1, low), x - left);
  const Color above = Lerp(Pixel(left, low + 1), Pixel(left + 1, low + 1), x - left);
  return Lerp(below, above, y - low);
}

std::string Texture::Png() const {
  const auto pixels =
      pixels_.empty() ? std::vector<Pixel32>(static_cast<std::size_t>(width_) * height_, fill_) : pixels_;
  png_image image{.version = PNG_IMAGE_VERSION,
                  .width = static_cast<png_uint_32>(width_),
                  .height = static_cast<png_uint_32>(height_),
                  .format = PNG_FORMAT_RGBA,
                  .flags = PNG_IMAGE_FLAG_FAST};
  // A negative stride tells libpng that the first row in memory is the bottom one, as PNG itself
  // starts at the top. It counts channels, four for each pixel.
  const int bottomUp = -4 * width_;
  // Room for the largest possible result; the call puts the true length into size, and the string
  // is cut to that.
  std::string bytes(PNG_IMAGE_PNG_SIZE_MAX(image), '\0');
  png_alloc_size_t size = bytes.size();
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), bottomUp, nullptr))
    throw Fault(std::string("PNG: ") + image.message);
  bytes.resize(size);
  return bytes;
}

bool Texture::LoadPng(std::string_view bytes, std::int64_t mostPixels) {
  png_image image{.version = PNG_IMAGE_VERSION};
  // Frees what libpng holds on every way out, including the early returns after the header was
  // read.
  const std::unique_ptr<png_image, decltype(&png_image_free)> owner(&image, &png_image_free);
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return false;
  // The header alone gives the size, so a picture that is too large is refused before memory is
  // taken for its pixels.
  if (image.width > 8192 || image.height > 8192 || std::int64_t{image.width} * image.height > mostPixels) return false;
  image.format = PNG_FORMAT_RGBA;
  std::vector<Pixel32> pixels(static_cast<std::size_t>(image.width) * image.height);
  if (!png_image_finish_read(&image, nullptr, pixels.data(), -4 * static_cast<int>(image.width), nullptr)) return false;
  // The picture was read into a separate vector, so the texture changes only once nothing can fail
  // any more.
  SetPixels(static_cast<int>(image.width), static_cast<int>(image.height), std::move(pixels));
  return true;
}

Ref<Object> Texture::Read(const Json& record) {
  if (const Json* png = record.Find("png")) {
    const Ref<Texture> texture = FromPng(Base64::Decode(png->Text()));
    if (!texture) throw Fault(Fault::Kind::Format, "png: no picture");
    return texture;
  }
  const Json& size = record.At("size");
  return Make(size.At(0).As<int>(), size.At(1).As<int>());
}

Ref<Object> Texture::Invent() { return Make(64, 64); }

Ref<RenderTexture> RenderTexture::Take(int width, int height) { return new RenderTexture(width, height, Color::Black); }

void RenderTexture::GiveBack(const Ref<RenderTexture>&) {}

}  // namespace engine
