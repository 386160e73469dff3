#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>

#include "engine/assets/Texture.h"

namespace engine {

class Tone;

// The pictures of an MP4 file, decoded a few ahead of who shows them. The pool does the work, so no frame waits for it.
class Film : public std::enable_shared_from_this<Film> {
 public:
  struct Frame {
    double from = 0;  // seconds since the first one
    int width = 0, height = 0;
    std::vector<Texture::Pixel32> pixels;
  };

  explicit Film(std::string path);
  ~Film();

  // The last frame that has become due since the last call. A virtual clock waits until it is decoded.
  std::optional<Frame> Take(double seconds);
  // Takes back the memory of one that has been seen.
  void GiveBack(std::vector<Texture::Pixel32> pixels);
  // Whether the last frame has been seen, too.
  bool IsOver(double seconds);
  // What broke it off; empty at its proper end.
  std::string Broken();

  // None for a silent film.
  static std::unique_ptr<Tone> Sound(const std::string& path);

 private:
  class Pictures;
  void Fill();

  std::string path_;
  std::unique_ptr<Pictures> pictures_;  // of the job that fills
  std::mutex mutex_;                    // of the rest
  std::condition_variable filled_;
  std::deque<Frame> ahead_;
  std::vector<std::vector<Texture::Pixel32>> spare_;
  double now_ = 0, until_ = 0;  // until_: the end of the last decoded frame
  bool filling_ = false, over_ = false;
  std::string broken_;
};

}  // namespace engine
