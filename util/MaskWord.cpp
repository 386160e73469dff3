/*
 * Loads a list of words and looks for them in texts, to mask them or just report them. WordList
 * keeps the order of the list, and shiledWordList maps a first character to indexes in it.
 * MaskWords and BlMaskWords take their words from Candidates, which also starts the loading, and
 * try them in list order. MaskWords02 and BlMaskWords02 walk the text by characters and ask
 * LongestAt at each place. CheckText tests for blank and overlong texts before it searches for
 * words.
 */
#include "util/MaskWord.h"

#include "engine/device/Web.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "util/Utf16.h"
#include "util/Worker.h"

namespace G {

static void MaskWordMask(std::string& text, std::string_view word) {
  text = text::Replaced(text, word, std::string(static_cast<std::size_t>(u16::Length(word)), '*'));
}

static std::string MaskWordFirst(std::string_view text) {  // its first character
  // Bytes of the form 10xxxxxx continue a UTF-8 character. An empty text gives an empty string;
  // any other gives at least one byte, so the loops that step by it come to an end.
  std::size_t size = 1;
  while (size < text.size() && (text[size] & 0xC0) == 0x80) ++size;
  return std::string(text.substr(0, size));
}

static void MaskWordLogFound(std::string_view word) {
  DebugUtil::log("包含敏感词汇:" + std::string(word) + ",需要进行替换", DebugUtil::INFO);
}

Routine MaskWord::LoadWordList() {
  const auto request = engine::Web::Get("maskword.txt");
  co_await request;
  text::EachPiece(request->Text(), '|', [this](std::string_view piece) {
    std::string& word = WordList.emplace_back(piece);
    if (word.find("“") != std::string::npos) {
      word = text::Replaced(word, "“", "\"");
    } else {
      word = text::Replaced(word, "，", ",");
    }
  });
  // The index is keyed by first characters, so it is built after the replacements, which can
  // change them.
  CreateDic();
  loaded_ = true;
}

void MaskWord::CreateDic() {
  for (std::size_t i = 0; i < WordList.size(); ++i) {
    // An empty piece has no first character to be found by. It still keeps its place in WordList,
    // so the indexes of the others hold.
    if (!WordList.at(i).empty()) shiledWordList[MaskWordFirst(WordList.at(i))].push_back(static_cast<int>(i));
  }
}

// The words that may occur in the text, in the order of the list: those whose first character does.
std::vector<int> MaskWord::Candidates(std::string_view text) {
  // A load that is under way isn't started again. Without a Worker nothing starts here.
  if (!loaded_ && !loading_.Running()) {
    if (const auto host = Worker::Instance()) loading_ = host->StartRoutine(LoadWordList());
  }
  std::vector<int> words;
  if (shiledWordList.empty()) return words;
  const auto add = [&](const std::string& first) {
    const auto found = shiledWordList.find(first);
    if (found != shiledWordList.end()) words.insert(words.end(), found->second.begin(), found->second.end());
  };
  // With "ab" and "*c" listed in this order, "abc" becomes "**c" and then "***", though it had no
  // asterisk at first.
  add("*");  // masking brings it in
  while (!text.empty()) {
    const std::string first = MaskWordFirst(text);
    add(first);
    text.remove_prefix(first.size());
  }
  // Back to list order; a character that occurs twice has added its words twice.
  std::sort(words.begin(), words.end());
  words.erase(std::unique(words.begin(), words.end()), words.end());
  return words;
}

std::string MaskWord::MaskWords(std::string_view t) {
  std::string text(t);
  for (const int i : Candidates(t)) {
    const std::string& word = WordList.at(i);
    if (text.find(word) == std::string::npos) continue;
    MaskWordLogFound(word);
    MaskWordMask(text, word);
    DebugUtil::log(text, DebugUtil::INFO);
  }
  return text;
}

bool MaskWord::BlMaskWords(std::string_view t) {
  for (const int i : Candidates(t)) {
    if (t.find(WordList.at(i)) == std::string_view::npos) continue;
    MaskWordLogFound(WordList.at(i));
    return true;
  }
  return false;
}

// The view returned points into WordList, not into text, so it stays usable while MaskWords02
// changes its strings.
std::string_view MaskWord::LongestAt(std::string_view text) const {
  std::string_view longest;
  const auto found = shiledWordList.find(MaskWordFirst(text));
  if (found == shiledWordList.end()) return longest;
  for (const int i : found->second) {
    const std::string& word = WordList.at(i);
    if (word.size() > longest.size() && text.starts_with(word)) longest = word;
  }
  return longest;
}

std::string MaskWord::MaskWords02(std::string_view str, int sPos) {
  const int length = u16::Length(str);
  if (length > 0 && sPos > length) {
    DebugUtil::log("起始位置超过字符串长度 默认返回空", DebugUtil::INFO);
    return {};
  }
  // Masking changes the number of bytes, so what was scanned is kept apart from what is left.
  std::string scanned = u16::Cut(str, 0, sPos), rest(str.substr(scanned.size()));
  for (std::size_t at = 0; at < rest.size();) {
    const std::string_view ahead = std::string_view(rest).substr(at), word = LongestAt(ahead);
    if (word.empty()) {
      at += MaskWordFirst(ahead).size();
      continue;
    }
    DebugUtil::log("检测到的敏感字符：" + std::string(word), DebugUtil::ERROR);
    scanned.append(rest, 0, at);
    rest.erase(0, at);
    // Both halves are masked, so the word also goes where it stands before sPos: with "ab" listed,
    // "ab ab" from 2 becomes "** **".
    MaskWordMask(scanned, word);
    MaskWordMask(rest, word);
    // rest now begins with the mask, one byte for each unit of the word; the scan goes on behind
    // it.
    at = static_cast<std::size_t>(u16::Length(word));
    DebugUtil::log("替换后的str=" + scanned + rest, DebugUtil::ERROR);
  }
  return scanned + rest;
}

bool MaskWord::BlMaskWords02(std::string_view str, int sPos) {
  if (str.empty()) return false;
  // A start beyond the end counts as a hit; one right at the end leaves nothing to search and
  // gives false.
  if (sPos > u16::Length(str)) {
    DebugUtil::log("起始位置超过字符串长度 默认返回true", DebugUtil::INFO);
    return true;
  }
  std::string_view rest = str.substr(u16::Cut(str, 0, sPos).size());
  while (!rest.empty()) {
    const std::string first = MaskWordFirst(rest);
    const std::string_view word = LongestAt(rest);
    if (!word.empty()) {
      DebugUtil::log("检测到可替换字符：temp=" + std::string(word.substr(first.size())), DebugUtil::ERROR);
      return true;
    }
    rest.remove_prefix(first.size());
  }
  return false;
}

bool MaskWord::CheckStringChinese(std::string_view text) {
  // The cast matters where char is signed, as bytes from 128 up would be negative there. An empty
  // text passes.
  return std::none_of(text.begin(), text.end(), [](char c) { return static_cast<unsigned char>(c) < 127; });
}

TextFault CheckText(std::string_view text, int most) {
  if (text::IsBlank(text)) return TextFault::Empty;
  if (u16::Length(text) > most) return TextFault::Long;
  return MaskWord::Instance().BlMaskWords(text) ? TextFault::Word : TextFault::None;
}

}  // namespace G
