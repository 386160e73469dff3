/*
 * Decides which entry buttons of the main screen show, where they stand and what they read.
 * `Conditions` boils the deciding facts down to a list of numbers that the poll compares; on a
 * difference `setEntryState` goes through the buttons and `showSystemOpen` through the notice of
 * the next feature. Most buttons need both an open feature and a scene that allows their group.
 * The refresh methods can also be called alone, and return early while their button is hidden.
 */
#include "config/define/MainUIAddtionType.h"
#include "config/records/ExperiencePo.h"
#include "config/records/SystemNoticePo.h"
#include "config/records/TwelveMeridiansActivationPo.h"
#include "features/cultivation/MeridiansProxy.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/items/ItemProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/TrackerPage.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "hud/HudNotes.h"
#include "hud/chatbar/MainChatBarView.h"
#include "hud/entries/EntryButtons.h"
#include "hud/main/MainView.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpen1Proxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Welfare.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"

namespace G {

void MainView::BindEntries(Binder& b) {
  b.Part(btnHorse, "LeftBottom/BtnHorse");
  b.Part(btnBoss, "RightTop/ActivityEntry/Group/BtnBoss");
  b.Part(destInfo, "LeftTop/DestInfor");
  b.Part(btnWuzhe, "LeftTop/DestInfor/btnWuzhe");
  b.Part(stoneRoomPanel, "LeftCenter/StoneRoomMiniPanel");
  // May be missing from the template; `ShowQuestPanel` does nothing then.
  b.PartIfAny(taskPanel, MainUIAddtionType::DECORATOR_NEWTASKMINI);

  b.Part(centerBottom, "CenterBottom");
  b.Part(btnBag, "CenterBottom/BtnBag");
  b.Part(btnTempBag, "CenterBottom/BtnTempBag");
  b.Part(btnAdjustView, "CenterBottom/BtnAdjustView");
  b.Part(btnFriend, "CenterBottom/BtnFriend");
  b.Part(btnMail, "CenterBottom/BtnMail");
  b.Part(chatBar, "CenterBottom/ChatBar");
  b.Part(chatButtons, "CenterBottom/ChatBar/Scroll View/BG/btns");
  // The path holds for the template as loaded. `ShowChatBar` may later hang the button elsewhere,
  // but the reference stays good.
  b.Part(btnAutoAttack, "CenterBottom/ChatBar/Scroll View/BG/btns/BtnAutoAttack");

  b.Part(btnExpTask, "LeftTop/BtnExpTask");
  b.Part(expTaskProgress, "LeftTop/BtnExpTask/Txt1");
  b.Part(expTaskName, "LeftTop/BtnExpTask/NameImage");
  b.Part(btnMeridiansTask, "LeftTop/BtnMeridiansTask");
  b.Part(meridiansProgress, "LeftTop/BtnMeridiansTask/Txt1");
  b.Part(imgMeridians, "LeftTop/BtnMeridiansTask/imgMeridians");

  b.Part(btnSystemOpen, "RightBottom/SkillControl/BtnSystemOpen");
  b.Part(systemOpenIcon, "RightBottom/SkillControl/BtnSystemOpen/ImgIcon");
  b.Part(systemOpenTitle, "RightBottom/SkillControl/BtnSystemOpen/ImgText");
  b.Part(systemOpenText, "RightBottom/SkillControl/BtnSystemOpen/Text");
  b.Part(sevenTargetEffectRoot, "RightCenter/ActivityTips/Layout/btnSevenTarget/EffectRoot");
  // Binds effectRoot1 to effectRoot3. Their order matters, as `Created` gives the first one a
  // different effect.
  b.Parts(systemOpenEffectRoots, "RightBottom/SkillControl/BtnSystemOpen/effectRoot{0}", 1, 3);

  b.Part(btnSevenTarget, "RightCenter/ActivityTips/Layout/btnSevenTarget");
  b.Part(imgSevenTargetRedPoint, "RightCenter/ActivityTips/Layout/btnSevenTarget/redPoint");
}

// What `setEntryState` and `showSystemOpen` decide by.
std::vector<int> MainView::Conditions() {
  using enum OpenSystemType::Id;
  const auto& track = SystemOpen1Proxy::Instance();
  const auto notice = track.Next();
  // Each fact keeps its place, so two lists can be compared number by number. Whatever a new
  // button depends on has to be added here, or the poll won't notice when it changes. The state of
  // the notice stands beside its id because a reward can fall due while the notice remains the
  // same; without a notice both are 0.
  std::vector<int> conditions{IsLuckyChanceOffered(),
                              IsFirstRechargeOffered(),
                              HasTempItems(),
                              FactionBonfireProxy::Instance().IsIng,
                              ExperienceProxy::Instance().isExperienceEnd(),
                              ExperienceProxy::HasReward(),
                              MeridiansProxy::Instance().isMeridiansEnd(),
                              notice ? notice->id : 0,
                              notice ? static_cast<int>(track.GetItemState(*notice)) : 0};
  for (const int feature : {OPEN_SYSTEM_GROW_UP, OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM, OPEN_SYSTEM_EXPERIENCE,
                            OPEN_SYSTEM_STONEROOM, OPEN_SYSTEM_FUNCTION_NOTICE}) {
    conditions.push_back(SystemOpenProxy::isSystemOpen(feature));
  }
  for (const Group group :
       {Group::Switch, Group::Rewards, Group::Trails, Group::Stronger, Group::Chat, Group::Offers, Group::Quests}) {
    conditions.push_back(Shows(group));
  }
  return conditions;
}

// Everything is set afresh from the current state, so it can run at any time and repeatedly. The
// trail's button has to be settled before that of the meridians, which takes its place from
// whether the former is visible.
void MainView::setEntryState() {
  ShowPart(btnSwitchFunction, Shows(Group::Switch));
  showEntry(Shows(Group::Chat));
  checkTempBag();
  // This is the parent of the button for becoming stronger, which further down also requires the
  // growth feature.
  destInfo->SetActive(Shows(Group::Stronger));
  ShowOffers();
  ShowQuestPanel();
  ShowChatBar();
  ShowExpTaskBtn();
  ShowMeridiansTaskBtn();
  ShowStoneRoomPanel(false);
  ShowEntries(EntryStrip::Screen, Node());
  const bool stronger = SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_GROW_UP) && Shows(Group::Stronger);
  ShowPart(btnCloseStronger, stronger);
  ShowPart(btnBecomeStronger, stronger);
}

void MainView::showEntry(bool value) {
  ShowPart(btnBag, value);
  // When the bag goes, the switch falls back to the skills at once. The flag comes first because
  // `TurnSwitch` reads it.
  if (value) return;
  IsSkillControl = true;
  TurnSwitch(0);
}

bool MainView::HasTempItems() {
  const ItemList& items = ItemProxy::Instance()->getTempBagitemList();
  // There may be no list at all, which counts as empty.
  return items && !items->empty();
}

void MainView::checkTempBag() { showTempBag(HasTempItems() && Shows(Group::Chat)); }

void MainView::showTempBag(bool value) {
  ShowPart(btnTempBag, value);
  // A hidden button needs no animation. This also runs before the first item has come, when the
  // animation hasn't been made yet.
  if (!value) return teampBagAnimSeq.Pause();
  // Made once, at the first showing, and reused; `Restart` then begins from the start and not from
  // where the pause left it.
  if (!teampBagAnimSeq) teampBagAnimSeq = SceneNodeUtil::createBreathAnim(RefTo(&btnTempBag->Node()), 0.95f, 0.5f);
  teampBagAnimSeq.Restart();
}

void MainView::ShowQuestPanel() const {
  if (!taskPanel) return;
  // The panel is switched on before it is announced and only afterwards hidden again if need be,
  // so the receivers get it while it is active.
  taskPanel->SetActive(true);
  NoteSender::SendNotification(NotificationConstant::UI_SHOW_NEWTASKMINIBOX, taskPanel);
  const bool rewards = Shows(Group::Rewards), quests = Shows(Group::Quests);
  // A running bonfire hides the whole panel, and so does a scene that allows neither group. If
  // just one is allowed, the panel stays and loses one page: without `Group::Quests`, for
  // instance, `kTeam` is hidden.
  if (FactionBonfireProxy::Instance().IsIng || (!rewards && !quests)) taskPanel->SetActive(false);
  if (!rewards) NoteSender::SendNotification(NotificationConstant::HIDE_DECORATOR_NEWTASKMINI, TrackerPage::kQuests);
  if (!quests) NoteSender::SendNotification(NotificationConstant::HIDE_DECORATOR_NEWTASKMINI, TrackerPage::kTeam);
}

void MainView::ShowChatBar() {
  const bool shown = HasChatBar();
  // The button moves out before the bar is switched off, since a child of an inactive node isn't
  // drawn.
  btnAutoAttack->SetParent(shown ? chatButtons : centerBottom);  // it outlasts the bar
  MainChatBarView::ShowAutoAttack(btnAutoAttack);
  chatBar->SetActive(shown);
}

void MainView::ShowExpTaskBtn() {
  // One of the two features is enough.
  const bool open = SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_EXPERIENCE) ||
                    SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_STONEROOM);
  // A finished trail keeps its button as long as a reward waits to be fetched.
  const bool goesOn = !ExperienceProxy::Instance().isExperienceEnd() || ExperienceProxy::HasReward();
  ShowPart(btnExpTask, Shows(Group::Trails) && open && goesOn);
  // After the line above, because the refresh leaves a hidden button alone.
  RefreshExpTaskBtn();
}

void MainView::RefreshExpTaskBtn() {
  const SceneNode& button = btnExpTask->Node();
  if (!button.Active()) return;
  const auto& trail = ExperienceProxy::Instance();
  const bool ended = trail.isExperienceEnd();
  // Progress and name give way to the closing text once the trail has ended, which is the case
  // when only a reward is left.
  ShowPart(expTaskProgress, !ended);
  ShowPart(expTaskName, !ended);
  ShowPart(button.Find("txt_noExperience"), ended);
  for (const char* part : {"bg2", "Icon"}) ShowPart(button.Find(part), true);
  HideParts(button.Find("stoneIcon"), button.Find("imgStone"));

  const auto stage = G::Find<ExperiencePo>(trail.experienceId);
  if (ended || !stage) return;  // none until the server has told it
  int cur = 0, max = 0;
  trail.GetProgress(cur, max);
  expTaskProgress->SetText(Format("{0}/{1}", cur, max));
  expTaskName->SetSprite("ExperienceText", Format("lilian_text_1_{0}", stage->contextID), true);
}

void MainView::ShowMeridiansTaskBtn() {
  // Takes over when the trail has ended. Both buttons can be visible together while the trail
  // still has a reward.
  ShowPart(btnMeridiansTask, Shows(Group::Trails) && ExperienceProxy::Instance().isExperienceEnd() &&
                                 !MeridiansProxy::Instance().isMeridiansEnd());
  RefreshMeridiansTaskBtn();
}

void MainView::RefreshMeridiansTaskBtn() {
  if (!btnMeridiansTask->Node().Active()) return;
  const auto& meridians = MeridiansProxy::Instance();
  // The refresh also runs on its own from `Frame`, so it hides the button itself when the last
  // step is done.
  if (meridians.isMeridiansEnd()) return ShowPart(btnMeridiansTask, false);
  // In the place of the trail's button, unless a reward of the trail still waits there. Next comes that for a new rank.
  constexpr float kPitch = 70;  // its label is long
  const SceneNode& trail = btnExpTask->Node();
  // Place 0 is the trail's own spot, used when that button is hidden. With the trail visible the
  // button stands 70 to its right, and with `btnWuzhe` visible as well 140.
  const int place = !trail.Active() ? 0 : btnWuzhe->Node().Active() ? 2 : 1;
  btnMeridiansTask->Node().Rect()->SetAnchored(trail.Rect()->Anchored() +
                                               Vector2{kPitch * static_cast<float>(place), 0});
  const auto step = meridians.CurrentPo();
  // Without a current step the old picture and figures stay.
  if (!step) return;
  imgMeridians->SetSprite("TwelveMeridiansIcon", std::to_string(step->normalMeridiansId));
  const auto& quests = step->meridiansTaskList();
  // With five quests in the step and two complete, the label reads 2/5.
  const auto done = std::ranges::count_if(quests, [&](int quest) { return meridians.isTaskComplete(quest); });
  meridiansProgress->SetText(Format("{0}/{1}", done, quests.size()));
}

void MainView::ShowStoneRoomPanel(bool) { ShowPart(stoneRoomPanel, false); }

void MainView::showBtnMail(bool value) { ShowPart(btnMail, value); }

void MainView::showFriend(bool value) { ShowPart(btnFriend, value); }

void MainView::showRedPoint(std::string_view path, bool value) const { ShowPart(Find(path), value); }

void MainView::showSystemOpen() {
  constexpr char kAtlas[] = "SystemOpenLoad";
  constexpr float kIconShare = 0.7f;
  const auto& track = SystemOpen1Proxy::Instance();
  const bool open = SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_FUNCTION_NOTICE) && Shows(Group::Rewards);
  // The track is asked only if the feature is open and the scene allows it; a null notice then
  // hides the button for either reason.
  const auto notice = open ? track.Next() : nullptr;
  ShowPart(btnSystemOpen, bool(notice));
  if (!notice) return;
  const bool waits = track.GetItemState(*notice) == SystemOpen1Proxy::State::STATE_DONE;
  if (const Str ids = notice->shortDes(); !ids.Empty()) {
    // Only the first id counts: "301|302" gives 301. Without a bar `find` returns npos and the
    // whole text is taken; what isn't a number falls back to 0.
    systemOpenText->SetText(KLocalization::GetLocalString(text::Int(ids.Text().substr(0, ids.Text().find('|')), 0)));
  }
  ShowSprite(systemOpenTitle, kAtlas, notice->textImage.Text(), true);
  ShowSprite(systemOpenIcon, kAtlas, notice->icon.Text(), true, [icon = systemOpenIcon] {
    // Multiplies the size the icon has at that moment, so it counts on the size being set anew
    // with each sprite: 100 becomes 70, but a second pass on top of that would give 49.
    auto& rect = icon->Node().NeedRect();
    rect.SetSize(rect.Size() * kIconShare);
  });

  // The two are made together, so testing the first is enough.
  if (!systemOpenSeq) {
    systemOpenSeq = SceneNodeUtil::createBreathAnim(RefTo(&systemOpenIcon->Node()), 0.9f, 1);
    systemOpenSeq1 = SceneNodeUtil::createBreathAnim(RefTo(&btnSystemOpen->Node()), 0.95f, 1);
  }
  // While the reward waits both breathe from the start. Otherwise they are rewound and not just
  // paused, so that icon and button don't stay stuck at a reduced size.
  for (const auto& breathing : {systemOpenSeq, systemOpenSeq1}) waits ? breathing.Restart() : breathing.Rewind();
}

}  // namespace G
