/*
 * Carries the hidden realm's messages into ShenYinMiJingProxy and on to the views. A wave's start
 * stores the enemy count, and its end either opens the boxes or announces the next wave. Opened
 * and left-over boxes are stored before their notifications go out, since these carry no data.
 * Closing the boxes also releases the dungeon settlement that was held back in a cooldown.
 */
#include "features/sidedungeons/ShenYinMiJingMessage.h"

#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/ShenYinMiJingProxy.h"
#include "ui/Widgets.h"
#include "world/combat/GameCDMgr.h"

namespace Message {

using G::NoteSender;
using G::ShenYinMiJingProxy;
namespace N = G::NotificationConstant;

void ShenYinMiJingMessage::GetMapId(G::ByteArray& command) {
  ShenYinMiJingProxy::Instance()->m_mapId = command.ReadVarint32();
}

void ShenYinMiJingMessage::GetEnemyCount(G::ByteArray& command) {
  ShenYinMiJingProxy::Instance()->m_enemyCount = command.ReadShort();
  NoteSender::SendNotification(N::UI_ENEMY_COUNT_OPEN);
}

void ShenYinMiJingMessage::GetAllBox(G::ByteArray& command) {
  constexpr int kWavesToBoxes = 5;
  // The wire value is one less than the number of waves done. A 4 means five are done, which opens
  // the boxes; a 5 means six are done, and the tip names wave 7.
  const int wavesDone = command.ReadShort() + 1;
  if (wavesDone % kWavesToBoxes == 0) return NoteSender::SendNotification(N::UI_SHENYINMIJING_OPEN);
  G::PopTips::ShowPopTips(G::Localized(21800226) + std::to_string(wavesDone + 1) + G::Localized(21800227));
}

void ShenYinMiJingMessage::PlayerGetBox(G::ByteArray& command) {
  // Braces keep the four reads in wire order: name, box, item, type.
  ShenYinMiJingProxy::Instance()->m_shenYinMiJingVo = {command.ReadString(), command.ReadShort(), command.ReadString(),
                                                       command.ReadInt()};
  NoteSender::SendNotification(N::UI_SHENYINMIJING_UPDATE);
}

void ShenYinMiJingMessage::CanNotGainBox(G::ByteArray&) { G::Tip(21800228); }

void ShenYinMiJingMessage::GtAllTheBox(G::ByteArray& command) {
  // Filled apart and then moved in, so an empty answer still gives m_leftBox a value, which marks
  // the boxes as revealed.
  std::vector<G::ShenYinMiJingVo> boxes;
  for (int left = command.ReadInt(); left > 0 && command.Position() < command.Length(); --left) {
    // Nobody took these boxes, so the message has no name for them and the first field stays
    // empty.
    boxes.push_back({"", command.ReadShort(), command.ReadString(), command.ReadInt()});
  }
  ShenYinMiJingProxy::Instance()->m_leftBox = std::move(boxes);
  NoteSender::SendNotification(N::UI_SHENYINMIJING_SHOW_ALL_BOX);
}

// The settlement of the won dungeon has waited for the boxes, in a cooldown.
void ShenYinMiJingMessage::CloseRewardPanel(G::ByteArray&) {
  NoteSender::SendNotification(N::UI_SHENYINMIJING_CLOSE);
  // Back to no value at all, unlike an empty list, so the next round starts unrevealed.
  ShenYinMiJingProxy::Instance()->m_leftBox.reset();
  const auto waiting = G::GameCDMgr::getInstance().getGameCD(G::GameCDMgr::dungeonEndDelayCD);
  // Without a held settlement there is nothing more to do than close the boxes.
  if (!waiting || !waiting->listParams || waiting->listParams->empty()) return;
  // Taken out before the cooldown that holds it is removed.
  const auto account = waiting->listParams.at(0).As<engine::Ptr<G::DungeonAccountData>>();
  G::GameCDMgr::getInstance().removeCD(G::GameCDMgr::dungeonEndDelayCD);
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE,
                               engine::New<G::DungeonAccountData>(*account));
}

}  // namespace Message
