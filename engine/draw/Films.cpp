/*
 * Keeps pictures of what cameras draw into textures, one for each texture, size and greyness asked
 * for. `Find` looks up the camera, asks `SceneView::Film` for pixels and hands them to `Show`,
 * which notes the part with something on it and writes the picture. `Age` counts up what `Find`
 * sets back to 0, so a roll that isn't asked for goes after a while; a film's pointer holds until
 * then or until `Clear`.
 */
#include "engine/draw/Films.h"

#include "engine/assets/Texture.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SceneView.h"
#include "engine/space/Camera.h"

namespace engine {

struct Films::Roll {
  std::uint64_t seen = 0;
  int unused = 0;  // frames
  Film film;

  // By the height, too: where a texture was, the next one may have another shape.
  static std::map<std::tuple<const Texture*, int, int, bool>, Roll> all;

  void Show(const std::uint32_t* pixels, int width, int height, bool grey);
};

std::map<std::tuple<const Texture*, int, int, bool>, Films::Roll> Films::Roll::all;

std::uint32_t Films::Grey(std::uint32_t pixel) {
  // The weights add up to 256, so white stays 255; the product below puts the light into all three
  // colours.
  const std::uint32_t light = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 151 + (pixel & 255) * 28) >> 8;
  return (pixel & 0xff000000) | light * 0x010101;
}

void Films::Roll::Show(const std::uint32_t* pixels, int width, int height, bool grey) {
  int left = width, right = 0, top = height, bottom = 0;
  for (int y = 0; y < height; ++y) {
    const auto* const row = pixels + static_cast<std::size_t>(y) * static_cast<std::size_t>(width);
    int first = 0, end = width;
    while (first < width && row[first] == 0) ++first;
    if (first == width) continue;
    while (row[end - 1] == 0) --end;
    std::tie(left, right) = std::pair(std::min(left, first), std::max(right, end));
    std::tie(top, bottom) = std::pair(std::min(top, y), y + 1);
  }
  // `right` is still 0 if no row had anything; dropping the picture tells callers that there is
  // nothing to see.
  if (right == 0) return film.picture.reset();
  film.part = {static_cast<float>(left), static_cast<float>(top), static_cast<float>(right - left),
               static_cast<float>(bottom - top)};
  if (!film.picture) film.picture = std::make_unique<Picture>(width, height);
  if (!grey) return film.picture->Write(pixels);
  std::vector<std::uint32_t> faded(pixels, pixels + static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
  for (std::uint32_t& pixel : faded) pixel = Grey(pixel);
  film.picture->Write(faded.data());
}

const Films::Film* Films::Find(const Texture& texture, int width, bool grey) {
  const auto cameras = Camera::All();
  const auto films = [&](const Ref<Camera>& camera) { return camera->target.Get() == &texture; };
  const auto camera = std::ranges::find_if(cameras, films);
  if (camera == cameras.end()) return nullptr;
  width = std::max(width, 1);
  const int height = std::max(width * texture.Height() / texture.Width(), 1);
  Roll& roll = Roll::all[{&texture, width, height, grey}];
  roll.unused = 0;
  // Null leaves the roll's picture as it was.
  if (const auto* pixels = SceneView::Film(**camera, width, height, roll.seen)) roll.Show(pixels, width, height, grey);
  return &roll.film;
}

void Films::Age(int mostUnused) {
  for (auto each = Roll::all.begin(); each != Roll::all.end();) {
    // `erase` returns the next entry, so the loop goes on without touching the removed one.
    each = ++each->second.unused > mostUnused ? Roll::all.erase(each) : std::next(each);
  }
}

void Films::Clear() { Roll::all.clear(); }

}  // namespace engine
