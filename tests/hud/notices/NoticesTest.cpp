/*
 * Exercises the notices laid over the main screen: moving prompts, the hint and the skill warning,
 * lines from the server, running lines and the banner, and also the polling of battery and signal.
 * Prompts and hints are raised by notifications and server lines by commands, after which the
 * tests read texts, visibility, scale or colour from the view. Run and Until move simulated time
 * to just before and just after a change. A changed duration in a view therefore shows up here as
 * a failing pair of checks.
 */
#include "config/records/NewSkillPo.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Host.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/ChatVO.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/notices/ArtsDynamicPromptView.h"
#include "hud/notices/MainHintAlert.h"
#include "hud/notices/PMDTips.h"
#include "hud/notices/PhoneInforProxy.h"
#include "hud/notices/SystemBroadcastViewMediator.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "ui/richtext/TextPic.h"
#include "util/IdNumberVo.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"

namespace G {

class Notices : public GameTest {
 protected:
  // The type picks the prompt, and the body carries its text where it has one, such as the scene's
  // name for ChangeMapTips.
  static void Open(const char* type, Any body = {}) {
    Facade::SendAny(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW, std::move(body), type);
  }
  static void Close(const char* type) {
    Facade::SendAny(NotificationConstant::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW, {}, type);
  }
  // Announces one fixed skill aimed at the given uid, which lets a test choose between the hero
  // and somebody else.
  static void Warn(int target) {
    constexpr int kSkill = 309011;
    Notify(NotificationConstant::BATTLE_WARNING_ALERT,
           New<BattleWarning>(kSkill, 1, std::vector{target}, Find<NewSkillPo>(kSkill)));
  }
};

TEST_F(Notices, FollowingTakesThePlaceOfThePathCaption) {
  Open("AutoPathFinding");
  const auto view = View<ArtsDynamicPromptView>();
  EXPECT_TRUE(view->m_autoPathFinding->IsShown());
  Open("FollowCaptain");
  // Asked for again while the hero follows, the path caption stays hidden, so the latest request
  // does not simply win.
  Open("AutoPathFinding");
  EXPECT_FALSE(view->m_autoPathFinding->IsShown());

  const auto scaleOf = [&](int i) { return view->Find("FollowCaptain/Fonts")->Child(i)->Transform().LocalScale().x; };
  // The five children swell in turn, each passing 1.4 within half a second of the one before. The
  // first then rests for at least 0.9 seconds and swells again within the next 0.5, which bounds
  // the pause between two rounds.
  for (const int next : {0, 1, 2, 3, 4}) EXPECT_TRUE(Until([&] { return scaleOf(next) > 1.4f; }, 0.5f)) << next;
  EXPECT_FALSE(Until([&] { return scaleOf(0) > 1; }, 0.9f));
  EXPECT_TRUE(Until([&] { return scaleOf(0) > 1; }, 0.5f));
  Close("FollowCaptain");
  Run(0.3f);
  EXPECT_FALSE(view->m_followCaptain->IsShown());
  // Closing must put the scale back to exactly 1, or the child would stay enlarged.
  EXPECT_EQ(scaleOf(0), 1);
}

TEST_F(Notices, WhoStillFollowsAfterALoginIsToldSoInTheScene) {
  GiveRole();
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8}}});
  EXPECT_TRUE(View<ArtsDynamicPromptView>()->m_followCaptain->IsShown());
  // The window is thrown away here and made anew by another prompt. The follow caption has to come
  // from the team's state, as nobody sends FollowCaptain again.
  UIManager::CleanAllUI();
  Run(0.1f);
  Open("ChangeMapTips", "青云镇");
  EXPECT_TRUE(View<ArtsDynamicPromptView>()->m_followCaptain->IsShown());
}

TEST_F(Notices, PromptsAreNeitherLostNorLeftOverWhileTheWindowLoads) {
  // Three requests are sent before the view is first looked up. The text must still arrive, and
  // the caption that was closed in the meantime must not appear.
  Open("ChangeMapTips", "青云镇");
  Open("AutoPathFinding");
  Close("AutoPathFinding");
  const auto view = View<ArtsDynamicPromptView>();
  EXPECT_EQ(view->m_mapText->GetText(), "青云镇");
  EXPECT_FALSE(view->m_autoPathFinding->IsShown());

  Run(1.5f);
  // The second text restarts the time: 1.9 seconds after it, and 3.4 after the first, the caption
  // is still opaque, and at 4.1 seconds it has faded.
  Open("ChangeMapTips", "洛阳");
  Run(1.9f);
  EXPECT_EQ(view->m_mapText->GetColor().a, 1);
  Run(2.2f);
  // Alpha is not negative, so a sum of zero means that text and background are both gone.
  EXPECT_EQ(view->m_mapText->GetColor().a + view->m_mapBg->GetColor().a, 0);
}

TEST_F(Notices, AWarningReplacesTheHintAndRestartsItsTime) {
  EnterScene();
  // The city has no hint, so not even the window is made.
  Notify(NotificationConstant::MAIN_HINT_ALERT_MSG_BY_SCENE, TestScene::kCity);
  EXPECT_FALSE(View<MainHintAlert>());
  Notify(NotificationConstant::MAIN_HINT_ALERT_MSG_BY_SCENE, TestScene::kDungeon);
  const auto view = View<MainHintAlert>();
  EXPECT_EQ(view->hintText->GetText(), "清剿地牢中的流寇");
  // The hint is still there after 4.5 seconds and gone after 5.1.
  Run(4.5f);
  EXPECT_TRUE(view->m_GoHintAlert->Active());
  Run(0.6f);
  EXPECT_FALSE(view->m_GoHintAlert->Active());

  Notify(NotificationConstant::MAIN_HINT_ALERT_MSG_BY_SCENE, TestScene::kDungeon);
  Warn(TestScene::kHeroUid);
  EXPECT_FALSE(view->m_GoHintAlert->Active());
  EXPECT_EQ(view->warningText->GetText(), "云中鹤被震地锁定，速速躲避！");
  const auto touched = Ui::Touch(view->warningText->Node());
  EXPECT_FALSE(touched && touched->IsBelow(view->Node())) << "what it covers can still be pressed";
  Run(1);
  // The second warning restarts the time. It is still up 1.7 seconds later, 2.7 after the first,
  // and would otherwise have gone, since 2.1 seconds are enough to end it.
  Warn(TestScene::kHeroUid);
  Run(1.7f);
  EXPECT_TRUE(view->m_GoWaringAlert->Active());
  Run(0.4f);
  // The uid is not the hero's, so the warning does not come up again.
  Warn(404);
  EXPECT_FALSE(view->m_GoWaringAlert->Active());
  EXPECT_EQ(Tips(), TextOf(21801015));
}

TEST_F(Notices, TheServersGoToTheLoudspeakerOrToAChannel) {
  EnterScene();
  // The listener must exist before the command arrives, or it would miss the note.
  Heard horn(NotificationConstant::HORN_UI_SHOW);
  Receive(ProtocolOut::CMD_MARQUEE_MSG, "即将维护");
  const auto notice = horn.Take<Ptr<IdValueVO<std::string, std::string, bool>>>().at(0);
  EXPECT_EQ(std::tie(notice->id, notice->value1, notice->value2), std::tuple(TextOf(21800433), "即将维护", true));

  Receive(ProtocolOut::CMD_SEND_MSG_NOTICE, std::uint8_t{2}, "集合");
  const auto& lines = ChatProxy::Instance()->chatPoList;
  // The newest line stands last, and the 2 that was sent has become channel 1012.
  EXPECT_EQ(lines.at(lines.size() - 1)->channelId, 1012);
  EXPECT_EQ(lines.at(lines.size() - 1)->message, "集合");
}

TEST_F(Notices, RunningLinesLeaveInOrderOnceTheyAreThroughAndOldEnough) {
  PMDTips::ShowPopTips("一");
  const auto view = View<PMDTips>();
  PMDTips::ShowPopTips("二");
  const auto first = view->Node().Child(1), second = view->Node().Child(2);
  EXPECT_EQ(second->Below<Text>()->GetText(), "二");
  // The lines are moved by hand to reach the interesting places without a long wait. The first
  // covers 270 in 4.5 seconds, which is 60 a second.
  first->Transform().SetLocalPosition({900, 0, 0});
  second->Transform().SetLocalPosition({2220, 0, 0});
  Run(4.5f);
  EXPECT_NEAR(first->Transform().LocalPosition().x, 1170, 2);
  // The second line is held at 2224. It stays although it is far ahead of the first, because lines
  // leave in the order they came, and within the next second both are gone.
  EXPECT_EQ(second->Transform().LocalPosition().x, 2224);
  Run(1);
  EXPECT_FALSE(first || second);

  PMDTips::ShowPopTips("三");
  const auto third = view->Node().Child(1);
  // This line starts beyond the place where the first one left, so only its age holds it back. It
  // goes between 3.9 and 4.2 seconds.
  third->Transform().SetLocalPosition({1300, 0, 0});
  EXPECT_FALSE(Until([&] { return !third; }, 3.9f));
  EXPECT_TRUE(Until([&] { return !third; }, 0.3f));
}

TEST_F(Notices, AnnouncementsTakeTurnsAndTheBannerGoesWithTheLast) {
  for (const char* text : {"quality_3", "二", "三"}) {
    Facade::SendAny(NotificationConstant::SYSTEM_BRAODCAST_UI_SHOW, text);
  }
  const auto view = View<SystemBroadcastView>();
  Run(0.2f);
  // The text quality_3 is replaced before it is shown, while the others pass unchanged. The checks
  // fall at 0.2 and 5.2 seconds, 6.2 and 11.2, then 12.2 and 17.2, so each turn lasts about 6
  // seconds, and the banner is gone at 18.2.
  for (const char* shown : {"1f64f6", "二", "三"}) {
    EXPECT_EQ(view->txtContent->GetText(), shown);
    Run(5);
    EXPECT_EQ(view->txtContent->GetText(), shown);
    Run(1);
  }
  EXPECT_FALSE(view);
}

TEST_F(Notices, TheDeviceIsPolledForBatteryAndSignal) {
  using enum PhoneInforProxy::Signal;
  // Both edges of each range are tried: -199 to -71 is LOW, -70 to -51 Medium and -50 to 0 GOOD.
  // Values outside, such as -200 and 1, give NONE.
  for (const auto& [dBm, level] : {std::pair{-200, NONE},
                                   {-199, LOW},
                                   {-71, LOW},
                                   {-70, Medium},
                                   {-51, Medium},
                                   {-50, GOOD},
                                   {0, GOOD},
                                   {1, NONE}}) {
    EXPECT_EQ(PhoneInforProxy::convertSignal(dBm), level) << dBm;
  }

  // These handlers answer in place of the device, with the same value each time.
  Host::On("monitorBatteryLevel", [](auto) { return Any(80); });
  Host::On("ObtainWifiInfo", [](auto) { return Any(-60); });
  Heard battery(NotificationConstant::BATTERY_VALUE_CHANGE), signal(NotificationConstant::SIGNAL_CHANGE);
  const auto phone = Facade::Proxy<PhoneInforProxy>();
  phone->setBattery();
  phone->setSignal();
  Run(125);
  // Neither value changes in 125 seconds, yet the battery is told once and the signal five times,
  // so an equal signal is announced again.
  EXPECT_EQ(battery.Take<int>(), std::vector{80});
  EXPECT_EQ(signal.Take<PhoneInforProxy::Signal>(), std::vector(5, Medium));
}

}  // namespace G
