/*
 * Fills the first page of the role window from the player's data and keeps it current. Show adopts
 * the page node that comes with the note, binds its buttons when the page is new, fills it and
 * passes the equipment node on to RoleEquipListMediator. After that the other notes redraw single
 * parts through the same methods that Fill uses. The view does the drawing of attributes, tips and
 * the model, while this class decides what to show and which note a button sends.
 */
#include "features/role/panel/RoleAttributeMediator.h"

#include "config/define/NoviceTrigger.h"
#include "config/records/CareerPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/TitelPo.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/pvp/CampProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleChecks.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "features/role/TitleViewProxy.h"
#include "features/role/panel/RoleEquipListMediator.h"
#include "features/role/widgets/ShowHero.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/widgets/CommonProgressBar.h"
#include "util/DebugUtil.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

namespace N = NotificationConstant;

RoleAttributeMediator::RoleAttributeMediator() : WindowMediator("ROLEATTRIBUTE_MEDIATOR") {
  using Me = RoleAttributeMediator;
  On(N::ROLE_ATTRIBUTE_SHOW, &Me::Show);
  // The handlers below use view without testing it, so they rely on the When filter to keep them
  // from running without a page.
  On(N::ROLE_ATTRIBUTE_HIDE, &Me::Hide, When::Live);
  On(N::ROLE_ATTRIBUTE_UPDATE, &Me::ShowAttributes, When::Active);
  On(N::BATTLE_POWER_CHANGE, &Me::ShowAttributes, When::Active);
  On(N::TOTAL_BATTLE_POWER_CHANGE, &Me::ShowAttributes, When::Active);
  On(N::EQUIPMENT_LIST_OPEN, &Me::HideTips, When::Active);
  On(N::ROLE_TITLE_UPDATE, &Me::ShowTitle, When::Active);
  On(N::ROLE_TITLE_CHECK, &Me::ShowTitleDot, When::Active);
  On(N::EXP_ADDREDUCE_SERVERLV, &Me::ShowServerLevel, When::Live);
  On(N::ROLE_BASE_INFO_UPDATE, &Me::ShowLevel, When::Live);
  On(N::ROLE_ATTRIBUTE_UPDATE_LEVEL, &Me::ShowLevel, When::Live);
  On(N::SERVER_DAY_UPDATE, &Me::ShowWorldLevel, When::Live);
  On(N::UPDATE_ARTIFACT_INFO, &Me::ShowArtifact, When::Live);
}

// Colour and name come from different places. Quality is that of the title under nowTitleID, and
// without such a title the text is empty. The name is the one the hero in the scene carries, or
// else the configured name of the role's own title. A title id below 1 gives a fixed text in the
// colour of quality 1.
std::string RoleAttributeMediator::TitleText() {
  if (MyRole().title < 1) return KitLite::GetQualityColorText(1, Localized(21801124));
  const auto titles = Facade::Proxy<TitleViewProxy>();
  const auto worn = titles->getTitleVoByID(titles->nowTitleID);
  if (!worn) return "";
  const auto hero = SceneController::CurrentHero();
  std::string name = hero && hero->characterVo ? hero->characterVo->titleName : "";
  // The configured name is just the fallback for a missing hero or an empty name on him.
  if (const auto owned = titles->getTitleVoByID(MyRole().title); name.empty() && owned && owned->GetPO())
    name = owned->GetPO()->name().Text();
  return KitLite::GetQualityColorText(worn->quality, name);
}

void RoleAttributeMediator::Show(const Ref<SceneNode>& page) {
  // Adopt tells whether the page still needs its handlers. The test that follows covers a node
  // that gave no view.
  if (view.Adopt(page)) Bind();
  if (!view) return;
  Fill();
  // RoleEquipListMediator finds its view on this node and from then on runs that part of the page
  // by itself.
  SendNotification(N::ROLE_EQUIPLIST_PANEL_SHOW, RefTo(&view->roleEquipList->Node()));
  using T = NoviceTrigger;
  for (const int guideStep : {T::ClickButtonRoleButton, T::OnClickRoleTabButton, T::OnRoleViewOpen, T::OnRoleViewOpen1})
    SendNotification(N::START_DO_NOVICE, guideStep);
  CampProxy::RequestCounts();
  RoleInfoProxy::requestWorldBuffState();
}

void RoleAttributeMediator::Bind() {
  // Each button also closes the list of equipment; most of them hide the tips first.
  const auto bind = [this](const Ref<Button>& button, bool hidesTips, std::function<void()> act) {
    // The tips are hidden before the action, because the action may open one of them and hiding
    // afterwards would close it again. The last note reaches RoleEquipListMediator::ChooseNone,
    // which switches the chosen position off.
    Click(button, [this, hidesTips, act] {
      if (hidesTips) HideTips();
      act();
      SendNotification(N::EQUIPMENT_LIST_CLOSE);
    });
  };
  // Shared by the button and the icon cell lying on it, so that a click on either does the same.
  const auto openArtifact = [] {
    SendNotification(N::EQUIPMENT_LIST_CLOSE);
    ArtifactProxy::Instance().OpenView();
  };
  bind(view->btnChangeTittle, true,
       [] { SendNotification(N::ROLE_ATTRIBUTE_TAB_SHOW, GlobalPanelEnum::RolePanelIndex::TitleView); });
  bind(view->btnBaseAttri, true, [this] { ShowPart(view->tipsBaseAttrbute, true); });
  bind(view->btnFightingAttri, true, [this] { ShowPart(view->tipsFightAttrbute, true); });
  bind(view->btnCareerTalent, true, [this] {
    // The model comes back by itself when the view's countdown of sixty frames runs out.
    view->HideModel();
    SendNotification(N::ROLE_CARREER_TALENT_OPEN);
  });
  bind(view->btnDetailAttri, true, [this] { SendNotification(N::ROLE_ATTRIBUTE_DETAIL_SHOW, view->detailParentObj); });
  // Fill greys this button by the same check, so a grey button opens nothing, though its click
  // still closes the equipment list.
  bind(view->btnWuzhe, false, [] {
    if (RoleChecks::NextRank()) SendNotification(N::SHOW_WUZHESTATE_VIEW);
  });
  bind(view->btnWorldLv, false, [] { SendNotification(N::SHOW_WORLD_LV_VIEW); });
  Click(view->btnArtifact, openArtifact);
  view->artifactIconCell->onClickAction = [openArtifact](ItemIconCell&) { openArtifact(); };
  // The title is also read again at intervals, so a hero who enters the scene after the page was
  // filled still gets his title name shown.
  view->OnUpdateHandler = [this] { ShowTitle(); };
}

// Draws the whole page once. The parts that notes can change later have methods of their own, so a
// new part that changes while the page is open needs both a call here and a note in the
// constructor.
void RoleAttributeMediator::Fill() {
  ShowIfOpen(RefTo(&view->btnChangeTittle->Node()), {OpenSystemType::OPEN_SYSTEM_TITLE});
  ShowPart(view->btnWuzhe, SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WUZHESTATE));
  SetGrey(view->btnWuzhe, !RoleChecks::NextRank());
  ShowArtifact();
  RedPointMgr::UpdatePoint(RedPointType::ARTIFACT);
  RedPointMgr::UpdatePoint(RedPointType::ROLE_ATTRIBUTE);
  ShowAttributes();
  view->txtName->SetText(MyRole().name());
  ShowTitle();
  ShowTitleDot();
  ShowLevel();
  if (!MyRole().guild.empty()) view->txtGuild->SetText(MyRole().guild);
  ShowWorldLevel();
  ShowHero(*view->roleShowModel, "RoleAttributeMediator");
}

void RoleAttributeMediator::ShowAttributes() {
  // Without a row for the clan the attributes stay as they are and the log gets a line; the battle
  // power below is drawn in either case.
  if (const auto clan = Find<CareerPo>(MyRole().clan)) {
    view->ShowAttributes(*clan);
  } else {
    DebugUtil::log("SetRoleAttributeData   error    cPo == null", DebugUtil::INFO);
  }
  SceneNodeUtil::CreateBattlePower(view->PowerRoot, MyRole().totalPower, -1);
}

void RoleAttributeMediator::ShowTitle() { view->txtTitle->SetText(TitleText()); }

// One title with checkNew above 0 is enough to light the dot.
void RoleAttributeMediator::ShowTitleDot() {
  const auto isNew = [](const Ptr<TitleVo>& title) { return title->checkNew > 0; };
  view->redPoint->SetActive(std::ranges::any_of(Facade::Proxy<TitleViewProxy>()->titles, isNew));
}

void RoleAttributeMediator::ShowLevel() {
  const RoleBaseInfoVO& role = MyRole();
  view->txtLevel->SetText(RoleInfoProxy::GetRankLevelStrByLv(role.level));
  const auto row = Find<NewLvConfigPo>(role.level);
  // A level without a row still gets its text above, but the bar and the numbers keep their last
  // state.
  if (!row) return;
  // The bar takes a share from 0 to 1: 300 of 1200 experience gives 0.25. A row that asks for no
  // experience gives a full bar, which also avoids dividing by zero.
  view->sliderExpBar->SetDest(role.level,
                              row->exp > 0 ? static_cast<float>(role.exp) / static_cast<float>(row->exp) : 1);
  view->txtExp->SetText(Format("{0}/{1}", role.exp, row->exp));
}

void RoleAttributeMediator::ShowWorldLevel() {
  view->txtWorldLv->SetText(RoleInfoProxy::GetRankLevelStrByLv(StateLvProxy::limitLv()));
}

// The cell is a child of the button, so it disappears with it while the system is locked. With the
// system open, the cell still needs an artifact id above 0.
void RoleAttributeMediator::ShowArtifact() {
  ShowPart(view->btnArtifact, SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_CHARGE));
  view->artifactIconCell->UpdateItemById(ArtifactProxy::kItemId, 0);
  ShowPart(view->artifactIconCell, ArtifactProxy::Instance().id > 0);
}

}  // namespace G
