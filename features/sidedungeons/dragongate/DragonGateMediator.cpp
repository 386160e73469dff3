/*
 * Shows one board window with two pages, the gates and the cards, and sends the requests to enter
 * a gate. Open sets page_ before the window is there, and Refresh then rebuilds the whole board
 * for that page, from DragonProxy or from picks_. An update therefore has to change only the data
 * and call Refresh. The notes whose handlers refresh an open board are registered with When::Live,
 * since Refresh uses the view unchecked.
 */
#include "features/sidedungeons/dragongate/DragonGateMediator.h"

#include "config/StaticGroup.h"
#include "config/records/DungeonPo.h"
#include "config/records/LongmenPo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DragonProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

DragonGateMediator::DragonGateMediator() : WindowMediator("DragonGateMediator") {
  namespace N = NotificationConstant;
  using Me = DragonGateMediator;
  On(N::DRAGON_OPEN_ANIMATION_UI, &Me::ShowGates);
  On(N::DRAGON_OPEN_INFO_UI, &Me::ShowGates);
  On(N::DRAGON_SEND_NPC_CMD, &Me::Enter);
  On(N::DRAGON_CAN_SHOW_MANY_PLAYER_CONFIRM_UI, &Me::AskToFollow);
  On(N::DRAGON_OPEN_RESULT_UI, &Me::ShowCards);
  On(N::DRAGON_CLOSE_RESULT_UI, &Me::Close);
  On(N::DRAGON_CHOOSE_ONE_CARD, &Me::NoteCard, When::Live);
  On(N::DRAGON_DROP_INFO, &Me::NoteDrop, When::Live);
  On(N::DRAGON_UPDATE_TEAM_JIN_DU_INFO, &Me::OnProgress, When::Live);
  On({N::DRAGON_UPDATE_LOCK_INFO, N::DRAGON_UPDATE_FIRST_INFO}, &Me::Refresh, When::Live);
}

// Asks anew at each opening. The board first shows what the proxy already holds and is drawn again
// as the updates come in.
void DragonGateMediator::ShowGates() {
  DragonProxy::RequestDragonGetLast();
  DragonProxy::RequestDragonGetTeamProgress();
  Open(Page::Gates);
}

void DragonGateMediator::ShowCards() {
  // Rows of an earlier win must go first: the player's own old row would make Cards believe that
  // he has picked, and no card would be offered.
  picks_.clear();
  Open(Page::Cards);
}

void DragonGateMediator::Open(Page page) {
  page_ = page;
  view.Open({.path = kTemplate}, [this](BattleBoardView& board, bool fresh) {
    if (fresh) Click(board.btnClose, [this] { Close(); });
    page_ == Page::Gates ? OnProgress() : Refresh();  // the answer may have come before the window
  });
}

void DragonGateMediator::OnProgress() {
  // A curRaidId of 0 means that there is no gate to ask about. The board is drawn without waiting
  // for the answer, and Gates leaves out a first team that belongs to another gate.
  if (const int next = DragonProxy::Instance()->curRaidId) DragonProxy::RequestDragonGetFirstTeamInfo(next);
  Refresh();
}

void DragonGateMediator::Refresh() { view->Fill(page_ == Page::Gates ? Gates() : Cards()); }

std::string DragonGateMediator::NameOf(const LongmenPo& gate) {
  const auto dungeon = Find<DungeonPo>(gate.dungeonID);
  return dungeon ? std::string(dungeon->name().Text()) : std::to_string(gate.id);
}

std::string DragonGateMediator::NameOf(std::int64_t roleId) {
  // The team comes first, then the player himself, which covers a player without a team. Anyone
  // else gets an empty name.
  for (const auto& member : MainDungeonProxy::GetTeamAllMemberInfo()) {
    if (member->RoleID == roleId) return member->Name;
  }
  return roleId == MyRole().roleid ? std::string(MyRole().name()) : "";
}

BattleBoard DragonGateMediator::Gates() {
  const auto& gates = *DragonProxy::Instance();
  // Stays 0 until the answer has come, so that no gate with a positive dungeonID is shown as
  // passed before then.
  const int today = gates.dragonGetLastVO ? gates.dragonGetLastVO->todayMaxId : 0;
  BattleBoard board{
      .title = Localized(70002740), .columns = BattleBoard::Columns(70002741), .none = Localized(70002742)};
  std::vector<std::string> progress;
  for (const auto& member : gates.dragonGetTeamProgressVOList) {
    // A member's todayMaxId is compared with dungeonID, not with the id of the gate. Without a
    // match the member gets the same text as a gate that is still ahead.
    const auto gate = FirstWhere(All<LongmenPo>(), [&](auto row) { return row->dungeonID == member.todayMaxId; });
    progress.push_back(Format("{0} {1}", NameOf(member.roleId), gate ? NameOf(*gate) : Localized(70002746)));
  }
  if (!progress.empty()) board.note = Localized(70002743, text::Join(progress, "，"));
  const auto& first = gates.dragonGetFirstTeamInfoVO;
  // The answer may still be that of the gate before, so its raidId must match the current one.
  if (first && first->raidId == gates.curRaidId && !first->teamInfo.empty()) {
    board.note += "\n" + Localized(12905115, first->teamInfo);
  }
  for (const auto& gate : All<LongmenPo>()) {
    const auto dungeon = Find<DungeonPo>(gate->dungeonID);
    const bool next = gate->dungeonID == gates.curRaidId;
    // The state text relies on dungeon ids that rise from gate to gate. With today = 5 and
    // curRaidId = 6, dungeon 5 gets 70002744, 6 gets 70002745 and 7 gets 70002746. The test
    // against today comes first, so it wins for a gate that meets both.
    board.rows.push_back({{NameOf(*gate), std::to_string(dungeon ? dungeon->recommendFightValue : 0),
                           dungeon ? Format("{0}-{1}", dungeon->minPlayer, dungeon->maxPlayer) : "",
                           Localized(gate->dungeonID <= today ? 70002744
                                     : next                   ? 70002745
                                                              : 70002746)}});
    // Only the current gate gets a button. It sends the note that leads to Enter, because this
    // method is static and has no mediator to call.
    if (next)
      board.rows.back().deed = {Localized(70002720),
                                [] { NoteSender::SendNotification(NotificationConstant::DRAGON_SEND_NPC_CMD); }};
  }
  return board;
}

BattleBoard DragonGateMediator::Cards() const {
  constexpr int kCards = BattleBoard::kDeeds;
  // The rows hold names and no role ids, so the player is found by the name that NameOf gives, the
  // same function that Note uses to write the first cell.
  const bool picked =
      std::ranges::any_of(picks_, [](const auto& row) { return row.cells.front() == NameOf(MyRole().roleid); });
  BattleBoard board{.title = Localized(70002747),
                    .note = picked ? "" : Localized(70002748),
                    .columns = BattleBoard::Columns(70002749),
                    .none = Localized(70002750),
                    .rows = picks_};
  // Once the player has his own row no card is offered. Otherwise the deeds are added from card
  // kCards down to card 1, each with its own number captured by value.
  for (int card = kCards; card >= 1 && !picked; --card) {
    board.deeds.push_back(
        {Localized(70002751, card), [card] { DragonProxy::Instance()->RequestDragonSelectOne(card); }});
  }
  return board;
}

void DragonGateMediator::Enter() {
  const auto gates = DragonProxy::Instance();
  if (gates->curRaidId > 0) gates->RequestDragonEnterGate(gates->curRaidId);
}

// The server names the gate by its scene or by its dungeon.
void DragonGateMediator::AskToFollow(int gate) {
  const auto row =
      FirstWhere(All<LongmenPo>(), [gate](auto each) { return each->sceneId == gate || each->dungeonID == gate; });
  if (!row) return;
  // The request takes the dungeon's id, also when the note named the gate by its scene.
  const auto follow = [id = row->dungeonID] { DragonProxy::Instance()->RequestDragonEnterGate(id); };
  // Until the captain, who goes ahead, is out again.
  const auto isLed = [scene = row->sceneId, wentIn = false]() mutable {
    const auto teams = TeamProxy::Instance();
    if (!teams->HasMyTeam() || teams->LeadsTeam()) return false;
    const auto captain = teams->GetMyTeam()->GetCaptainMember();
    const bool isIn = captain && captain->SceneID == scene;
    // wentIn lasts from one call to the next, hence the mutable lambda. While the captain has yet
    // to go in, isIn and wentIn are both false and the result is true; inside it is true as well;
    // once he is out again, isIn is false but wentIn is true, and the result turns false.
    wentIn |= isIn;
    return isIn || !wentIn;
  };
  InvitationProxy::Instance()->Ask(InvitationKind::DragonGate,
                                   OkCancelBox(Localized(22500026), Localized(70002752, NameOf(*row)), follow), isLed);
}

void DragonGateMediator::NoteCard() {
  const auto& card = DragonProxy::Instance()->dragonSelectOneVO;
  if (card) Note(card->roleId, Localized(70002751, card->index));
}

void DragonGateMediator::NoteDrop() {
  const auto& drop = DragonProxy::Instance()->dragonDropInfoVO;
  if (drop) Note(drop->roleId, drop->dropInfo);
}

// What a card has brought takes the place of the card.
void DragonGateMediator::Note(std::int64_t roleId, const std::string& what) {
  const std::string name = NameOf(roleId);
  const auto row = std::ranges::find_if(picks_, [&](const auto& pick) { return pick.cells.front() == name; });
  if (row == picks_.end()) {
    picks_.push_back({{name, what}});
  } else {
    row->cells.back() = what;
  }
  Refresh();
}

void DragonGateMediator::Close() { view.Close(); }

}  // namespace G
