/*
 * Runs the system page of the settings: camera, sound, number of people shown, picture quality,
 * and the player's own role. Controls are bound when the page is adopted, and each showing loads
 * them quietly from the stored settings. Switches and sliders store a change at once through
 * SettingProxy. Quality takes two steps: a tier that is picked waits in quality_Modify while a
 * question with a countdown is open, and only the confirmation stores it and, in the open world,
 * reloads the scene. Every way of refusing ends in CloseModifyQuality, which restores the ticks.
 */
#include "gm/settings/SystemMediator.h"

#include "config/define/MapType.h"
#include "config/records/ScenePo.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Slider.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "gm/OwnNotes.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "login/channels/HvsdkGameHandler.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/HotKey.h"
#include "ui/widgets/LevelIcon.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"
#include "world/scene/SceneState.h"

namespace G {

void SystemView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(toggleViewSight, "Text_ViewAngle/Toggle_ViewAngle");
  b.Part(toggleHonrizal, "Text_Horizontal/Toggle_ViewAngle");
  b.Part(toggleCamera, "Text_Camera/Toggle_ViewAngle");
  b.Part(sliderPeopleNum, "Text_PeopleNumDes/Slider_PeopleNum");
  b.Part(txtPeopleNum, "Text_PeopleNumDes/Text_Num");
  b.Part(toggleBgm, "Text_BGM/Toggle_BGM");
  b.Part(sliderVolume, "Text_BGM/Slider_Volume (1)");
  b.Part(txtVolume, "Text_BGM/Text_Volume (1)");
  b.Part(toggleSoundEffect, "Text_SoundEffect/Toggle_SoundeEffect");
  b.Part(sliderSoundEffect, "Text_SoundEffect/Slider_Volume");
  b.Part(txtSoundEffect, "Text_SoundEffect/Text_Volume");
  // Tiers count from 0, and a toggle's place in the list is its tier.
  b.Parts(toggleQuality, "Quality/Toggle{0}", 0, kTiers - 1);
  b.PartIfAny(btnPreview, "Button");
  b.Part(goModifyQuality, "Panel_ModifyQuality");
  b.Part(btnSureModifyQuality, "Panel_ModifyQuality/Button_Config");
  b.Part(btnCancelModifyQuality, "Panel_ModifyQuality/Button_Cancel");
  b.Part(txtBtnCancelModifyQuality, "Panel_ModifyQuality/Button_Cancel/Text");
  b.Part(btnCloseModifyQuality, "Panel_ModifyQuality/Image_Close (1)");
  b.Part(txtDesModifyQuality, "Panel_ModifyQuality/Text_ItemCostDes");
  b.Part(txtRoleName, "MyInfo/NameBg/NameText");
  b.Part(txtRoleID, "MyInfo/RoleIdText");
  b.Part(levelIcon, "MyInfo/RoleBgImage/LevelIcon");
  b.Part(imgCareer, "MyInfo/RoleBgImage/Image_Role");
  b.Part(btnJump, "MyInfo/JumpButton");
  b.Part(btnBackLogin, "MyInfo/BackLoginButton");
  b.Part(btnChangeRole, "MyInfo/ChangeRoleButton");
  b.Part(btnModify, "MyInfo/ModifyButton");
  b.Part(btnCopyId, "MyInfo/btnCopyId");
  b.Part(btnCopyName, "MyInfo/btnCopyName");
  b.Part(TxtQuality, "MyInfo/TxtQuality");
}

SystemMediator::SystemMediator() : WindowMediator("SYSTEM_MEDIATOR") {
  On(NotificationConstant::SETTINGUI_SYSTEMOPEN, &SystemMediator::ShowView);
  On(NotificationConstant::CLOSE_CHANGENAME_VIEW, &SystemMediator::Renamed, When::Live);
  On(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL, &SystemMediator::ShowRole, When::Live);
}

// A slider that was set to a whole step must read as that step: 0.53f times 100 is a little less than 53.
int SystemMediator::StepOf(float sliderValue, int steps) {
  // Big enough to make up for float rounding, yet far below a step: 0.5295 of 100 steps gives
  // 52.951 and still reads as 52.
  constexpr float kSlack = 0.001f;
  return ToInt(sliderValue * static_cast<float>(steps) + kSlack);
}

// Following and running end at once, even if the player then declines; only the jump waits for the
// box.
void SystemMediator::FreeStuckHero() {
  Message::SceneMessage::CancelFollow2Leader();  // who would lead him on at once
  SceneController::Instance()->heroRunStop();    // who is on his way can't be moved
  GeneralOperationBox::Show(Localized(21800008), OperationType::Teleport, 0, 0,
                            [](int, int) { Message::SceneMessage::RequestJumpStickingPlace(); });
}

void SystemMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) {
    BindSwitches();
    BindSliders();
    BindQuality();
    BindRole();
  }
  // Closes a question left open from the last showing and sets the quality ticks, which
  // ShowSettings leaves out.
  CloseModifyQuality();
  ShowSettings();
  ShowRole();
}

void SystemMediator::BindSwitches() {
  const auto settings = SettingProxy::Instance();
  view->toggleViewSight->changed.Add({settings.Get(), &SettingProxy::SetView});
  view->toggleSoundEffect->changed.Add({settings.Get(), &SettingProxy::SetSoundEffect});
  view->toggleHonrizal->changed.Add({settings.Get(), &SettingProxy::SetHorizontal});
  view->toggleBgm->changed.Add({settings.Get(), &SettingProxy::SetBGM});
  view->toggleCamera->changed.Add([settings](bool on) {
    // A change that only repeats the stored value must not switch the camera again.
    if (on == settings->SettingModel->bCameraView) return;
    settings->SetCameraView(on);
    // Sent after storing, so whoever hears it finds the new value in the settings.
    SendNotification(NotificationConstant::SWITCH_CAMREA_VIEW);
  });
}

void SystemMediator::BindSliders() {
  // Ties a slider from 0 to 1 to a whole number: its step plus the least value. ShowSettings does
  // the reverse, so the two must use the same steps and least value.
  const auto bind = [this](const Ref<Slider>& slider, void (SettingProxy::*store)(int), int steps, int least = 0) {
    slider->changed.Add([=, this](float value) {
      (*SettingProxy::Instance().*store)(least + StepOf(value, steps));
      // The labels are read back from the stored settings, not from the slider.
      ShowAmounts();
    });
  };
  bind(view->sliderPeopleNum, &SettingProxy::SetPeopleNum, kPeopleSteps, kFewestPeople);
  bind(view->sliderVolume, &SettingProxy::SetVolume, kPercentSteps);
  bind(view->sliderSoundEffect, &SettingProxy::SetEffectSound, kPercentSteps);
}

void SystemMediator::BindQuality() {
  for (int tier = 0; tier < SystemView::kTiers; ++tier) {
    view->toggleQuality.at(tier)->changed.Add([this, tier](bool on) {
      // Only the toggle that goes on counts; one that goes off asks nothing.
      if (on) SetModifyQuality(tier);
    });
  }
  if (view->btnPreview) Click(view->btnPreview, [this] { OnClickBtn_Preview(); });
  Click(view->btnSureModifyQuality, [this] { OnClickBtn_Sure_ModifyQuality(); });
  HotKey::AddEnter(view->btnSureModifyQuality);
  // The cancel button and the cross both refuse the new quality.
  for (const auto& button : {view->btnCancelModifyQuality, view->btnCloseModifyQuality}) {
    Click(button, [this] { CloseModifyQuality(); });
  }
  // The countdown hangs on the view's update and does nothing while the question is hidden.
  view->Action_Update = [this] { CountDownQuality(); };
}

void SystemMediator::OnClickBtn_Preview() { quality = SettingProxy::Stored().iQuality; }

void SystemMediator::BindRole() {
  for (const auto& [button, text] :
       {std::pair(view->btnCopyId, view->txtRoleID), {view->btnCopyName, view->txtRoleName}}) {
    // The text is read at the press, so after a renaming the new name is copied.
    Click(button, [text] {
      CopyClipBoard::Set(text->GetText());
      Tip(70003050);
    });
  }
  Click(view->btnModify, [] { SendNotification(NotificationConstant::SHOW_CHANGENAME_VIEW); });
  Click(view->btnJump, FreeStuckHero);
  Click(view->btnBackLogin, [] { ReconnectProxy::Instance().BackLogin(); });
  Click(view->btnChangeRole, [] { ReconnectProxy::Instance().ChangeRole(); });
  // Hides the way back to the login where the channel can't log out. Without a channel the button
  // stays as it is.
  if (const auto channel = HvsdkGameHandler::Sdk) ShowPart(view->btnBackLogin, channel->canLoginout());
}

void SystemMediator::ShowSettings() {
  constexpr std::array kQualityTexts{22000044, 22000045, 22000046};
  const SettingModel& stored = SettingProxy::Stored();
  view->toggleViewSight->SetQuietly(stored.blViewSight);
  view->toggleHonrizal->SetQuietly(stored.bHorizontal);
  view->toggleSoundEffect->SetQuietly(stored.blSoundEffect);
  view->toggleBgm->SetQuietly(stored.blBGM);
  view->toggleCamera->SetQuietly(stored.bCameraView);
  // The fewest people sit at the slider's left end, so they are subtracted before dividing.
  // Volumes start at 0: a stored 53 puts the slider at 0.53.
  view->sliderPeopleNum->SetQuietly(static_cast<float>(stored.iPeopleNum - kFewestPeople) / kPeopleSteps);
  view->sliderVolume->SetQuietly(static_cast<float>(stored.iVolume) / kPercentSteps);
  view->sliderSoundEffect->SetQuietly(static_cast<float>(stored.iEffectSound) / kPercentSteps);
  ShowAmounts();
  // At1 counts from 1, hence the added one. A quality outside the three texts yields 0 and leaves
  // the label unchanged.
  if (const int text = At1(kQualityTexts, stored.iQuality + 1, 0)) Localize(view->TxtQuality, text);
}

void SystemMediator::ShowAmounts() {
  const SettingModel& stored = SettingProxy::Stored();
  view->txtPeopleNum->SetText(std::to_string(stored.iPeopleNum) + Localized(21800631));
  view->txtVolume->SetText(Format("{0}%", stored.iVolume));
  view->txtSoundEffect->SetText(Format("{0}%", stored.iEffectSound));
}

void SystemMediator::ShowRole() {
  const RoleBaseInfoVO& role = MyRole();
  view->txtRoleName->SetText(role.name());
  view->txtRoleID->SetText(std::to_string(role.roleid));
  view->levelIcon->SetLv(role.level);
  SchoolHead(view->imgCareer, role.clan);
}

// Only the name is renewed, from the role's data, which must already hold the new one when the
// note comes.
void SystemMediator::Renamed() {
  view->txtRoleName->SetText(MyRole().name());
  Tip(21801139);
}

// Asks whether to change to this tier. Nothing is stored yet; the names of the present and the new
// tier go into the question.
void SystemMediator::SetModifyQuality(int tier) {
  const auto name = [](int of) {
    constexpr std::array kNames{21801145, 21801147, 21801149};
    const int text = At1(kNames, of + 1, 0);
    return text ? Localized(text) : "";
  };
  const int present = SettingProxy::Stored().iQuality;
  // Picking the tier in use again withdraws an open question.
  if (tier == present) return CloseModifyQuality();
  quality_Modify = tier;
  // Picking yet another tier while the question is open starts the countdown anew.
  timer_Modify = Clock::Time();
  view->goModifyQuality->SetActive(true);
  Localize(view->txtDesModifyQuality, 21801151, name(present), name(tier));
  // The label without a number stands until the next update writes the time left.
  Localize(view->txtBtnCancelModifyQuality, 21801152);
}

void SystemMediator::CountDownQuality() {
  constexpr int kPatience = 30;
  if (!view->goModifyQuality->Active()) return;
  // With 12.4 gone on the clock, 12 is taken off and 18 is shown. At 30 nothing is left, and the
  // question closes as if refused.
  const int left = kPatience - ToInt(Clock::Time() - timer_Modify);
  if (left <= 0) return CloseModifyQuality();
  Localize(view->txtBtnCancelModifyQuality, 21801153, left);
}

// The tick goes back to the tier in use, so that the other can be chosen again.
void SystemMediator::CloseModifyQuality() {
  view->goModifyQuality->SetActive(false);
  for (int tier = 0; tier < SystemView::kTiers; ++tier) {
    // Must be quiet: a raised change for the tier in use would lead through SetModifyQuality
    // straight back here.
    view->toggleQuality.at(tier)->SetQuietly(tier == SettingProxy::Stored().iQuality);
  }
}

// A scene takes its quality when it starts. A battle isn't begun anew for that: it would lose its panels.
void SystemMediator::OnClickBtn_Sure_ModifyQuality() {
  // Stored before the scene is changed, since the new start is what reads it.
  SettingProxy::Instance()->SetQuality(quality_Modify);
  SendNotification(NotificationConstant::SETTINGUI_CLOSE);
  // Elsewhere the quality is stored all the same, and the player only gets a tip.
  if (SceneController::sceneState != SceneState::OpenWorld) return Tip(21801154);
  const int scene = SceneController::curScenePo->id;
  // The target is the scene the hero is already in, so the flag is set before the change is asked
  // for.
  SceneController::reloadScene = true;
  SceneController::ChangeSceneByType(MapType::CHANGE_SCENE_CURSTATE_IN_GAME, scene);
}

}  // namespace G
