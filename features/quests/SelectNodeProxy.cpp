/*
 * Finds out from the SelectNodePo table which choice a quest asks for, and sends the player's
 * answer to the server. GoToTask opens the view for the one type it handles, and
 * GetChooseWuXueList supplies the arts to offer.
 */
#include "features/quests/SelectNodeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/SelectNodePo.h"
#include "features/martial/MartialNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Note.h"
#include "net/messages/Quests.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

void SelectNodeProxy::GoToTask(int taskId) {
  // Other types are passed over silently, but a quest without a node raises in the look-up.
  if (GetSelectNodeTypeById(taskId) != SelectNodeType::ChooseWuXue) return;
  NoteSender::SendNotification(NotificationConstant::SHOW_CHOOSE_WUXUE_VIEW, taskId);
}

SelectNodeType SelectNodeProxy::GetSelectNodeTypeById(int taskId) { return SelectNodeType{FirstNodeOf(taskId)->type}; }

// "clan|art|art,clan|art"
std::vector<int> SelectNodeProxy::GetChooseWuXueList(int taskId) {
  constexpr int kEveryClan = 0;
  std::vector<int> arts;
  text::EachPiece(FirstNodeOf(taskId)->selectItem.Text(), ',', [&](std::string_view group) {
    const auto numbers = text::Ints(group, '|');
    const int clan = numbers.at(0);
    // The first number is the clan and isn't copied. From "0|11|12,3|21" a player of clan 3 gets
    // 11, 12, 21, and one of clan 2 gets 11, 12.
    if (clan == kEveryClan || clan == MyRole().clan) arts.insert(arts.end(), numbers.begin() + 1, numbers.end());
  });
  return arts;
}

void SelectNodeProxy::SendC2STaskSelectNode(int taskId, int param1) {
  Send(msg::C2STaskSelectNode{.taskId = taskId, .param1 = param1});
}

Row<SelectNodePo> SelectNodeProxy::FirstNodeOf(int taskId) {
  for (const auto node : All<SelectNodePo>()) {
    // The first row in table order wins; later rows of the same quest aren't looked at.
    if (node->taskId == taskId) return node;
  }
  throw Fault(Fault::Kind::None, Format("quest {0} has no SelectNode", taskId));
}

}  // namespace G
