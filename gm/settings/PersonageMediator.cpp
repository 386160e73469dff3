/*
 * Shows and stores the switches for messages, invitations and fighting on one settings page. Most
 * switches come from a table that ties a template row to a stored setting and its setter, so
 * Fields, ShowView and Bind loop over it alike. Three others have handlers of their own: fight
 * mode and duels are asked of the server, and quick switching of schools needs an unlocked
 * feature. Handlers are bound when the page is adopted, and the shown states are read afresh at
 * each showing.
 */
#include "gm/settings/PersonageMediator.h"

#include "config/StaticGroup.h"
#include "config/records/OpenSystemPo.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "gm/OwnNotes.h"
#include "gm/SettingProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SoundUtil.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/control/RoleControlProxy.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"

namespace G {
namespace {

// One plain switch: its row in the template, the member of the stored settings it shows, and the
// setter that a change calls.
struct PersonalSwitch {
  const char* row;
  bool SettingModel::*setting;
  void (SettingProxy::*store)(bool);
  // False where a change plays no sound.
  bool clicks = true;
};

// The place in this table is also the place in plainToggles, so a new switch needs only a line
// here and a row of that name in the template.
constexpr auto kPersonalSwitches = std::to_array<PersonalSwitch>({
    {"TeamDanViewAngle", &SettingModel::bBulletScreen_Team, &SettingProxy::SetbBulletScreen_Team},
    {"AttackViewAngle", &SettingModel::bNormalAttackTips, &SettingProxy::SetbNormalAttackTips},
    {"FriendViewAngle", &SettingModel::bBulletScreen_Friend, &SettingProxy::SetbBulletScreen_Friend},
    {"CreateTeamViewAngle", &SettingModel::bInvitation_Team, &SettingProxy::SetbInvitation_Team},
    {"FriendLetterViewAngle", &SettingModel::bDialog_Friend, &SettingProxy::SetbDialog_Friend},
    {"SystemMessageViewAngle", &SettingModel::bSystemNotice, &SettingProxy::SetbSystemNotice},
    {"MeiPaiViewAngle", &SettingModel::bEnterMeiPai, &SettingProxy::SetbEnterMeiPai},
    {"AutoNuqiViewAngle", &SettingModel::bAutoNuqi, &SettingProxy::SetbAutoNuqi, false},
});

}  // namespace

void PersonageView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  const auto row = [&b](Ref<Toggle>& toggle, const std::string& name) { b.Part(toggle, name + "/Toggle_ViewAngle"); };
  plainToggles.resize(kPersonalSwitches.size());
  // A row "AttackViewAngle" gives the path "AttackViewAngle/Toggle_ViewAngle".
  for (std::size_t i = 0; i < plainToggles.size(); ++i) row(plainToggles.at(i), kPersonalSwitches.at(i).row);
  row(togglePVPMode, "PVPViewAngle");
  row(toggleSchoolQuickSwitch, "SkillChangeViewAngle");
  row(toggleZhenJiangCompete, "ZhenJiangCompeteViewAngle");
}

PersonageMediator::PersonageMediator() : WindowMediator("PERSONAGE_MEDIATOR") {
  On(NotificationConstant::SETTINGUI_PERSONAGEOPEN, &PersonageMediator::ShowView);
  On(NotificationConstant::ROLE_CHANGE_BATTLE_MODE_SEND_BACK, &PersonageMediator::ShowFightMode, When::Live);
  On(NotificationConstant::DUEL_SETTING_UPDATE, &PersonageMediator::ShowDuels, When::Live);
}

void PersonageMediator::OnValueChange_AutoPrepare(int index, bool on) {
  SettingProxy::Instance()->SetPrepareSetting(index, on);
}

void PersonageMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Bind();
  const SettingModel& stored = SettingProxy::Stored();
  for (std::size_t i = 0; i < kPersonalSwitches.size(); ++i) {
    // Showing a stored state must not raise changed, or it would be stored again with a click.
    view->plainToggles.at(i)->SetQuietly(stored.*kPersonalSwitches.at(i).setting);
  }
  view->toggleSchoolQuickSwitch->SetQuietly(stored.bSchooleQuick);
  ShowDuels();
  ShowFightMode();
}

void PersonageMediator::ShowDuels() {
  view->toggleZhenJiangCompete->SetQuietly(CompeteProxy::getCompeteState() == CompeteState::ON);
}

void PersonageMediator::ShowFightMode() {
  const auto hero = SceneController::CurrentHero();
  // Without a hero the switch shows as off.
  view->togglePVPMode->SetQuietly(hero && hero->characterVo->pkMode == ePkModeType::PK_KILL);
}

void PersonageMediator::Bind() {
  for (std::size_t i = 0; i < kPersonalSwitches.size(); ++i) {
    // The handler keeps its own copy of the table row.
    view->plainToggles.at(i)->changed.Add([row = kPersonalSwitches.at(i)](bool on) {
      if (row.clicks) SoundUtil::PlayUIDefaultSound();
      (*SettingProxy::Instance().*row.store)(on);
    });
  }
  view->togglePVPMode->changed.Add({this, &PersonageMediator::OnValueChange_PVPMode});
  view->toggleSchoolQuickSwitch->changed.Add({this, &PersonageMediator::OnValueChange_SchoolQuickSwitch});
  view->toggleZhenJiangCompete->changed.Add({this, &PersonageMediator::OnValueChange_ZhenJiangCompete});
}

// Asks the server for the mode, then sets the toggle back to the mode the hero has now. The answer
// arrives as a note that calls ShowFightMode again. SetQuietly matters there: a raised change
// would call this method anew.
void PersonageMediator::OnValueChange_PVPMode(bool on) {
  SoundUtil::PlayUIDefaultSound();
  RoleControlProxy::SendPkMode(on ? ePkModeType::PK_KILL : ePkModeType::PK_PEACE, !on);
  ShowFightMode();
}

void PersonageMediator::OnValueChange_ZhenJiangCompete(bool on) {
  // The toggle returns to the known state until DUEL_SETTING_UPDATE brings another.
  CompeteProxy::requestCompeteSetState(on ? CompeteState::ON : CompeteState::OFF);
  ShowDuels();
}

// While the feature is locked the choice isn't stored: the toggle flips back and a tip names the
// level that opens it.
void PersonageMediator::OnValueChange_SchoolQuickSwitch(bool on) {
  constexpr int kFeature = OpenSystemType::OPEN_SYSTEM_SKILL_GENRE;
  SoundUtil::PlayUIDefaultSound();
  if (SystemOpenProxy::isSystemOpen(kFeature)) return SettingProxy::Instance()->SetbSchooleQuick(on);
  // The toggle already agrees with what is stored, so there is nothing to take back.
  if (on == SettingProxy::Stored().bSchooleQuick) return;
  view->toggleSchoolQuickSwitch->SetQuietly(!on);
  const auto feature = Find<OpenSystemPo>(kFeature);
  Tip(21801141, RoleInfoProxy::GetRankLevelStrByLv2(feature->openLv), feature->name());
}

}  // namespace G
