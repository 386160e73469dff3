#pragma once

#include "framework/DataModelManager.h"
#include "framework/Note.h"

namespace G {

// What the facades keep by name: data models and modules.
class IProxy : public NoteSender {
 public:
  virtual ~IProxy() = default;
  virtual std::string_view ProxyName() const = 0;
  virtual void OnRegister() {}
  virtual void OnRemove() {}

  Any Data;  // free for use
};

// A data model that no logout resets.
class PlainProxy : public Object, public IProxy {
 public:
  explicit PlainProxy(std::string_view name = "Proxy") : name_(name) {}
  std::string_view ProxyName() const override { return name_; }

 private:
  const std::string name_;
};

// A data model of a feature that the facade makes. Modules, which also receive messages, are `GameProxy`.
class ModelProxy : public PlainProxy, public IDataModel {
 public:
  explicit ModelProxy(std::string_view name) : PlainProxy(name) { DataModelManager::RegisterDataModel(this); }
};

}  // namespace G
