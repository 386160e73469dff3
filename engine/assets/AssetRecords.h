#pragma once

#include <typeinfo>

#include "engine/core/Json.h"

namespace engine {

// How the records of content files and bundles become objects: texts, assets, or the nodes of a template.
class AssetRecords {
 public:
  using Reader = std::function<Ref<Object>(const Json& record)>;

  // A template is built once for each source and name and kept until it is dropped or the engine ends.
  static Ref<Object> Build(const Json& record, std::string_view name, std::string_view source);
  static void DropTemplates(std::string_view source);
  // An object of the asked type, none for texts, tables and templates. The bundle's name tells the type when only
  // "any object" was asked for; without one it is a model.
  static Ref<Object> Invent(const std::type_info& type, std::string_view name, std::string_view source);
  // A class for records that carry its name.
  static void Add(std::string_view className, Reader read);
};

}  // namespace engine
