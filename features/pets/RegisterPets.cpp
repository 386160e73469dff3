/*
 * Hooks the pets and souls into the game through a single function. It adds a reset step, provides
 * the mediators and proxies, states how two requests are to be asked, registers the views and
 * their items, and last sets up the red points and two buttons. These last parts are tied together
 * by ids: a red point may name a parent, and a button names its dot. Their conditions are passed
 * as functions, so they are asked later and not here.
 */
#include "engine/Engine.h"
#include "features/pets/NewPetController.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "features/pets/SoulProxy.h"
#include "features/pets/growth/PetGrowthViews.h"
#include "features/pets/growth/PetResetMediator.h"
#include "features/pets/growth/PetResultMediator.h"
#include "features/pets/panel/PetLoopItem.h"
#include "features/pets/panel/PetPanelMediator.h"
#include "features/pets/panel/PetSkillTipMediator.h"
#include "features/pets/souls/SoulCells.h"
#include "features/pets/souls/SoulMediator.h"
#include "features/pets/summon/PetDecomposeMediator.h"
#include "features/pets/summon/PetHeadItem.h"
#include "features/pets/summon/PetSummonExchangeMediator.h"
#include "features/pets/summon/PetSummonInfoMediator.h"
#include "features/pets/summon/PetSummonMediator.h"
#include "features/pets/summon/PetSummonResultMediator.h"
#include "features/pets/summon/PetSummonResultView.h"
#include "features/pets/team/PetBattleMediator.h"
#include "features/pets/team/PetPropTipMediator.h"
#include "features/pets/team/PetTeamMediator.h"
#include "features/pets/team/PetUnlockPosMediator.h"
#include "features/pets/widgets/PetModelView.h"
#include "features/pets/widgets/PetSkillItem.h"
#include "features/pets/widgets/SoulAttrItem.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/OpenQuestions.h"
#include "net/messages/Pets.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterPets() {
  // The player's pets are cleared by this hook through NewPetController, while PetSummonProxy and
  // SoulProxy empty themselves in their own Reset.
  engine::AtReset([] { NewPetController::ClearPlayerPets(true); });
  // In order of name, so the three proxies stand among the mediators.
  Provide<PetAttributeMediator>();
  Provide<PetBattleMediator>();
  Provide<PetDecomposeMediator>();
  Provide<PetPanelMediator>();
  Provide<PetPropTipMediator>();
  Provide<PetProxy>();
  Provide<PetResetMediator>();
  Provide<PetResultMediator>();
  Provide<PetSkillTipMediator>();
  Provide<PetSummonExchangeMediator>();
  Provide<PetSummonInfoMediator>();
  Provide<PetSummonMediator>();
  Provide<PetSummonProxy>();
  Provide<PetSummonResultMediator>();
  Provide<PetTeamMediator>();
  Provide<PetUnlockPosMediator>();
  Provide<SoulMediator>();
  Provide<SoulProxy>();
  AskAnew<msg::C2SFindPetPower>();
  AskUntilAnswered<msg::C2SGetPetResetItem>();

  // Also by name. Classes with a template of their own pass it as kTemplate; items, and views such
  // as PetLevelUpView and PetModelView, are registered by type alone.
  Register<PetAttributeItem>();
  Register<PetAttributeView>({PetAttributeView::kTemplate});
  Register<PetBattleItem>();
  Register<PetBattleView>({PetBattleView::kTemplate});
  Register<PetDecomposeLoopItem>();
  Register<PetDecomposeView>({PetDecomposeView::kTemplate});
  Register<PetDrawItem>();
  Register<PetHeadItem>();
  Register<PetItemLoopItem>();
  Register<PetLevelUpView>();
  Register<PetLoopItem>();
  Register<PetLoopItemBattle>();
  Register<PetModelView>();
  Register<PetNotActiveView>();
  Register<PetPanelView>({PetPanelView::kTemplate});
  Register<PetPropTipView>({PetPropTipView::kTemplate});
  Register<PetRankUpView>();
  Register<PetResetView>({PetResetView::kTemplate});
  // This and PetSummonResultView are the two registered with atOnce set; the other views with a
  // template leave it out.
  RegisterWindow<PetResultView>(PetResultView::kTemplate, {.atOnce = true});
  Register<PetSkillItem>();
  Register<PetSkillTipView>({PetSkillTipView::kTemplate});
  Register<PetStarUpView>();
  Register<PetSummonExchangeView>({PetSummonExchangeView::kTemplate});
  Register<PetSummonInfoView>({PetSummonInfoView::kTemplate});
  RegisterWindow<PetSummonResultView>(PetSummonResultView::kTemplate, {.atOnce = true});
  Register<PetSummonView>({PetSummonView::kTemplate});
  Register<PetTeamItem>();
  Register<PetTeamView>({PetTeamView::kTemplate});
  Register<PetUnlockPosView>({PetUnlockPosView::kTemplate});
  Register<SoulAttrItem>();
  Register<SoulItem>();
  Register<SoulPropItem>();
  Register<SoulSkillIcon>();
  Register<SoulView>({SoulView::kTemplate});

  // Has no lit of its own: the next three points name it as their parent, and the btnPet entry
  // below shows it as its dot.
  AddRedPoint({.id = RedPointType::PET_MAIN, .feature = OpenSystemType::OPEN_SYSTEM_NEW_PET});
  // PlayerPet::SetFlag updates this id when a flag of a pet flips. The lambda fetches the proxy
  // each time it is asked, so no instance is needed or kept at registration.
  AddRedPoint({.id = RedPointType::PET_ATTRBUTE,
               .parent = RedPointType::PET_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_NEW_PET_INFO,
               .lit = [] { return PetProxy::Instance().IsPetAttributeRed(); }});
  // TeamPet::SetUnlockRed does not update this point itself; it sends REFRESH_PET_BATTLE_RED_POINT
  // instead.
  AddRedPoint({.id = RedPointType::PET_BATTLE,
               .parent = RedPointType::PET_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_NEW_PET_BATTLE,
               .lit = [] { return PetProxy::Instance().IsPetBattleRed(); }});
  // PetSummon::updateState updates this id when a free draw becomes ready or is gone.
  // IsPetSummonRed needs no instance, so it is passed as it is.
  AddRedPoint({.id = RedPointType::PET_SUMMON,
               .parent = RedPointType::PET_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_NEW_PET_SUMMON,
               .lit = PetProxy::IsPetSummonRed});
  // Stands alone, with neither parent nor feature; SoulProxy::IsRed itself checks that
  // OPEN_SYSTEM_WUSOUL is open.
  AddRedPoint({.id = RedPointType::SOUL, .lit = [] { return SoulProxy::Instance().IsRed(); }});

  namespace N = NotificationConstant;
  // The button is shown by IsNear, but its dot goes by SoulProxy::IsRed, which asks for an open
  // system. These are two separate tests, so a change to one does not carry over to the other.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnSoul",
            .press = Sends(N::SHOW_SOUL_VIEW),
            .sound = "ui_paihang",
            .shows = [] { return IsNear(OpenSystemType::OPEN_SYSTEM_WUSOUL); },
            .dot = RedPointType::SOUL});
  // Both conditions must hold, and IsSystemOpen is asked only when ShowsEntries is true.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/RoleInfor/btnPet",
            .press = Sends(N::PET_TAB_SHOW),
            .shows = [] { return ShowsEntries() && PetProxy::IsSystemOpen(); },
            .dot = RedPointType::PET_MAIN});
}

}  // namespace G
