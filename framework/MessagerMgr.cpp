/*
 * Keeps, for each message name, a list of receivers in the order of joining, each with its own
 * handlers, and calls them directly while a message is being sent. Adding and removing find the
 * receiver's entry first and then work on its handlers.
 */
#include "framework/MessagerMgr.h"

#include "engine/Engine.h"

namespace G {

MessagerMgr& MessagerMgr::getInstance() {
  static engine::EngineStatic<MessagerMgr> instance;
  return *instance;
}

void MessagerMgr::Check(const Ref<Object>& reciver, std::string_view type, const MsgHandler& handle) {
  // An empty name passes, a string_view without data does not.
  if (!reciver || !type.data() || !handle) throw Fault(Fault::Kind::None, "传入的参数含有null值");
}

void MessagerMgr::addMessageLister(const Ref<Object>& reciver, std::string_view type, const MsgHandler& handle) {
  Check(reciver, type, handle);
  auto& items = handles[std::string(type)];
  std::erase_if(items, [](const auto& item) { return !item.reciver; });  // they went without a word
  auto item = std::ranges::find(items, reciver, &MessageItem::reciver);
  // A new receiver goes to the end; a known one keeps its place, and the same handler added twice
  // runs twice.
  if (item == items.end()) item = items.insert(item, {reciver, {}});
  item->handle.push_back(handle);
}

void MessagerMgr::delMessageLister(const Ref<Object>& reciver, std::string_view type, const MsgHandler& handle) {
  Check(reciver, type, handle);
  const auto found = handles.find(std::string(type));
  if (found == handles.end()) return;
  const auto item = std::ranges::find(found->second, reciver, &MessageItem::reciver);
  if (item == found->second.end()) return;
  // Takes away only the latest equal handler. A reverse iterator's base lies one past its element:
  // for a match at index 1 the base is 2, and prev leads back to 1.
  const auto last = std::find(item->handle.rbegin(), item->handle.rend(), handle);
  if (last != item->handle.rend()) item->handle.erase(std::prev(last.base()));
  if (item->handle.empty()) found->second.erase(item);
}

void MessagerMgr::sendMessage(const Any& sender, std::string_view type, const Ptr<MsgArgs>& e) {
  const auto found = handles.find(std::string(type));
  if (found == handles.end()) return;
  // So one that leaves during the sending is still called this time, and one that joins waits for
  // the next message.
  for (const auto& item : std::vector(found->second)) {  // a copy: a listener may leave while it is called
    for (const auto& handle : item.handle) handle(sender, e);
  }
}

void MessagerMgr::sendMessage(const Any& sender, std::string_view type, std::vector<Any> param) {
  sendMessage(sender, type, New<MsgArgs>(std::move(param)));
}

std::size_t MessagerMgr::HandlerCount() const {
  std::size_t count = 0;
  for (const auto& [type, items] : handles) {
    for (const auto& item : items) count += item.handle.size();
  }
  return count;
}

}  // namespace G
