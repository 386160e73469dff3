#pragma once

#include <deque>
#include <mutex>
#include <unordered_map>

#include "framework/FrameworkModule.h"
#include "util/Names.h"

namespace F {

// An event with a number that selects its handlers. Make it with `New`, since a queued one outlives its sender.
class EventBase : public std::enable_shared_from_this<EventBase> {
 public:
  virtual ~EventBase() = default;
  virtual int eventId() const = 0;
  virtual const Any& eventArgs() const = 0;

  // Delivered in the next update of the event module.
  void Send(const Any& sender = {});
  // Delivered before it returns.
  void SendImmediate(const Any& sender = {});
};

// Delivers events to the handlers that their number has at that moment.
class EventManager : public FrameworkModule {
 public:
  using Handler = Delegate<const Any&, const EventBase&>;

  // From any thread.
  void Send(const Any& sender, const Ptr<EventBase>& event);
  int eventCount() const;

  void SendImmediate(const Any& sender, const EventBase& event);
  // A handler that joins twice runs twice.
  void Subscribe(int id, const Handler& handler);
  void Unsubscribe(int id) { _eventHandlers.erase(id); }
  // Takes out the one that joined last.
  void Unsubscribe(int id, const Handler& handler);
  bool Check(int id, const Handler& handler) const;

  void UpdateInternal(float delta) override;
  void Close() override;

 private:
  struct EventNode {
    Any sender;
    Ptr<EventBase> event;
  };

  mutable std::mutex _mutex;  // of the queue
  std::deque<EventNode> _eventNodes;
  std::unordered_map<int, std::vector<Handler>> _eventHandlers;
};

// The game's event: a number and a free argument.
class GlobalEvent : public EventBase {
 public:
  explicit GlobalEvent(int id, Any args = {}) : _eventId(id), _eventArgs(std::move(args)) {}
  int eventId() const override { return _eventId; }
  const Any& eventArgs() const override { return _eventArgs; }

  static void Send(const Any& sender, int id, Any args = {});
  static void SendImmediate(const Any& sender, int id, Any args = {});
  static void Subscribe(int id, const EventManager::Handler& handler);
  static void Unsubscribe(int id, const EventManager::Handler& handler);
  static void Unsubscribe(int id);

 private:
  int _eventId;
  Any _eventArgs;
};

}  // namespace F
