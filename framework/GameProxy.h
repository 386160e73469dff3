#pragma once

#include "engine/scene/Component.h"
#include "framework/ModelProxy.h"
#include "net/wire/Record.h"

namespace G {

// A module: a feature's data, the messages that the server sends for it and those that it sends.
// Made by the facade before there is a main scene, so constructors and `Init` use no window, timer or queue.
class GameProxy : public Component, public IProxy {
 public:
  std::string_view ProxyName() const override { return Class().name; }
  // The highest goes first in all of the following.
  virtual int priority() const { return 0; }
  virtual void Init() {}
  virtual void InitComplete() {}
  virtual void Load() {}
  virtual void LoadCompleted() {}
  virtual void UpdatePerSecond() {}

 protected:
  // In `Init`: the operation takes the record, whose type tells the message. A packet without data is skipped.
  template <class C, class Result, class T>
  void On(Result (C::*operation)(const T&), std::source_location where = std::source_location::current()) {
    Listen(T::MessageType, where, [object = static_cast<C*>(this), operation](const msg::Record& data) {
      (object->*operation)(*data.As<T>());
    });
  }
  // For a record that the module keeps.
  template <class C, class Result, class T>
  void On(Result (C::*operation)(const Ptr<T>&), std::source_location where = std::source_location::current()) {
    Listen(T::MessageType, where, [object = static_cast<C*>(this), operation](const msg::Record& data) {
      (object->*operation)(data.As<T>());
    });
  }

  // Written in the next frame.
  template <class T>
  requires requires { T::MessageType; }
  static void Send(T record) { SendRecord(T::MessageType, std::move(record)); }
  // A message without fields.
  static void Send(int id) { SendRecord(id, {}); }

 private:
  void Listen(int id, std::source_location where, std::function<void(const msg::Record&)> receive);
  static void SendRecord(int id, msg::Record data);
};

}  // namespace G
