/*
 * Keeps the client's picture of the battle between two guilds in step with server messages and
 * notifies the views of changes. `OnEntered` builds the picture from scratch, and the later
 * handlers adjust single scores, kills, uids and positions. Players are shared objects held both
 * in a map by uid and in a list sorted by score, so the two must gain and lose entries together.
 * Camp monsters that arrive before entry wait in a queue, because their look depends on the
 * player's camp. Opening the main window likewise waits for two replies.
 */
#include "features/guildbattles/NewGangBattleProxy.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/BattleParameterPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TitelPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/guild/GangVO.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/OwnNotes.h"
#include "framework/Facade.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Guild.h"
#include "net/messages/Pvp.h"
#include "util/Lists.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"

namespace G {

// Lets callers check for the proxy and for a battle in progress with one null test.
Ref<NewGangBattleProxy> NewGangBattleProxy::Running() {
  const auto battle = Facade::Proxy<NewGangBattleProxy>();
  return battle && battle->IsInGangBattle ? battle : nullptr;
}

void NewGangBattleProxy::Init() {
  using Me = NewGangBattleProxy;
  On(&Me::OnGuildLogin);
  On(&Me::OnInfo);
  On(&Me::OnFightRecord);
  On(&Me::OnSignUpList);
  On(&Me::OnSignedUp);
  On(&Me::OnEntered);
  On(&Me::OnRewardTaken);
  On(&Me::OnPlayerScore);
  On(&Me::OnGuildScore);
  On(&Me::OnJoined);
  On(&Me::OnKillCount);
  On(&Me::OnPlayerKilled);
  On(&Me::OnMonsterKilled);
  On(&Me::OnEnded);
  On(&Me::OnRankList);
  On(&Me::OnUidChanged);
  On(&Me::OnPositions);
  DataModelManager::RegisterDataModel(this);
}

void NewGangBattleProxy::Reset() {
  IsSignUp = IsInGangBattle = isOpenView = false;
  SignUpRank = GangRank = 0;
  SignUpPower = 0;
  ResetGangBattle();
  waitBuilding.clear();
}

// Leaves `waitBuilding` alone on purpose: `OnEntered` calls this first and then still has to place
// the buildings queued before it. `Reset` clears the queue itself.
void NewGangBattleProxy::ResetGangBattle() {
  playerCamp = kBlueCamp;
  blueGuildId = redGuildId = 0;
  blueGuildName = redGuildName = "";
  blueGuildScore = redGuildScore = 0;
  scoreReward.clear();
  dicGangBattlePlayers.clear();
  sortPlayer.clear();
  playerMapInfo.clear();
  monsterMapInfo.clear();
}

void NewGangBattleProxy::OpenView() {
  auto& model = Instance();
  model.isOpenView = true;
  // Both marks are cleared before the requests go out, so replies that came before this call don't
  // count towards opening.
  model.isRecvSignUpMsgForOpenView = model.isRecvGuildBattleInfoForOpenView = false;
  AskForNews();
}

void NewGangBattleProxy::AskForNews() {
  SendC2SSignUpMsg();
  SendC2SGuildBattleInfo();
}

// Called after either reply, so their order doesn't matter: the first call returns early and the
// second opens the window. `isOpenView` is cleared then, so later refreshes of the same data don't
// open it again.
void NewGangBattleProxy::UpdateOpenView() {
  if (!isOpenView || !isRecvSignUpMsgForOpenView || !isRecvGuildBattleInfoForOpenView) return;
  isOpenView = false;
  NoteSender::SendNotification(NotificationConstant::NOTIFICATION_OPEN_NEW_GANG_BATTLE);
}

Ptr<GangBattlePlayer> NewGangBattleProxy::PlayerOf(int uid) const {
  const auto* player = dicGangBattlePlayers.Find(uid);
  return player ? *player : nullptr;
}

// Whoever isn't in the blue guild counts as red, so the numbers make sense only once `OnEntered`
// has set the guild ids.
NewGangBattleProxy::PlayerCount NewGangBattleProxy::GetPlayerCount() const {
  PlayerCount count;
  for (const auto& player : sortPlayer) ++(IsBlue(*player) ? count.blue : count.red);
  return count;
}

Row<TitelPo> NewGangBattleProxy::GetTitleByUid(int uid) const {
  constexpr int kKillTitles = 602;
  struct Step {
    int kills, title;
  };
  const auto player = PlayerOf(uid);
  if (!player) return {};
  const auto steps = ReadEntries<Step>(Cell(Param(kKillTitles)));
  // Finds the first step the player hasn't reached; the one before it holds the title. The steps
  // must therefore rise by kills. With steps at 5, 10 and 20, 12 kills stop at 20 and give the
  // title of 10, exactly 10 kills give it too, and 4 kills give none.
  const auto next = std::ranges::find_if(steps, [&](const Step& step) { return step.kills > player->killCount; });
  return next == steps.begin() ? Row<TitelPo>() : Find<TitelPo>(std::prev(next)->title);
}

// Pairs each configured threshold with whether it is among the taken ones. With thresholds 100 and
// 200 and only 100 taken, the result is 100 taken, 200 not taken.
std::vector<NewGangBattleProxy::ScoreReward> NewGangBattleProxy::ListGetRewardInfo() const {
  static constexpr int kScoreRows[] = {18, 19, 20, 21};
  std::vector<ScoreReward> rewards;
  for (const int row : kScoreRows) {
    const int threshold = Setting(row).value;
    rewards.push_back({threshold, std::ranges::count(scoreReward, threshold) > 0});
  }
  return rewards;
}

const OrderedMap<int, NewGangBattleProxy::Looks>& NewGangBattleProxy::CampMonsterIds() {
  constexpr int kLooksRow = 42;
  // The table is read on first use and then kept for the life of the proxy; the resets don't touch
  // it.
  if (!campMonsterIds.empty()) return campMonsterIds;
  for (const auto& [own, enemy, unused] : Entries(Setting(kLooksRow).itemId, 2)) {
    // Both ids lead to the same pair, so a monster is recognised in either look. For a pair 501
    // and 502, each of them gives 501 for the player's side and 502 for the other.
    for (const int id : {own, enemy}) campMonsterIds.Set(id, {own, enemy});
  }
  return campMonsterIds;
}

// Ids outside the table come back unchanged, so this can be called for any monster.
int NewGangBattleProxy::GetMonsterIdByCamp(int monsterId, bool isBlueCamp) {
  const Looks* looks = CampMonsterIds().Find(monsterId);
  if (!looks) return monsterId;
  return isBlueCamp ? looks->own : looks->enemy;
}

bool NewGangBattleProxy::CheckIsLoading(const Ptr<CharacterVo>& character) {
  // False leaves the character to the caller. Only camp monsters are taken over here, either
  // placed at once or queued until `OnEntered`.
  if (!CampMonsterIds().Find(character->monsterTemplateId)) return false;
  IsInGangBattle ? AddToScene(character) : waitBuilding.push_back(character);
  return true;
}

void NewGangBattleProxy::AddToScene(const Ptr<CharacterVo>& character) {
  // Compares with the server's camp number, not with blue as shown, so `playerCamp` must be set
  // first. The id is replaced in the character itself, before it enters the scene.
  character->monsterTemplateId = GetMonsterIdByCamp(character->monsterTemplateId, character->camp == playerCamp);
  CharacterMgr::getInstance().addInScene(character);
}

// The red dot is for who hasn't signed up.
void NewGangBattleProxy::OnGuildLogin(const msg::S2CLoginGuild& login) {
  if (login.loginGuildMsg) SendC2SGuildBattleInfo();
}

void NewGangBattleProxy::OnInfo(const msg::S2CGuildBattleInfo& info) {
  IsSignUp = info.isSignUp;
  SignUpRank = info.signUpRank;
  SignUpPower = info.signUpPower;
  GangRank = info.guildFightRank;
  GangBattleCount = info.guildBattleCount;
  RedPointMgr::UpdatePoint(RedPointType::GANG_BATTLE);
  // Set before `UpdateOpenView`, which would otherwise miss this reply.
  isRecvGuildBattleInfoForOpenView = true;
  UpdateOpenView();
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_VIEW);
}

void NewGangBattleProxy::OnFightRecord(const Ptr<msg::S2CFightRecordMsg>& record) {
  S2CFightRecordMsg = record;
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_LOG_VIEW);
}

void NewGangBattleProxy::OnSignUpList(const Ptr<msg::S2CSignUpMsg>& list) {
  S2CSignUpMsg = list;
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_SELFRANK_VIEW);
  isRecvSignUpMsgForOpenView = true;
  UpdateOpenView();
}

void NewGangBattleProxy::OnSignedUp(const msg::S2CGuildBattleSignUp& reply) {
  IsSignUp = reply.result == 1;
  // Only result 1 counts as signed up. Rank, power and the list have then changed on the server,
  // so both are asked for again.
  if (IsSignUp) AskForNews();
  RedPointMgr::UpdatePoint(RedPointType::GANG_BATTLE);
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_VIEW);
}

void NewGangBattleProxy::OnRankList(const Ptr<msg::S2CFindRankList>& list) {
  // Rank lists of other types arrive through the same message and must not replace this one.
  if (list->rankType != kRankType) return;
  S2CFindRankListGang = list;
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_GANGRANK_VIEW);
}

void NewGangBattleProxy::OnEntered(const msg::S2CGuildBattleMsg& battle) {
  // Clears what the last battle left for its scoreboard, or its players would mix with the new
  // ones. It also sets the camp back to blue, so the real camp has to be assigned after it.
  ResetGangBattle();
  IsInGangBattle = true;
  for (const auto& entry : battle.guildBattleScoreMsg) JoinPlayer(entry);
  SortPlayerByScore();
  playerCamp = battle.camp;
  if (const auto hero = SceneController::CurrentHero(); hero && hero->characterVo) hero->characterVo->camp = playerCamp;

  auto blue = std::tie(blueGuildId, blueGuildName, blueGuildScore);
  auto red = std::tie(redGuildId, redGuildName, redGuildScore);
  blue = std::tuple(battle.blueGuildId, battle.blueGuildName.Text(), battle.blueGuildScore);
  red = std::tuple(battle.redGuildId, battle.redGuildName.Text(), battle.redGuildScore);
  // The tuples hold references, so the swap exchanges the fields themselves: id, name and score
  // move together. If the player is on the server's red side, the red guild's data ends up in the
  // blue fields.
  if (playerCamp != kBlueCamp) blue.swap(red);
  scoreReward = battle.scoreReward;

  NoteSender::SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, ActivityId::kGangBattle);  // he is there
  NoteSender::SendNotification(NotificationConstant::SHOW_NEW_GANG_BATTLE_SCENE_VIEW);
  // Runs after `playerCamp` is set, as the look depends on it. `std::exchange` empties the queue
  // as it hands the buildings over, so each is placed once.
  for (const auto& building : std::exchange(waitBuilding, {})) AddToScene(building);
  RefreshSides();
}

void NewGangBattleProxy::OnJoined(const msg::S2CGuildBattleJoin& joined) {
  JoinPlayer(*joined.guildBattleScoreMsg);
  SortPlayerByScore();
  NoteSender::SendNotification(NotificationConstant::NEW_GANG_BATTLE_SCENE_NEW_PLAYER);
  RefreshSides();
}

// A known uid is overwritten in place and not added to the sorted list again, so a repeated join
// makes no second row. The list isn't sorted here; callers do that after their last entry.
void NewGangBattleProxy::JoinPlayer(const msg::GuildBattleScoreMsg& entry) {
  if (!PlayerOf(entry.uid)) sortPlayer.push_back(dicGangBattlePlayers.Add(entry.uid, New<GangBattlePlayer>()));
  *PlayerOf(entry.uid) = {.uid = entry.uid,
                          .guildId = entry.guildId,
                          .roleId = entry.roleId,
                          .clan = entry.clan,
                          .roleName = std::string(entry.roleName.Text()),
                          .score = entry.score,
                          .killCount = entry.killCount};
}

void NewGangBattleProxy::SortPlayerByScore() {
  // The difference is taken in 64 bits because subtracting two ints can overflow. For scores 30
  // and 50 it is 20, which puts the 50 first; equal scores keep their order.
  StableSort(sortPlayer, [](const auto& a, const auto& b) { return std::int64_t{b->score} - a->score; });
}

void NewGangBattleProxy::RefreshSides() {
  CharacterMgr::resetRolesInfoBar();
  CharacterWrap::RefreshAllIdentityType();
}

void NewGangBattleProxy::OnRewardTaken(const msg::S2CGuildBattleScoreReward& reward) {
  scoreReward.push_back(reward.scoreReward);
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_REWARD);
}

void NewGangBattleProxy::OnPlayerScore(const msg::S2CRefreshPlayerScore& change) {
  const auto player = PlayerOf(change.uid);
  if (!player) return;
  player->score = change.score;
  SortPlayerByScore();
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_SCENE_PLAYERSCORE);
  // Rewards depend on the player's own score, so other players' changes don't refresh them.
  if (change.uid == SceneController::curUid)
    NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_REWARD);
}

// Matches by guild id and not by colour, so it still holds after the swap in `OnEntered`. Any id
// other than red's goes to blue.
void NewGangBattleProxy::OnGuildScore(const msg::S2CRefreshGuildScore& change) {
  (change.guild == redGuildId ? redGuildScore : blueGuildScore) = change.score;
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_SCENE_GANG);
}

void NewGangBattleProxy::OnKillCount(const msg::S2CKillPlayerCount& change) {
  const auto player = PlayerOf(change.uid);
  if (!player) return;
  player->killCount = change.killCount;
  NoteSender::SendNotification(NotificationConstant::UPDATE_NEW_GANG_BATTLE_SCENE_PLAYERKILL);
  const auto scene = SceneController::Instance();
  const auto character = scene ? scene->getCharacter(change.uid) : nullptr;
  if (character && character->characterInfoBar) character->characterInfoBar->SetTitleName(1, "");
}

void NewGangBattleProxy::OnPlayerKilled(const msg::S2CKillMsg& kill) {
  if (!IsInGangBattle) return;
  // Done before the killer is looked up, so the victim leaves the map even when the killer isn't a
  // known participant and no kill is announced.
  playerMapInfo.Remove(kill.dieKillMsg->uid);
  const auto killer = PlayerOf(kill.killMsg->uid);
  if (!killer) return;
  NoteSender::SendNotification(NotificationConstant::SHOW_NEW_GANG_BATTLE_KILL,
                               GangKill{killer->killCount, killer->uid, kill.dieKillMsg->uid});
}

// The -1 stands where a player kill carries the killer's count, and the last value is a monster id
// instead of a uid.
void NewGangBattleProxy::OnMonsterKilled(const msg::S2CKillMonster& kill) {
  NoteSender::SendNotification(NotificationConstant::SHOW_NEW_GANG_BATTLE_KILL,
                               GangKill{-1, kill.killUid, kill.monsterId});
}

void NewGangBattleProxy::OnEnded(const msg::S2CGuildBattleEnd&) {
  IsInGangBattle = false;
  NoteSender::SendNotification(NotificationConstant::SHOW_END_NEW_GANG_BATTLE);
}

// Whoever had the new uid has lost it.
void NewGangBattleProxy::OnUidChanged(const msg::S2CGuildPlayerUpdateUid& change) {
  const auto player = PlayerOf(change.oldUid);
  if (!player) return;
  // `player` keeps the object alive while it is out of the map.
  dicGangBattlePlayers.Remove(change.oldUid);
  playerMapInfo.Remove(change.oldUid);
  // Must come before the uid is set in the map, while `PlayerOf` still finds the former owner
  // there. With none, it looks for a null entry, and the list holds none.
  std::erase(sortPlayer, PlayerOf(change.newUid));
  player->uid = change.newUid;
  dicGangBattlePlayers.Set(change.newUid, player);
}

void NewGangBattleProxy::OnPositions(const msg::S2CMiniMap& map) {
  for (const auto& player : map.miniMapPlayer) {
    // Updates only the players in this message; others keep their last position. The monster list
    // below is replaced as a whole.
    playerMapInfo.Set(player.uid, {static_cast<float>(player.posX), static_cast<float>(player.posZ)});
  }
  monsterMapInfo = map.miniMapMonster;
}

}  // namespace G
