#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/scene/Routine.h"
#include "util/Singleton.h"

namespace G {

// The sensitive words that players may not write. The list comes from the packed folder on first use; until then every
// text passes. Positions and lengths count 16-bit units.
class MaskWord : public Singleton<MaskWord> {
 public:
  // With an asterisk for each unit of a listed word. Words are masked in the order of the list.
  std::string MaskWords(std::string_view t);
  bool BlMaskWords(std::string_view t);

  // The same from a position on, taking the longest word at each place.
  std::string MaskWords02(std::string_view str, int sPos);
  bool BlMaskWords02(std::string_view str, int sPos);

  // No character below 127.
  static bool CheckStringChinese(std::string_view text);

 private:
  Routine LoadWordList();
  void CreateDic();
  std::vector<int> Candidates(std::string_view text);
  std::string_view LongestAt(std::string_view text) const;

  std::vector<std::string> WordList;
  std::unordered_map<std::string, std::vector<int>> shiledWordList;  // by first character
  RoutineHandle loading_;
  bool loaded_ = false;
};

enum class TextFault { None, Empty, Long, Word };
// What speaks against sending a player's text of at most so many units.
TextFault CheckText(std::string_view text, int most);

}  // namespace G
