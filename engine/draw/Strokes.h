#pragma once

#include <SDL2/SDL.h>

#include <cstdint>
#include <vector>

namespace engine {

// What the frame of a window is painted with. Most of it is as in the last frame, which the window's memory still
// holds: only where something differs is painted anew.
class Strokes {
 public:
  struct Stroke {
    enum class Kind { Fill, Cover, Paste, Shape };

    Kind kind = Kind::Fill;
    SDL_Texture* texture = nullptr;
    unsigned stamp = 0;  // of the texture's pixels
    SDL_Rect from{};
    SDL_FRect to{};
    SDL_Color color{};
    bool solid = false;         // nothing below it is seen
    SDL_Rect clip{}, bounds{};  // what it reaches
    std::vector<SDL_Vertex> corners;
    std::vector<int> indices;
  };

  ~Strokes();

  // Of another size, or after the window has lost its memory, all is painted.
  void Begin(int width, int height);
  void Forget() { lost_ = true; }
  bool IsOpen() const { return open_; }

  void Clip(const SDL_Rect* area);
  void Add(Stroke stroke);
  // All of the window, with rows of pixels from the top.
  void Cover(SDL_Renderer* renderer, const std::uint32_t* pixels);
  // With those of the last frame. While a window hides much of them, every third frame brings new ones: false.
  bool CoverAgain();

  // At once, before a texture goes that this frame still needs.
  void Flush(SDL_Renderer* renderer);
  void End(SDL_Renderer* renderer);

 private:
  static constexpr int kTile = 32;  // pixels

  // By tile, the last stroke that covers all of it: what comes before isn't seen there.
  using Floors = std::vector<std::size_t>;

  void AddCover();
  Floors FloorsOf(const std::vector<Stroke>& strokes) const;
  void Mark(const SDL_Rect& area, std::size_t stroke, const Floors& floors);
  std::size_t Find(std::size_t stroke, std::size_t old) const;
  void Compare();
  struct Area {
    SDL_Rect at;
    std::size_t floor;
  };
  std::vector<Area> Marked() const;
  void Paint(SDL_Renderer* renderer, const Area& area) const;

  int width_ = 0, height_ = 0, columns_ = 0, rows_ = 0;
  bool open_ = false, lost_ = true;
  SDL_Rect clip_{};
  std::vector<Stroke> now_, last_;
  std::vector<std::uint64_t> sums_, lastSums_;
  Floors floors_, lastFloors_;
  std::vector<char> marks_;    // by tile
  std::vector<char> renewed_;  // the same of what covers the window
  std::vector<std::uint32_t> covered_;
  SDL_Texture* cover_ = nullptr;
  std::size_t seen_ = 0;  // tiles of the last cover
  int kept_ = 0;          // frames since it was renewed
};

}  // namespace engine
