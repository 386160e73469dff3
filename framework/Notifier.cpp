/*
 * Connects notifiers through one shared table from enum value to listeners, while each notifier
 * holds its own handlers. Add and Remove change both sides together, so a notifier stands at most
 * once under a value. Send looks up the table, then asks each listener for its handler.
 */
#include "framework/Notifier.h"

#include "util/Format.h"

namespace G {

// Never destroyed: notifiers of static objects leave it at the very end.
Notifier::Listeners& Notifier::All() {
  static Listeners& all = *new Listeners;
  return all;
}

Notifier& Notifier::Instance() {
  static Notifier instance;
  return instance;
}

Notifier::Notifier(const Ref<Object>& target) : m_Target(target) {
  if (!target) throw Fault(Fault::Kind::None, "Target is null,please use New Notifier() instead");
}

void Notifier::Add(EnumValue type, Handler receiver) {
  if (!receiver) throw Fault(Fault::Kind::None, "Receiver is null");
  // A second handler for a value raises before the shared table is touched, and the first one
  // stays.
  if (!m_DictAction.try_emplace(type, std::move(receiver)).second) throw Fault(Format("{0} has added", type.Name()));
  All()[type].push_back(this);
}

void Notifier::Remove(EnumValue type) {
  if (m_DictAction.erase(type)) std::erase(All()[type], Ref<Notifier>(this));
}

void Notifier::RemoveAll() {
  while (!m_DictAction.empty()) Remove(EnumValue(m_DictAction.begin()->first));
}

void Notifier::Send(EnumValue type, std::vector<Any> datas) const {
  const auto found = All().find(type);
  if (found == All().end()) return;
  const Notification notification{type, std::move(datas), m_Target};
  const auto listeners = found->second;  // handlers may end notifiers
  for (auto listener = listeners.rbegin(); listener != listeners.rend(); ++listener) {
    if (!*listener || !(*listener)->awake_ || !(*listener)->m_Target) continue;
    // Looked up only now, since an earlier handler may have removed this one. The handler is
    // copied for the call, so it may remove itself while it runs.
    const auto action = (*listener)->m_DictAction.find(type);
    if (action != (*listener)->m_DictAction.end()) Handler(action->second)(notification);
  }
}

void Notifier::Destory() {
  RemoveAll();
  // Send skips listeners without a target, so a handler added after this would not be called.
  m_Target = {};
}

}  // namespace G
