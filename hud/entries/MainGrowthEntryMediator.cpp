/*
 * Turns the lower right corner over to the growth entries and back, and flies in the button of a
 * new feature. A toggle runs OnCornerToggled, which shows the entries that are due and starts the
 * view's slide; its end calls OnSorted. FlyIn may open the entries for a flight and then sets
 * skillsBackAt_, the time from which GiveSkillsBack, run with the view's updates, asks for the
 * skills again. listSeq holds the flights, and also tells a toggle that ends a flight from one the
 * player makes.
 */
#include "hud/entries/MainGrowthEntryMediator.h"

#include "config/define/MainUIAddtionType.h"
#include "config/define/NoviceTrigger.h"
#include "config/records/OpenSystemPo.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/bag/BagNotes.h"
#include "features/bag/FoodProxy.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/guild/GuildNotes.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/mounts/MountNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/entries/EntryButtons.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/AtWindow.h"
#include "util/RateGate.h"
#include "world/WorldNotes.h"
#include "world/combat/BattleProxy.h"

namespace G {

MainGrowthEntryMediator::MainGrowthEntryMediator() : WindowMediator("MainGrowthEntryMediator") {
  namespace N = NotificationConstant;
  using Me = MainGrowthEntryMediator;
  DataModelManager::RegisterDataModel(this);
  On(N::MAIN_UI_SHOW_RIGHT_BOTTOM_ENTRY, &Me::Bind);
  // Taken without When::Live, as rightBottomSystemOpening has to be right even while there is no
  // view; the handler checks for the view itself.
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnCornerToggled);
  On(N::FINISH_FIRST_STONE_ROOM_TASK, &Me::OnFirstStoneRoomDone);
  On(N::ROLE_CHANGE_SCENE, &Me::Reset);  // the skills are back: a flight that went on would take them away again
  On(N::MAINUI_SYSTEM_OPEN_ANIM_START, &Me::FlyIn, When::Live);
  // At once; whatever else lights a dot is seen a moment later.
  On({N::GANG_VIEW_REFRESH_APPLY_LIST_DATA, N::GANG_VIEW_REFRESH_RED_POINT_DATA, N::UPDATE_ROELEQUIPMENT_ITEM,
      N::UPDATE_PARCEL_ITEM, N::UPDATE_ROEL_SOULSTONE_ITEM, N::UPDATESOULSTONE_REDPOINT, N::GET_INERNAL_FORCEINFO,
      N::REFRESH_GUILD_BUILDING_RED_POINT, N::RESOURCEPOINT_UPDATA, N::REFRESH_GUILD_BUILDING_LV, N::REFRESH_REDPOINT,
      N::GEM_SHOWREDPOINT, N::ADVANCEDREDPOINT, N::STRENGTHREDPOINT, N::UPDATE_APPERANCE_REDPOINT,
      N::UPDATE_HANDBOOK_REDPOINT},
     &Me::RefreshAllRed, When::Live);
}

void MainGrowthEntryMediator::Bind(const Ref<SceneNode>& area) {
  if (view || !view.Adopt(area)) return;
  // The red points are polled, but GiveSkillsBack runs on each update, so that a fight brings the
  // skills back without delay.
  view->OnUpdateFunction = [this] {
    if (EveryNth(kEntryPollFrames)) RefreshAllRed();
    GiveSkillsBack();
  };
  view->delegateAnimFinish = OnSorted;
  BindEntries(EntryStrip::Growth, view->Node());
  // Out of sight until playAnim gives the buttons their places.
  view->moveRight();
  ApperanceProxy::SendC2SAppearance();
  FoodProxy::SendC2SFood();
  NewGuideProxy::RegisterChildTrigger(view.Node(), NewGuidePosition::Function);
}

void MainGrowthEntryMediator::OnCornerToggled(bool showsSkills) {
  SystemOpenProxy::Instance()->rightBottomSystemOpening = !showsSkills;
  // A flight's end toggles too, but then listSeq still holds that flight, and the time to give the
  // skills back stays. This has to come before stopAnim, which empties the list.
  if (showsSkills || listSeq.empty()) skillsBackAt_ = 0;  // the player's own wish
  if (!view) return;
  stopAnim();
  // Switches all the buttons, due or not; SetEntryState below settles which of them stay before
  // playAnim hands out places to the active ones.
  view->setAllIconState(!showsSkills);
  // OnSorted takes the mask off when the slide has ended.
  SendNotification(NotificationConstant::MAIN_UI_MASK, !showsSkills);
  if (showsSkills) return;
  view->SetEntryState();
  RefreshAllRed();
  view->playAnim();
}

// Many lessons of the walkthrough go on with a growth entry.
void MainGrowthEntryMediator::OnSorted() {
  using T = NoviceTrigger;
  SendNotification(NotificationConstant::MAIN_UI_MASK, false);
  // All of them go out after a slide, whichever lesson is under way.
  for (const int trigger :
       {T::ClickButtonFunctionPanel1, T::ClickButtonFunctionPanel2, T::OnClickButtonSystem, T::OnClickButtonSystem2,
        T::OnClickButtonSystem3, T::OnRotateBtnOpen1, T::OnRotateBtnOpen2, T::OnRotateBtnOpen3, T::OnRotateBtnOpen4,
        T::OnRotateBtnOpen5, T::OnRotateBtnOpen6, T::OnRotateBtnOpen7, T::OnRotateBtnOpen9, T::OnRotateBtnOpen10,
        T::OnClickRotateBtn, T::Dress412, T::ZJ_442, T::XG_446}) {
    SendNotification(NotificationConstant::START_DO_NOVICE, trigger);
  }
}

// The button of a new feature flies in from where the feature was announced, and the others join it.
void MainGrowthEntryMediator::FlyIn(int feature) {
  namespace N = NotificationConstant;
  const auto button = ButtonOf(feature);
  if (!button || BattleProxy::inBattle()) return;  // a fighter needs the skills, which would have to make room

  constexpr float kLook = 5;  // seconds in which the player can take up the new entry
  const bool madeRoom = !view->Node().Active();
  if (madeRoom) SendNotification(N::ToggleSkillGrow);
  // Set after the toggle, which may clear it. At 100 it becomes 105, and a second flight at 103
  // moves it to 108. If the player had opened the entries it stays 0, and they stay open.
  if (madeRoom || skillsBackAt_ > 0) skillsBackAt_ = Clock::Time() + kLook;
  // The toggle above may have started the slide, which would move the button against its flight.
  view->stopAllSortAnim();
  // SetPosition takes a place in the world, with a depth of its own, so the button's local z is
  // kept and put back below.
  const float plane = button->Transform().LocalPosition().z;
  button->Transform().SetPosition(SystemOpenProxy::iconAnimInitPos);
  const Vector3 start = button->Transform().LocalPosition();
  button->Transform().SetLocalPosition({start.x, start.y, plane});  // in front or behind no finger reaches it
  view->showOneIcon(button);
  RefreshAllRed();
  listSeq.push_back(view->playFly(button).Call([button] {
    // For these two buttons the flight ends without a toggle, so the others don't join them from
    // here.
    if (!button || button->Name() == MainUIAddtionType::BTN_WUXUE || button->Name() == MainUIAddtionType::BTN_MODEL) {
      return;
    }
    SendNotification(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, false);
  }));
  if (feature == OpenSystemType::OPEN_SYSTEM_SKILL) {
    SendNotification(N::START_DO_NOVICE, NoviceTrigger::EnterTaskSkillLvUp);
  }
}

void MainGrowthEntryMediator::GiveSkillsBack() {
  // 0 means that nothing is to be given back. A time of 105 is cut short by a fight that starts at
  // 102.
  if (skillsBackAt_ == 0 || (Clock::Time() < skillsBackAt_ && !BattleProxy::inBattle())) return;
  const auto& guide = NewGuideProxy::Instance();
  // The time stays set, so this is tried again on the next update until window and lesson are
  // gone.
  if (IsAtWindow() || guide.IsForcing() || guide.IsInNormalGuide()) return;
  SendNotification(NotificationConstant::ToggleSkillGrow);
}

// None for one whose button stands elsewhere.
Ref<SceneNode> MainGrowthEntryMediator::ButtonOf(int feature) const {
  constexpr std::string_view kMenu = "GrowthEntry/";
  const auto row = Find<OpenSystemPo>(feature);
  const auto path = row ? row->templateLocation.Text() : std::string_view();
  const auto menu = path.find(kMenu);
  // For MainUI/GrowthEntry/Group/BtnForge, kMenu is found at 7 and is 12 long, so the rest from 19
  // on, Group/BtnForge, is looked up in the view.
  return menu == path.npos ? nullptr : view->Find(path.substr(menu + kMenu.size()));
}

void MainGrowthEntryMediator::stopAnim() {
  for (const auto& flight : std::exchange(listSeq, {})) flight.Kill();
}

void MainGrowthEntryMediator::OnFirstStoneRoomDone() { ++SystemOpenProxy::Instance()->StateChangeTime; }

void MainGrowthEntryMediator::RefreshAllRed() { ShowEntrySigns(EntryStrip::Growth, view->Node()); }

void MainGrowthEntryMediator::ModelOnClick(GlobalPanelEnum::ApperancePanelIndex index) {
  if (NewTaskProxy::Instance()->IsCamouflageState(true)) return;
  SendNotification(NotificationConstant::APPERANCE_TAB_SHOW, index);
}

void MainGrowthEntryMediator::ArenaOnClick() { ArenaProxy::Instance().OpenWindow(); }

void MainGrowthEntryMediator::JingMaiOnClick() { ElfProxy::OpenUIByID(Window_ID::YUNGONG); }

void MainGrowthEntryMediator::onRankClick() { SendNotification(NotificationConstant::OPEN_RANK); }

void MainGrowthEntryMediator::SoulStoneOnClick() {
  SendNotification(NotificationConstant::OPEN_SOULSTONE_SOMEONE_TAB, 0);
}

void MainGrowthEntryMediator::HolyBookOnClick() { SendNotification(NotificationConstant::OPENXIEKE_ZJPANEL); }

}  // namespace G
