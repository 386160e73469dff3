/*
 * Reads built-in text files from the content folder and finds assets by path and type.
 */
#include "engine/Assets.h"

#include <fstream>

#include "engine/Engine.h"
#include "engine/TemplateFile.h"

namespace engine {

std::optional<std::string> Assets::ResourceText(std::string_view path) {
  std::ifstream file(Engine::Current().options().content + "/resources/" + std::string(path) + ".json");
  if (!file) return std::nullopt;
  // An empty file gives an empty string; nullopt is kept for one that can't be opened.
  return std::string(std::istreambuf_iterator<char>(file), {});
}

Ref<Object> Assets::Find(std::string_view path, const std::type_info& type) {
  // SceneNode is the one type served here; any other gives an empty reference.
  if (type == typeid(SceneNode)) return TemplateFile::Prototype(path);
  return {};
}

}  // namespace engine
