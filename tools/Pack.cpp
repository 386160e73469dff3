#include <zlib.h>

#include <cstdio>
#include <filesystem>

#include "engine/Files.h"
#include "engine/Json.h"

// pack CONTENT TARGET: makes the packed folder of the client out of the repository's content. A folder in bundles/
// becomes one bundle, each file in it an asset; files of configuration bundles stay texts. All in packed/ is copied.
namespace {

namespace fs = std::filesystem;
using engine::Files;
using engine::Json;

std::vector<fs::path> Entries(const fs::path& folder) {
  std::vector<fs::path> entries;
  if (!fs::exists(folder)) return entries;
  for (const auto& entry : fs::directory_iterator(folder)) entries.push_back(entry.path());
  std::ranges::sort(entries);
  return entries;
}

std::string Bundle(const fs::path& folder) {
  const bool texts = folder.filename().string().starts_with("config_");
  Json assets = Json::Object();
  for (const fs::path& file : Entries(folder)) {
    const std::string bytes = Files::Read(file).value();
    assets.Set(file.stem().string(), texts ? Json(bytes) : Json::Parse(bytes, file.string()));
  }
  return assets.Write();
}

void Pack(const fs::path& content, const fs::path& target) {
  fs::remove_all(target);
  fs::create_directories(target);
  fs::copy(content / "packed", target, fs::copy_options::recursive);
  std::string index;
  for (const fs::path& folder : Entries(content / "bundles")) {
    const std::string name = folder.filename().string() + ".bundle", bytes = Bundle(folder);
    const auto crc = crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
    Files::Write(target / "bundles" / name, bytes);
    index += name + ";bundles;" + std::to_string(crc) + ";;" + std::to_string(bytes.size()) + "\n";
  }
  Files::Write(target / "index.txt", index);
}

}  // namespace

int main(int argc, char** argv) {
  try {
    if (argc != 3) throw engine::Fault("pack CONTENT TARGET");
    Pack(argv[1], argv[2]);
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
