/*
 * Keeps the player's botting state and turns button presses into server requests. A request method
 * only checks local conditions and sends; _InBot changes later, when requestBotResponse or
 * stopBotResponse passes through SetInBot, or in Reset. requestBotResponse decides by
 * currentLeftTime, so the counters have to be stored before it is called. The area check and the
 * two hints compare the hero's position with configured circles, and so have to be called again as
 * he moves.
 */
#include "world/botting/BotProxy.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/define/MsgType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ItemProxy.h"
#include "features/quests/RumorProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "util/Text.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

namespace {

// A line of dialog that the scene has for whoever enters a circle.
struct DescSceneVO {
  // A row holds x, z, radius and line id, in this order. The height is set to 0, and at() throws
  // on a row with fewer than four fields.
  explicit DescSceneVO(const std::vector<std::string>& fields)
      : center{text::Float(fields.at(0)), 0, text::Float(fields.at(1))},
        cr(text::Float(fields.at(2))),
        lineID(text::Int(fields.at(3))) {}

  Vector3 center;
  float cr;
  int lineID;
};

}  // namespace

Ref<BotProxy> BotProxy::Instance() { return Facade::Proxy<BotProxy>(); }

void BotProxy::Reset() {
  currentLeftTime = todayLeftBotTime = 0;
  _InBot = getsUp_ = false;
  inBotAreaPlayers.clear();
  ResetSceneDescId();  // the next role has them before it
}

int BotProxy::botItemId() { return ParamInt(kSettings, 0); }
int BotProxy::maxPoints() { return ParamInt(kSettings, 1); }
int BotProxy::maxBotTime() { return ParamInt(kSettings, 2); }
int BotProxy::botItemCount() { return ItemProxy::Instance()->GetParcelItemNumByID(botItemId()); }

// Parsed on the first call and kept after that. Fields 3 to 7 are the scene, the three coordinates
// and the radius; the getters above read indexes 0 to 2.
const BotProxy::Area& BotProxy::BotArea() {
  if (!area_) {
    const auto fields = StringUtil::SplitOften1(Param(kSettings));
    const auto number = [&](int i) { return text::Float(fields.at(i)); };
    area_ = Area{text::Int(fields.at(3)), {number(4), number(5), number(6)}, number(7)};
  }
  return *area_;
}

// False without a hero or a scene. The scene id is compared first, since the same coordinates may
// exist in another scene; the edge of the circle counts as inside.
bool BotProxy::inBotArea() {
  const auto hero = SceneController::CurrentHero();
  const auto scene = SceneController::curScenePo;
  const Area& area = BotArea();
  return hero && scene && scene->id == area.scene && Distance(hero->Position(), area.center) <= area.radius;
}

void BotProxy::gotoBotArea() {
  SceneController::autoFindRoad({MapType::TYPE_POINT, BotArea().scene, 0, BotArea().center});
}

void BotProxy::validateHeroInBotArea() {
  const bool inside = inBotArea();
  // The exchange stores the new state and compares the old one in one step, so repeated calls on
  // the same side send nothing.
  if (std::exchange(lastInBotArea, inside) == inside) return;
  SendNotification(inside ? NotificationConstant::ENTER_BOT_AREA : NotificationConstant::LEAVE_BOT_AREA);
}

// Needs both the speaker and the player in the server's list, and the hero inside the area at this
// moment.
bool BotProxy::showBotBulletScreen(std::int64_t role) {
  const auto bots = [this](std::int64_t id) { return std::ranges::count(inBotAreaPlayers, id) > 0; };
  return bots(role) && bots(MyRole().roleid) && inBotArea();
}

// The order of the checks decides which tip the player sees. A run with points left is continued
// without spending an item; the item is used only after runs, bag, pose and place have all passed.
void BotProxy::requestCostItem() {
  if (currentLeftTime > 0) return todayLeftBotTime < maxBotTime() ? SendContinue() : Tip(21800298);
  const auto text = [](int id) { return KLocalization::GetLocalString(id); };
  const std::string item = KitLite::GetItemName(Find<NewItemPo>(botItemId()));
  if (todayLeftBotTime <= 0) return PopTips::ShowPopTips(Format("{0}{1}{2}", text(21800299), item, text(21800300)));
  if (botItemCount() <= 0) return PopTips::ShowPopTips(Format("{0}{1}", item, text(21800301)));
  if (_InBot) return Tip(21800302);
  if (!inBotArea()) return Tip(21800303);
  ItemProxy::useItem({.itemID = botItemId(), .userCount = 1, .index = -1});
  SendNotification(NotificationConstant::HIDE_BOT_VIEW);
}

void BotProxy::requestBot() {
  if (currentLeftTime <= 0) return Tip(21800305);
  if (_InBot) return Tip(21800306);
  if (!inBotArea()) return Tip(21800303);
  SendContinue();
}

void BotProxy::SendContinue() {
  Request(ProtocolIn::CMD_ITEM_CONTINUE_QINGYIJIU);
  SendNotification(NotificationConstant::HIDE_BOT_VIEW);
}

// One order may come here by several ways.
void BotProxy::stopBotRequest() {
  // _InBot stays true until the server answers, so getsUp_ is what holds back a second stop
  // request. The test of _InBot comes first, so a call outside of botting does not set the flag.
  if (_InBot && !std::exchange(getsUp_, true)) Request(ProtocolIn::CMD_ITEM_STOP_QINGYIJIU, MyRole().roleid);
}

// Serves as start, update and end of a run. With no points left the hero stands up and the next
// run is offered; otherwise the pose is set again and the state confirmed.
void BotProxy::requestBotResponse() {
  if (currentLeftTime <= 0) {
    if (_InBot) standUp();
    // Has to come before continueBot, whose condition requires that _InBot is false.
    SetInBot(false);
    return continueBot();
  }
  if (!_InBot) {
    Tip(21800308);
    if (const auto scene = SceneController::Instance()) scene->heroRunStop();  // he may still be on his way here
  }
  if (const auto hero = SceneController::CurrentHero(); hero && hero->_fsm) {
    hero->RequestDisMountMyHorse();
    // Read before SetInBot(true) below, which would make it false even on the first answer of a
    // run.
    const bool begins = !_InBot;  // also out of another pose
    hero->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, begins, CharacterAnimationSubType::Meditation);
  }
  SetInBot(true);
}

void BotProxy::stopBotResponse() {
  if (_InBot) {
    Tip(21800309);
    standUp();
  }
  SetInBot(false);
}

// The single place where an answer changes the state. It also clears getsUp_, so a later stop
// request can be sent again, and it notifies even if the state stays the same.
void BotProxy::SetInBot(bool on) {
  _InBot = on;
  getsUp_ = false;
  SendNotification(on ? NotificationConstant::ENTER_BOTTING : NotificationConstant::LEAVE_BOTTING);
  MessagerMgr::getInstance().sendMessage({}, MsgType::SHOW_ICON_BY_NAME, std::vector<Any>{on});
}

// Leaves the hero alone unless he is in an animation pose, so one who already walks or fights is
// not forced to idle.
void BotProxy::standUp() {
  const auto hero = SceneController::CurrentHero();
  if (hero && hero->currentStatus() == CharacterStatusType::PLAY_ANIMATION)
    hero->ChangeStatus(CharacterStatusType::IDLE);
}

// A player who is away goes on.
void BotProxy::continueBot() {
  // Without an item or a run left, requestCostItem would only refuse, so the question is not
  // asked.
  if (botItemCount() <= 0 || todayLeftBotTime <= 0) return;
  const auto again = [this] { requestCostItem(); };
  AskOrGoOn(KLocalization::GetLocalString(21800307), again, [this] { return !_InBot && inBotArea(); });
}

// Reports at most one line a call. Where circles overlap, the next line waits for a later call. An
// empty list or the text "0" means that the scene has none.
void BotProxy::validateHeroInSceneDescArea() {
  const auto hero = SceneController::CurrentHero();
  const auto scene = SceneController::curScenePo;
  if (!hero || !scene || scene->storyLineID.Empty() || scene->storyLineID.Text() == "0") return;
  for (const auto& fields : StringUtil::SplitToList1(scene->storyLineID)) {
    const DescSceneVO line(fields);
    // The distance is tested first, so a line is marked as told only when the hero really stands
    // inside its circle.
    if (GroundDistance(hero->Position(), line.center) < line.cr && m_CurrentSceneDescIdHs.insert(line.lineID).second) {
      return SendNotification(NotificationConstant::OPEN_NPCMINIDIALOGPANEL, line.lineID);
    }
  }
}

int BotProxy::RumorRad() {
  constexpr int kHearsayRadius = 470;
  if (rumorRad == 0) rumorRad = ParamInt(kHearsayRadius);
  return rumorRad;
}

void BotProxy::validateHeroInSceneCloseToNpcArea() {
  const auto hero = SceneController::CurrentHero();
  const auto rumors = Facade::Proxy<RumorProxy>();
  if (!hero || !hero->characterInfoBar || !rumors) return;
  // Cheap tests come first and the rumor lookup last. Null entries and characters that are not
  // NPCs are passed over, and a distance equal to the radius is already too far.
  const auto hasNews = [&](const auto& entry) {
    const Ref<Character>& one = entry.second;
    if (!one || one->characterVo->type != RoleType::NPC) return false;
    if (GroundDistance(hero->Position(), one->Position()) >= static_cast<float>(RumorRad())) return false;
    const auto news = rumors->GetRumorV2ByNpcId(one->characterVo->monsterTemplateId);
    return news && news->State == RumorV2Svo::kActive;
  };
  const auto& all = SceneController::Instance()->objDic;
  // Set on each call, so the mark also goes away when no character qualifies any more.
  hero->characterInfoBar->SetRumorSymbolState(std::any_of(all.begin(), all.end(), hasNews));
}

}  // namespace G
