/*
 * Names the canvas layers by number, 100 apart, so values in between stay free.
 */
#pragma once

namespace G {

enum class CanvasLayerOption {
  CachePool = 0,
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
  Temp = 1100,
};

}  // namespace G
