#include "engine/assets/Material.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Texture.h"
#include "engine/core/Json.h"

namespace engine {

Ref<Shader> Shader::Find(std::string_view name) {
  if (name.empty()) return nullptr;
  // Each call makes a new object, so two shaders found by the same name are equal in name but not
  // in identity.
  const Ref<Shader> shader = new Shader;
  shader->name = name;
  return shader;
}

Ref<Object> Shader::Read(const Json&) { return Ref<Shader>(new Shader); }
Ref<Object> Shader::Invent() { return Ref<Shader>(new Shader); }

Ref<Material> Material::Make(const Ref<Shader>& shader) {
  const Ref<Material> material = new Material;
  material->shader = shader;
  return material;
}

// {"material": name of the shader, "values": {property: number, colour, vector or path of a texture}}
Ref<Object> Material::Read(const Json& record) {
  const Ref<Material> material = Make(Shader::Find(record.At("material").Text()));
  const Json* values = record.Find("values");
  if (!values) return material;
  for (const auto& [property, value] : values->Members()) {
    if (value.kind() == Json::Kind::Text) {
      material->Set(property, Assets::Load<Texture>(value.Text()));
    } else if (value.kind() != Json::Kind::List) {
      // What is neither text nor a list is read as a number. Of the lists, [1, 0, 0, 1] has four
      // parts and becomes a Color, [0, 2, 0] a Vector3.
      material->Set(property, value.As<float>());
    } else if (const auto parts = value.As<std::vector<float>>(); parts.size() == 4) {
      material->Set(property, Color{parts[0], parts[1], parts[2], parts[3]});
    } else {
      material->Set(property, Vector3{value.At(0).As<float>(), value.At(1).As<float>(), value.At(2).As<float>()});
    }
  }
  return material;
}

Ref<Object> Material::Invent() { return Make(Shader::Find("Standard")); }

}  // namespace engine
