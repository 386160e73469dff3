#pragma once

#include <SDL2/SDL.h>

#include "benches/Bench.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ScreenPainter.h"

// A window without a graphics card, which all is painted into as long as it lives.
class SoftWindow {
 public:
  SoftWindow(int width, int height)
      : memory_(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)),
        renderer_(SDL_CreateSoftwareRenderer(memory_)) {
    engine::Painter::UseWindow(renderer_);
  }
  ~SoftWindow() {
    engine::Painter::UseWindow(nullptr);
    SDL_DestroyRenderer(renderer_);
    SDL_FreeSurface(memory_);
  }
  SoftWindow(const SoftWindow&) = delete;

  static void Paint() {
    auto& painter = engine::Painter::Current();
    painter.BeginWindow();
    engine::ScreenPainter::Draw();
    painter.End();
  }

  // The processor time of a frame in ms, on the average of some: `step` lets the game go on by one.
  template <class Step>
  static double Cost(int frames, Step&& step) {
    const double start = CpuTime();
    for (int i = 0; i < frames; ++i) {
      step();
      Paint();
    }
    return (CpuTime() - start) * 1e3 / frames;
  }

 private:
  SDL_Surface* memory_;
  SDL_Renderer* renderer_;
};
