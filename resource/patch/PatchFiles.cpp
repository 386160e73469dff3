/*
 * Turns the text lists of the content into indexes and names. Lines cuts the text, ReadLine makes
 * one bundle of a line or raises, and ReadIndex catches that, so a bad line costs itself and not
 * the list.
 */
#include "resource/patch/PatchFiles.h"

#include "config/helpers/StringUtil.h"
#include "engine/core/Files.h"
#include "util/DebugUtil.h"
#include "util/TakeLine.h"
#include "util/Text.h"

namespace G {

std::vector<std::string_view> PatchFiles::Lines(std::string_view text) {
  // The views point into the caller's text, which must outlive them.
  std::vector<std::string_view> lines;
  for (auto line = TakeLine(text); !line.empty(); line = TakeLine(text)) lines.push_back(line);
  return lines;
}

AssetBundleInfo PatchFiles::ReadLine(std::string_view line) {
  // "a.ab;ui;123;b.ab|c.ab;2048" is bundle a.ab in folder ui with checksum 123, two dependencies
  // and 2048 bytes. With fewer than five fields at() raises.
  const auto fields = StringUtil::Split(line, ';');
  AssetBundleInfo info{.name = fields.at(0), .directory = fields.at(1), .content = std::string(line)};
  for (const std::string& part : {info.name, "./" + info.directory}) engine::Files::Inside("", part);
  // Read as 64 bits, because a checksum may go up to 4294967295, beyond a signed 32-bit number.
  const std::int64_t crc = text::Long(fields.at(2));
  if (!std::in_range<std::uint32_t>(crc)) throw Fault(Fault::Kind::Range, "no checksum");
  info.crc = static_cast<std::uint32_t>(crc);
  if (!fields.at(3).empty()) info.dependencies = StringUtil::Split(fields.at(3), '|');
  const int size = text::Int(fields.at(4));
  if (size < 0) throw Fault(Fault::Kind::Range, "no size");
  info.size = static_cast<std::size_t>(size);
  return info;
}

ContentIndex PatchFiles::ReadIndex(std::string_view text) {
  ContentIndex index;
  for (const std::string_view line : Lines(text)) {
    if (line.find(';') == line.npos) continue;
    try {
      AssetBundleInfo info = ReadLine(line);
      // Copied first, since info is moved from in the call that also needs the name.
      const std::string name = info.name;
      // The first line with a name wins; later ones are logged and dropped.
      if (index.Find(name)) {
        DebugUtil::log("资源重复了!!! name:" + name, DebugUtil::ERROR);
      } else {
        index.Add(name, std::move(info));
      }
    } catch (const std::exception& error) {
      DebugUtil::log("index.txt: \"" + std::string(line) + "\": " + error.what(), DebugUtil::ERROR);
    }
  }
  return index;
}

std::vector<std::string> PatchFiles::ReadNames(std::string_view text) {
  std::vector<std::string> names;
  // Without a ";" find gives npos, and substr then takes the whole line.
  for (const std::string_view line : Lines(text)) names.emplace_back(line.substr(0, line.find(';')));
  return names;
}

std::string PatchFiles::FolderName(std::string_view channel, std::string_view version) {
  return std::string(channel) + "_" + text::Replaced(std::string(version), ".", "_");
}

}  // namespace G
