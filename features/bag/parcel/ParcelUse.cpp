/*
 * Decides what the use button does for each kind of item. Dispatch finds the item's record, looks
 * for a rule by sub-type, checks the feature that the rule names and runs its action; a kind
 * without a rule has one unit used. Actions receive a Use, which bundles the stack, its record and
 * the place for dialogs. Many of them open a window for the item instead of using it up, and some
 * check a level or a state of their own first.
 */
#include "features/bag/parcel/ParcelUse.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/SchoolPo.h"
#include "config/records/SchoolSkillPo.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/mounts/MountNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/ExperienceProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/scene/SceneController.h"

namespace G {

// Of all other kinds one is used.
std::vector<ParcelUse::Rule> ParcelUse::Rules() {
  using enum CommonEnum::PropSubType;
  namespace N = NotificationConstant;
  using Open = OpenSystemType;
  using Equip = GlobalPanelEnum::EquipMadeIndex;
  using Role = GlobalPanelEnum::RolePanelIndex;
  // Each rule lists its sub-types, an action and, if wanted, a feature that must be open. Plant
  // has an empty action on purpose of its entry: without the entry it would fall through to being
  // used.
  return {
      {{StrengtheningStone}, Rule::Notify(N::SHOW_EQUIP_VIEW, Equip::Power), Open::OPEN_SYSTEM_POWER},
      {{Bloodreturningdrugs, Bloodpoolmedicine},
       Rule::Notify(N::ROLE_ATTRIBUTE_TAB_SHOW, Role::MedicView),
       Open::OPEN_SYSTEM_MADICINE},
      {{Resources}, UseResource},
      {{Consumables}, Consume},
      {{Pet}, UseHeroItem},
      {{Make}, Rule::Notify(N::SHOW_EQUIP_VIEW, Equip::Made), Open::OPEN_SYSTEM_FORGE_MAIN},
      {{treasureMap}, UseOutsideDungeons("副本里不能使用藏宝图")},
      {{FashionMaterial}, UseLook},
      {{Cheats}, ReadSchoolBook},
      {{Plant}, [](const Use&) {}},
      {{BotWine}, UseOutsideDungeons("副本里不能使用情义杏花酒")},
      {{Food}, OpenFood, Open::OPEN_SYSTEM_FOOD},
      {{TwelveMeridians}, OpenMeridians([] { return ExperienceProxy::Instance().isExperienceEnd(); })},
      {{Shengong}, Rule::Notify(N::ROLE_ATTRIBUTE_TAB_SHOW, Role::ShenGong), Open::OPEN_SYSTEM_SHENGONG},
      {{ItemTreasureChest, SelectTreasure}, AskCount},
      {{PetLevelUpItem}, OpenPetLevel},
      {{PetUnlockItem}, [](const Use& use) { ItemRoutes::OpenPetOfToken(*use.po); }},
      {{PetRankItem}, [](const Use&) { ItemRoutes::OpenPetRank(); }},
      {{WuXueSuit}, Rule::Notify(N::SHOW_EQUIP_VIEW, Equip::WuXueSuitView), Open::OPEN_SYSTEM_SUIT},
      {{Horse}, OpenHorse},
      {{EquipGroup}, Rule::Notify(N::SHOW_EQUIP_GROUP_ENTRY, 0), Open::OPEN_SYSTEM_EQUIPGROUP},
      {{PetSummon},
       Rule::Notify(N::PET_TAB_SHOW, GlobalPanelEnum::PetPanelIndex::Summon),
       Open::OPEN_SYSTEM_NEW_PET_SUMMON},
      {{EquipRefine, EquipWash}, Rule::Notify(N::SHOW_EQUIP_VIEW, Equip::RefineWash), Open::OPEN_SYSTEM_ROLE_REFINE},
      {{Photo}, OpenDecorations<DecoratePhotoProxy>(1), Open::OPEN_SYSTEM_DECORATE_PHOTO},
      {{Pop}, OpenDecorations<DecoratePopProxy>(2), Open::OPEN_SYSTEM_DECORATE_POP},
      {{HorseUp}, Rule::Notify(N::SHOW_HORSE_VIEW, GlobalPanelEnum::Horse::Up), Open::OPEN_SYSTEM_HORSE_RANK_UP},
      {{ArtifactLvUp, ArtifactTuPo}, OpenArtifact, Open::OPEN_SYSTEM_CHARGE},
      {{HunShiDraw},
       Rule::Notify(N::SHOW_HUNSHI_VIEW, GlobalPanelEnum::HunShiIndex::Search),
       Open::OPEN_SYSTEM_HUNSHI_SEARCH},
      {{EquipQualityUp}, Rule::Notify(N::SHOW_EQUIP_VIEW, Equip::QualityUp), Open::OPEN_SYSTEM_ROLE_QUALITYUP},
      {{EquipLevelUp}, Rule::Notify(N::SHOW_EQUIP_VIEW, Equip::LevelUp), Open::OPEN_SYSTEM_ROLE_LEVELUP},
      {{ZhengJingUp}, OpenMeridians([] { return TwelveMeridiansProxy::Instance().IsTwelveMerdianLvUpOpen(); })},
  };
}

void ParcelUse::Dispatch(const Ptr<ItemVO>& item, const Ref<SceneNode>& place) {
  // Built at the first call and kept from then on. Anything that can change during play must
  // therefore be tested inside an action, not while the table is made.
  static const auto rules = Rules();
  const Use use{item, Find<NewItemPo>(item->itemId), place};
  // Stops before the rules are searched, since an item without a sub-type would otherwise count as
  // one of the other kinds and be used.
  if (use.po->subType == 0) {
    return DebugUtil::log(Format("ItemID：{0} subType = 0，未指定道具小类型", use.po->id), DebugUtil::ERROR);
  }
  const Rule* rule = Rule::Of(use.po->subType, rules);
  if (!rule) return sendUseItemOne(use);
  // Feature 0 means that the rule has no such condition. When RequireOpen says no, the action is
  // not run.
  if (rule->feature == 0 || RequireOpen(rule->feature)) rule->act(use);
}

// Takes a function and not its result, because the rules are built once while the feature may open
// later; the question is asked at each click.
ParcelUse::Action ParcelUse::OpenMeridians(bool (*isOpen)()) {
  return [=](const Use&) {
    if (!isOpen()) return Tip(kNotOpenTip);
    SendNotification(NotificationConstant::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::TwelveMeridians);
  };
}

template <class Model>
ParcelUse::Action ParcelUse::OpenDecorations(int page) {
  return [=](const Use& use) {
    // Stored before the notification goes out, so the model already knows the item when the page
    // is shown.
    Model::Instance().wantedItem = use.po->id;
    SendNotification(NotificationConstant::ROLE_DECORATE_TAB_PAGE_SHOW, page);
  };
}

ParcelUse::Action ParcelUse::UseOutsideDungeons(const char* refusal) {
  // The closure keeps the bare pointer for as long as the rules live, so the refusal must be a
  // string literal or last as long.
  return [=](const Use& use) {
    if (SceneController::isInDungeon) return PopTips::ShowPopTips(refusal);
    sendUseItemOne(use);
  };
}

void ParcelUse::sendUseItemOne(const Use& use) { ItemRoutes::UseStack(use.item, 1); }

void ParcelUse::AskCount(const Use& use) {
  SendNotification(NotificationConstant::SHOW_BATCH_USAGE_VIEW, StackToUse{use.place, use.item});
}

// A single unit is used at once; from 2 upwards the player is asked how many.
void ParcelUse::UseResource(const Use& use) { use.item->num == 1 ? sendUseItemOne(use) : AskCount(use); }

void ParcelUse::Consume(const Use& use) {
  constexpr int kTrialTicket = 105014, kTrial = 5146;
  // Fragments are sorted out first and lead to their page without being used. What remains is
  // used, except for the one ticket that opens a view.
  if (DazzleProxy::Instance().isFragment(use.po->id)) {
    if (!RequireOpen(OpenSystemType::OPEN_SYSTEM_MODEL_WING)) return;
    return SendNotification(NotificationConstant::APPERANCE_TAB_SHOW, GlobalPanelEnum::ApperancePanelIndex::DazzleView);
  }
  if (use.po->id != kTrialTicket) return sendUseItemOne(use);
  // The level needed comes from the system's own record and not from the item's.
  if (MyRole().level < Find<GameSystemPo>(kTrial)->openLv) return Tip(kNotOpenTip);
  SendNotification(NotificationConstant::OPEN_EXPTRIAL_VIEW);
}

void ParcelUse::UseHeroItem(const Use& use) {
  // With a limit of 40, a role at level 39 gets the tip and one at 40 goes on.
  if (MyRole().level < use.po->useLimitLevel()) return Tip(21800423, use.po->useLimitLevel());
  ItemRoutes::UseHeroItem({.itemID = use.po->id, .userCount = 1, .index = use.item->index});
}

void ParcelUse::UseLook(const Use& use) {
  // One unit is used only if OpenLook reports that it opened nothing.
  if (!ItemRoutes::OpenLook(use.po->id)) sendUseItemOne(use);
}

void ParcelUse::ReadSchoolBook(const Use& use) {
  constexpr int kSchoolTab = 5;
  const auto isOwn = [](Row<SchoolPo> school) { return school->career == MyRole().clan; };
  const auto schools = Where(All<SchoolPo>(), isOwn);
  // Must come before the minimum is taken, which is undefined for an empty range.
  if (schools.empty()) return;
  // The lowest unlock level among the clan's schools decides: with schools at 30 and 45, a role at
  // level 30 may go on and one at 29 is told the level.
  const int level = std::ranges::min(schools, {}, [](Row<SchoolPo> school) { return school->unlockLv; })->unlockLv;
  if (MyRole().level < level) {
    return PopTips::ShowPopTips(Localized(21800782) + std::to_string(level) + Localized(21800783));
  }
  const auto skill = Find<SchoolSkillPo>(use.po->useValue);
  if (!skill) return;
  // The book's useValue names a skill, and the skill's type names its school, which has to belong
  // to the role's clan.
  if (!isOwn(Find<SchoolPo>(skill->type))) return Tip(21800784);
  SendNotification(NotificationConstant::SHOW_SKILLS_UI, List<int>{kSchoolTab, use.po->id});
}

void ParcelUse::OpenFood(const Use& use) { SendNotification(NotificationConstant::SHOW_FOOD_VIEW_BY_USE, use.po->id); }

void ParcelUse::OpenHorse(const Use& use) {
  using Open = OpenSystemType;
  using Page = GlobalPanelEnum::Horse;
  constexpr int kForMastery = 107032;
  // One flag picks both the feature to check and the page to open, so the two always match.
  const bool masters = use.po->id == kForMastery;
  if (!RequireOpen(masters ? Open::OPEN_SYSTEM_HORSEMASTER : Open::OPEN_SYSTEM_HORSECONTROL)) return;
  SendNotification(NotificationConstant::SHOW_HORSE_VIEW, masters ? Page::Master : Page::Control);
}

void ParcelUse::OpenPetLevel(const Use&) {
  if (!PetProxy::IsSystemOpenAttribute()) return Tip(kNotOpenTip);
  SendNotification(NotificationConstant::PET_TAB_SHOW, GlobalPanelEnum::PetPanelIndex::Attribute, "levelUp");
}

// Needs no check here, as its rule already names the feature for Dispatch to test.
void ParcelUse::OpenArtifact(const Use&) {
  SendNotification(NotificationConstant::ROLE_ATTRIBUTE_TAB_SHOW);
  ArtifactProxy::Instance().OpenView();
}

}  // namespace G
