/*
 * Saves the screen for a person to look at, or films a camera to tell whether there is anything in
 * its picture.
 */
#include "tests/Picture.h"

#include <algorithm>
#include <span>

#include "engine/draw/SceneView.h"
#include "standin/Album.h"

void Picture(const std::string& name) {
  if (const char* folder = std::getenv("PICTURES")) Album(folder).Take(name);
}

bool SeesAnything(const engine::Camera& camera) {
  constexpr int kSide = 256;
  std::uint64_t seen = 0;
  // The span covers 256 * 256 pixels.
  const std::span film(engine::SceneView::Film(camera, kSide, kSide, seen), kSide * kSide);
  return std::ranges::any_of(film, [](std::uint32_t pixel) { return pixel != 0; });
}
