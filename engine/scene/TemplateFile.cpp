/*
 * Builds node trees from JSON and from component classes claimed for a path. Each build makes a
 * root, lets Read create the named nodes and attach their components, and leaves the field values
 * to Finish, when the nodes are there to be referred to. Prototype keeps its result in one static
 * store and hands it out again, while Build and BuildScene pass a new tree to the caller. A "use"
 * entry leads back into Prototype, so builds nest. Faults gain the path of each level on their way
 * out.
 */
#include "engine/scene/TemplateFile.h"

#include <charconv>

#include "engine/assets/Assets.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Files.h"
#include "engine/scene/Binder.h"
#include "engine/scene/TreeCopy.h"

namespace engine {

// The children of a node whose parts are being made.
struct Siblings {
  // Nodes made while completing count as met too, so finding one again later moves nothing.
  std::set<const SceneNode*> met;
  std::vector<SceneNode*> waiting;  // made since the last one that the file names
};

struct TemplateStore {
  std::map<std::string, std::vector<const ClassInfo*>, std::less<>> claims;
  std::map<std::string, const char*> claimedIn;
  std::map<std::string, std::unique_ptr<SceneNode>, std::less<>> prototypes;
  std::vector<std::string> open;  // being built
  // Null unless a Finish is running; it then points to a local of the innermost one.
  std::unordered_map<const SceneNode*, Siblings>* completed = nullptr;
  std::vector<TemplateFile::Built> built;
};

static TemplateStore& Templates() {
  static TemplateStore store;
  return store;
}

// Claiming a class twice for one path adds it once, and the source file noted first for a path
// stays.
void TemplateFile::Claim(std::string path, const ClassInfo& info, const char* sourceFile) {
  Templates().claimedIn.emplace(path, sourceFile);
  auto& classes = Templates().claims[std::move(path)];
  if (std::find(classes.begin(), classes.end(), &info) == classes.end()) classes.push_back(&info);
}

const std::map<std::string, const char*>& TemplateFile::Claimed() { return Templates().claimedIn; }

Ref<SceneNode> TemplateFile::Prototype(std::string_view path) {
  auto& store = Templates();
  if (const auto known = store.prototypes.find(path); known != store.prototypes.end()) return known->second.get();
  const auto claim = store.claims.find(path);
  const auto text = Assets::ResourceText(path);
  if (!text && claim == store.claims.end()) return {};
  // A path enters the prototypes only when finished. If A uses B and B uses A, the second request
  // for A finds it still open and stops the recursion here.
  if (std::find(store.open.begin(), store.open.end(), path) != store.open.end()) {
    throw Fault(Fault::Kind::Format, "template " + std::string(path) + " lies inside itself");
  }
  store.open.emplace_back(path);
  struct Close {
    ~Close() { Templates().open.pop_back(); }
  } close;

  const Json json = text ? Json::Parse(*text, path) : Json::Object();
  try {
    auto root = MakeRoot(json, Files::NameOf(path));
    // Comes before Read, because "pos" goes to the rectangle where there is one, and nodes made
    // below a root with a rectangle get one as well.
    if (path.starts_with("Template/") || path.starts_with("UI/")) root->NeedRect();
    TemplateFile file(*root);
    file.Read(json);
    if (claim != store.claims.end()) {
      for (const ClassInfo* info : claim->second) {
        // A class that the file has set up already isn't added again. The null stands for no
        // values: Finish binds the parts but reads no fields.
        if (!root->FindComponent(*info)) file.components_.push_back({&root->Attach(*info), nullptr});
      }
    }
    file.Finish();
    for (const auto& act : store.built) act(*root, path);
    return store.prototypes.emplace(path, std::move(root)).first->second.get();
  } catch (const Fault& fault) {
    throw Fault(fault.kind(), std::string(path) + ": " + fault.what());
  }
}

SceneNode& TemplateFile::Build(const Json& json, std::string_view name, std::string_view source) {
  try {
    auto root = MakeRoot(json, name);
    TemplateFile file(*root);
    file.Read(json);
    file.Finish();
    // Released only now, so that a fault on the way frees the half-built tree. From here the
    // caller owns it.
    return *root.release();
  } catch (const Fault& fault) {
    throw Fault(fault.kind(), std::string(source) + ": " + fault.what());
  }
}

std::vector<SceneNode*> TemplateFile::BuildScene(const Json& json, std::string_view source) {
  SceneNode& all = Build(json, "", source);
  std::vector<SceneNode*> roots = std::move(all.children_);
  // The nameless node only held the roots together. Its destructor deletes what is in children_,
  // so the list must be empty before it goes. The caller owns the roots, which are in no scene
  // yet.
  all.children_.clear();
  for (SceneNode* root : roots) root->parent_ = nullptr;
  delete &all;
  return roots;
}

void TemplateFile::Clear() {
  Templates().prototypes.clear();
  Templates().built.clear();
}

// Acts run for prototypes built from now on; those already in the store aren't visited again.
void TemplateFile::WhenBuilt(Built act) { Templates().built.push_back(std::move(act)); }

SceneNode& TemplateFile::NodeAt(SceneNode& from, std::string_view path) {
  SceneNode* node = &from;
  for (int level = 0; !path.empty(); ++level) {
    if (level == 200) throw Fault(Fault::Kind::Format, "nested too deeply");  // walks over nodes are recursive
    std::string_view name = path.substr(0, path.find('/'));
    path.remove_prefix(std::min(path.size(), name.size() + 1));
    int which = 1;
    // "Slot#2" means the second child called Slot. If there is just one, the missing node is made
    // and named Slot, without the mark.
    if (const auto mark = name.rfind('#'); mark != name.npos) {
      const auto end = name.data() + name.size();
      if (std::from_chars(name.data() + mark + 1, end, which).ptr == end) name = name.substr(0, mark);
    }
    int seen = 0;
    SceneNode* child = nullptr;
    for (SceneNode* candidate : node->children_) {
      if (candidate->name_ == name && ++seen == which) child = candidate;
    }
    if (!child) {
      child = new SceneNode(name);
      node->Adopt(*child);
      if (node->rect_) child->NeedRect();
      if (auto* completed = Templates().completed) {
        auto& siblings = (*completed)[node];
        siblings.met.insert(child);
        siblings.waiting.push_back(child);
      }
    } else if (auto* completed = Templates().completed) {
      PutBefore(*child, (*completed)[node]);
    }
    node = child;
  }
  return *node;
}

// Parts that the file doesn't name keep the order in which they are declared: a file that only places a button would
// lay it under its panel otherwise.
void TemplateFile::PutBefore(SceneNode& named, Siblings& siblings) {
  // Say Panel and Button are declared and the file names only Button: Panel is made behind it, and
  // when Button is met, Panel moves ahead of it. The insert fails for a node met before, so each
  // one draws the waiting parts to itself at most once.
  if (!siblings.met.insert(&named).second) return;
  auto& all = named.parent_->children_;
  for (SceneNode* made : std::exchange(siblings.waiting, {})) {
    std::erase(all, made);
    all.insert(std::find(all.begin(), all.end(), &named), made);
  }
}

std::unique_ptr<SceneNode> TemplateFile::MakeRoot(const Json& file, std::string_view name) {
  const Json* entry = file.Find("");
  // The root's "use" has to be followed here, since the other entries are read into a root that
  // exists already.
  const Json* use = entry ? entry->Find("use") : nullptr;
  return std::unique_ptr<SceneNode>(use ? &CopyOf(use->Text(), name) : new SceneNode(name));
}

SceneNode& TemplateFile::CopyOf(const std::string& path, std::string_view name) {
  const auto source = Prototype(path);
  if (!source) throw Fault(Fault::Kind::Format, "no template " + path);
  SceneNode& copy = TreeCopy::Make(*source);
  copy.name_ = name;
  return copy;
}

void TemplateFile::Read(const Json& file) {
  for (const auto& [path, entry] : file.Members()) {
    try {
      ReadNode(path, entry);
    } catch (const Fault& fault) {
      throw Fault(fault.kind(), "\"" + path + "\": " + fault.what());
    }
  }
}

void TemplateFile::ReadNode(std::string_view path, const Json& entry) {
  // The root has been made of its template already.
  if (const Json* use = entry.Find("use"); use && !path.empty()) {
    // "Panel/Button" hangs the copy below Panel under the name Button. Without a slash, npos + 1
    // wraps to 0 and the whole path is the name.
    const auto slash = path.rfind('/');
    SceneNode& above = slash == path.npos ? root_ : NodeAt(root_, path.substr(0, slash));
    above.Adopt(CopyOf(use->Text(), path.substr(slash + 1)));
  }
  SceneNode& node = NodeAt(root_, path);
  for (const auto& [key, value] : entry.Members()) {
    if (key != "use" && !ReadPlace(node, key, value)) ReadClass(node, key, value);
  }
}

bool TemplateFile::ReadPlace(SceneNode& node, const std::string& key, const Json& value) {
  const auto number = [&](std::size_t i) { return static_cast<float>(value.At(i).Real()); };
  const auto three = [&] { return Vector3{number(0), number(1), value.Items().size() > 2 ? number(2) : 0}; };
  if (key == "active") {
    node.active_ = value.Bool();
  } else if (key == "layer") {
    if (value.kind() == Json::Kind::Text) {
      node.SetLayer(value.Text());
    } else {
      node.layer_ = static_cast<int>(value.Int());
    }
  } else if (key == "tag") {
    node.tag_ = value.Text();
  } else if (key == "keep") {
    node.keep_ = value.Bool();
  } else if (key == "pos") {
    // The order of keys is allowed to vary: with "pos" ahead of "anchors" the transform takes the
    // position first, and NeedRect hands it on to the rectangle.
    if (node.rect_) {
      node.rect_->SetAnchored3D(three());
    } else {
      node.transform_.SetLocalPosition(three());
    }
  } else if (key == "rot") {
    node.transform_.SetLocalEuler(three());
  } else if (key == "scale") {
    node.transform_.SetLocalScale(three());
  } else if (key == "anchors") {
    node.NeedRect().SetAnchors({number(0), number(1)}, {number(2), number(3)});
  } else if (key == "pivot") {
    node.NeedRect().SetPivot({number(0), number(1)});
  } else if (key == "size") {
    node.NeedRect().SetSizeDelta({number(0), number(1)});
  } else {
    return false;
  }
  return true;
}

void TemplateFile::ReadClass(SceneNode& node, const std::string& name, const Json& entry) {
  const ClassInfo* info = FindClass(name);
  if (!info) throw Fault(Fault::Kind::Format, "no component class " + name);
  if (entry.kind() == Json::Kind::List) {
    // A list adds one component for each item, even beside one of the same class. The stored
    // pointers reach into the JSON, which must therefore live until Finish is done.
    for (const Json& one : entry.Items()) components_.push_back({&node.Attach(*info), &one});
    return;
  }
  // A template taken over with "use" may have brought the component already.
  Component* known = node.FindComponent(*info);
  components_.push_back({known ? known : &node.Attach(*info), &entry});
}

void TemplateFile::Finish() {
  std::unordered_map<const SceneNode*, Siblings> completed;
  // Reading a field may build another template, whose Finish sets its own record. The outer one is
  // put back even when a fault passes through.
  struct Restore {
    std::unordered_map<const SceneNode*, Siblings>* outer;
    ~Restore() { Templates().completed = outer; }
  } restore{std::exchange(Templates().completed, &completed)};
  // By index: completing never adds here, but keeps the order of the file.
  for (const Values& values : components_) Binder::BindParts(*values.component, true, false);
  // A pass of its own, so that the parts of all components are bound before the first field is
  // read.
  for (const Values& values : components_) {
    if (!values.json) continue;
    Binder read(*values.component, Binder::Mode::Read);
    read.values_ = values.json;
    read.fileRoot_ = &root_;
    read.complete_ = true;
    read.Run();
    // A misspelt field would be missed only much later, when somebody looks at the window.
    for (const auto& [field, _] : values.json->Members()) {
      if (std::find(read.known_.begin(), read.known_.end(), field) == read.known_.end()) {
        throw Fault(Fault::Kind::Format, values.component->Class().name + " has no field " + field);
      }
    }
  }
}

}  // namespace engine
