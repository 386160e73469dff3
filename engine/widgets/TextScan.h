#pragma once

#include <string_view>
#include <vector>

namespace engine {

// Reads a text as it is drawn: a character or a whole tag at a time.
class TextScan {
 public:
  TextScan(std::string_view text, float size, bool tags) : text_(text), size_(size), tags_(tags) {}
  bool Next();                          // false at the end
  float Size() const { return size_; }  // of the font, as the tags so far say

  std::size_t begin = 0, end = 0;  // of the piece, in bytes
  int units = 0;                   // of 16 bits: places that it takes in the text
  float width = 0;
  bool tag = false, blank = false, narrow = false, endsLine = false;

 private:
  bool ReadTag();
  void TakeSize(std::string_view tag);

  std::string_view text_;
  float size_;
  std::vector<float> outer_;  // sizes that come back
  bool tags_;
};

struct TextLine {
  std::size_t end;  // in bytes
  float width;
  float size = 0;  // of its largest character
};

// Fills lines as wide as `most`, if need be. Words of narrow characters stay whole where they can.
void BreakLines(std::string_view text, float size, bool tags, float most, std::vector<TextLine>& lines);

}  // namespace engine
