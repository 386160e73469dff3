/*
 * Checks a page that leads players to monsters, and two team panels, by answering as the server
 * and reading the widgets, requests and notes that follow. The page asks for the maps of its kind,
 * then for the monsters of the chosen map, and keeps each answer apart by kind and map. Going to a
 * monster takes one more question, whether its map may be joined, and the path is set only when
 * that is granted. The team panels check the team and the runs left before a task is accepted.
 */
#include "config/records/DungeonPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/games/leads/SsFeQdActivityMediator.h"
#include "features/games/teamtasks/TeamActivityMediator.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Games.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GiveTeam.h"
#include "tests/features/activities/ActivityTest.h"
#include "tests/hud/main/Overheard.h"
#include "ui/Widgets.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/SceneController.h"

class MapLeads : public ActivityTest {
 protected:
  using Page = G::SsFeQdActivityPageEnum;
  static constexpr int kVillage = TestScene::kVillage, kCity = TestScene::kCity;
  static constexpr int kWolf = TestCharacter::kWolf, kChief = 201003861;

  // The dungeon's recommended fight value is the 1000 that stands behind the chief's name in the
  // expected lists. The wolf has none.
  MapLeads() {  // as one who guards a dungeon
    auto& chief = EditRow<G::NewMonsterPo>(kChief);
    chief.function = "8";
    chief.fuBenID = 4101;
    EditRow<G::DungeonPo>(4101).recommendFightValue = 1000;
  }

  static engine::Ref<G::SsFeQdActivityView> Leads() { return View<G::SsFeQdActivityView>(); }
  // Returns the kind of maps that the page asked for, which shows the page that really opened: 1
  // for the first and 2 for Qd. Without an argument the page chooses for itself.
  static int Open(engine::Any page = {}) {
    Notify(G::NotificationConstant::SHOW_SS_FE_QD_ACTIVITY, std::move(page));
    return Sent<msg::C2SMapRefreshLead>()->type;
  }
  static void GiveMaps(int kind) { Receive(msg::S2CMapRefreshLead{kind, {{kVillage}, {kCity}}}); }
  // Positions are sent in hundredths, so 12345 arrives as 123.45. The third monster repeats the 5
  // of the first and the kind of the second, and the lists show two cells for the three entries.
  static void GiveMonsters(int scene, int kind) {
    Receive(msg::S2CMonsterRefreshLead{
        scene, kind, {{77, 5, kChief, 12345, 900, 678}, {78, 6, kWolf, 1, 2, 3}, {79, 5, kWolf, 1, 2, 3}}});
  }
  static engine::Ref<engine::SceneNode> Map(int i) { return Leads()->ToggleGroupMap->Node().Child(i); }
  static engine::Ref<G::SsFeQdActivityItemBossView> Monster(int i) {
    return Leads()->LoopVerticalScrollRectBoss->Cells().at(i)->Get<G::SsFeQdActivityItemBossView>();
  }
  // Joins the cells in the order shown, each with its name, its suggested fight value if that is
  // visible, and a space.
  static std::string Monsters() {
    std::string line;
    for (int i = 0; i < Leads()->LoopVerticalScrollRectBoss->Count(); ++i) {
      line += Monster(i)->TxtType->GetText();
      line += Monster(i)->GobjSuggest->Active() ? Monster(i)->TxtSuggest->GetText() + " " : " ";
    }
    return line;
  }
};

TEST_F(MapLeads, TakeThePlayerToAMonsterOnceItsMapLetsThemIn) {
  EnterScene();
  EXPECT_EQ(Open(), 1);
  GiveMaps(1);
  EXPECT_EQ(Sent<msg::C2SMonsterRefreshLead>()->tempSceneId, kVillage);
  // An answer without monsters is different from no answer: only the former shows the text that
  // there are none.
  Receive(msg::S2CMonsterRefreshLead{kVillage, 1});
  EXPECT_TRUE(Leads()->TxtNotHaveBoss->Node().Active());
  Press(Map(1));
  const auto asked = Sent<msg::C2SMonsterRefreshLead>();
  EXPECT_EQ(std::pair(asked->tempSceneId, asked->type), std::pair(int{kCity}, 1));
  GiveMonsters(kCity, 1);
  // On the first page the wolf stands before the chief; on the other one the same monsters come in
  // the opposite order.
  EXPECT_EQ(Monsters(), "野狼 盗宝头目1000 ");

  Press(Monster(1)->BtnGoto);
  EXPECT_FALSE(Leads());
  const auto join = Sent<msg::C2SMapIsJoin>();
  EXPECT_EQ(std::pair(join->mapId, join->tempSceneId), std::pair(77, int{kCity}));
  // A refusal for the right map and a permission for another one must both leave the player where
  // he is. Only the permission for map 77 sets the path.
  Receive(msg::S2CMapIsJoin{77, false});
  Receive(msg::S2CMapIsJoin{78, true});
  EXPECT_FALSE(G::SceneController::autoFindVo);
  Receive(msg::S2CMapIsJoin{77, true});
  const auto path = G::SceneController::autoFindVo;
  EXPECT_EQ(std::pair(path->monsterId, path->targetUid), std::pair(int{kChief}, 5));
  EXPECT_FLOAT_EQ(path->targetPos.x, 123.45f);
  EXPECT_FLOAT_EQ(path->targetPos.z, 6.78f);
}

TEST_F(MapLeads, AskForAMapOnceAndRememberTheChoice) {
  EXPECT_EQ(Open(Page::Qd), 2);
  GiveMaps(1);
  EXPECT_FALSE(Sent<msg::C2SMonsterRefreshLead>()) << "the other page's";
  GiveMaps(2);
  GiveMonsters(kVillage, 2);
  // The village's monsters are known, but the city's are still on their way, so the list is empty
  // and the text stays hidden.
  Press(Map(1));
  EXPECT_EQ(Monsters(), "") << "those of the other map";
  EXPECT_FALSE(Leads()->TxtNotHaveBoss->Node().Active());
  ForgetSent();
  // The first map is shown from what was received before. Only the refresh button asks for it
  // again.
  Press(Map(0));
  EXPECT_FALSE(Sent<msg::C2SMonsterRefreshLead>());
  EXPECT_EQ(Monsters(), "盗宝头目1000 野狼 ");
  Press(Leads()->BtnRefreshClick);
  EXPECT_TRUE(Sent<msg::C2SMonsterRefreshLead>());

  Press(Map(1));
  Press(Leads()->BtnCloseClick);
  // Opened without a page, it returns to the kind and the map chosen before it was closed.
  EXPECT_EQ(Open(), 2);
  GiveMaps(2);
  EXPECT_EQ(Sent<msg::C2SMonsterRefreshLead>()->tempSceneId, kCity);
}

TEST_F(MapLeads, EachPageHasItsOwnMapsAndHelp) {
  Open();
  GiveMaps(1);
  GiveMonsters(kVillage, 1);
  // The other page must not show this page's monsters while it waits for its own maps.
  Press(Leads()->ToggleItems.at(1));
  EXPECT_EQ(Monsters(), "");
  EXPECT_EQ(Sent<msg::C2SMapRefreshLead>()->type, 2);
  ForgetSent();
  Press(Leads()->BtnRefreshClick);
  EXPECT_FALSE(Sent<msg::C2SMonsterRefreshLead>()) << "there is no map yet";
  Receive(msg::S2CMapRefreshLead{2, {{kCity}}});
  EXPECT_EQ(Sent<msg::C2SMonsterRefreshLead>()->tempSceneId, kCity);
  // The second toggle is left over from the page with two maps and has to be hidden.
  EXPECT_FALSE(Map(1)->Active());

  Press(Leads()->BtnHelpClick);
  EXPECT_EQ(Leads()->TxtContentDonateHistory->GetText(), TextOf(40410028));
  Press(Leads()->BtnCloseDonateHistoryClick);
  EXPECT_FALSE(Leads()->GobjDonateHistory->Active());
}

TEST_F(MapLeads, APageWithoutMapsHasNoMonsters) {
  Open(Page::Qd);
  GiveMaps(2);
  GiveMonsters(kVillage, 2);
  Press(Leads()->ToggleItems.at(0));
  // With no map there is no request for monsters to wait for, so the text has to appear at once
  // and the old cells have to go.
  Receive(msg::S2CMapRefreshLead{1});
  EXPECT_EQ(Leads()->LoopVerticalScrollRectBoss->Count(), 0);
  EXPECT_TRUE(Leads()->TxtNotHaveBoss->Node().Active());
}

TEST_F(MapLeads, OfferOnlyWhatIsOpenAndStillRewarded) {
  GiveRole({.level = 25});
  GiveCounts({{.id = 5110, .num = 4}});
  // At level 25 the Qd page isn't offered, so the request for it ends on the first page.
  EXPECT_EQ(Open(Page::Qd), 1);
  EXPECT_FALSE(Leads()->BtnGoToActivity->Node().Active());
  // The fifth of five runs arrives while the page is open, which has to bring up the button to the
  // activity without reopening.
  GiveCounts({{.id = 5110, .num = 5}});  // by an auto battle behind it
  EXPECT_FALSE(Leads()->ToggleItems.at(1)->Node().Active());
  EXPECT_EQ(Leads()->TxtProgress->GetText(), "5/5");
  EXPECT_EQ(G::SsFeQdActivityProxy::GetCurActivityNumSs(), 0);
  EXPECT_TRUE(Leads()->BtnGoToActivity->Node().Active());

  constexpr int kMapOfLevel30 = 205003;
  Receive(msg::S2CMapRefreshLead{1, {{kMapOfLevel30}, {kCity}}});
  // The map for level 30 is left out, so the city is the only toggle and is chosen although it
  // came second.
  EXPECT_EQ(Leads()->ToggleGroupMap->Node().ChildCount(), 1);
  GiveMonsters(kCity, 1);
  Press(Monster(0)->BtnGoto);
  // No rewarded run is left, so the press ends in a tip and the server isn't asked about the map.
  EXPECT_EQ(Tips(), "该日常已完成，继续挑战将无任何收益");
  EXPECT_FALSE(Sent<msg::C2SMapIsJoin>());
}

TEST_F(MapLeads, AreAskedForAgainWhenTheAnswerWentDownWithTheLine) {
  EnterScene();
  Open();
  // Tells whether the return asked for maps and for monsters. Earlier requests are dropped first,
  // or they would count as asked again. Only the first answer still missing is asked for, and
  // nothing once both are there.
  const auto askedAgain = [] {
    ForgetSent();
    G::ReconnectProxy::Renew().Raise();
    return std::pair(bool(Sent<msg::C2SMapRefreshLead>()), bool(Sent<msg::C2SMonsterRefreshLead>()));
  };
  EXPECT_EQ(askedAgain(), std::pair(true, false)) << "no maps";
  GiveMaps(1);
  EXPECT_EQ(askedAgain(), std::pair(false, true)) << "no monsters";
  GiveMonsters(kVillage, 1);
  EXPECT_EQ(Monsters(), "野狼 盗宝头目1000 ");
  EXPECT_EQ(askedAgain(), std::pair(false, false));
}

class TeamActivityPanel : public ActivityTest {
 protected:
  static constexpr int kAcceptTask = 20113;

  static engine::Ref<G::KillBadPersonView> Open() {
    Notify(G::NotificationConstant::SHOW_KILL_BAD_PERSON);
    return View<G::KillBadPersonView>();
  }
};

TEST_F(TeamActivityPanel, LeadsOnePlayerToTheTeams) {
  // Keeps just these two notes, in the order they were sent, with the argument behind a colon.
  Overheard notes({"TEAM_AUTO_MATCH", "OPEN_TEAMPLATPANEL"});
  Press(Open()->BtnFastJoinClick);
  EXPECT_EQ(notes.Take(), "TEAM_AUTO_MATCH OPEN_TEAMPLATPANEL:0");
  Notify(G::NotificationConstant::SHOW_FUDI_DONGTIAN);
  EXPECT_EQ(View<G::FuDiDongTianView>()->TxtDes2->GetText(), TextOf(40420020));
  Press(View<G::FuDiDongTianView>()->BtnCreateTeamClick);
  EXPECT_EQ(notes.Take(), "OPEN_TEAMPLATPANEL:3");
  EXPECT_FALSE(View<G::FuDiDongTianView>());
}

TEST_F(TeamActivityPanel, TheTaskNeedsAFullTeamAndARunLeft) {
  // The true lets a refusal show its tip, which tells the two cases apart: no team at all, and a
  // team that is too small.
  const auto isTeam = [](int members) { return G::TeamActivityMediator::isHaveMyTeam(members, true); };
  EXPECT_FALSE(isTeam(1));
  EXPECT_EQ(Tips(), TextOf(21800345));
  GiveTeam({.members = {{}, {.id = 8}}});
  EXPECT_TRUE(isTeam(2) && !isTeam(3));
  EXPECT_EQ(Tips(), TextOf(22500015));
  const auto panel = Open();
  EXPECT_EQ(panel->GobjGridReward->ChildCount(), 2);
  // Drops the tips so far, so that the next check sees only that of the button.
  Tips();
  Press(panel->BtnCreateTeamClick);
  EXPECT_EQ(Tips(), TextOf(22500340));
  Press(panel->BtnGetTaskClick);
  // Two members are one short of the three that the task needs. The refusal also closes the panel,
  // so it is opened anew below.
  EXPECT_EQ(Tips(), G::Format(TextOf(22500144), 3));
  EXPECT_FALSE(SentCommand(kAcceptTask));
  EXPECT_FALSE(panel);

  GiveTeam({.members = {{}, {.id = 8}, {.id = 9}}});
  Press(Open()->BtnGetTaskClick);
  EXPECT_TRUE(WasSent(kAcceptTask));

  // All ten runs are used, so even a full team is refused. This time the panel stays open and
  // shows the count.
  GiveCounts({{.id = 5102, .num = 10}});
  Tips();
  Press(Open()->BtnGetTaskClick);
  EXPECT_EQ(Tips(), TextOf(22500127));
  EXPECT_EQ(View<G::KillBadPersonView>()->TxtNum->GetText(), "10/10");
}
