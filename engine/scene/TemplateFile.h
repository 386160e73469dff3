#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Json.h"
#include "engine/scene/SceneNode.h"

namespace engine {

struct Siblings;

// Builds nodes from template and scene files. A file says only what no declaration says: the parts that the
// components declare are made where the file lacks them.
class TemplateFile {
 public:
  // The root of the template at this path carries this class, with or without a file.
  static void Claim(std::string path, const ClassInfo& info, const char* sourceFile);
  // The claimed paths, each with the source file that claimed it first.
  static const std::map<std::string, const char*>& Claimed();
  // The nodes to copy; built on first use, none when there is neither file nor class.
  static Ref<SceneNode> Prototype(std::string_view path);
  // From a text that lies in a bundle. The caller owns the tree.
  static SceneNode& Build(const Json& file, std::string_view name, std::string_view source);
  static std::vector<SceneNode*> BuildScene(const Json& file, std::string_view source);
  // The node below, made with all on the way when missing. "#2" after a name means the second of that name.
  static SceneNode& NodeAt(SceneNode& from, std::string_view path);
  static void Clear();
  // Called with each template once it is whole, before the first copy; until the engine ends.
  using Built = std::function<void(SceneNode& root, std::string_view path)>;
  static void WhenBuilt(Built act);

 private:
  struct Values {
    Component* component;
    const Json* json;
  };
  explicit TemplateFile(SceneNode& root) : root_(root) {}
  static void PutBefore(SceneNode& named, Siblings& siblings);
  static std::unique_ptr<SceneNode> MakeRoot(const Json& file, std::string_view name);
  static SceneNode& CopyOf(const std::string& path, std::string_view name);
  void Read(const Json& file);
  void ReadNode(std::string_view path, const Json& entry);
  void ReadClass(SceneNode& node, const std::string& name, const Json& entry);
  static bool ReadPlace(SceneNode& node, const std::string& key, const Json& value);
  void Finish();

  SceneNode& root_;
  std::vector<Values> components_;
};

}  // namespace engine
