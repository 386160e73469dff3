#pragma once

#include "engine/core/EnumNames.h"

namespace G {

// The layers that windows lie on, back to front. The main scene has a canvas for each, of the member's name.
enum class CanvasLayerOption {
  CachePool = 0,  // survives the closing of all windows
  Dynamic = 100,
  Main = 200,
  Game = 300,
  Window = 400,
  System = 500,
  Overlay = 600,
  UIEffect = 700,
  UIMask = 800,
  Loading = 900,
  Quit = 1000,
  Temp = 1100,  // never drawn: pages load here before they move into their host
};

constexpr auto EnumTable(CanvasLayerOption) {
  using enum CanvasLayerOption;
  return std::to_array<engine::EnumEntry<CanvasLayerOption>>({{CachePool, "CachePool"},
                                                              {Dynamic, "Dynamic"},
                                                              {Main, "Main"},
                                                              {Game, "Game"},
                                                              {Window, "Window"},
                                                              {System, "System"},
                                                              {Overlay, "Overlay"},
                                                              {UIEffect, "UIEffect"},
                                                              {UIMask, "UIMask"},
                                                              {Loading, "Loading"},
                                                              {Quit, "Quit"},
                                                              {Temp, "Temp"}});
}

}  // namespace G
