/*
 * Creates, reads, measures and deletes files, and fetches asset bundles to store or show them.
 * Most methods take a folder and a name and simply put them together. Failures are reported in
 * different ways: by exceptions, by none or false, or, in the two routines, by ending early.
 */
#include "util/FileUtil.h"

#include <filesystem>
#include <fstream>

#include "engine/assets/Bundle.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Web.h"
#include "engine/scene/SceneNode.h"
#include "util/Text.h"

namespace G {

// Adds no separator, so the path has to end with one unless the caller puts it in.
static std::string FileUtilJoin(std::string_view path, std::string_view name) { return std::string(path).append(name); }

std::string FileUtil::CreateFolder(std::string_view path, std::string_view FolderName) {
  const std::string folder = FileUtilJoin(path, FolderName);
  std::filesystem::create_directories(folder);
  return folder;
}

void FileUtil::CreateFile(std::string_view path, std::string_view name, std::string_view info) {
  const std::string file = FileUtilJoin(path, name);
  // Appends, so calling it again for the same file adds another line.
  std::ofstream out(file, std::ios::binary | std::ios::app);
  // The flush brings out write errors while they can still be raised.
  if (!out.write(info.data(), static_cast<std::streamsize>(info.size())).put('\n').flush()) {
    throw Fault("can't write " + file);
  }
}

// None when the file can't be read. Lines may end in "\n" or "\r\n".
List<std::string> FileUtil::LoadFile(std::string_view path, std::string_view name) {
  const auto content = engine::Files::Read(FileUtilJoin(path, name));
  if (!content) return nullptr;
  std::vector<std::string> lines;
  text::EachPiece(*content, '\n', [&](std::string_view line) {
    if (line.ends_with('\r')) line.remove_suffix(1);
    lines.emplace_back(line);
  });
  if (lines.back().empty()) lines.pop_back();  // behind the last line end
  return lines;
}

// Rounds down: 1535 bytes are 1 KiB.
int FileUtil::KiB(std::uintmax_t size) {
  const std::uintmax_t whole = size / 1024;
  if (!std::in_range<int>(whole)) throw Fault(Fault::Kind::Range, "size is out of range");
  return static_cast<int>(whole);
}

int FileUtil::GetAllFileSize(const std::string& filePath) {
  if (!std::filesystem::is_directory(filePath)) return 0;
  std::uintmax_t sum = 0;  // in bytes, of whole KiB
  for (const auto& entry : std::filesystem::recursive_directory_iterator(filePath)) {
    // Each file is rounded down before it is added, so two files of 1900 bytes count as 2 KiB, not
    // 3.
    if (entry.is_regular_file()) sum += entry.file_size() / 1024 * 1024;
  }
  return KiB(sum);
}

int FileUtil::GetFileSize(const std::string& FilePath, std::string_view FileName) {
  if (!std::filesystem::is_directory(FilePath)) return 0;
  // Raises when the folder exists but the file does not.
  return KiB(std::filesystem::file_size(FileUtilJoin(FilePath, FileName)));
}

void FileUtil::DeleteFile(std::string_view path, std::string_view name) {
  std::filesystem::remove(FileUtilJoin(path, name));
}

bool FileUtil::DeleteFiles(const std::string& path, std::string_view filesName) {
  const std::string file = FileUtilJoin(path + "/", filesName);
  // With an error code the calls don't throw; a missing file, a folder or a failed removal gives
  // false.
  std::error_code error;
  return std::filesystem::is_regular_file(file, error) && std::filesystem::remove(file, error);
}

void FileUtil::CreateassetbundleFile(std::string_view path, std::string_view name, std::string_view info,
                                     std::int64_t length) {
  const std::string file = FileUtilJoin(std::string(path) + "//", name);
  // An existing file is kept as it is, whatever the new content.
  if (std::filesystem::exists(file)) return;
  // std::cmp_greater compares signed with unsigned by value.
  if (length < 0 || std::cmp_greater(length, info.size())) {
    throw Fault(Fault::Kind::Range, "no " + std::to_string(length) + " bytes for " + file);
  }
  engine::Files::Write(file, info.substr(0, static_cast<std::size_t>(length)));
}

// Takes the address by value, since a coroutine can outlive its caller's string. After a failed
// request nothing is written.
engine::Routine FileUtil::loadassetbundle(std::string url) {
  const auto request = engine::Web::Get(url, {}, engine::Web::kMostContent);
  co_await request;
  if (!request->Error().empty()) co_return;
  const std::string& bytes = request->Bytes();
  CreateassetbundleFile(engine::App::Persistent(), "Model.assetbundle", bytes, std::ssize(bytes));
}

engine::Routine FileUtil::LoadAssetbundleFromLocal(std::string path, std::string name) {
  const auto request = engine::Bundle::OpenAsync(path + "/" + name);
  co_await request;
  const auto bundle = request->Result();
  if (!bundle) co_return;
  for (const std::string& asset : bundle->Names()) {
    const auto model = bundle->Asset<SceneNode>(asset);
    if (!model) continue;
    // Stops after the first asset that loads as a SceneNode; others are skipped.
    SceneNode::Copy(model);
    co_return;
  }
}

}  // namespace G
