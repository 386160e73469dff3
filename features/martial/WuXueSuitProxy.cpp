/*
 * Holds the suit ranks and tells which of them could rise. Requests go to the server and leave
 * ranks_ alone; its answers write the ranks and send the notification for the view. The red checks
 * narrow down from system to type to position, where WuXueSuitDemand compares the row of the next
 * rank with what the player has.
 */
#include "features/martial/WuXueSuitProxy.h"

#include "config/records/SystemParamPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/items/ItemProxy.h"
#include "features/martial/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Martial.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

WuXueSuitDemand WuXueSuitDemand::Of(const WuXueSuitPo& row, int pos) {
  const std::array conditions{row.openCondition1, row.openCondition2, row.openCondition3, row.openCondition4};
  // A condition lists kind, count and stars, a price lists item and amount. "101|3|2" with
  // "5001|20" asks for three placed outer arts, counted for 2 stars, and 20 of item 5001.
  const auto arts = text::Ints(At1(conditions, pos), '|'), price = text::Ints(row.cost, '|');
  WuXueSuitDemand demand{
      .kind = arts.at(0), .count = arts.at(1), .stars = arts.at(2), .itemId = price.at(0), .cost = price.at(1)};
  // For any other kind placed stays 0, so a demand with a count above 0 is never met.
  if (demand.kind == kOuterArts) demand.placed = RoleWuXueSlotProxy::Instance().GetWuXueNumByStar(demand.stars);
  if (demand.kind == kInnerArts) demand.placed = JingMaiProxy::Instance().GetWuXueNumByStar(demand.stars);
  demand.owned = ItemProxy::Instance()->GetParcelItemNumByID(demand.itemId);
  return demand;
}

void WuXueSuitProxy::Init() {
  On(&WuXueSuitProxy::OnS2CWuxueSuit);
  On(&WuXueSuitProxy::OnS2CWuxueSuitActiveUp);
  On(&WuXueSuitProxy::OnS2CWuxueSuitReset);
  DataModelManager::RegisterDataModel(this);
}

std::optional<WuXueSuitVo> WuXueSuitProxy::getSuitVo(int type, int subType, int pos) const {
  // Keeps the lookup below inside the arrays. What is no position gives nothing, which getSuitRank
  // turns into 0, the same as a position not yet activated.
  if (type < 1 || type > kTypes || subType < 1 || subType > kSubTypes || pos < 1 || pos > kPositions) return {};
  return WuXueSuitVo{type, subType, pos, At1(At1(At1(ranks_, type), subType), pos)};
}

int WuXueSuitProxy::getSuitRank(int type, int subType, int pos) const {
  return getSuitVo(type, subType, pos).value_or(WuXueSuitVo{}).rank;
}

bool WuXueSuitProxy::isShowRedPos(int type, int subType, int pos, int rank) const {
  // Without a row for the next rank there is nothing left to raise.
  const auto next = getSuitPo(type, subType, rank + 1);
  return next && WuXueSuitDemand::Of(*next, pos).IsMet();
}

bool WuXueSuitProxy::IsOpen(int type) {
  // The key of the parameter that holds the level, not the level itself.
  constexpr int kLevelOfSecondType = 579;
  return type == 1 || MyRole().level >= ParamInt(kLevelOfSecondType);
}

bool WuXueSuitProxy::isShowTypeRed(int type) const {
  if (!IsOpen(type)) return false;
  for (int subType = 1; subType <= kSubTypes; ++subType) {
    for (int pos = 1; pos <= kPositions; ++pos) {
      if (isShowRedPos(type, subType, pos, getSuitRank(type, subType, pos))) return true;
    }
  }
  return false;
}

bool WuXueSuitProxy::isShowRed() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_SUIT) && (isShowTypeRed(1) || isShowTypeRed(2));
}

void WuXueSuitProxy::C2SWuxueSuitActiveUp(int wType, int wSubType, int wPos) {
  Send(msg::C2SWuxueSuitActiveUp{.type = wType, .subType = wSubType, .pos = wPos});
}

void WuXueSuitProxy::C2SWuxueSuitReset(int wType, int wSubType, int wPos) {
  Send(msg::C2SWuxueSuitReset{.type = wType, .subType = wSubType, .pos = wPos});
}

// Also once a lost line is back, where the answer to the last deed may have gone down with it.
void WuXueSuitProxy::OnS2CWuxueSuit(const msg::S2CWuxueSuit& all) {
  // The full list may repeat what is known, and the comparison keeps an unchanged one from
  // notifying the view. Suits it leaves out keep their ranks.
  const auto before = ranks_;
  for (const auto& suit : all.wuxueSuitMsg) {
    At1(At1(ranks_, suit.type), suit.subType) = {suit.pos1Rank, suit.pos2Rank, suit.pos3Rank, suit.pos4Rank};
  }
  if (ranks_ != before) SendNotification(NotificationConstant::UPDATE_WUXUE_SUIT_VIEW);
}

void WuXueSuitProxy::OnS2CWuxueSuitActiveUp(const msg::S2CWuxueSuitActiveUp& raised) {
  Change({raised.type, raised.subType, raised.pos, raised.posRank});
}

void WuXueSuitProxy::OnS2CWuxueSuitReset(const msg::S2CWuxueSuitReset& reset) {
  Change({reset.type, reset.subType, reset.pos, reset.posRank});
}

void WuXueSuitProxy::Change(const WuXueSuitVo& position) {
  // The answer carries the resulting rank, not a step, so taking the same one twice does no more
  // than notify again.
  At1(At1(At1(ranks_, position.type), position.subType), position.pos) = position.rank;
  SendNotification(NotificationConstant::UPDATE_WUXUE_SUIT_VIEW);
}

}  // namespace G
