/*
 * Turns a JSON record into an object, or makes one up when there is no record. Build tests the
 * form of the record in a fixed order: text, "bytes", "record", then the member names in the
 * AssetKind table; what is left is a template. Invent goes through the same table by type, or by
 * the words in the bundle's name. Both may end in BundledTemplate, which keeps one node for each
 * source and name until DropTemplates or the engine's end.
 */
#include "engine/assets/AssetRecords.h"

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/assets/AudioClip.h"
#include "engine/assets/Font.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/Texture.h"
#include "engine/core/Base64.h"
#include "engine/core/Files.h"
#include "engine/core/Lacks.h"
#include "engine/core/PlainText.h"
#include "engine/motion/AnimatorController.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/scene/TemplateFile.h"

namespace engine {

// The order of the rows counts, as the first match wins. Build takes the first of the two "states"
// rows for every such record; the second lets Invent find AnimatorOverrideController by its type.
struct AssetKind {
  std::string_view key;   // the member that only its records have
  std::string_view word;  // in the names of the bundles that hold this kind
  const std::type_info& type;
  Ref<Object> (*read)(const Json& record);
  Ref<Object> (*invent)();  // none: isn't made up

  static std::span<const AssetKind> All() {
    static const AssetKind kinds[] = {
        {"length", "audio", typeid(AudioClip), &AudioClip::Read, &AudioClip::Invent},
        {"font", "font", typeid(Font), &Font::Read, &Font::Invent},
        {"material", "mat", typeid(Material), &Material::Read, &Material::Invent},
        {"shader", "shader", typeid(Shader), &Shader::Read, &Shader::Invent},
        {"sprites", "atlas", typeid(SpriteAtlas), &SpriteAtlas::Read, &SpriteAtlas::Invent},
        {"sprite", "sprite", typeid(Sprite), [](const Json& record) { return Sprite::Read(record.At("sprite")); },
         &Sprite::Invent},
        {"states", "animator", typeid(AnimatorController), &AnimatorController::Read, &AnimatorController::Invent},
        {"states", "animator", typeid(AnimatorOverrideController), &AnimatorController::Read,
         &AnimatorController::Invent},
        {"texture", "texture", typeid(Texture), [](const Json& record) { return Texture::Read(record.At("texture")); },
         &Texture::Invent},
        {"video", "video", typeid(VideoClip), [](const Json& record) { return VideoClip::Read(record.At("video")); },
         nullptr},
    };
    return kinds;
  }
};

// A plain static, unlike the templates below: classes given to Add stay known when an engine ends.
static std::map<std::string, AssetRecords::Reader, std::less<>> recordClasses;
static EngineStatic<std::map<std::pair<std::string, std::string>, std::unique_ptr<SceneNode>>>
    bundledTemplates;  // by source, name

// The map owns the node. For a known source and name the record is ignored, so a changed one takes
// effect only after DropTemplates. If Build raises, the entry stays empty and the next call tries
// again.
static Ref<SceneNode> BundledTemplate(const Json& record, std::string_view name, std::string_view source) {
  auto& node = (*bundledTemplates)[{std::string(source), std::string(name)}];
  if (!node) node.reset(&TemplateFile::Build(record, name, source));
  return node.get();
}

void AssetRecords::DropTemplates(std::string_view source) {
  std::erase_if(*bundledTemplates, [&](const auto& entry) { return entry.first.first == source; });
}

void AssetRecords::Add(std::string_view className, Reader read) {
  recordClasses.insert_or_assign(std::string(className), std::move(read));
}

Ref<Object> AssetRecords::Build(const Json& record, std::string_view name, std::string_view source) {
  // Only assets get the name here; an object of another class passes through unchanged.
  const auto named = [&](const Ref<Object>& object) {
    if (auto* asset = dynamic_cast<Asset*>(object.Get())) asset->name = name;
    return object;
  };
  if (record.kind() == Json::Kind::Text) {
    return named(Ref<TextAsset>(new TextAsset(PlainText::Out(record.Text()))));  // a file of ours
  }
  if (const Json* bytes = record.Find("bytes")) {
    return named(Ref<TextAsset>(new TextAsset(Base64::Decode(bytes->Text()))));
  }
  if (const Json* className = record.Find("record")) {
    // An unknown class raises here instead of falling through to the template at the end.
    const auto found = recordClasses.find(className->Text());
    if (found == recordClasses.end()) throw Fault(Fault::Kind::Format, "no record class " + className->Text());
    return named(found->second(record));
  }
  for (const AssetKind& kind : AssetKind::All()) {
    if (record.Find(kind.key)) return named(kind.read(record));
  }
  return BundledTemplate(record, name, source);
}

Ref<Object> AssetRecords::Invent(const std::type_info& type, std::string_view name, std::string_view source) {
  std::string_view bundle = Files::NameOf(source);
  // A bundle that is named after a path lies in a folder, which bears its kind.
  const auto folder = Files::NameOf(Files::FolderOf(source));
  // Without a dot rfind gives npos and the whole name stays; "ui_atlas.bin" becomes "ui_atlas".
  bundle = folder.find("_bundle_") != folder.npos ? folder : bundle.substr(0, bundle.rfind('.'));
  // The added underscores make only whole words match: "ui_atlas" is searched as "_ui_atlas_" and
  // holds "atlas", while "ui_atlases" doesn't.
  const auto holds = [&](std::string_view word) {
    return ("_" + std::string(bundle) + "_").find("_" + std::string(word) + "_") != std::string::npos;
  };
  const bool any = type == typeid(Object) || type == typeid(Asset);
  if (holds("config") || holds("scene")) return nullptr;
  // Sounds of our own serve every bundle.
  if (!source.empty() && (any ? holds("audio") : type == typeid(AudioClip))) {
    // This load may come back to Invent through Assets::Read, but then with an empty source, which
    // skips this branch. Without that test a missing sound would recurse forever.
    return Assets::Load<AudioClip>("Sound/" + std::string(name));
  }
  for (const AssetKind& kind : AssetKind::All()) {
    // For a general type the first row whose word is in the bundle's name decides, so
    // "a_mat_texture" gives a Material. Otherwise the type must be exactly that of the row.
    if (any ? !holds(kind.word) : kind.type != type) continue;
    if (!kind.invent) return nullptr;
    const Ref<Object> made = kind.invent();
    // The cast is unchecked: every invent function in the table must return an Asset.
    static_cast<Asset&>(*made).name = name;
    return made;
  }
  // Types without a row, such as TextAsset, end here with none.
  if (bundle.empty() || !(any || type == typeid(SceneNode))) return nullptr;
  Lacks::Note("figure " + std::string(name) + " of " + std::string(bundle));
  Json root = Json::Object();
  // Only parts whose class is registered are put into the figure.
  for (const char* part : {"Animator", "Renderer", "Particles"}) {
    if (FindClass(part)) root.Set(part, Json::Object());
  }
  return BundledTemplate(Json().Set("", root), name, source);
}

}  // namespace engine
