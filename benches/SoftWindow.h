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

  struct Cost {
    double mean = 0, middle = 0, worst = 0;  // ms of processor time
  };
  // Of some frames: `step` lets the game go on by one.
  template <class Step>
  static Cost CostOf(int frames, Step&& step) {
    Cost cost;
    std::vector<double> all;
    for (int i = 0; i < frames; ++i) {
      const double start = CpuTime();
      step();
      Paint();
      const double spent = (CpuTime() - start) * 1e3;
      cost.mean += spent / frames;
      all.push_back(spent);
    }
    std::ranges::sort(all);
    cost.middle = all.at(all.size() / 2);
    cost.worst = all.back();
    return cost;
  }

 private:
  SDL_Surface* memory_;
  SDL_Renderer* renderer_;
};
