/*
 * Unpacks what the server sends about the level gift, the online award, missed activities and
 * questionnaires, and hands it to the proxies that keep it. The order of the Read calls is the
 * layout of each message, so moving one shifts every field after it. The two lists are emptied
 * before they are refilled, so a message replaces the whole list.
 */
#include "features/welfare/WelfareMessage.h"

#include "features/games/QuestionnaireProxy.h"
#include "features/welfare/OnlineAwardProxy.h"
#include "features/welfare/Welfare_AwardFindProxy.h"
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftProxy.h"

namespace Message {

void WelfareMessage::CMD_LEVELGIFT_REWARD(G::ByteArray& command) {
  G::Welfare_Panel_LevelGiftProxy::Instance()->setData(command.ReadString());
}

void WelfareMessage::CMD_ONLINE_AWARD_INFO(G::ByteArray& command) {
  auto& online = G::OnlineAwardProxy::Instance();
  online.SetIsShowOnLineAward(false);  // so that the main screen looks at its entries again
  online.SetIsShowOnLineAward(command.ReadBool());
  // While the proxy says that the award doesn't show, the seconds and the text are left unread.
  if (!online.IsShow()) return online.ReflushTheViewAtFive();
  const std::int64_t seconds = command.ReadLong();
  // Stored ahead of refreshView, so that anything drawn from there finds the new text.
  online.onLineAward = command.ReadString();
  online.refreshView(seconds);
}

void WelfareMessage::CMD_ONLINE_REWARD_INFI(G::ByteArray& command) {
  auto& rewards = G::OnlineAwardProxy::Instance().rewardInfo;
  rewards.clear();
  for (int left = command.ReadShort(); left > 0; --left) {
    const int step = command.ReadVarint32();
    // The string is read even when the step is already in the map, so the next entry still starts
    // at the right byte; of two equal steps the first is kept.
    rewards.try_emplace(step, G::ReadEntry<G::Reward>(command.ReadString()));
  }
}

void WelfareMessage::AnswerInfo(G::ByteArray& command) {
  const auto missed = G::Welfare_AwardFindProxy::Instance();
  missed->list.clear();
  for (int left = command.ReadVarint32(); left > 0; --left) {
    // Braced initialisers run from left to right, so the fields are read in the order they are
    // written here.
    missed->list.push_back(engine::New<G::AwardFindData>(G::AwardFindData{.id = command.ReadVarint32(),
                                                                          .temid = command.ReadVarint32(),
                                                                          .time = command.ReadLong(),
                                                                          .freeState = command.ReadVarint32(),
                                                                          .itemState = command.ReadVarint32()}));
  }
  missed->RefreshData();
}

void WelfareMessage::CMD_AWARDRETRIEVE_GET(G::ByteArray& command) {
  // Read into locals because C++ doesn't fix the order in which arguments are evaluated; only one
  // read may stay inside the call.
  const int id = command.ReadVarint32();
  const int freeState = command.ReadVarint32();
  G::Welfare_AwardFindProxy::Instance()->AwardGet(id, freeState, command.ReadVarint32());
}

void WelfareMessage::questionNaire(G::ByteArray& command) {
  G::QuestionnaireProxy::Instance().ShowView(command.ReadVarint32());
}

void WelfareMessage::CMD_QUESTIONNAIRE_COMMIT(G::ByteArray&) { G::QuestionnaireProxy::Instance().ResponseData(); }

}  // namespace Message
