/*
 * Keeps the guilds a player can apply to and matches the server's replies to the requests made.
 * RequestJoinInfo empties the state and asks for the list; selecting and applying then work on its
 * records. Replies about details and applications carry no guild id, so requests of both kinds
 * wait in asked_ and applied_ in the order sent. Views learn of results through notifications.
 */
#include "features/guild/GangJoinProxy.h"

#include "config/helpers/ShownName.h"
#include "features/guild/OwnNotes.h"
#include "net/messages/Guild.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

void GangJoinProxy::Init() {
  On(&GangJoinProxy::RefreshDicGangs);
  On(&GangJoinProxy::GetGangDetail);
  On(&GangJoinProxy::ApplyGangSuccess);
  On(&GangJoinProxy::ApplyAgain);
}

void GangJoinProxy::RequestJoinInfo() {
  ResetDicGangs();
  Send(msg::C2SFindGuildList{});
}

// Clears again, since guilds of an older list may have been selected or asked about after the
// request went out.
void GangJoinProxy::RefreshDicGangs(const msg::S2CFindGuildList& list) {
  ResetDicGangs();
  for (const auto& sent : list.guildSimpleMsg) {
    dicGangs.Set(sent.guildId, New<GangSimpleVO>(GangSimpleVO{.id = sent.guildId,
                                                              .building1Lv = sent.guildLevel,
                                                              .name = sent.guildName.Text(),
                                                              .memberAmount = sent.memberCount,
                                                              .leaderName = sent.roleName.Text(),
                                                              .inApply = sent.isApply}));
  }
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_LIST_INFO);
}

// The selection and both queues refer to the dropped records, so they go together. A detail reply
// that comes after this finds asked_ empty and is ignored.
void GangJoinProxy::ResetDicGangs() {
  selectedGangId = -1;
  dicGangs.clear();
  asked_.clear();
  applied_.Forget();
}

// An empty search matches every guild. The id is searched as text, so 12 also finds guild 3125.
std::vector<Ptr<GangSimpleVO>> GangJoinProxy::GetJoinGangs(std::string_view search) const {
  const auto matches = [&](const std::string& text) { return text.find(search) != std::string::npos; };
  return Where(ValuesOf(dicGangs),
               [&](const auto& guild) { return matches(guild->name) || matches(Format("{0}", guild->id)); });
}

void GangJoinProxy::SelectGangAndRequestDetail(std::int64_t gangId) {
  const auto guild = Listed(gangId);
  if (!guild) return;
  // Cleared before the new mark is set, so choosing the same guild again leaves it selected.
  if (const auto previous = SelectedGang()) previous->isSelected = false;
  guild->isSelected = true;
  selectedGangId = gangId;
  // The details are already here. Until they are, each selection sends a request of its own and
  // adds one entry to asked_.
  if (guild->isSearch) return;
  asked_.push_back(guild);
  Send(msg::C2SFindGuildDeclaration{.guildId = static_cast<int>(gangId)});
}

// The reply has no id, and the selection may have moved on. Replies come in the order asked; the name shows whether
// the server has refused some requests before this one.
void GangJoinProxy::GetGangDetail(const msg::S2CFindGuildDeclaration& detail) {
  if (asked_.empty()) return;
  auto answered = std::ranges::find(asked_, detail.guildName.Text(), [](const auto& guild) { return guild->name; });
  // With A, B and C asked, a reply naming B means that A was refused: A and B leave the queue and
  // C waits on. A name that isn't found is taken as the answer to the oldest request.
  if (answered == asked_.end()) answered = asked_.begin();
  const auto guild = *answered;
  // The record is copied out first, because erasing invalidates the iterator.
  asked_.erase(asked_.begin(), answered + 1);
  guild->isSearch = true;
  guild->declaration = ShownWords(detail.declaration.Text());
  guild->leaderId = detail.roleId;
  if (guild->isSelected) SendNotification(NotificationConstant::GANG_CREATE_VIEW_APPLY_DETAIL_REFRESH);
}

// One message carries all the ids. Nothing is sent when the selected guild, or every guild, has
// been applied to already.
void GangJoinProxy::ApplyGang(bool isAll) {
  Application application{{}, isAll};
  for (const auto& guild : NotAppliedTo(isAll)) application.guilds.push_back(static_cast<int>(guild->id));
  if (!application.guilds.empty()) Apply(std::move(application));
}

// The reply names no guild either, only whether all were meant.
void GangJoinProxy::ApplyGangSuccess(const msg::S2CGuildApplyJoin& reply) {
  // Earlier applications of the other kind count as refused and are dropped. If a single one and
  // then one to all are waiting, a reply for all discards the first. When the queue runs out, the
  // last one taken is used even if its kind differs.
  auto answered = applied_.Take();
  while (applied_ && answered->isAll != reply.applyType) answered = applied_.Take();
  if (answered) {
    for (const int id : answered->guilds) {
      // ApplyTo accepts ids that aren't in the list, so a missing guild is passed over.
      if (const auto guild = Listed(id)) guild->inApply = true;
    }
  } else {  // another refusal had ended the wait
    for (const auto& guild : NotAppliedTo(reply.applyType)) guild->inApply = true;
  }
  if (!UIManager::GetUI("GangCreateView")) Tip(22500512);  // asked from a player's menu, where no button tells it
  SendNotification(NotificationConstant::GANG_CREATE_VIEW_APPLY_BTN_REFRESH);
}

// The player may.
void GangJoinProxy::ApplyAgain(const msg::S2CGuildRefuse& refusal) {
  // The refusal gives only a name. The mark is removed from the guild with that name and left as
  // it was on the others.
  for (const auto& guild : ValuesOf(dicGangs)) guild->inApply &= guild->name != refusal.guildName.Text();
  SendNotification(NotificationConstant::GANG_CREATE_VIEW_APPLY_BTN_REFRESH);
}

Ptr<GangSimpleVO> GangJoinProxy::Listed(std::int64_t gangId) const {
  const auto* guild = dicGangs.Find(gangId);
  return guild ? *guild : nullptr;
}

std::vector<Ptr<GangSimpleVO>> GangJoinProxy::NotAppliedTo(bool isAll) const {
  return Where(ValuesOf(dicGangs), [&](const auto& guild) { return !guild->inApply && (isAll || guild->isSelected); });
}

void GangJoinProxy::Apply(Application application) {
  // The ids are copied into the message before the application is moved into the queue.
  Send(msg::C2SGuildApplyJoin{.guildId = application.guilds});
  applied_.Add(std::move(application));
}

}  // namespace G
