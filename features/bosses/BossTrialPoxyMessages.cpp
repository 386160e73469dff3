/*
 * Takes in the server's messages for the boss trial and passes their news on. Init registers one
 * Recv per message type; it calls the Handle overload for that type and then asks for a refresh of
 * the red point. Handlers store what arrived before they notify, so that listeners read the new
 * state. Reports on a boss also start its revival timer, may remind the player and mark the boss's
 * owner in the scene. A boss that comes back can lead to a question whether to challenge it, asked
 * again for its conditions before the challenge is sent.
 */
#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/ScenePo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/chat/ChatNotes.h"
#include "features/role/RoleNotes.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"
#include "world/scene/SceneType.h"
#include "world/states/CharacterStatus.h"

namespace G {

template <class Message>
void BossTrialPoxy::Recv(const Ptr<Message>& message) {
  // Must come before the refresh, since the red point is worked out from the fields that Handle
  // sets.
  Handle(message);
  RefreshRedPointSoon();
}

void BossTrialPoxy::Init() {
  On(&BossTrialPoxy::Recv<msg::S2CChallengeTimesVIP>);
  On(&BossTrialPoxy::Recv<msg::S2CChueTimes>);
  On(&BossTrialPoxy::Recv<msg::S2CWantedTimes>);
  On(&BossTrialPoxy::Recv<msg::S2CKuaFuTimes>);
  On(&BossTrialPoxy::Recv<msg::S2CSweep>);
  On(&BossTrialPoxy::Recv<msg::S2CBossCD>);
  On(&BossTrialPoxy::Recv<msg::S2CInsp>);
  On(&BossTrialPoxy::Recv<msg::S2CBuyCount>);
  On(&BossTrialPoxy::Recv<msg::S2CGuanZhu>);
  On(&BossTrialPoxy::Recv<msg::S2CSweepInfo>);
  On(&BossTrialPoxy::Recv<msg::S2CKill>);
  On(&BossTrialPoxy::Recv<msg::S2CChuEVipOpen>);
  On(&BossTrialPoxy::Recv<msg::S2CBossRefresh>);
  On(&BossTrialPoxy::Recv<msg::S2CWuzheStateResult>);
  On(&BossTrialPoxy::Recv<msg::S2CDamageListInScene>);
  // Makes this object known as a data model.
  DataModelManager::RegisterDataModel(this);
}

// Once for a burst of messages.
void BossTrialPoxy::RefreshRedPointSoon() {
  auto& cooldowns = GameCDMgr::getInstance();
  // A timer already running covers this message too, because the red point is worked out when it
  // ends. Messages at 0, 0.3 and 0.9 seconds make one update, at 1 second.
  if (cooldowns.getGameCD(GameCDMgr::bossNewsCD)) return;
  cooldowns.startCDTimer(GameCDMgr::bossNewsCD, 1)->addTimeEndListener(this, {this, &BossTrialPoxy::RefreshRedPoint});
}

void BossTrialPoxy::RefreshRedPoint(GameCD&) { RedPointMgr::UpdatePoint(RedPointType::BOSS_TRIAL); }

void BossTrialPoxy::Handle(const Ptr<msg::S2CChallengeTimesVIP>& used) {
  // The message replaces the whole count; a tier that it doesn't name must not keep its old one.
  vipTimeDic.clear();
  for (const auto& tier : used->times) vipTimeDic[tier.key] = tier.value;
}

// One message brings the counts of two types, ChuE and State, along with the time until each
// recovers.
void BossTrialPoxy::Handle(const Ptr<msg::S2CChueTimes>& used) {
  const auto recover = [](int key, int seconds) {
    // Nothing to wait for, nothing started.
    if (seconds > 0) GameCDMgr::getInstance().startCDTimer(key, static_cast<float>(seconds), kTickSeconds);
  };
  s2CChueTimes = used;
  chuETimes = used->times;
  stateTimes = used->times6;
  recover(GameCDMgr::buyTimesCD, used->recoverLeftTimes);
  recover(GameCDMgr::stateTime, used->recoverLeftTimes6);
  SendNotification(NotificationConstant::BUY_BOSS_CHUE_TIME);
  SendNotification(NotificationConstant::BUY_BOSS_STATE_TIME);
}

void BossTrialPoxy::Handle(const Ptr<msg::S2CInsp>& inspiration) {
  s2CInsp = inspiration;
  SendNotification(NotificationConstant::INSPIRE_SUCCESS, inspiration);
}

void BossTrialPoxy::Handle(const Ptr<msg::S2CBossCD>& report) {
  // Goes first, so that whoever hears the reminder finds the boss's state up to date.
  UpdateBossCDInfo(*report);
  if (IsReminderDue(*report)) SendNotification(NotificationConstant::BOSS_REVIVAL_TIP, report);
  MarkOwner(*report);
}

void BossTrialPoxy::UpdateBossCDInfo(const msg::S2CBossCD& report) {
  auto state = GetMartialArtBossVo(report.id);
  // The record stays the same object and is overwritten, so a Ptr handed out earlier shows the new
  // report. In the report, hp and maxHp belong to the owner; the boss's own are selfHp and
  // selfMaxHp.
  if (!state) state = martialArtBosses.Add(report.id, New<MartialArtBossVo>());
  *state = {.id = report.id,
            .killer = report.killer.Text(),
            .owner = report.owner.Text(),
            .hp = static_cast<float>(report.selfHp),
            .maxHp = static_cast<float>(report.selfMaxHp),
            .playerNum = report.playerNum,
            .ownerPower = report.ownerPower,
            .clan = report.clan,
            .ownerHp = static_cast<float>(report.hp),
            .ownerMaxHp = static_cast<float>(report.maxHp),
            .configPo = Find<MartialArtBossPo>(report.id)};
  // No time left means that the boss is back, so a timer from an earlier report must not run on.
  if (report.left <= 0) return GameCDMgr::getInstance().removeCD(report.id);
  // The boss's id serves as the timer's key, by which BossCdEnd finds the state again.
  const auto revival = GameCDMgr::getInstance().startCDTimer(report.id, static_cast<float>(report.left), kTickSeconds);
  revival->addTimeEndListener(this, {this, &BossTrialPoxy::BossCdEnd});
}

// It stands at full health until the next report.
void BossTrialPoxy::BossCdEnd(GameCD& revival) {
  // Found without a check, as UpdateBossCDInfo stores the state before it starts the timer.
  const auto state = GetMartialArtBossVo(revival.key);
  state->hp = state->maxHp = 1;
}

bool BossTrialPoxy::IsReminderDue(const msg::S2CBossCD& report) const {
  constexpr int kLatest = 6, kEarliest = 34;
  // Both ends belong to the window: with 34 or 6 seconds left the reminder is due, with 35 or 5 it
  // isn't. A living boss, with 0 left, falls outside as well.
  if (isTrialOpen || report.left < kLatest || report.left > kEarliest) return false;
  // The scene must exist before its row is read below.
  if (SceneController::isInDungeon || !SceneController::Instance()) return false;
  const auto boss = Find<MartialArtBossPo>(report.id);
  return SceneController::curScenePo->type != SceneType::Arena && boss && CanBattle(boss);
}

void BossTrialPoxy::MarkOwner(const msg::S2CBossCD& report) const {
  constexpr int kOwnerMark = 1;
  const auto scene = SceneController::Instance();
  const BossType type{currBossType};
  if (!SceneController::isInDungeon || !scene || (type != BossType::JiangHu && type != BossType::KuaFu)) return;
  // Without an owner, or with one who isn't in the scene, no character matches below and the mark
  // goes from everybody.
  const auto owner = report.owner.Empty() ? Ref<Character>() : scene->getCharacterByName(report.owner.Text());
  for (const auto& [id, character] : scene->objDic) {
    if (character && character->characterInfoBar) {
      // Set for each character and not just for the owner, so that a former owner loses the mark.
      character->characterInfoBar->SetDungeonStat(kOwnerMark, character == owner);
    }
  }
  const auto boss = Find<MartialArtBossPo>(report.id);
  // The report knows the boss by its table id, but the info bar needs the id of the character in
  // the scene, so the monster is looked up by name. If it isn't there, nothing is sent.
  if (const auto monster = boss ? scene->getCharacterByName(NameOf(boss)) : Ref<Character>()) {
    SendNotification(NotificationConstant::SHOW_BOSS_INFO_BAR, monster->characterVo->id);
  }
}

void BossTrialPoxy::Handle(const Ptr<msg::S2CSweep>& sweep) {
  SendNotification(NotificationConstant::BOSS_NEIMEN_SWEEP, List<msg::KvIntInt>(sweep->drops));
}

void BossTrialPoxy::Handle(const Ptr<msg::S2CGuanZhu>& follows) {
  // With isClear the message holds the whole list, otherwise just the changes.
  if (follows->isClear) guanZhuIds.clear();
  for (const auto& entry : follows->checked) {
    const bool followed = IsFollowed(entry.key);
    // Passes over entries that change nothing: 1 for a boss already followed, 0 for one that
    // isn't. This also keeps an id from entering the list twice.
    if (entry.value != (followed ? 0 : 1)) continue;
    if (followed) {
      std::erase(guanZhuIds, entry.key);
    } else {
      guanZhuIds.push_back(entry.key);
    }
    // A whole list would raise a tip for each boss in it, though the player has just changed
    // nothing.
    if (!follows->isClear) TellFollowing(entry.key, !followed);
  }
}

void BossTrialPoxy::TellFollowing(int id, bool follows) {
  using Open = OpenSystemType;
  // In the order of the type numbers, from 1; a type beyond the array falls back to the realm
  // bosses' feature. While a boss's feature is closed, no tip is shown.
  static constexpr std::array<int, 5> kFeatureOfType{Open::OPEN_SYSTEM_NEIMENE, Open::OPEN_SYSTEM_CHUE,
                                                     Open::OPEN_SYSTEM_JIANGHU, Open::OPEN_SYSTEM_TEQUAN,
                                                     Open::OPEN_SYSTEM_KUAFU};
  const auto boss = Find<MartialArtBossPo>(id);
  if (!boss || !SystemOpenProxy::isSystemOpen(At1(kFeatureOfType, boss->type, Open::OPEN_SYSTEM_STATE_BOSS))) return;
  PopTips::ShowPopTips(Format(follows ? "关注成功，{0}复活后您将收到系统提示" : "取消对{0}的关注", NameOf(boss)));
}

// Joined, not formatted: a player's name may hold braces.
void BossTrialPoxy::Handle(const Ptr<msg::S2CKill>& kill) {
  // bossName holds the number of a localized text, not the name itself.
  const std::string line = Localized(19910096) + ColorUtil::buildColor(kill->killerName.Text(), "08e040") +
                           Localized(19910139) + ColorUtil::buildColor(Localized(text::Int(kill->bossName)), "ff6803") +
                           Localized(19910098);
  SendNotification(NotificationConstant::HORN_UI_SHOW,
                   New<IdValueVO<std::string, std::string, bool>>(Localized(19910138), line, true));
}

void BossTrialPoxy::Handle(const Ptr<msg::S2CBossRefresh>& refresh) {
  const auto boss = Find<MartialArtBossPo>(refresh->id);
  // Asked when the message comes, handed on with the question and asked again on a yes, since the
  // hero may die, enter a dungeon or have isAuto switched off in between.
  const auto mayGo = [this, boss] { return isAuto && boss && StandsInOpenWorld(); };
  if (!mayGo()) return;
  const auto challenge = [this, boss, mayGo] {
    if (!mayGo()) return;
    InvitationProxy::Instance()->Withdraw(InvitationKind::GoOn);  // nobody fights two at once
    Challenge(boss);
  };
  // While it waits for another question its time stands still: that one's answer is no yes to this.
  const auto ask = [mayGo, box = GoOnBox(Localized(22000028, NameOf(boss)), challenge)] {
    InvitationProxy::Instance()->Show(box, mayGo);
  };
  InvitationProxy::Instance()->Ask(InvitationKind::GoOn, ask, mayGo);
}

bool BossTrialPoxy::StandsInOpenWorld() {
  const auto hero = SceneController::CurrentHero();
  // A hero who isn't there doesn't count as dead; the scene alone decides then.
  if (hero && hero->currentStatus() == CharacterStatusType::DIE) return false;
  return !SceneController::isInDungeon && SceneController::sceneState == SceneState::OpenWorld;
}

void BossTrialPoxy::Handle(const Ptr<msg::S2CDamageListInScene>& list) {
  DamageList = list->damageList;
  // Equal damage keeps the server's order.
  std::ranges::stable_sort(DamageList, std::greater(), &msg::DamageInScene::damage);
  // A list without the player's own entry leaves the last figure standing.
  if (list->myDamage) MyDamage = list->myDamage->damage;
}

void BossTrialPoxy::Handle(const Ptr<msg::S2CWuzheStateResult>&) {
  SendNotification(NotificationConstant::SHOW_WUZHESTATE_FINISHED_VIEW);
}

}  // namespace G
