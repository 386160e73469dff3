/*
 * Holds notices until a window asks for them: enqueue stores a record and announces its kind, and
 * dequeue hands out the oldest of that kind.
 */
#include "features/games/GameNoticeProxy.h"

#include "config/define/ChatType.h"
#include "features/chat/ChatProxy.h"
#include "features/games/GameNotes.h"
#include "framework/EmberFacade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

Ref<GameNoticeProxy> GameNoticeProxy::Instance() { return EmberFacade::Proxy<GameNoticeProxy>(); }

void GameNoticeProxy::Reset() {
  answerQuestionData = nullptr;
  dicNotices.clear();
  m_MapNoticeDict.clear();
}

void GameNoticeProxy::enqueue(GameNotice type, Any record) {
  dicNotices[type].push_back(std::move(record));
  SendNotification(NotificationConstant::GAME_NOTICE_ADD, type);
}

Any GameNoticeProxy::dequeue(GameNotice type) {
  auto& queue = dicNotices[type];
  // A kind not seen before gets an empty queue from the lookup above, so it ends here as well.
  if (queue.empty()) return {};
  Any oldest = std::move(queue.front());
  queue.pop_front();
  return oldest;
}

void GameNoticeProxy::answerQuest(const std::string& answer) const {
  // Without a current question nothing is sent, neither to the server nor to the chat. The
  // question stays set afterwards until Forget or a newer one.
  if (!answerQuestionData) return;
  Request(ProtocolIn::CMD_ANSWER_MSG, answer);
  ChatProxy::Instance()->sendChat(answer, ChatType::CHAT_TYPE_CHANNEL_WORLD, true, 0, false);
  SendNotification(NotificationConstant::ANSWER_QUESTION);
}

void GameNoticeProxy::Forget(const Ptr<QuizQuestion>& question) {
  // Compares the pointers, so an equal text in another object doesn't count as the same question.
  if (answerQuestionData == question) answerQuestionData = nullptr;
}

}  // namespace G
