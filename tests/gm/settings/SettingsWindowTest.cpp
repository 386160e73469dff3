/*
 * Exercises the settings window as a player would: a notification opens it on a tab, widgets are
 * pressed, and the tests look at what was stored, shown as a tip or sent to the server. Server
 * answers are fed in with Receive, because several controls may change only when the answer
 * arrives. Settings are read back through SettingProxy::Stored, not from the widgets alone, so a
 * switch that merely looks right still fails.
 */
#include "engine/canvas/Ui.h"
#include "engine/device/Clipboard.h"
#include "engine/device/Host.h"
#include "engine/device/Input.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextInput.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/rename/ModifyNameMediator.h"
#include "gm/GmNotes.h"
#include "gm/OwnNotes.h"
#include "gm/SettingProxy.h"
#include "gm/settings/CouponMediator.h"
#include "gm/settings/PersonageMediator.h"
#include "gm/settings/RelationGMMediator.h"
#include "gm/settings/SettingPanelMediator.h"
#include "gm/settings/SystemMediator.h"
#include "hud/HudNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/SDKInterface.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"
#include "util/BuildingConfig.h"
#include "world/characters/Hero.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G::settings_window_test {

namespace N = NotificationConstant;

// The role's name is what the copy test expects on the clipboard, and its level lies below the 40
// that the quick switch asks for in its tip.
class SettingsWindow : public GameTest {
 protected:
  SettingsWindow() { GiveRole({.name = "云中鹤", .level = 12}); }

  // Sends the tab as a plain number and returns the page that came up. The result is empty if none
  // did, so callers can test it directly.
  template <class Page>
  static Ref<Page> Open(SettingPanel::Tab tab) {
    Notify(N::SETTINGUI_OPEN, static_cast<int>(tab));
    return View<Page>();
  }
  // Goes through the open panel, so the window must be up before this is called.
  static Ref<SceneNode> Tab(SettingPanel::Tab tab) { return View<SettingPanel>()->cwd->M_TabObjList.at(tab); }
  static const SettingModel& Stored() { return SettingProxy::Stored(); }
};

TEST_F(SettingsWindow, TabsShowTheirPagesAndContactNeedsItsFeature) {
  // Listens before the window opens, so that the opening itself is counted.
  Heard system(N::SETTINGUI_SYSTEMOPEN);
  Notify(N::SETTINGUI_OPEN);
  EXPECT_TRUE(View<SystemView>());
  // This tab is already selected; pressing it again must not open the page a second time, so the
  // count stays at 1.
  Press(Tab(SettingPanel::System));
  EXPECT_EQ(system.Times(), 1);
  EXPECT_FALSE(Tab(SettingPanel::RelationGM)->Active());
  Press(Tab(SettingPanel::Coupon));
  EXPECT_TRUE(View<CouponView>() && !View<SystemView>());
  EXPECT_EQ(View<SettingPanel>()->txtTitle->GetText(), TextOf(19910083));
  // Closing the panel has to take the page inside it along.
  Press(View<SettingPanel>()->btnClose);
  EXPECT_FALSE(View<CouponView>());

  // The feature is opened before the window, which shows the contact tab on this next opening.
  OpenFeature(OpenSystemType::CONTACT_GM);
  EXPECT_TRUE(Open<PersonageView>(SettingPanel::Personage));
  Press(Tab(SettingPanel::RelationGM));
  EXPECT_TRUE(View<RelationGMView>());
  View<SettingPanel>()->SetShowPanel(SettingPanel::Personage);
  EXPECT_TRUE(View<PersonageView>() && !View<RelationGMView>());
}

TEST_F(SettingsWindow, AChannelMayWithholdContactAndLogout) {
  // Answers just the two questions that matter here; both answers are fields, so the test can
  // change them while the channel is installed.
  struct Channel : SDKInterface {
    int code = 0;
    bool logsOut = false;
    int channleCode() override { return code; }
    bool canLoginout() override { return logsOut; }
  };
  const auto channel = New<Channel>();
  HvsdkGameHandler::Sdk = channel;
  OpenFeature(OpenSystemType::CONTACT_GM);
  // The feature is open in both rounds, so the code alone decides about the contact tab: 9 hides
  // it, 8 shows it. The logout answer runs the opposite way, which proves that the two do not
  // depend on each other.
  for (const auto& [code, contact, logsOut] : {std::tuple(9, false, true), {8, true, false}}) {
    channel->code = code;
    channel->logsOut = logsOut;
    EXPECT_EQ(Open<SystemView>(SettingPanel::System)->btnBackLogin->Node().Active(), logsOut);
    EXPECT_EQ(Tab(SettingPanel::RelationGM)->Active(), contact);
    // Closed between the rounds, so that the next opening asks the channel again.
    Notify(N::SETTINGUI_CLOSE);
  }
  // The channel is static and would otherwise stay installed for the tests that follow.
  HvsdkGameHandler::Sdk = {};
}

TEST_F(SettingsWindow, TheRoleIsRenamedByItemOrButton) {
  // In the first round the notification has to bring up the settings as well. Cancelling closes
  // the rename view but leaves the settings open, which is the starting point of the second round.
  for (const char* settings : {"closed", "open"}) {
    Notify(N::OPEN_CHANGENAMEVIEW);
    ASSERT_TRUE(View<ModifyNameView>()) << settings;
    Press(View<ModifyNameView>()->btnCancelModify);
  }
  // Leaving the page and coming back must not repeat the request to rename; it was used up by the
  // first showing.
  Press(Tab(SettingPanel::Coupon));
  Press(Tab(SettingPanel::System));
  EXPECT_FALSE(View<ModifyNameView>());

  Press(View<SystemView>()->btnModify);
  EXPECT_TRUE(View<ModifyNameView>());
  // The answer is fed in without a name having been confirmed, which shows that the label follows
  // the server's message and not the input.
  Receive(ProtocolOut::CMD_ROLE_ITEM_RENAME, std::uint8_t{1}, "柳随风");
  EXPECT_EQ(View<SystemView>()->txtRoleName->GetText(), "柳随风");
  EXPECT_EQ(Tips(), TextOf(21801139));
}

TEST_F(SettingsWindow, OnlyADeveloperResetsWithTheSpaceKey) {
  Open<SystemView>(SettingPanel::System)->sliderVolume->SetValue(0.2f);
  // A static flag shared with other tests, so it is saved here and put back at the end.
  const bool wasDebug = BuildingConfig::isDebug;
  // The slider's 0.2 is stored as 20. Without the debug flag the space key leaves that alone; with
  // it the volume returns to its default of 50.
  for (const auto& [debug, volume] : {std::pair(false, 20), {true, 50}}) {
    BuildingConfig::isDebug = debug;
    // The key is released in each round as well, so that the second round has a fresh press.
    for (const bool down : {true, false}) {
      Input::Key(' ', down);
      Settle();
    }
    EXPECT_EQ(Preferences::Int("Setting_iVolume"), volume);
  }
  BuildingConfig::isDebug = wasDebug;
}

TEST_F(SettingsWindow, ChangesAreKeptExactlyOverANewSession) {
  Heard camera(N::SWITCH_CAMREA_VIEW);
  auto page = Open<SystemView>(SettingPanel::System);
  // Percentages are cut, not rounded: 0.535 becomes 53 and 0.595 becomes 59. Loading them into the
  // sliders again must not cost another percent, which is why both are compared after a new
  // sign-in.
  page->sliderVolume->SetValue(0.535f);
  page->sliderSoundEffect->SetValue(0.595f);
  page->sliderPeopleNum->SetValue(1);
  EXPECT_EQ(page->txtPeopleNum->GetText(), "30" + TextOf(21800631));
  // One press flips each from its default: the music goes off, the other two go on. The sound
  // effect switch is left alone and must still be on afterwards.
  for (const auto& toggle : {page->toggleBgm, page->toggleViewSight, page->toggleCamera}) Press(toggle);
  Press(page->btnBackLogin);
  ASSERT_TRUE(Until([] { return UIManager::HasView("EnterGameView"); }));
  SignIn();

  // The window was torn down with the old session, so the page is fetched again.
  page = Open<SystemView>(SettingPanel::System);
  EXPECT_EQ(page->txtVolume->GetText() + page->txtSoundEffect->GetText(), "53%59%");
  EXPECT_TRUE(!page->toggleBgm->IsOn() && page->toggleViewSight->IsOn() && page->toggleCamera->IsOn());
  EXPECT_TRUE(!Stored().blBGM && Stored().blSoundEffect && Stored().blViewSight && Stored().bHorizontal);
  // One notification in all: the press and the later reopening of the page must not add up to two.
  EXPECT_EQ(camera.Times(), 1);
}

TEST_F(SettingsWindow, AQualityIsConfirmedAndReloadsTheScene) {
  EnterScene();
  const auto page = Open<SystemView>(SettingPanel::System);
  EXPECT_EQ(page->TxtQuality->GetText(), TextOf(22000045));
  Press(page->toggleQuality.at(0));
  EXPECT_EQ(page->txtDesModifyQuality->GetText(), Localized(21801151, TextOf(21801147), TextOf(21801145)));
  // The question stands for 30 seconds. After 28.5 there are 1.5 left, which the button rounds up
  // to 2; at 30.5 the question is gone.
  Run(28.5f);
  EXPECT_EQ(page->txtBtnCancelModifyQuality->GetText(), Localized(21801153, 2));
  Run(2);
  EXPECT_FALSE(page->goModifyQuality->Active());
  Press(page->toggleQuality.at(0));
  Press(page->btnCancelModifyQuality);
  // Neither running out of time nor cancelling may touch the stored quality.
  EXPECT_EQ(Stored().iQuality, 1);

  // Clears what entering the scene may have sent, so that the teleport below can come only from
  // the confirmation.
  ForgetSent();
  Press(page->toggleQuality.at(0));
  Press(page->btnSureModifyQuality);
  Run(1);
  // A quality brings its own head count: 0 comes with 5 people.
  EXPECT_EQ(std::pair(Stored().iQuality, Stored().iPeopleNum), std::pair(0, 5));
  EXPECT_FALSE(View<SettingPanel>());
  // The reload is done by asking the server for a teleport to the scene the hero is already in.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT1, TestScene::kCity));
}

TEST_F(SettingsWindow, ABattleGoesOnAndTheNextSceneTakesTheQuality) {
  EnterScene();
  const auto page = Open<SystemView>(SettingPanel::System);
  // Set after the window is open, so the state has to be looked at when the quality is confirmed.
  SceneController::sceneState = SceneState::Dungeon;
  ForgetSent();
  Press(page->toggleQuality.at(0));
  Press(page->btnSureModifyQuality);
  Run(1);
  // The setting is stored at once even here; what is left out is the teleport, and a tip tells the
  // player so.
  EXPECT_EQ(std::pair(Stored().iQuality, Stored().iPeopleNum), std::pair(0, 5));
  EXPECT_EQ(Tips(), TextOf(21801154));
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_MAP_TELEPORT1, TestScene::kCity));
}

TEST_F(SettingsWindow, TheRoleIsCopiedFreedAndChanged) {
  std::string copied;
  Host::On("copyTextToClipboard", [&](auto args) {
    // The texts are appended with a separator, so that a missing, doubled or swapped copy shows up
    // in one comparison. The argument's type is deduced, so "template" is needed for As to be read
    // as a template.
    copied += args[0].template As<std::string>() + ";";
    return Any(0);
  });
  EnterScene();
  const auto page = Open<SystemView>(SettingPanel::System);
  Press(page->btnCopyId);
  EXPECT_EQ(Tips(), TextOf(70003050));
  Press(page->btnCopyName);
  EXPECT_EQ(copied, "7000000001;云中鹤;");
  // A copy goes two ways, to the host and to the engine's own clipboard.
  EXPECT_EQ(engine::Clipboard::Text(), "云中鹤");
  Press(page->btnJump);
  // The request is held back at first and goes out within the next 1.5 seconds.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_BACK_BORN));
  Run(1.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_BACK_BORN));
  // Now the role follows captain 8, and the same button has to end that: 0 is sent along with the
  // team's id.
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8, .name = "乙"}}});
  Press(page->btnJump);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_FOLLOW, std::uint8_t{0}, 40));
  Press(page->btnChangeRole);
  Run(0.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_LOGOFF));
}

TEST_F(SettingsWindow, EachPlainSwitchStoresItsOwnSetting) {
  // Pairs the start of a node's name with the field its switch must change, so "Friend" leads to
  // FriendViewAngle/Toggle_ViewAngle. Checking each field just before its press also catches a
  // switch of an earlier row that wrote into the wrong one.
  const std::pair<std::string, bool SettingModel::*> rows[] = {{"TeamDan", &SettingModel::bBulletScreen_Team},
                                                               {"Friend", &SettingModel::bBulletScreen_Friend},
                                                               {"CreateTeam", &SettingModel::bInvitation_Team},
                                                               {"AutoNuqi", &SettingModel::bAutoNuqi}};
  const auto page = Open<PersonageView>(SettingPanel::Personage);
  for (const auto& [row, setting] : rows) {
    EXPECT_TRUE(Stored().*setting) << row;
    Press(page->Find(row + "ViewAngle/Toggle_ViewAngle"));
    EXPECT_FALSE(Stored().*setting) << row;
  }
}

TEST_F(SettingsWindow, FightModeAndDuelsAreUpToTheServer) {
  const auto hero = EnterScene();
  // Set before the page opens, so that the fight mode switch starts in the off position.
  hero->characterVo->pkMode = ePkModeType::PK_PEACE;
  // Forgotten before the page opens, not after: putting the switches into position must not send
  // anything.
  ForgetSent();
  const auto page = Open<PersonageView>(SettingPanel::Personage);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_CHALLENGE_SET)) << "to look is no change";
  Press(page->toggleZhenJiangCompete);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CHALLENGE_SET, 2));
  // The press merely asks. The switch stays on until the server's 2 comes back.
  EXPECT_TRUE(page->toggleZhenJiangCompete->IsOn());
  Receive(ProtocolOut::CMD_CHALLENGE_SET, Varint{2});
  EXPECT_FALSE(page->toggleZhenJiangCompete->IsOn());
  Press(page->togglePVPMode);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_PKMODE, ePkModeType::PK_KILL));
  EXPECT_FALSE(page->togglePVPMode->IsOn());

  const int heroId = hero->characterVo->id;
  // The answer names whose mode changed; with the hero's own id the switch follows.
  Receive(ProtocolOut::CMD_ROLE_PKMODE, Varint{heroId}, std::uint8_t{ePkModeType::PK_KILL});
  EXPECT_TRUE(page->togglePVPMode->IsOn());
  Run(2.5f);
  // Going back to peace has to wait. 2.5 seconds after the change the press is refused with a tip
  // naming 5, and nothing is sent; after another 5 seconds it goes through.
  Press(page->togglePVPMode);
  EXPECT_TRUE(page->togglePVPMode->IsOn());
  EXPECT_EQ(Tips(), "5" + TextOf(21800138));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_PKMODE));
  Run(5);
  Press(page->togglePVPMode);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_PKMODE, ePkModeType::PK_PEACE));
}

TEST_F(SettingsWindow, TheQuickSwitchSpringsBackUntilItsFeatureOpens) {
  const auto toggle = Open<PersonageView>(SettingPanel::Personage)->toggleSchoolQuickSwitch;
  // Setting the toggle counts as a change by the player, so the page can refuse it and turn it on
  // again. The stored value must not flicker to false either.
  toggle->SetOn(false);
  EXPECT_TRUE(toggle->IsOn() && Stored().bSchooleQuick);
  EXPECT_EQ(Tips(), Localized(21801141, RoleInfoProxy::GetRankLevelStrByLv2(40), TextOf(10602960)));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_SKILL_GENRE);
  // The very same call sticks once the feature is open.
  toggle->SetOn(false);
  EXPECT_FALSE(toggle->IsOn() || Stored().bSchooleQuick);
}

TEST_F(SettingsWindow, AGiftCodeIsPastedAndRedeemed) {
  const auto page = Open<CouponView>(SettingPanel::Coupon);
  Type(page->input, " 　");  // also a full-width one
  Press(page->btnGet);
  EXPECT_EQ(Tips(), TextOf(21801131));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GIFTBAG_NUM));

  // Clipboard, seconds held and the text left in the field. 0.3 seconds is too short to paste. 0.8
  // is enough: the line break is dropped but the spaces stay. Straight after a paste another long
  // press does nothing, so the third text never arrives.
  const std::tuple<const char*, float, const char*> presses[] = {{"a slow click is no long press", 0.3f, " 　"},
                                                                 {" AB 12 \n", 0.8f, " AB 12 "},
                                                                 {"pasted just now", 0.8f, " AB 12 "}};
  for (const auto& [clipboard, seconds, left] : presses) {
    engine::Clipboard::SetText(clipboard);
    // A press that hits nothing would leave the text unchanged and let two of the rows pass for
    // the wrong reason.
    ASSERT_TRUE(Ui::Press(&page->input->Node()));
    Run(seconds);
    Ui::Release(&page->input->Node());
    EXPECT_EQ(page->input->GetText(), left);
  }
  Press(page->btnGet);
  // The spaces go when the code is sent, not when it is pasted: " AB 12 " in the field becomes
  // AB12.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GIFTBAG_NUM, "AB12"));
  // The field is emptied on result 1 alone; after 5 or 8 the player can correct what he typed.
  for (const auto& [result, tip, left] :
       {std::tuple(5, 21801136, " AB 12 "), {8, 22200076, " AB 12 "}, {1, 21801132, ""}}) {
    Receive(ProtocolOut::CMD_GIFTBAG_NUM, Varint{result});
    EXPECT_EQ(Tips(), TextOf(tip));
    EXPECT_EQ(page->input->GetText(), left);
  }
}

TEST_F(SettingsWindow, OnlyAWholeFormGoesToTheGameMasters) {
  const auto form = Open<RelationGMView>(SettingPanel::RelationGM);
  Type(form->inputTitle, "卡住");
  Type(form->inputDescribe, "走不出去");
  Type(form->inputName, "李");
  Press(form->btnSubmit);
  // Three of four fields are filled, so the form is refused with a tip.
  EXPECT_EQ(Tips(), TextOf(21800878));
  Type(form->inputPhone, "123");
  Press(form->btnSubmit);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIENDLY_GM, "卡住", "走不出去", "李", "123"));
  Receive(ProtocolOut::CMD_FRIENDLY_GM);
  // The server's answer clears the form, not the press on the button.
  EXPECT_EQ(form->inputTitle->GetText() + form->inputPhone->GetText(), "");
  Press(form->btnAssistant);
  EXPECT_TRUE(Until([] { return UIManager::HasView("ElfView"); }));
}

TEST_F(SettingsWindow, TheAssistantsFormIsClearedOnlyByItsOwnButton) {
  const auto page = Open<RelationGMView>(SettingPanel::RelationGM);
  const auto node = SceneNode::Copy(&page->Node());  // no template carries the form
  node->SetParent(page->Node().Parent(), false);
  // The copy brings the page's own view along. It has to go, or two views would serve the same
  // fields and the page's would clear them.
  Destroy(node->Get<RelationGMView>());
  const auto form = node->Add<Panel_RelationGM_elfView>();
  // Lets the new view find its widgets, and the old one disappear, before anything is typed.
  Settle();
  for (const auto& input : {form->inputTitle, form->inputDescribe, form->inputName}) Type(input, "问");
  Type(form->inputPhone, "123");
  Press(form->btnSubmit);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIENDLY_GM, "问", "问", "问", "123"));
  Receive(ProtocolOut::CMD_FRIENDLY_GM);
  // Here the answer leaves the fields as they are, unlike on the page this node was copied from.
  EXPECT_EQ(form->inputPhone->GetText(), "123");
  Press(form->btnCancel);
  EXPECT_EQ(form->inputPhone->GetText(), "");
}

}  // namespace G::settings_window_test
