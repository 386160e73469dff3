/*
 * Fills three list windows of the guild battle: the ranking of guilds, the members signed up and
 * the past battles. Each window sends its request when it opens, and on an update note its
 * mediator takes the records from NewGangBattleProxy and passes them to ShowLines. A line then
 * receives its record at index 1 of the values, with the row's index at 0.
 */
#include "features/guildbattles/signup/GangBattleLists.h"

#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/guildbattles/signup/GangBattleLook.h"
#include "features/pvp/NewRankProxy.h"
#include "net/messages/Pvp.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void GangBattleRankLine::Fields(Binder& b) {
  LoopItem::Fields(b);
  // The index in medals is the place less one, which Show relies on, so the order matters here.
  b.Part(medals.at(0), "ImgFirst");
  b.Part(medals.at(1), "ImgSecond");
  b.Part(medals.at(2), "ImgThird");
  b.Part(txtId, "Id");
  b.Part(txtName, "Name");
  b.Part(txtPower, "Power");
}

// Expects a place counted from 1. Place 2 lights the second medal and hides the number; place 4
// lights no medal and shows 4. Medals and number are set on each call, so nothing of an earlier
// place stays visible.
void GangBattleRankLine::Show(int place, const Str& name, std::int64_t power) {
  for (int i = 0; i < std::ssize(medals); ++i) ShowPart(medals.at(i), place == i + 1);
  ShowPart(txtId, place > std::ssize(medals));
  txtId->SetText(std::to_string(place));
  txtName->SetText(name);
  txtPower->SetText(std::to_string(power));
}

void GangBattleGangRankLoopItem::Fields(Binder& b) {
  GangBattleRankLine::Fields(b);
  b.Part(txtScore, "Score");
}

// The place comes from the server's record, not from the row's index.
void GangBattleGangRankLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto guild = obj.at(1).As<msg::GuildRank>();
  Show(guild.rank, guild.guildName, guild.power);
  txtScore->SetText(std::to_string(guild.value));
}

void NewGangBattleSelfRankLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto member = obj.at(1).As<msg::SignUpMsg>();
  // The row's index starts at 0, so row 0 is shown as place 1. The places are right only because
  // Update sorts the members before it hands them over.
  Show(obj.at(0).As<int>() + 1, member.name, member.power);
}

void GangBattleLogLoopItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtGang1Name, "Gang1/Text");
  b.Part(successSelf, "Gang1/Success");
  b.Part(failSelf, "Gang1/Fail");
  b.Part(dogFallSelf, "Gang1/DogFall");
  b.Part(txtGang2Name, "Gang2/Text");
  b.Part(successEnemy, "Gang2/Success");
  b.Part(failEnemy, "Gang2/Fail");
  b.Part(dogFallEnemy, "Gang2/DogFall");
}

void GangBattleLogLoopItemView::ScrollCellContent(const List<Any>& obj) {
  const auto record = obj.at(1).As<msg::FightRecordMsg>();
  Set(GangBattleLook::OwnGuildName(), record.oppoName, record.state);
}

// The state is told from the own guild's side. Each loop also switches off the marks of an outcome
// that doesn't apply: state 1 leaves just successSelf and failEnemy on, and a state outside 0 to 2
// leaves all six off.
void GangBattleLogLoopItemView::Set(const Str& selfName, const Str& enemyName, int state) {
  enum { kLost, kWon, kDrawn };
  txtGang1Name->SetText(selfName);
  txtGang2Name->SetText(enemyName);
  for (const auto& mark : {failSelf, successEnemy}) mark->SetActive(state == kLost);
  for (const auto& mark : {successSelf, failEnemy}) mark->SetActive(state == kWon);
  for (const auto& mark : {dogFallSelf, dogFallEnemy}) mark->SetActive(state == kDrawn);
}

NewGangBattleGangRankMediator::NewGangBattleGangRankMediator() : WindowMediator("NEW_GANG_BATTLE_GANG_RANK_MEDIATOR") {
  On(NotificationConstant::SHOW_NEW_GANG_BATTLE_GANGRANK_VIEW, &NewGangBattleGangRankMediator::Show);
  On(NotificationConstant::UPDATE_NEW_GANG_BATTLE_GANGRANK_VIEW, &NewGangBattleGangRankMediator::Update, When::Live);
}

void NewGangBattleGangRankMediator::Show() {
  view.Open({.path = NewGangBattleGangRankView::kTemplate}, [this](NewGangBattleGangRankView& v, bool) {
    Click(v.btnClose, [this] { view.Close(); });
    NewRankProxy::SendFindRankList(NewGangBattleProxy::kRankType);
  });
}

void NewGangBattleGangRankMediator::Update() {
  const auto ranks = NewGangBattleProxy::Instance().S2CFindRankListGang->guildRanks;
  // A reply without guildRanks becomes an empty list, so the window says that there is no line
  // instead of keeping old ones.
  view->ShowLines(ranks ? ranks->GuildRank : std::vector<msg::GuildRank>());
}

NewGangBattleSelfRankMediator::NewGangBattleSelfRankMediator() : WindowMediator("NEW_GANG_BATTLE_SELF_RANK_MEDIATOR") {
  On(NotificationConstant::SHOW_NEW_GANG_BATTLE_SELFRANK_VIEW, &NewGangBattleSelfRankMediator::Show);
  On(NotificationConstant::UPDATE_NEW_GANG_BATTLE_SELFRANK_VIEW, &NewGangBattleSelfRankMediator::Update, When::Live);
}

void NewGangBattleSelfRankMediator::Show() {
  view.Open({.path = NewGangBattleSelfRankView::kTemplate}, [this](NewGangBattleSelfRankView& v, bool) {
    Click(v.btnClose, [this] { view.Close(); });
    NewGangBattleProxy::SendC2SSignUpMsg();
  });
}

void NewGangBattleSelfRankMediator::Update() {
  // A reference, so the sort reorders the proxy's own message and not a copy.
  auto& members = NewGangBattleProxy::Instance().S2CSignUpMsg->signUpMsg;
  // A positive result puts b first: for powers 500 and 800 it is 300, so 800 leads. Widening
  // before the subtraction keeps 32-bit powers from overflowing, and members of equal power stay
  // in the order of the message.
  StableSort(members, [](const auto& a, const auto& b) { return std::int64_t{b.power} - a.power; });
  view->ShowLines(members);
}

NewGangBattleLogMediator::NewGangBattleLogMediator() : WindowMediator("NEW_GANG_BATTLE_LOG_MEDIATOR") {
  On(NotificationConstant::SHOW_NEW_GANG_BATTLE_LOG_VIEW, &NewGangBattleLogMediator::Show);
  On(NotificationConstant::UPDATE_NEW_GANG_BATTLE_LOG_VIEW, &NewGangBattleLogMediator::Update, When::Live);
}

void NewGangBattleLogMediator::Show() {
  view.Open({.path = NewGangBattleLogView::kTemplate}, [this](NewGangBattleLogView& v, bool) {
    Click(v.btnClose, [this] { view.Close(); });
    NewGangBattleProxy::SendC2SFightRecordMsg();
  });
}

void NewGangBattleLogMediator::Update() {
  // The battles keep the order in which the message lists them.
  view->ShowLines(NewGangBattleProxy::Instance().S2CFightRecordMsg->fightRecordMsg);
}

}  // namespace G
