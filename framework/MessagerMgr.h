#pragma once

#include <unordered_map>

#include "util/Names.h"

namespace G {

struct MsgArgs {
  std::vector<Any> paramList;
};

using MsgHandler = Delegate<const Any&, const Ptr<MsgArgs>&>;  // the sender and the arguments, each may be none

// Messages by name between controllers of the scene, the story and the windows. A receiver's handlers run together, in
// the place where it joined.
class MessagerMgr {
 public:
  static MessagerMgr& getInstance();

  // As `addMessageLister(this, "STORY_SKIP", {this, &StoryController::Skip})`.
  void addMessageLister(const Ref<Object>& reciver, std::string_view type, const MsgHandler& handle);
  void delMessageLister(const Ref<Object>& reciver, std::string_view type, const MsgHandler& handle);

  void sendMessage(std::string_view type) { sendMessage({}, type, Ptr<MsgArgs>()); }
  void sendMessage(const Any& sender, std::string_view type, const Ptr<MsgArgs>& e = {});
  void sendMessage(const Any& sender, std::string_view type, std::vector<Any> param);

  std::size_t HandlerCount() const;

 private:
  struct MessageItem {
    Ref<Object> reciver;
    std::vector<MsgHandler> handle;
  };
  static void Check(const Ref<Object>& reciver, std::string_view type, const MsgHandler& handle);

  std::unordered_map<std::string, std::vector<MessageItem>> handles;
};

}  // namespace G
