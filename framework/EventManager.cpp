/*
 * Delivers events by number, at once or from a queue that the module's update empties. Both ways
 * end in `SendImmediate`, which looks the handlers up at delivery, so one that subscribes after a
 * queued send still hears the event. The mutex is there for the queue, so only sending and
 * counting suit other threads.
 */
#include "framework/EventManager.h"

#include "framework/FrameworkLog.h"
#include "framework/KFramework.h"

namespace F {

using G::KFramework;

// Needs an event that shared ownership already holds; otherwise `shared_from_this` throws
// std::bad_weak_ptr.
void EventBase::Send(const Any& sender) { KFramework::EventManager().Send(sender, Ptr<EventBase>(shared_from_this())); }

void EventBase::SendImmediate(const Any& sender) { KFramework::EventManager().SendImmediate(sender, *this); }

void EventManager::Send(const Any& sender, const Ptr<EventBase>& event) {
  const std::lock_guard hold(_mutex);
  _eventNodes.push_back({sender, event});
}

int EventManager::eventCount() const {
  const std::lock_guard hold(_mutex);
  return static_cast<int>(_eventNodes.size());
}

void EventManager::SendImmediate(const Any& sender, const EventBase& event) {
  const auto found = _eventHandlers.find(event.eventId());
  if (found == _eventHandlers.end()) return;
  // Walks a copy, since a handler may subscribe or unsubscribe meanwhile. One that is taken out
  // midway still runs for this event.
  for (const auto& handler : std::vector(found->second)) handler(sender, event);
}

void EventManager::Subscribe(int id, const Handler& handler) {
  if (!handler) return FrameworkLog::LogError("Event handler is null.");
  _eventHandlers[id].push_back(handler);
}

void EventManager::Unsubscribe(int id, const Handler& handler) {
  if (!handler) return FrameworkLog::LogError("Event handler is null.");
  const auto found = _eventHandlers.find(id);
  if (found == _eventHandlers.end()) return;
  auto& chain = found->second;
  const auto last = std::find(chain.rbegin(), chain.rend(), handler);
  // `base()` points one past the match. With handlers A, B, A, removing A matches index 2,
  // `base()` is at 3, and `prev` erases index 2, leaving A, B.
  if (last != chain.rend()) chain.erase(std::prev(last.base()));
}

bool EventManager::Check(int id, const Handler& handler) const {
  if (!handler) {
    FrameworkLog::LogError("Event handler is null.");
    return false;
  }
  const auto found = _eventHandlers.find(id);
  return found != _eventHandlers.end() && std::ranges::find(found->second, handler) != found->second.end();
}

// Also delivers what the handlers send meanwhile.
void EventManager::UpdateInternal(float) {
  for (;;) {
    EventNode node;
    {
      // Held only while taking the event: a handler that sends locks the same mutex, which a
      // std::mutex doesn't allow twice in one thread.
      const std::lock_guard hold(_mutex);
      if (_eventNodes.empty()) return;
      node = std::move(_eventNodes.front());
      _eventNodes.pop_front();
    }
    SendImmediate(node.sender, *node.event);
  }
}

void EventManager::Close() {
  const std::lock_guard hold(_mutex);
  _eventNodes.clear();
  _eventHandlers.clear();
}

void GlobalEvent::Send(const Any& sender, int id, Any args) {
  KFramework::EventManager().Send(sender, New<GlobalEvent>(id, std::move(args)));
}
void GlobalEvent::SendImmediate(const Any& sender, int id, Any args) {
  KFramework::EventManager().SendImmediate(sender, GlobalEvent(id, std::move(args)));
}
void GlobalEvent::Subscribe(int id, const EventManager::Handler& handler) {
  KFramework::EventManager().Subscribe(id, handler);
}
void GlobalEvent::Unsubscribe(int id, const EventManager::Handler& handler) {
  KFramework::EventManager().Unsubscribe(id, handler);
}
void GlobalEvent::Unsubscribe(int id) { KFramework::EventManager().Unsubscribe(id); }

}  // namespace F
