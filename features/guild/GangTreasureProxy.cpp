/*
 * Rebuilds two lists from the server's replies: the guild's boxes, newest first, and the ranking
 * of those who brought them. A find reply delivers boxes still to be claimed, a claim reply the
 * claimed ones with their rewards. Both pass through SetBoxes, which replaces the whole list, and
 * then notify the views. Outside Reset, the claim flag changes only through SetHaveBox, so that
 * the red point follows it.
 */
#include "features/guild/GangTreasureProxy.h"

#include "config/helpers/GameApp.h"
#include "features/guild/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Guild.h"
#include "util/Text.h"

namespace G {

// createTime is in seconds, so the day is divided by 1000 to match: a box made at 1000 runs out at
// 87400.
std::int64_t GuildBox::SecondsLeft() const { return GameApp::SecondsUntil(createTime + DateTime::kDay / 1000); }

void GangTreasureProxy::Init() {
  On(&GangTreasureProxy::OnFound);
  On(&GangTreasureProxy::OnClaimed);
  DataModelManager::RegisterDataModel(this);
}

void GangTreasureProxy::Reset() {
  IsHaveBox = false;
  guildBoxList.clear();
  guildBoxRankList.clear();
}

void GangTreasureProxy::SetHaveBox(bool have) {
  IsHaveBox = have;
  RedPointMgr::UpdatePoint(RedPointType::GANG_BOX);
}

void GangTreasureProxy::RemoveGuildBox(Ptr<GuildBox> box) {
  // Pointers are compared, so the caller must pass the very object from the list. It comes by
  // value because a reference into the list would change during the erase.
  std::erase(guildBoxList, box);
  if (guildBoxList.empty()) SetHaveBox(false);
  SendNotification(NotificationConstant::SHOW_GUILD_TREASURE_BOX);
}

void GangTreasureProxy::SendC2SFindGuildBox() { Send(msg::C2SFindGuildBox{}); }

void GangTreasureProxy::SendC2SGetGuildBox() { Send(msg::C2SGetGuildBox{}); }

void GangTreasureProxy::OnFound(const msg::S2CFindGuildBox& reply) {
  SetBoxes(reply.guildBoxMsg, false);
  if (guildBoxList.empty()) SetHaveBox(false);
  guildBoxRankList.clear();
  for (const auto& rank : reply.guildBoxRankMsg) guildBoxRankList.push_back(New<msg::GuildBoxRankMsg>(rank));
  // Equal counts are ordered by name without regard to case: with 5 boxes each, "bob" comes before
  // "Carl".
  std::ranges::stable_sort(guildBoxRankList, [](const auto& a, const auto& b) {
    if (a->boxCount != b->boxCount) return a->boxCount > b->boxCount;
    return text::Lower(a->contribName.Text()) < text::Lower(b->contribName.Text());
  });
  SendNotification(NotificationConstant::SHOW_GUILD_TREASURE_BOX);
}

void GangTreasureProxy::OnClaimed(const msg::S2CGetGuildBox& reply) {
  SetBoxes(reply.guildBoxMsg, true);
  SetHaveBox(false);
  SendNotification(NotificationConstant::SHOW_GUILD_TREASURE_OPE_BOX);
}

void GangTreasureProxy::SetBoxes(const std::vector<msg::GuildBoxMsg>& boxes, bool claimed) {
  guildBoxList.clear();
  for (const auto& sent : boxes) {
    GuildBox box{.boxId = sent.boxId,
                 .contributeName = sent.contribName.Text(),
                 .createTime = sent.createTime,
                 .isGet = claimed};
    if (claimed) {
      for (const auto& reward : sent.itemRewardMsg) box.itemReward.push_back({reward.itemId, reward.num});
    }
    // Expired() spares claimed boxes however old they are, so isGet must be set before this test.
    // An unclaimed box with exactly 0 seconds left still stays.
    if (!box.Expired()) guildBoxList.push_back(New<GuildBox>(std::move(box)));
  }
  std::ranges::stable_sort(guildBoxList, std::greater(), [](const auto& box) { return box->createTime; });
}

}  // namespace G
