#pragma once

#include "engine/scene/Routine.h"
#include "util/Names.h"

namespace G {

// Plain files of the client's storage. Folder and name are joined as they are, so a folder ends with its slash.
class FileUtil {
 public:
  static std::string CreateFolder(std::string_view path, std::string_view FolderName);  // answers its path
  // Adds a line to a text, which begins with it when there is none.
  static void CreateFile(std::string_view path, std::string_view name, std::string_view info);
  static List<std::string> LoadFile(std::string_view path, std::string_view name);  // its lines; none when unreadable

  // In whole KiB of each file; 0 without the folder.
  static int GetAllFileSize(const std::string& filePath);
  static int GetFileSize(const std::string& FilePath, std::string_view FileName);

  static void DeleteFile(std::string_view path, std::string_view name);
  // These two put the slash between. False when nothing was deleted.
  static bool DeleteFiles(const std::string& path, std::string_view filesName);
  // The first `length` bytes. A file that is there already stays.
  static void CreateassetbundleFile(std::string_view path, std::string_view name, std::string_view info,
                                    std::int64_t length);

  // Keeps a download as "Model.assetbundle".
  static engine::Routine loadassetbundle(std::string url);
  // Brings the model of a stored bundle into the scene.
  static engine::Routine LoadAssetbundleFromLocal(std::string path, std::string name);

 private:
  static int KiB(std::uintmax_t size);
};

}  // namespace G
