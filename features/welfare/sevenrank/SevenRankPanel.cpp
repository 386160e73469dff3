/*
 * Draws the rows of the day menu and of the ranking, and drives the status function in the panel's
 * frames. Rows take their data from the list at each draw and send clicks onward: an open day
 * selects itself in the menu, a reward button opens the reward window for its ranking type. The
 * panel makes no decisions about the ranking itself; the mediator fills its parts.
 */
#include "features/welfare/sevenrank/SevenRankPanel.h"

#include "engine/widgets/TextureImage.h"
#include "features/events/Rank7SVO.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OwnNotes.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/richtext/TextMeshModifiers.h"
#include "util/RateGate.h"

namespace G {

std::string SevenRankMenuData::ToString() const {
  constexpr int kNames = 22'500'769;  // by type
  // The names lie in sequence from the base: type 2 reads text 22500771.
  return Localized(kNames + Type);
}

void SevenRankMenuItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(m_Img, "Img");
  b.Part(m_TxtName, "TxtName");
  // Text and gradient sit on the same node, hence the same path twice.
  b.Part(m_Gra, "TxtName");
  b.Part(m_GoLock, "Lock");
}

void SevenRankMenuItem::OnRenderer() {
  const auto data = GetData<Ptr<SevenRankMenuData>>();
  // On server day 2 the entries 0 to 2 are open and 3 is locked.
  const bool isOpen = Message::ExpAddMessage::ServerDays >= data->Day;
  m_TxtName->SetText(data->ToString());
  // Locked is tested first, so a locked day never looks selected.
  ShowSprite(m_Img, SevenRankPanel::kAtlas, !isOpen ? "disable" : data->IsSelect ? "onselect" : "enable");
  m_GoLock->SetActive(!isOpen);
  m_Gra->topColor.a = m_Gra->bottomColor.a = isOpen ? 1 : 140 / 255.0f;
  // The gradient's colours end up in the text's vertices, so these must be rebuilt after the alpha
  // has changed.
  m_TxtName->SetVerticesDirty();
  // isOpen is copied at drawing time; the menu has to be redrawn when the server day changes, or a
  // tap still meets the old lock.
  Click(RefTo(&Node()), [=, this] { isOpen ? Select() : Tip(22500415, data->Day); });
}

void SevenRankContentItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(m_GoMine, "Mine");
  b.Part(m_TxtRank, "TxtRank");
  b.Part(m_ImgRank, "ImgRank");
  b.Part(m_ImgHead, "ImgHead");
  b.Part(m_TxtName, "TxtName");
  b.Part(m_TxtLv, "TxtLv");
  b.Part(m_TxtValue, "TxtValue");
  b.Part(m_TxtLvRank, "TxtLvRank");
  b.Part(m_BtnReward, "BtnReward");
  b.Part(m_BtnImg, "BtnReward/Img");
}

void SevenRankContentItem::OnRenderer() {
  constexpr int kMedals = 3;
  const auto place = GetData<Ptr<Rank7SVO>>();
  m_TxtName->SetText(place->Name);
  m_TxtLv->SetText(std::to_string(place->Level));
  m_GoMine->SetActive(place->IsSelf);
  SchoolHead(m_ImgHead, place->Clan);
  Localize(m_TxtRank, 22500414, place->Rank);
  // Set both ways at each draw, so a row reused for place 4 loses the medal it had for place 3.
  ShowPart(m_ImgRank, place->Rank <= kMedals);
  if (place->Rank <= kMedals) ShowSprite(m_ImgRank, SevenRankPanel::kAtlas, Format("rank{0}", place->Rank));
  m_TxtValue->SetText(place->ToValue());
  const auto band = place->ToRankRange();
  m_TxtLvRank->SetText(band.range);
  ShowSprite(m_BtnImg, SevenRankPanel::kAtlas, band.rewardIcon, true);
  Click(m_BtnReward,
        [place] { NoteSender::SendNotification(NotificationConstant::OPEN_SEVENRANKREWARD, place->GetRankType()); });
}

void SevenRankPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Rows<SevenRankMenuItem>(m_MenuDl, "Menu/Viewport/Content");
  b.Rows<SevenRankContentItem>(m_ContentDl, "Ranking/Viewport/Content");
  b.Part(m_RawBody, "First/RawBody");
  b.Part(m_TxtPlayer1Name, "First/TxtName");
  b.Part(m_TxtDay, "TxtDay");
  b.Part(m_TxtTime, "TxtTime");
  b.Part(m_BtnReward, "BtnReward");
  b.Part(m_TxtRewareState, "TxtRewardState");
  b.Part(m_TxtMineRank, "Mine/TxtRank");
  b.Part(m_TxtMineFightValue, "Mine/TxtValue");
}

void SevenRankPanel::Created() {
  BaseUIView::Created();
  // Hidden until a ranking has arrived and the mediator knows what to show.
  HideParts(m_BtnReward, m_TxtRewareState, m_RawBody);
}

void SevenRankPanel::Frame() {
  // Without a function the frame counter is not even asked.
  if (UpdaterFun && EveryNth(10)) UpdaterFun();
}

}  // namespace G
