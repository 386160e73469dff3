/*
 * Runs the page of one power ranking. Show keeps the chosen kind in _type, lays the view over the
 * panel's node, fills the rank list and asks the server for the player's standing; Update draws
 * what depends on that standing, at once from stored data and again on the update notification.
 * Sprites, rows, requests and the upgrade window are chosen by _type, so it is set before the
 * first drawing.
 */
#include "features/events/rotating/RotatePowerRankMediator.h"

#include "engine/widgets/LoopList.h"
#include "features/events/OwnNotes.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/RotatePowerRankProxy.h"
#include "hud/HudNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "util/Text.h"

namespace G {

RotatePowerRankMediator::RotatePowerRankMediator() : WindowMediator("RotatePowerRankMediator") {
  On(NotificationConstant::SHOW_ROTATE_POWER_RANK_VIEW, &RotatePowerRankMediator::Show);
  On(NotificationConstant::HIDE_ROTATE_POWER_RANK_VIEW, &RotatePowerRankMediator::Hide);
  On(NotificationConstant::UPDATE_ROTATE_POWER_RANK_VIEW, &RotatePowerRankMediator::Update, When::Live);
}

void RotatePowerRankMediator::Show(const Ref<SceneNode>& page, const Str& type) {
  _type = text::Int(type);
  view.Adopt(page);
  Click(view->BtnGoUpgrade, [this] { GoUpgrade(); });
  view->ShowKind(_type);
  view->ScrollViewRank->SetRows(RotatePowerRankProxy::Instance().GetPowerRankListByType(_type));
  view->ScrollViewRank->RefreshCells();
  RotateActivityProxy::ReqC2SRotatePowerRankNowMsg(_type);
  Update();
}

void RotatePowerRankMediator::Update() {
  RotateActivityProxy::UpdateRed(_type);
  const auto known = RotateActivityProxy::Instance().GetRotatePowerRankByType(_type);
  // Before the server has answered there may be no standing, so a default one is used and the
  // lines below need no null checks.
  const auto standing = known ? known : New<RotatePowerRankVo>();
  auto& tables = RotatePowerRankProxy::Instance();
  view->ShowStanding(*standing);
  if (const auto first = tables.GetPowerFristRankByType(_type)) view->FristRankItem->Show(*first, standing->firstMsg);
  view->ScrollViewAward->SetRows(tables.GetPowerRankRewardByType(_type));
  view->ScrollViewAward->RefreshCells();
}

void RotatePowerRankMediator::GoUpgrade() const {
  static const std::map<int, Window_ID> kWindows = {
      {RotateKind::Gem, Window_ID::GEM_UPGRADE},
      {RotateKind::Pet, Window_ID::PET_UPGRADE},
      {RotateKind::SoulStone, Window_ID::SoulStone},
      {RotateKind::WarriorSoul, Window_ID::Soul},
      {RotateKind::MartialArt, Window_ID::NEIGONGASSEMBLE},
      {RotateKind::Equipment, Window_ID::EQUIP_UPGRADE},
      {RotateKind::Mount, Window_ID::HORSE_UPGRADE},
  };
  // A kind without an entry opens no window, yet ELFVIEW_CLOSE is sent either way.
  if (kWindows.contains(_type)) ElfProxy::OpenUIByID(kWindows.at(_type));
  SendNotification(NotificationConstant::ELFVIEW_CLOSE);
}

}  // namespace G
