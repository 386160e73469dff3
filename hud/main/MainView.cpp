/*
 * Runs the root of the heads-up display: it binds the areas, feeds the joystick, turns the corner
 * switch between skills and growth entries, and polls what decides which buttons show. `Frame`
 * drives the joystick at every frame and calls `Poll` at intervals; `Poll` compares the current
 * conditions with the last ones and rebuilds the entries only on a difference. Changes of red
 * points are merely counted, and the next poll answers them with a single scan for ways to become
 * stronger. `Enabled` and `Disabled` announce the display to the outside.
 */
#include "hud/main/MainView.h"

#include "config/define/MainUIAddtionType.h"
#include "config/define/MsgType.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/widgets/ScrollView.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/MessagerMgr.h"
#include "hud/entries/EntryButtons.h"
#include "hud/main/TouchAreaController.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/helpers/UIHelper.h"
#include "ui/input/GoesByTap.h"
#include "ui/input/HotKey.h"
#include "ui/look/WindowFrame.h"
#include "ui/widgets/CommonProgressBar.h"
#include "util/RateGate.h"
#include "world/camera/CameraController.h"

namespace G {

// The topmost window is compared with the display itself, which is looked up by the name taken
// from `kTemplate`, so no instance is needed.
bool MainView::IsInFront() { return UIManager::getPeekView() == UIManager::GetUI(engine::Files::NameOf(kTemplate)); }

void MainView::Uncover(std::vector<std::string> kept) {
  // The caller's names come on top of these four, which survive every call.
  kept.insert(kept.end(), {"CountTime", "GoldCopyUI", "MainDungeon_Panel_WipeOutTime_Template",
                           "YULActivity_Panel_Battle_MatchingView"});
  UIManager::CleanAllUIExcept(std::move(kept));
}

void MainView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(progress, "CenterBottom/Exp/CommonProgressBar");
  b.Part(touchController, "LeftBottom/JoyStick");
  b.Part(joyStickTouch, "LeftBottom/JoyStick/New Joystick");
  b.Part(joyStickThumb, "LeftBottom/JoyStick/Thumb");
  b.Part(joyStickBG, "LeftBottom/JoyStick/BG");
  b.Part(joyStickBG1, "LeftBottom/JoyStick/BG1");
  BindSwitch(b);
  BindStronger(b);
  BindOffers(b);
  BindEntries(b);
}

void MainView::BindSwitch(Binder& b) {
  b.Part(rightBottomArea, "RightBottom/SkillControl");
  b.Part(growthEntry, "RightBottom/GrowthEntry");
  b.Part(btnSwitchFunction, "RightCenter/BtnSwitchFunction");
  b.Part(moreGround, "RightCenter/BtnSwitchFunction/MoreGround");
  b.Part(txtMore, "RightCenter/BtnSwitchFunction/txtMore");
  b.Part(switchImage, "RightCenter/BtnSwitchFunction/Image");
  b.Part(switchBg, "RightCenter/BtnSwitchFunction/Image/Bg");
  // The bounds are inclusive: with `kSwitchIcons` at 4 this binds the icons 0 to 3. Each icon has
  // two markers, one for either state of the switch, and all three lists must have the same length
  // for `TurnSwitch`.
  b.Parts(switchIcons, "RightCenter/BtnSwitchFunction/Image/{0}", 0, kSwitchIcons - 1);
  b.Parts(skillMarkers, "RightCenter/BtnSwitchFunction/Image/{0}_0", 0, kSwitchIcons - 1);
  b.Parts(growthMarkers, "RightCenter/BtnSwitchFunction/Image/{0}_45", 0, kSwitchIcons - 1);
}

void MainView::BindStronger(Binder& b) {
  b.Part(btnBecomeStronger, "LeftTop/DestInfor/BtnBecomeStronger");
  b.Part(becomeStrongerEffectRoot, "LeftTop/DestInfor/BtnBecomeStronger/EffectRoot");
  b.Part(strongerRedPoint, "LeftTop/DestInfor/BtnBecomeStronger/RedPoint");
  b.Part(btnStronger, "LeftTop/DestInfor/BtnBecomeStronger/Stronger");
  b.Part(strongerPanel, "LeftTop/DestInfor/BtnBecomeStronger/BG");
  b.Part(btnCloseStronger, "LeftTop/DestInfor/BtnBecomeStronger/BG/Close");
  b.Part(strongerScroll, "LeftTop/DestInfor/BtnBecomeStronger/BG/Viewport");
  b.Part(strongerList, "LeftTop/DestInfor/BtnBecomeStronger/BG/Viewport/Content");
}

void MainView::Created() {
  constexpr float kNoticeEffectScale = 200;
  BaseUIView::Created();
  MainUIAddtionType::btnBackPackAnchor = RefTo(&btnBag->Node());
  touchController->init(UIManager::uiCamera(), joyStickTouch, joyStickThumb, joyStickBG, joyStickBG1);
  // A window beside the hero, such as the chat, lets him walk on.
  touchController->isCovered = [] { return UIHelper::IsCovered(engine::Screen::Size() / 2); };
  Click(btnCloseStronger, [this] { strongerPanel->SetActive(false); });
  growthEntry->GetOrAdd<GoesByTap>()->leave = [] {
    NoteSender::SendNotification(NotificationConstant::ToggleSkillGrow);
    return true;
  };
  // Only counts the change; the scan waits for `Poll`. `Destroyed` has to remove the same pair of
  // object and method, or the manager would call a view that is gone.
  RedPointMgr::Instance().redPointStateChange.Add({this, &MainView::CountRedPointChange});
  for (const auto& root : systemOpenEffectRoots) {
    // The first of the three roots gets the cloud, the other two the border.
    const bool cloud = root == systemOpenEffectRoots.front();
    ShowGlow(root, true, cloud ? "openSystem_texiao_yun" : "openSystem_texiao_bian", kNoticeEffectScale);
  }
  // Nobody uses the result: the call only gets the sprite loading early.
  SpriteManager::LoadSpriteAsync("numberOld", "plus0", [](const auto&) {});
  Notch::MovePast({RefTo(&btnFirstRecharge->Node()), firstRechargeTips, RefTo(&btnLuckyChance->Node())});
}

void MainView::Started() {
  const std::string& model = engine::Device::Current().model;
  // Both identifiers belong to the iPhone X. Elsewhere the joystick stays where the template puts
  // it.
  const bool notched = model.find("iPhone10,3") != model.npos || model.find("iPhone10,6") != model.npos;
  if (notched) touchController->Node().Rect()->SetAnchored({215.4f, 115.8f});
  // Listeners run before the first scan below, so `functionList` is still empty for them.
  onMainUIReady.Raise();
  IsStrongerActive();
  firstTips->SetActive(false);
}

// Only takes input back in. The alpha is left alone, as `Frame` decides on it while a window lies
// above.
void MainView::PlayUIHideAni() { canvasGroup()->interactable = true; }

void MainView::Destroyed() {
  BaseUIView::Destroyed();
  RedPointMgr::Instance().redPointStateChange.Remove({this, &MainView::CountRedPointChange});
  // The breathing animations are made when first needed, so some may still be empty here.
  for (const auto& breathing : {teampBagAnimSeq, systemOpenSeq, systemOpenSeq1}) breathing.Kill();
}

void MainView::Announce(bool shown) {
  MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::MAIN_UI_STATE_CHANGE, std::vector<Any>{shown});
  // The callback is optional and gets 1 or 0, not a bool.
  if (viewPlayAnim) viewPlayAnim(shown ? 1 : 0);
}

void MainView::Frame() {
  touchController->Hold();
  touchController->keyBoardMove();
  // Behind a window that darkens the scene nothing else is left; beside one such as the chat all stays.
  if (const auto front = UIManager::getPeekView(); IsHiding() && front) {
    // Sets the alpha both ways, so the display comes back as soon as the front window is one
    // without a `WindowFrame`.
    showTransparent(bool(front->Node().Get<WindowFrame>()));
  }
  if (EveryNth(kEntryPollFrames)) Poll();
  // `Conditions` knows only whether the meridians are finished, not how many quests are done, so
  // this button is refreshed on a beat of its own.
  if (EveryNth(19)) RefreshMeridiansTaskBtn();
}

void MainView::Poll() {
  // Rebuilding touches many nodes and sends notifications, so it runs only when a condition has
  // changed since the last poll.
  if (seen_.Changed(Conditions())) {
    setEntryState();
    showSystemOpen();
    ++lastRedPointChangeTime;  // a scene may have hidden what is due
  }
  // Compares with `dueWays_` and not with `functionList`, which carries an extra entry at its end
  // and would differ whenever something is due.
  if (seconds_.Pass(1) && StrongerEntry::Due() != dueWays_) ++lastRedPointChangeTime;  // not all have a red point
  ShowEntries(EntryStrip::Screen, Node());
  ShowEntrySigns(EntryStrip::Screen, Node());
  // After both places that raise the counter, so a change found in this poll is scanned for in the
  // same one.
  UpdateBecomeStrongerRedPoint();
  const auto cameras = CameraController::instance;
  // Hidden while there is no camera, and when the camera is already at its far distance.
  ShowPart(btnAdjustView, cameras && cameras->rotateCamera->getDistanceState() != CameraDistanceType::far);
}

void MainView::switchToFunction(bool iskillControl) {
  // Set before `TurnSwitch`, which reads its target from this flag.
  IsSkillControl = iskillControl;
  MainUIAddtionType::mainUIRightBottomToggleState = MainUIRightBottomToggleState::IN_ANIMATION;
  rightBottomArea->SetActive(iskillControl);
  growthEntry->SetActive(!iskillControl);
  // The menu hides the skills: whoever wants to fight folds it by their keys.
  iskillControl ? HotKey::Add(btnSwitchFunction, {})
                : HotKey::Add(btnSwitchFunction, {' ', '1', '2', '3', '4', '5', 'q', 'e', 'r'});
  TurnSwitch(0.4f);
  if (actionMainUIAnim) actionMainUIAnim(iskillControl);
}

void MainView::TurnSwitch(float seconds) {
  // A turn that is still under way would undo this one.
  for (const Ref<Object>& part : std::initializer_list<Ref<Object>>{switchImage, moreGround, txtMore, switchBg}) {
    Tween::KillAll(part);
  }
  // For the skills the cross stands at 0 degrees, the label is visible and icon 2 moves to marker
  // `2_0`; for the growth entries it turns to 135, the label fades out and icon 2 moves to `2_45`.
  // With zero seconds it all happens at once, as `showEntry` wants it.
  Tween::RotateLocal(switchImage, {0, 0, IsSkillControl ? 0.f : 135.f}, seconds);
  Tween::Fade(moreGround, IsSkillControl ? 1 : 0, seconds);
  Tween::Fade(txtMore, IsSkillControl ? 1 : 0, seconds);
  Tween::Fade(switchBg, IsSkillControl ? 0 : 1, seconds);
  const auto& markers = IsSkillControl ? skillMarkers : growthMarkers;
  for (int i = 0; i < kSwitchIcons; ++i) {
    Tween::KillAll(switchIcons.at(i));
    // Icons and markers are children of the same node, so the local position of one fits the
    // other.
    Tween::MoveLocal(switchIcons.at(i), markers.at(i)->Transform().LocalPosition(), seconds);
  }
}

void MainView::showExp(std::int64_t exp, int expMax) {
  progress->SetChangeType(ValueChangeType::Lerp, 0.1f);
  // The casts keep the fraction: 300 of 1200 gives 0.25, where whole numbers would give 0. Without
  // a maximum the bar is empty, which also avoids a division by zero.
  progress->SetDest(MyRole().level, expMax > 0 ? static_cast<float>(exp) / static_cast<float>(expMax) : 0);
}

void MainView::showTransparent(bool isTransparent) { canvasGroup()->alpha = isTransparent ? 0 : 1; }

bool MainView::touchInThumb(Vector2 position) const {
  const auto camera = UIManager::uiCamera();
  // The joystick has two backgrounds, and a point on either counts. The camera of the interface is
  // needed to turn screen points into those of the rectangles.
  return joyStickBG->Rect()->Contains(position, camera.Get()) || joyStickBG1->Rect()->Contains(position, camera.Get());
}

bool MainView::touchInSkill(Vector2 position) const {
  return rightBottomArea->Rect()->Contains(position, UIManager::uiCamera().Get());
}

bool MainView::IsStrongerActive() {
  // `dueWays_` keeps the bare result for the comparison in `Poll`, while `functionList` may grow
  // below.
  functionList = dueWays_ = StrongerEntry::Due();
  const bool due = !functionList.empty() && Shows(Group::Stronger);
  // Added after the test for emptiness, so this entry alone never makes the list count as due.
  if (due) functionList.push_back(FunctionList::stronger);
  strongerRedPoint->SetActive(due);
  // The glow asks for more than the red point: the growth feature has to be open as well.
  const bool glows = due && SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_GROW_UP);
  ShowGlow(becomeStrongerEffectRoot, glows, "Q_MainIcon_04");
  return due;
}

bool MainView::UpdateBecomeStrongerRedPoint() {
  // Resets the counter even if the scan finds nothing, so three changes since the last poll cost
  // one scan. With no change the scan is skipped, and false then says nothing about what is due.
  return std::exchange(lastRedPointChangeTime, 0) > 0 && IsStrongerActive();
}

}  // namespace G
