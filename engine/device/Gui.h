#pragma once

#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// What a component asks for in its DebugGui hook. Kept for one frame; of it only pictures are seen, over all else.
class Gui {
 public:
  struct Call {
    Rect area;
    std::string text;
    int fontSize = 0;           // 0: the usual one
    Color tint = Color::Clear;  // of a picture
  };

  static void Label(const Rect& area, std::string text, int fontSize = 0);
  static void Picture(const Rect& area, const Color& tint);
  // True in the frame after a test has pressed it.
  static bool Button(const Rect& area, std::string text);

  static const std::vector<Call>& Calls() { return calls_; }
  static void Press(std::string text) { pressing_ = std::move(text); }

 private:
  friend class FrameHooks;
  static void Begin();

  static inline std::vector<Call> calls_;
  static inline std::string pressing_, pressed_;
};

}  // namespace engine
