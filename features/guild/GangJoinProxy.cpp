#include "features/guild/GangJoinProxy.h"

#include "features/guild/GangMessageProxy.h"
#include "features/guild/OwnNotes.h"
#include "net/messages/Guild.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

void GangJoinProxy::RequestJoinInfo() {
  ResetDicGangs();
  GangMessageProxy::SendC2SFindGuildList();
}

void GangJoinProxy::RefreshDicGangs(const std::vector<msg::GuildSimpleMsg>& guilds) {
  ResetDicGangs();
  for (const auto& sent : guilds) {
    dicGangs.Set(sent.guildId, New<GangSimpleVO>(GangSimpleVO{.id = sent.guildId,
                                                              .building1Lv = sent.guildLevel,
                                                              .name = sent.guildName.Text(),
                                                              .memberAmount = sent.memberCount,
                                                              .leaderName = sent.roleName.Text(),
                                                              .inApply = sent.isApply}));
  }
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_LIST_INFO);
}

void GangJoinProxy::ResetDicGangs() {
  selectedGangId = -1;
  dicGangs.clear();
  asked_.clear();
}

std::vector<Ptr<GangSimpleVO>> GangJoinProxy::GetJoinGangs(std::string_view search) const {
  const auto matches = [&](const std::string& text) { return text.find(search) != std::string::npos; };
  return Where(ValuesOf(dicGangs),
               [&](const auto& guild) { return matches(guild->name) || matches(Format("{0}", guild->id)); });
}

void GangJoinProxy::SelectGangAndRequestDetail(std::int64_t gangId) {
  const auto guild = Listed(gangId);
  if (!guild) return;
  if (const auto previous = SelectedGang()) previous->isSelected = false;
  guild->isSelected = true;
  selectedGangId = gangId;
  if (guild->isSearch) return;
  asked_.push_back(guild);
  GangMessageProxy::SendC2SFindGuildDeclaration(static_cast<int>(gangId));
}

// The reply has no id, and the selection may have moved on. Replies come in the order asked; the name shows whether
// the server has refused some requests before this one.
void GangJoinProxy::GetGangDetail(std::string_view guildName, std::string_view declaration, std::int64_t roleId) {
  if (asked_.empty()) return;
  auto answered = std::ranges::find_if(asked_, [&](const auto& guild) { return guild->name == guildName; });
  if (answered == asked_.end()) answered = asked_.begin();
  const auto guild = *answered;
  asked_.erase(asked_.begin(), answered + 1);
  guild->isSearch = true;
  guild->declaration = declaration;
  guild->leaderId = roleId;
  if (guild->isSelected) SendNotification(NotificationConstant::GANG_CREATE_VIEW_APPLY_DETAIL_REFRESH);
}

void GangJoinProxy::ApplyGang(bool isAll) const {
  std::vector<int> ids;
  for (const auto& guild : NotAppliedTo(isAll)) ids.push_back(static_cast<int>(guild->id));
  if (!ids.empty()) GangMessageProxy::SendC2SGuildApplyJoin(std::move(ids));
}

void GangJoinProxy::ApplyGangSuccess(bool isAll) {
  for (const auto& guild : NotAppliedTo(isAll)) guild->inApply = true;
  SendNotification(NotificationConstant::GANG_CREATE_VIEW_APPLY_BTN_REFRESH);
}

Ptr<GangSimpleVO> GangJoinProxy::Listed(std::int64_t gangId) const {
  const auto* guild = dicGangs.Find(gangId);
  return guild ? *guild : nullptr;
}

std::vector<Ptr<GangSimpleVO>> GangJoinProxy::NotAppliedTo(bool isAll) const {
  return Where(ValuesOf(dicGangs), [&](const auto& guild) { return !guild->inApply && (isAll || guild->isSelected); });
}

}  // namespace G
