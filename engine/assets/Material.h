/*
 * Declares a shader, which is a name with a level of detail, and a material, which maps property
 * names to values of six types. The overloads of Set all go through Put, which replaces what was
 * there, and the typed getters through Get, which answers with the stored value if it has the type
 * asked for.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"

namespace engine {

class Json;
class Texture;

// A name only: the drawing knows that of the grey one.
class Shader : public Asset {
 public:
  static Ref<Shader> Find(std::string_view name);

  int detail = 100;  // the most detailed level in use
  static inline int mostDetail = 600;
  // std::less<> allows a search by string_view without making a string first.
  static inline std::set<std::string, std::less<>> keywords;  // switched on for all materials

  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();
};

// Properties by name, read back as they were set.
class Material : public Asset {
 public:
  static Ref<Material> Make(const Ref<Shader>& shader);
  // The copy has a map of its own, so setting a property on it leaves this one alone, but both
  // refer to the same shader and textures.
  Ref<Material> Copy() const { return new Material(*this); }

  // True for a value of whatever kind, so Float may still give 0 for a property that is there.
  bool Has(std::string_view property) const { return values_.contains(property); }
  void Set(std::string_view property, float value) { Put(property, value); }
  void Set(std::string_view property, Color value) { Put(property, value); }
  void Set(std::string_view property, Vector3 value) { Put(property, value); }
  void Set(std::string_view property, const Matrix& value) { Put(property, value); }
  void Set(std::string_view property, const Ref<Texture>& value) { Put(property, value); }
  void Set(std::string_view property, std::vector<Vector3> value) { Put(property, std::move(value)); }
  // 0, zeros or none when missing or of another kind.
  float Float(std::string_view property) const { return Get<float>(property); }
  Color ColorOf(std::string_view property) const { return Get<Color>(property); }
  Vector3 Vector(std::string_view property) const { return Get<Vector3>(property); }
  std::vector<Vector3> Vectors(std::string_view property) const { return Get<std::vector<Vector3>>(property); }
  Matrix MatrixOf(std::string_view property) const { return Get<Matrix>(property); }
  Ref<Texture> TextureOf(std::string_view property) const { return Get<Ref<Texture>>(property); }

  Ref<Shader> shader;
  std::set<std::string, std::less<>> keywords;
  int queue = 2000;
  Vector2 textureOffset;
  std::map<std::string, Vector2, std::less<>> textureScales;  // by property

  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();

 private:
  using Value = std::variant<float, Color, Vector3, Matrix, std::vector<Vector3>, Ref<Texture>>;
  // The new value may be of another kind: after a float and then a Color under one name, ColorOf
  // finds the colour and Float gives 0.
  void Put(std::string_view property, Value value) {
    values_.insert_or_assign(std::string(property), std::move(value));
  }
  template <class T>
  T Get(std::string_view property) const {
    const auto found = values_.find(property);
    // get_if gives null for another kind, so a missing property and a mismatched one both end at
    // T{}.
    const T* value = found == values_.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : T{};
  }

  std::map<std::string, Value, std::less<>> values_;
};

}  // namespace engine
