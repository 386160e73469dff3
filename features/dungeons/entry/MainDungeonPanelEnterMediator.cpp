/*
 * Opens the window in which a player confirms entry to a dungeon, and carries out the choice.
 * OpenMain and OpenTianGangDiSha pick the dungeon and pass a fill step to the shared Open, which
 * records the dungeon and the type before it runs that step. The buttons later decide from these
 * two fields, not from what the window displays. From ButtonChallengeOnClick the path leads
 * through EnterDungeon either to a lone entry, to a ready check called by the captain, or to a tip
 * that says why not.
 */
#include "features/dungeons/entry/MainDungeonPanelEnterMediator.h"

#include "config/records/DungeonPo.h"
#include "engine/widgets/TextInput.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/teams/QuickTeamAction.h"
#include "features/teams/TeamSVO.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G {

MainDungeonPanelEnterMediator::MainDungeonPanelEnterMediator() : WindowMediator(NAME) {
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE, &MainDungeonPanelEnterMediator::OpenMain);
  On(NotificationConstant::ROLE_LOGIN_GAME_SERVER_SUCCESS, &MainDungeonPanelEnterMediator::OnHeroCreated, When::Live);
}

void MainDungeonPanelEnterMediator::OpenMain(const Ptr<DungeonInfoVO>& entry) {
  if (!entry) return DebugUtil::log("请传入副本VO：DungeonInfoVO", DebugUtil::ERROR);
  // EnterDungeon starts this cooldown, so the window can't be opened again until it has run out.
  if (GameCDMgr::getInstance().getGameCD(GameCDMgr::enterDungeonCD)) return;
  const auto dungeons = MainDungeonProxy::Instance();
  dungeons->ChooseDungeon(entry->dungeonID);
  dungeons->dungeonInfo = *entry;
  Open(MainDungeonProxy::GetDungeonPoByID(entry->dungeonID), UIType::Main, [this] {
    SetTextDesc(dungeon_->desciption());
    SceneNode& picture = view->s1_Image_DungeonPic->Node();
    picture.Transform().SetLocalPosition({15, -33, 0});
    picture.Rect()->SetSizeDelta({331, 205});
    // Only the exact value 1 shows the group; any other number hides it.
    view->m_GoRecomGroup->SetActive(dungeon_->recomGroup == 1);
    view->ShowHint(dungeon_->hint);
  });
}

void MainDungeonPanelEnterMediator::OpenTianGangDiSha(int exp) {
  // Clears what an earlier OpenMain left there, since this way in has no DungeonInfoVO of its own.
  MainDungeonProxy::Instance()->dungeonInfo = {};
  Open(MainDungeonProxy::Instance()->GetCurDungeonPo(), UIType::TianGangDiSha, [this, exp] {
    view->SetTianGangDiShaUIType(MainDungeonPanelEnterView::TianGanDiShaType::StartChallenge);
    view->SetStyleValue_2(dungeon_->needLv, exp, dungeon_->desciption());
  });
}

// The callback sets dungeon_ and curEnterType before it calls fill, so fill may read both. A
// missing row leaves the window and these fields as they were.
void MainDungeonPanelEnterMediator::Open(Row<DungeonPo> dungeon, UIType type, std::function<void()> fill) {
  if (!dungeon) return;
  view.Open({.path = MainDungeonPanelEnterView::kTemplate, .history = true}, [=, this](auto& window, bool fresh) {
    // A window that is reused already has its click handlers, so they are attached only to a fresh
    // one.
    if (fresh) AddEvent();
    dungeon_ = dungeon;
    curEnterType = type;
    window.Input_ID->SetText(std::to_string(dungeon->id));
    SetTextName(dungeon->name());
    window.Text_Fight->SetText(std::to_string(dungeon->recommendFightValue));
    window.gb_fightInfo->SetActive(dungeon->recommendFightValue > 0);
    SendNotification(NotificationConstant::CLOSE_TAKE_PHTOTPANEL);
    window.SetUIType(type);
    fill();
    // isNeedTeam reads dungeon_ and curEnterType, so this can't move above their assignment.
    window.OfferTeam(isNeedTeam());
  });
}

void MainDungeonPanelEnterMediator::AddEvent() {
  Click(view->Button_Close, [this] {
    // Only the close button forgets the errand; the other ways out go straight to closeView and
    // keep it.
    NewTaskProxy::Instance()->ForgetErrand();
    closeView();
  });
  Click(view->Button_Challenge, [this] { ButtonChallengeOnClick(); });
  Click(view->Button_Team, [this] { ButtonTeamOnClick(); });
  Click(view->Button_LookBattle, [] { Tip(21800999); });
}

void MainDungeonPanelEnterMediator::SetTextName(const Str& text) { view->Text_Name->SetText(text.Text()); }

void MainDungeonPanelEnterMediator::SetTextDesc(const Str& text) {
  view->s1_Text_Desc->SetText(text::WithLineBreaks(text.Text()));
}

void MainDungeonPanelEnterMediator::SetTextTips(const Str& text) { view->s1_Text_Tips->SetText(text.Text()); }

// Also where he was, once a lost line is back: there the player goes on.
void MainDungeonPanelEnterMediator::OnHeroCreated() {
  if (!SceneController::cameBack) closeView();
}

// Each close in this class goes through here, so that the quest step is dropped along with the
// window.
void MainDungeonPanelEnterMediator::closeView() {
  MainDungeonProxy::Instance()->DropQuestStep();
  view.Close();
}

// One player at most rules out a team only in the Main type. With maxPlayer 1 the answer is false
// for Main but true for TianGangDiSha, unless the dungeon's own type is WithoutTeam, which gives
// false in both.
bool MainDungeonPanelEnterMediator::isNeedTeam() const {
  const bool forOne = dungeon_->maxPlayer == 1 && curEnterType == UIType::Main;
  return !forOne && dungeon_->type != DungeonType::WithoutTeam;
}

void MainDungeonPanelEnterMediator::ButtonChallengeOnClick() {
  SendNotification(NotificationConstant::HIDE_WUXUE_PANEL_VIEW);
  if (SceneController::isInDungeon) {
    Tip(21801000);
    return closeView();
  }
  // A team dungeon asks first when the player has no one with him. With maxPlayer 4, a team count
  // of 1 brings up the question, while a count of 2 goes straight to EnterDungeon. In the
  // question, OK enters all the same and cancel goes looking for a team.
  const bool forTeams = dungeon_->maxPlayer > 1 && dungeon_->type == DungeonType::Main && curEnterType == UIType::Main;
  if (!forTeams || MainDungeonProxy::GetTeamPeopleNumber() > 1) return EnterDungeon();
  MessageBox::Show({.title = "",
                    .msg = KLocalization::GetLocalString(22500309),
                    .okAction = [this] { EnterDungeon(); },
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .cancleAction = [this] { EnterTeamPlat(); },
                    .okTitle = KLocalization::GetLocalString(21801001),
                    .cancleTitle = KLocalization::GetLocalString(21801002),
                    .layerOption = CanvasLayerOption::Game,
                    .useHideUI = true});
}

void MainDungeonPanelEnterMediator::ButtonTeamOnClick() {
  if (!isNeedTeam()) return Tip(21801007);
  closeView();
  QuickTeamAction(dungeon_->teamTarget);
}

void MainDungeonPanelEnterMediator::EnterDungeon() {
  constexpr float kCooldown = 10, kTick = 2;
  // Starts ahead of the checks below, so an attempt that ends in a tip also holds back the next
  // OpenMain.
  GameCDMgr::getInstance().startCDTimer(GameCDMgr::enterDungeonCD, kCooldown, kTick);
  // A ready check may have named another since the window opened.
  MainDungeonProxy::Instance()->ChooseDungeon(dungeon_->id);
  const bool main = curEnterType == UIType::Main;
  // Without a team, only the Main type can be entered. Within a team only the captain gets
  // further, and for the other type each member must also have the level.
  if (!MainDungeonProxy::IsTeam()) return main ? EnterSingleDungeon() : Tip(21801004);
  if (!MainDungeonProxy::IsTeamCaptain()) return Tip(21801003);
  if (!main && !IsAllMemberLevel()) return Tip(21801005);
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN);
  closeView();
}

void MainDungeonPanelEnterMediator::EnterSingleDungeon() {
  closeView();
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_ENTER);
  ActivityIndicator::ShowNetWaitingForASecond();
  MainDungeonProxy::Instance()->DropQuestStep();  // which the request has started anew
}

void MainDungeonPanelEnterMediator::EnterTeamPlat() {
  QuickTeamAction(dungeon_->teamTarget);
  closeView();
}

// Gathers all who fall short before answering, so that one attempt names each of them. The needed
// level itself is enough: with needLv 50, a member at 49 is named and one at 50 is not.
bool MainDungeonPanelEnterMediator::IsAllMemberLevel() const {
  const auto below = Where(MainDungeonProxy::GetTeamAllMemberInfo(),
                           [this](const auto& member) { return member->Lv < dungeon_->needLv; });
  for (const auto& member : below) PopTips::ShowPopTips(member->Name + KLocalization::GetLocalString(21801006).Text());
  return below.empty();
}

}  // namespace G
