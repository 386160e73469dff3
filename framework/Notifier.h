#pragma once

#include <typeindex>
#include <unordered_map>

#include "engine/core/EnumNames.h"
#include "util/Names.h"

namespace G {

// A value of any enumeration. Values of two enumerations are never equal.
class EnumValue {
 public:
  template <class E>
  requires std::is_enum_v<E> EnumValue(E value) : type_(typeid(E)), value_(static_cast<std::int64_t>(value)) {
    if constexpr (engine::NamedEnum<E>) name_ = engine::EnumName(value);
  }
  std::string Name() const { return name_.empty() ? std::to_string(value_) : std::string(name_); }
  friend bool operator==(const EnumValue& a, const EnumValue& b) { return a.type_ == b.type_ && a.value_ == b.value_; }

  struct Hash {
    std::size_t operator()(const EnumValue& key) const {
      return key.type_.hash_code() ^ std::hash<std::int64_t>()(key.value_);
    }
  };

 private:
  std::type_index type_;
  std::int64_t value_;
  std::string_view name_;
};

struct Notification {
  EnumValue Type;
  std::vector<Any> Params;
  Ref<Object> Target;  // what the sending notifier is bound to
};

// Tells the parts of one feature of each other's steps. What one sends reaches all that listen to the value, the latest
// first. Lives in the object that it is bound to, which adds its handlers in its constructor.
class Notifier : public Object {
 public:
  using Handler = std::function<void(const Notification&)>;

  static Notifier& Instance();

  Notifier() : m_Target(this) {}
  explicit Notifier(const Ref<Object>& target);
  ~Notifier() override { RemoveAll(); }

  // One handler for each value.
  void Add(EnumValue type, Handler receiver);
  template <class C>
  void Add(EnumValue type, C* object, void (C::*operation)(const Notification&)) {
    Add(type, [object, operation](const Notification& notification) { (object->*operation)(notification); });
  }
  void Remove(EnumValue type);
  void RemoveAll();
  // Asleep it hears nothing.
  void Awake() { awake_ = true; }
  void Sleep() { awake_ = false; }
  void Send(EnumValue type, std::vector<Any> datas = {}) const;
  // For good.
  void Destory();

 private:
  using Listeners = std::unordered_map<EnumValue, std::vector<Ref<Notifier>>, EnumValue::Hash>;
  static Listeners& All();

  std::unordered_map<EnumValue, Handler, EnumValue::Hash> m_DictAction;
  Ref<Object> m_Target;
  bool awake_ = true;
};

}  // namespace G
