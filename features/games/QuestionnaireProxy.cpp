/*
 * Tracks whether a questionnaire waits and sends the answers to it. ShowView raises the flag,
 * RequestData sends the answers under the group that ShowView stored, and ResponseData lowers the
 * flag again.
 */
#include "features/games/QuestionnaireProxy.h"

#include "engine/core/PlainText.h"
#include "features/games/OwnNotes.h"
#include "features/welfare/WelfareMediator.h"
#include "framework/FindMediator.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

void QuestionnaireProxy::SetIsHaveWelfare(int value) {
  // Counts real changes only, so the comparison must come before the assignment.
  if (value != isHaveWelfare) ++SystemOpenProxy::Instance()->StateChangeTime;
  isHaveWelfare = value;
}

void QuestionnaireProxy::ShowView(int groupId) {
  SetIsHaveWelfare(1);
  GroupId = groupId;
}

void QuestionnaireProxy::RequestData(const OrderedMap<int, std::string>& answers) const {
  ByteArray entries;
  for (const auto& [question, answer] : answers) {
    entries.WriteInt(question);
    entries.WriteBytes(engine::PlainText::Out(answer));
  }
  // The number of answers goes ahead of the entries, which hold a question number and an answer
  // each.
  Request(ProtocolIn::CMD_QUESTIONNAIRE_COMMIT, GroupId, static_cast<int>(answers.size()), entries);
}

void QuestionnaireProxy::ResponseData() {
  SetIsHaveWelfare(0);
  SendNotification(NotificationConstant::WELFARE_QUESTIONNAIRECLOSE);
  if (const auto welfare = FindMediator<WelfareMediator>()) welfare->initView(0);
}

}  // namespace G
