#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Event.h"
#include "engine/core/Json.h"
#include "engine/scene/SceneNode.h"

namespace engine {

// Reads the declaration of a component class: which parts, fields and operations it has.
// The same declaration binds the parts, completes a template, reads its values, serves the copy and names operations.
class Binder {
 public:
  // A part by its path from the component's node, "" for the node itself. A missing one is logged.
  template <class T>
  void Part(Ref<T>& part, std::string_view path) {
    Bind(part, path, true);
  }
  // The code tests whether it is there.
  template <class T>
  void PartIfAny(Ref<T>& part, std::string_view path) {
    Bind(part, path, false);
  }
  // "Item{0}" for each number from first to last.
  template <class T>
  void Parts(std::vector<Ref<T>>& parts, std::string_view pattern, int first, int last) {
    parts.resize(static_cast<std::size_t>(last - first + 1));
    for (int i = first; i <= last; ++i) Bind(parts[i - first], Numbered(pattern, i), true);
  }
  // On every child of the node at the path, in order; a template gets as many as `made`.
  template <class T>
  void EachChild(std::vector<Ref<T>>& parts, std::string_view path, int made) {
    if (mode_ == Mode::Bind && parts.empty()) {
      for (const auto& child : ChildrenAt(path, made)) {
        Ref<T> part;
        BindAt(part, child, true);
        parts.push_back(part);
      }
    } else {
      Visit(parts);
    }
  }
  // A list and the class of its row prototype, which goes where the list class says with RowField.
  template <class Cell, class L>
  void Rows(Ref<L>& list, std::string_view path) {
    Bind(list, path, true);
    if (mode_ == Mode::Bind && complete_ && list) MakeRow(*list, ClassOf<Cell>());
  }
  void RowField(Ref<SceneNode>& row) {
    if (mode_ == Mode::FindRow) row_ = &row;
    Visit(row);
  }

  // A value or reference set in the file and taken over by copies.
  template <class T>
  void Field(T& value, std::string_view name) {
    if (mode_ == Mode::Read) {
      if (const Json* json = values_->Find(name)) {
        known_.push_back(name);
        Attempt(name, [&] { Read(value, *json); });
      }
    } else {
      Visit(value);
    }
  }
  // State of an engine component that files don't set but copies take over.
  template <class T>
  void State(T& value) {
    Visit(value);
  }
  // Callable by name.
  template <class T, class R, class... Args>
  void Op(std::string_view name, R (T::*operation)(Args...)) {
    if (mode_ != Mode::Operations) return;
    operations_->push_back({std::string(name),
                            [operation](Component& component, std::span<const Any> args) {
                              Invoke(static_cast<T&>(component), operation, args, std::index_sequence_for<Args...>());
                            },
                            FirstOf<Args...>()});
  }

 private:
  friend class Component;
  friend class TemplateFile;
  friend class TreeCopy;
  friend class SceneNode;
  friend struct ClassInfo;

  enum class Mode { Bind, FindRow, Read, Gather, Apply, Operations };

  Binder(Component& component, Mode mode) : component_(component), mode_(mode) {}
  void Run() { component_.Fields(*this); }

  // Fills the parts that are still none; completing also makes what is missing.
  static void BindParts(Component& component, bool complete, bool report);

  template <class T>
  void Bind(Ref<T>& part, std::string_view path, bool required) {
    if constexpr (!requires { sizeof(T); }) {
      static_assert(
          requires { sizeof(T); }, "the part's class is only declared here: include its own header");
    } else if (mode_ != Mode::Bind) {
      Visit(part);
    } else if (!part) {
      BindAt(part, NodeAt(path, required), required);
      if (!part && required) Missing(path, ShortTypeName<T>());
    }
  }
  template <class T>
  void BindAt(Ref<T>& part, const Ref<SceneNode>& node, bool required) {
    if constexpr (std::same_as<T, SceneNode>) {
      part = node;
    } else if (node) {
      part = node->Get<T>();
      if (!part && required && complete_) part = Ref<T>(dynamic_cast<T*>(MakePart(*node, ClassOf<T>())));
    }
  }
  Ref<SceneNode> NodeAt(std::string_view path, bool required);
  std::vector<Ref<SceneNode>> ChildrenAt(std::string_view path, int made);
  Component* MakePart(SceneNode& node, const ClassInfo& info);
  void MakeRow(Component& list, const ClassInfo& cell);
  void Missing(std::string_view path, std::string_view type);
  static std::string Numbered(std::string_view pattern, int number);

  // Copying: the fields of the source are gathered by address, then those of the copy are set from them in turn.
  template <class T>
  void Visit(T& value) {
    if (mode_ == Mode::Gather) {
      fields_->push_back(&value);
    } else if (mode_ == Mode::Apply) {
      value = *static_cast<const T*>(fields_->at(next_++));
      Redirect(value);
    }
  }
  // References into the source tree become references into the copy.
  template <class T>
  void Redirect(T&) {}
  template <class... Args>
  void Redirect(Event<Args...>& event) {
    event.KeepWired([this](Ref<SceneNode>& to) { Redirect(to); });
  }
  template <class T>
  void Redirect(Ref<T>& ref) {
    if (Object* copy = CopyOf(ref.LifeOf())) ref = Ref<T>(dynamic_cast<T*>(copy));
  }
  template <class T>
  void Redirect(std::vector<T>& list) {
    for (T& item : list) Redirect(item);
  }
  Object* CopyOf(const Life* life) const;

  void Attempt(std::string_view name, const std::function<void()>& read);
  template <class T>
  void Read(Ref<T>& ref, const Json& json) {
    const std::string& path = json.Text();
    if constexpr (std::same_as<T, SceneNode> || std::derived_from<T, Component>) {
      if (path.starts_with('@')) {
        const auto node = FileNode(path);
        if constexpr (std::same_as<T, SceneNode>) {
          ref = node;
        } else {
          ref = node->template Get<T>();
          if (!ref) ref = Ref<T>(dynamic_cast<T*>(MakePart(*node, ClassOf<T>())));
        }
      } else {
        const auto source = Assets::Load<SceneNode>(path);
        if constexpr (std::same_as<T, SceneNode>) {
          ref = source;
        } else if (source) {
          ref = source->template Get<T>();
        }
      }
    } else {
      ref = Assets::Load<T>(path);
    }
  }
  template <class T>
  void Read(std::vector<T>& list, const Json& json) {
    list.clear();
    for (const Json& item : json.Items()) Read(list.emplace_back(), item);
  }
  template <class... Args>
  void Read(Event<Args...>& event, const Json& json) {
    for (const Json& call : json.Items()) event.AddWired(ReadWired(call));
  }
  template <class T>
  void Read(T& value, const Json& json) {
    if constexpr (NamedEnum<T>) {
      const auto named = EnumValue<T>(json.Text());
      if (!named) throw Fault(Fault::Kind::Format, "no member " + json.Text());
      value = *named;
    } else if constexpr (requires { value.Parts(); }) {
      ReadParts(value, json);
    } else {
      json.Read(value);
    }
  }
  template <class T>
  static void ReadParts(T& value, const Json& json) {
    auto parts = value.Parts();
    const auto& items = json.Items();
    if (items.size() > parts.size()) throw Fault(Fault::Kind::Format, "too many numbers");
    for (std::size_t i = 0; i < items.size(); ++i) parts[i] = static_cast<float>(items[i].Real());
    value = std::apply([](auto... part) { return T{part...}; }, parts);
  }
  WiredCall ReadWired(const Json& json);
  Ref<SceneNode> FileNode(std::string_view path) const;

  template <class... Args>
  static const std::type_info* FirstOf() {
    if constexpr (sizeof...(Args) == 0) {
      return nullptr;
    } else {
      return &typeid(std::tuple_element_t<0, std::tuple<Args...>>);
    }
  }
  template <class T, class R, class... Args, std::size_t... I>
  static void Invoke(T& component, R (T::*operation)(Args...), std::span<const Any> args, std::index_sequence<I...>) {
    // Arguments that the caller left out are none.
    (component.*operation)((I < args.size() ? args[I] : Any()).template As<std::remove_cvref_t<Args>>()...);
  }

  Component& component_;
  Mode mode_;
  bool complete_ = false, report_ = false;
  Ref<SceneNode>* row_ = nullptr;
  const Json* values_ = nullptr;
  std::vector<std::string_view> known_;  // the values that a field took
  SceneNode* fileRoot_ = nullptr;
  std::vector<void*>* fields_ = nullptr;
  std::size_t next_ = 0;
  const std::unordered_map<const Life*, Object*>* copies_ = nullptr;
  std::vector<Operation>* operations_ = nullptr;
};

}  // namespace engine
