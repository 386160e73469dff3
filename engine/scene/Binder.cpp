/*
 * Finds a component's parts by path, makes those that a template lacks, and reads nodes and wired
 * calls from files. BindParts runs the component's Fields in Bind mode, and the declared parts
 * come back here through NodeAt or ChildrenAt. When completing, MakePart attaches a missing
 * component and binds it by a nested BindParts, with a shared stack of classes to end the
 * recursion.
 */
#include "engine/scene/Binder.h"

#include "engine/core/Lacks.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/TemplateFile.h"

namespace engine {

// Classes whose parts are being made: one inside itself is not completed again, or it would never end.
static std::vector<const ClassInfo*> classesInCompletion;

void Binder::BindParts(Component& component, bool complete, bool report) {
  Binder binder(component, Mode::Bind);
  binder.complete_ = complete;
  binder.report_ = report;
  if (!complete) return binder.Run();
  // If A has a part B that has a part A, the stack holds A and B when the inner A arrives. That
  // one stays attached, but its own parts are not bound.
  if (std::find(classesInCompletion.begin(), classesInCompletion.end(), &component.Class()) !=
      classesInCompletion.end()) {
    return;
  }
  classesInCompletion.push_back(&component.Class());
  // Pops even when Run throws; otherwise the class would stay marked and never be completed again.
  struct Pop {
    ~Pop() { classesInCompletion.pop_back(); }
  } pop;
  binder.Run();
}

Ref<SceneNode> Binder::NodeAt(std::string_view path, bool required) {
  SceneNode& node = component_.Node();
  // A missing optional node is answered with none even while completing, so PartIfAny never adds
  // one to a template.
  if (!complete_ || (!required && !node.Find(path))) return node.Find(path);
  return &TemplateFile::NodeAt(node, path);
}

std::vector<Ref<SceneNode>> Binder::ChildrenAt(std::string_view path, int made) {
  const auto node = NodeAt(path, true);
  if (!node) return {};
  // A file that changes one of them doesn't take the others away.
  const auto isOne = [made](const Ref<SceneNode>& child) {
    for (int i = 1; i <= made; ++i) {
      if (child->Name() == std::to_string(i)) return true;
    }
    return false;
  };
  // Also true for a node without children, which then gets all of them. With `made` 3 and only a
  // "2" there, "1" and "3" are asked for too; a child named otherwise leaves the list as it is.
  if (complete_ && std::ranges::all_of(node->Children(), isOne)) {
    for (int i = 1; i <= made; ++i) TemplateFile::NodeAt(*node, std::to_string(i));
  }
  return node->Children();
}

Component* Binder::MakePart(SceneNode& node, const ClassInfo& info) {
  Component& made = node.Attach(info);
  BindParts(made, true, false);
  return &made;
}

void Binder::MakeRow(Component& list, const ClassInfo& cell) {
  // In this mode RowField hands over the address of the list's row field. A list that declares
  // none, or whose row is already set, is left alone.
  Binder find(list, Mode::FindRow);
  find.Run();
  if (!find.row_ || *find.row_) return;
  // Beside the list and switched off: below it the prototype would count as a row.
  const auto above = list.Node().Parent();
  SceneNode& prototypes = TemplateFile::NodeAt(above ? *above : list.Node(), "Prototypes");
  prototypes.SetActive(false);
  SceneNode& row = TemplateFile::NodeAt(prototypes, cell.name);
  if (!row.FindComponent(cell)) MakePart(row, cell);
  *find.row_ = &row;
}

void Binder::Missing(std::string_view path, std::string_view type) {
  if (!report_) return;
  Lacks::Note("part \"" + std::string(path) + "\" of " + Describe(component_));
  Output::Write(OutputKind::Warning, "no " + std::string(type) + " at \"" + std::string(path) + "\"",
                Describe(component_));
}

// "Item{0}" with 3 gives "Item3". Only the first placeholder is replaced, and a pattern without
// one gives the same path for every number.
std::string Binder::Numbered(std::string_view pattern, int number) {
  std::string path(pattern);
  if (const auto at = path.find("{0}"); at != path.npos) path.replace(at, 3, std::to_string(number));
  return path;
}

// Null means that the reference leads out of the copied tree; Redirect then leaves it on the
// original.
Object* Binder::CopyOf(const Life* life) const {
  const auto found = copies_->find(life);
  return found == copies_->end() ? nullptr : found->second;
}

void Binder::Attempt(std::string_view name, const std::function<void()>& read) {
  try {
    read();
  } catch (const Fault& fault) {
    // The kind is kept, so callers can still tell faults apart, while the text gains the class and
    // field.
    throw Fault(fault.kind(), component_.Class().name + "." + std::string(name) + ": " + fault.what());
  }
}

WiredCall Binder::ReadWired(const Json& json) {
  WiredCall call{FileNode(json.At("to").Text()), json.At("call").Text(), {}};
  if (const Json* arg = json.Find("arg")) {
    switch (arg->kind()) {
      case Json::Kind::Bool:
        call.arg = arg->Bool();
        break;
      case Json::Kind::Int:
        call.arg = arg->Int();
        break;
      case Json::Kind::Real:
        call.arg = arg->Real();
        break;
      case Json::Kind::Text:
        call.arg = arg->Text();
        break;
      default:
        throw Fault(Fault::Kind::Format, "argument of a wired call is no plain value");
    }
  }
  return call;
}

// Takes "@Body/Hand" and looks for "Body/Hand" under fileRoot_, which must be set by then. A path
// without the "@" ends in the same fault as an unknown node.
Ref<SceneNode> Binder::FileNode(std::string_view path) const {
  const auto node = path.starts_with('@') ? fileRoot_->Find(path.substr(1)) : nullptr;
  if (!node) throw Fault(Fault::Kind::Format, "no node \"" + std::string(path) + "\"");
  return node;
}

}  // namespace engine
