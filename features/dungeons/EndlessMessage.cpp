/*
 * Decodes the endless corridor's commands, from the gate through the floors to the daily reward.
 * Lasting numbers go into the one record that EndlessCorridorProxy holds, and the notifications
 * that follow make the panels read it; the result of a race or a timeout travels in the
 * notification instead. Plain answers only become a tip, chosen by code. The record's remaining
 * and total time are not set here but by DungeonMessage.
 */
#include "features/dungeons/EndlessMessage.h"

#include "config/records/ScenePo.h"
#include "features/dungeons/EndlessCorridorProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"
#include "ui/dialogs/TipByCode.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace Message {

namespace N = G::NotificationConstant;
using G::ByteArray;
using G::JingSuWinData;
using G::NoteSender;

// Hands out the proxy's own record, not a copy, so that writes through the reference last.
G::EndlessRorridorVO& EndlessMessage::Record() { return G::EndlessCorridorProxy::Instance()->m_endlessRorridorVo; }

// At the gate.

void EndlessMessage::GetGuanKaCount(ByteArray& command) {
  auto& record = Record();
  // The reads follow the wire: changing their order or width would garble the fields after them.
  record.m_chuangGuanNum = command.ReadShort();
  record.m_jingSuNum = command.ReadShort();
  record.m_jiFen = command.ReadInt();
  record.m_randomReward = command.ReadString();
  record.m_exp = command.ReadInt();
  record.m_MaxBraveCount = command.ReadShort();
  const auto scene = G::SceneController::curScenePo;
  // The numbers are stored in any case; the panel stays shut in a story scene and while no scene
  // is known.
  if (scene && scene->type != G::SceneType::Story) NoteSender::SendNotification(N::UI_ENDLESS_CORRIDOR_OPEN);
}

void EndlessMessage::Enter(ByteArray& command) {
  G::TipByCode(command.ReadByte(), {{2, 21800178}, {3, 21800179}, {4, 21800180}, {5, 21800181}, {6, 21800182}});
}

void EndlessMessage::EnterNextFloor(ByteArray& command) { G::TipByCode(command.ReadByte(), {{2, 21800189}}); }

void EndlessMessage::EnterPraviaFloor(ByteArray& command) { G::TipByCode(command.ReadByte(), {{2, 21800190}}); }

// Inside.

void EndlessMessage::PlayerEnter(ByteArray& command) {
  auto& record = Record();
  // This byte is not used, but it has to be read to reach the stage and floor behind it.
  command.ReadByte();
  record.m_guanKaNum = command.ReadByte();
  record.m_layerNum = command.ReadByte();
  record.m_currentProgress = command.ReadShort();
  record.m_totalProgress = command.ReadShort();
  // The panels of the gate and the last result close before the counter opens, which by now finds
  // the new progress in the record.
  NoteSender::SendNotification(N::UI_SELECT_BLESSING_CLOSE);
  NoteSender::SendNotification(N::UI_ENDLESS_CORRIDOR_CLOSE);
  NoteSender::SendNotification(N::UI_ENDLESS_CORRIDOR_WIN_CLOSE);
  NoteSender::SendNotification(N::UI_TIMECOUNT_OPEN);
}

void EndlessMessage::GetProgress(ByteArray& command) {
  Record().m_currentProgress = command.ReadShort();
  NoteSender::SendNotification(N::UI_TIMECOUNT_UPDATE);
}

void EndlessMessage::GoToTheNextFloor(ByteArray&) { G::Tip(21800191); }

void EndlessMessage::BossComing(ByteArray&) { NoteSender::SendNotification(N::OPEN_BOSS_COMING); }

void EndlessMessage::JingSuWin(ByteArray& command) {
  const JingSuWinData run{command.ReadByte(), command.ReadShort(), command.ReadByte(), command.ReadByte()};
  NoteSender::SendNotification(N::UI_ENDLESS_CORRIDOR_JINGSU_WIN_OPEN, New<JingSuWinData>(run));
}

void EndlessMessage::JingSuFail(ByteArray& command) {
  // A failed race brings no best and no rank, so both stay 0; reading them here would run past
  // this command's fields.
  const JingSuWinData run{.curLevel = command.ReadByte(), .time = command.ReadShort()};
  NoteSender::SendNotification(N::UI_ENDLESS_CORRIDOR_JINGSU_FAIL_OPEN, New<JingSuWinData>(run));
}

void EndlessMessage::TimeIsUp(ByteArray& command) {
  const JingSuWinData run{.curLevel = command.ReadByte(), .time = command.ReadShort()};
  NoteSender::SendNotification(N::UI_ENDLESS_CORRIDOR_CHUANGGUAN_FAIL_OPEN, New<JingSuWinData>(run));
}

// The daily reward.

void EndlessMessage::OpenDailyReward(ByteArray& command) {
  const int result = command.ReadByte();
  G::TipByCode(result, {{2, 21800187}, {5, 21800188}});
  // The table above has no entry for success, which opens the panel instead.
  if (result == kDone) NoteSender::SendNotification(N::UI_DAILY_REWARD_OPEN);
}

void EndlessMessage::ChangeReward(ByteArray& command) {
  const int result = command.ReadByte();
  G::TipByCode(result, {{kDone, 21800186}, {2, 21800184}});
  // The new reward and points are read only after a success; on other codes the record stays
  // untouched.
  if (result != kDone) return;
  Record().m_randomReward = command.ReadString();
  Record().m_jiFen = command.ReadInt();
  NoteSender::SendNotification(N::UI_DAILY_REWARD_UPDATE);
}

void EndlessMessage::GetDailyReward(ByteArray& command) {
  const int result = command.ReadByte();
  G::TipByCode(result, {{kDone, 21800183}, {2, 21800184}, {3, 21800185}, {4, 21800179}});
  if (result != kDone) return;
  // The string is read only to get past it to the points; the stored reward does not change.
  command.ReadString();
  Record().m_jiFen = command.ReadInt();
  NoteSender::SendNotification(N::UI_DAILY_REWARD_UPDATE);
  NoteSender::SendNotification(N::UI_ENDLESS_CORRIDOR_DAILY_REWARD_CLOSE);
}

}  // namespace Message
