/*
 * Compares the power that each page of the client shows with what the server adds to the role. A
 * table holds for each page how to read its number and how to press its button; one loop reads,
 * presses, waits and compares the two gains. All rows run on the same promoted role, one after the
 * other, so a row finds what the earlier ones have changed. Afterwards the server's own list of
 * powers is checked for entries that are still empty.
 */
#include "config/Entries.h"
#include "config/records/AngerSystemPo.h"
#include "config/records/ExperiencePo.h"
#include "config/records/FoodPo.h"
#include "config/records/HorsemanshipPo.h"
#include "config/records/InternalForcePo.h"
#include "config/records/MeridiansLevelPo.h"
#include "config/records/MountsStairsPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewStrongPo.h"
#include "config/records/SchoolSkillPo.h"
#include "config/records/ShengongPo.h"
#include "config/records/SkillSeatPo.h"
#include "config/records/StateLevelPo.h"
#include "config/records/WuXueLevelPo.h"
#include "config/records/WuXueSuitPo.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/bag/FoodProxy.h"
#include "features/bag/HandbookProxy.h"
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/cultivation/WuYiProxy.h"
#include "features/cultivation/insights/WuYiLook.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/NewGangProxy.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ItemVO.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueSuitProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/HorseVO.h"
#include "features/mounts/HunShiProxy.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/pets/PetProxy.h"
#include "features/pets/SoulProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/StateLvProxy.h"
#include "features/role/StrongerProxy.h"
#include "features/role/TitleViewProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "framework/Facade.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Mounts.h"
#include "tests/standin/WholeRoad.h"
#include "util/Text.h"

namespace G::roadtest {

using Place = RoleWuXueSlotProxy::ArtPlace;

// Each value counts by the rate that its attribute has for the role's clan. The fraction is
// dropped only from the sum: parts of 1.6 and 1.6 make 3, where cutting each one would make 2.
static std::int64_t Worth(const auto& attributes) {
  double power = 0;
  for (const auto& [id, value] : attributes) power += RoleAttributeType::GetRate(id, MyRole().clan) * value;
  return static_cast<std::int64_t>(power);
}

// The same for attributes that stand in a cell of the configuration.
static std::int64_t Worth(Cell attributes) { return RoleAttributeType::GetBattlePower(attributes, MyRole().clan); }

// What the pages show of the power that they give grows by as much as the role does.
TEST_F(WholeRoad, WhatAPagePromisesTheRoleGains) {
  constexpr int kArms = 1, kRing = 6, kRegular = 131001, kDeer = 2011, kBrocade = 131, kPlum = 2;
  // One page under test. The table is built before the login, when there is no role yet, so both
  // members are functions that look up their objects when called, and nothing may be fetched while
  // the table is filled.
  struct Growth {
    const char* page;
    std::function<std::int64_t()> shown;
    std::function<void()> press;
  };
  // Looked up on each call, as the slot is filled only after the login. Study and understanding
  // both raise this art in slot 3.
  const auto art = [] { return RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot.At(3)->WuXueVo; };
  const auto mount = [] { return HorseProxy::Instance().GetHorseById(kDeer); };
  // Three rows further down share this number, each raising another part of it: the stone, its
  // suit and the stages of the suit.
  const auto stonePower = [] { return SoulStoneProxy::Instance()->GetSoulStonePower(SoulStoneProxy::Worn(1), false); };
  // The order of rows matters where one prepares the next: the soul is raised before its skill,
  // the look is unlocked before it gets a star, and a suit comes before its stages.
  const std::vector<Growth> growths{
      {"enhancing", [] { return PowerProxy::getWornPower(kArms); }, [] { EquipProxy::Instance().RequestPower(kArms); }},
      {"refining", [] { return PowerProxy::getWornPower(kRing); },
       [] { ItemMessageProxy::SendEquipUp(EquipProxy::GetEquipInUse(kRing)->index, EquipUpType::Refine, 0); }},
      {"quality", [] { return PowerProxy::getWornPower(kRing); },
       [] { ItemMessageProxy::SendEquipUp(EquipProxy::GetEquipInUse(kRing)->index, EquipUpType::Quality, 0); }},
      {"stars", [] { return PowerProxy::getWornPower(kRing); },
       [] { ItemMessageProxy::SendEquipUp(EquipProxy::GetEquipInUse(kRing)->index, EquipUpType::Star, 0); }},
      {"gems", [] { return PowerProxy::getWornPower(kArms); },
       [=] { GemProxy::RequestGemFill(kArms, 1, GemProxy::GetGemInBag(kArms).front()->gemId); }},
      {"artifact", [] { return ArtifactProxy::GetArtifactPower(ArtifactProxy::Instance().id); },
       ArtifactProxy::SendRoleLv3Up},
      {"slots",
       [] {
         // Adds up the slots of the role's own clan. A seat of another clan, or one without a
         // slot, is left out. The configured value is that of one level, so a bonus of 5 on a slot
         // of level 3 counts as 15.
         std::int64_t power = 0;
         for (const auto seat : All<SkillSeatPo>()) {
           const auto& slots = RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot;
           const auto slot = seat->career == MyRole().clan ? slots.Find(seat->seat) : nullptr;
           if (!slot) continue;
           for (const auto& [id, each] : seat->upEffectList())
             power += Worth(std::vector{IdNumberVo(id, each * (*slot)->Level)});
         }
         return power;
       },
       [] { RoleWuXueSlotProxy::SendSlotUp(2); }},
      {"study", [=] { return Worth(WuXueProxy::Instance().GetRepairAttribute(art())); },
       [] { RoleWuXueSlotProxy::StudyWuXue(Place::Slot, 3, 2); }},
      {"understanding", [=] { return Worth(WuXueProxy::Instance().GetRepairAttribute(art())); },
       [=] {
         // Understanding uses up other copies of the same art, which are named by their unique ids
         // and not by the id of the art.
         std::vector<std::int64_t> copies;
         for (const auto& copy : WuXueProxy::Instance().GetWuxueListById(art()->baseWuXueId))
           copies.push_back(copy->uId);
         // Exactly two are sent. With fewer in the bag this would fill up with zeros, so the
         // promoted role must own at least two copies.
         copies.resize(2);
         RoleWuXueSlotProxy::UnderstandWuXue(Place::Slot, 3, copies, {});
       }},
      {"meridians",
       [] {
         // Meridians that aren't open yet give nothing and are passed over. One row serves a grade
         // and level of all of them, and the id picks the attributes of the one meant.
         std::int64_t power = 0;
         for (const auto& [id, meridian] : JingMaiProxy::Instance().dictJingMai) {
           if (!meridian->IsOpen()) continue;
           const auto row = JingMaiProxy::getMeridiansLevelPo(meridian->grade, meridian->level);
           power += Worth(row->GetAttribute(id));
         }
         return power;
       },
       [] { JingMaiProxy::C2SMeridianUplevel(1); }},
      {"cultivation", [] { return Worth(Find<WuXueLevelPo>(JingMaiProxy::Instance().XiuWeiLevel)->attribute); },
       JingMaiProxy::C2SUpXiuwei},
      {"rage", [] { return Worth(AngerProxy::Instance().dicAttributes); }, AngerProxy::ActiveAnger},
      {"divine skills",
       [] {
         // Without a row for the present level the page counts as 0, so that the whole power of
         // the next level is the gain.
         const auto& skill = ShenGongProxy::Instance().listShengong().front();
         const auto row = ShenGongProxy::Instance().getShengongPo(skill->type, skill->level);
         return row ? Worth(row->attribute) : 0;
       },
       [] { ShenGongProxy::C2SShengongUpLevel(ShenGongProxy::FRIST_SHENGONG_TYPE); }},
      {"insights",
       [] {
         // The insight is found and raised by its own id, while its attributes go by its item and
         // level.
         const auto insight = WuYiProxy::Instance().GetWuYiById(1);
         return Worth(WuYiLook::AttributesAt(insight->itemId, insight->level));
       },
       [] { WuYiProxy::C2SUpLevelWushu(1); }},
      {"school skills",
       [] {
         // The configured attributes are multiplied by the skill's present value, and all skills
         // of the school are summed, though only the first one is raised.
         std::int64_t power = 0;
         for (const auto& skill : SkillProxy::Instance()->genreSkillsVO->curGenreSkillList) {
           power += Worth(Find<SchoolSkillPo>(skill->id)->descriptionParam) * skill->value1;
         }
         return power;
       },
       [] {
         const int skill = SkillProxy::Instance()->genreSkillsVO->curGenreSkillList.front()->id;
         SkillProxy::GenreSkillUpdateOrReset(skill, SkillProxy::GenreSkillStep::LevelUp);
       }},
      {"regular meridians",
       [] {
         // Only the first meridian of the list is read, so the items have to go to that same one,
         // or the number shown wouldn't move.
         const auto& model = TwelveMeridiansProxy::Instance();
         return std::int64_t{model.GetPower(*model.GetLevelUpListMeridians().front()).power};
       },
       [] { TwelveMeridiansProxy::SendC2SZhengJingUseItemReq(kRegular, 120011, 3); }},
      {"states", [] { return Worth(StateLvProxy::GetAttributeLv(StateLvProxy::Instance().lv)); },
       StateLvProxy::SendC2SRoleLv2Up},
      {"martial suits",
       [] {
         // The rank is asked for anew on each call. Before the suit is first activated there may
         // be no row for it, which counts as 0.
         const auto row = WuXueSuitProxy::Instance().getSuitPo(1, 1, WuXueSuitProxy::Instance().getSuitRank(1, 1, 1));
         return row ? Worth(row->attribute) : 0;
       },
       [] { WuXueSuitProxy::C2SWuxueSuitActiveUp(1, 1, 1); }},
      {"pets", [] { return PetProxy::Instance().TeamPower(); },
       [] {
         // The star goes to the leader, but the number shown is that of the whole team.
         const auto pet = PetProxy::Instance().leaderPet()->pet();
         PetProxy::SendC2SPetUpStar(pet->pet->id);
       }},
      {"pets that join the team",  // what they would add stands on their tip
       [] {
         // Outside the team the pet's power is taken as negative, and as 0 once it has joined.
         // With a power of 500 the number goes from -500 to 0, a gain of 500, just what the role
         // should get.
         const auto own = PetProxy::Instance().FindPlayerPet(3);
         return own->IsInTeam() ? 0 : -own->power;
       },
       [] { PetProxy::SendC2SPetUpDownPos(3, 3); }},
      {"levels of pets", [] { return PetProxy::Instance().TeamPower(); },
       [] { PetProxy::SendC2SPetUpLevel(2, 105634, 20); }},
      {"souls", [] { return SoulProxy::Instance().GetSoulTotalPower(); },
       [] {
         // The request names only the item and the amount, so the soul has to be selected before
         // it.
         SoulProxy::Instance().selectSoulId = 1;
         SoulProxy::Instance().SendC2SWarriorSoulUp(SoulProxy::kExpItems.front(), 30);
       }},
      {"soul skills", [] { return SoulProxy::Instance().GetSoulTotalPower(); },
       [] { SoulProxy::Instance().SendC2SWarriorSoulSkillOpen(1); }},
      {"masteries", [] { return HorseProxy::Instance().GetMasterPower(); },
       [] { HorseProxy::Instance().RequestMaster(2); }},
      {"horsemanship",  // whoever sits better has more of the mounts, too
       [=] {
         // Two parts are summed because one press raises both; the skill's attributes alone would
         // fall short of the role's gain.
         return Worth(HorseProxy::Instance().GetHorseSkill().GetPo()->attribute) + mount()->GetStarPower(mount()->star);
       },
       [] { HorseProxy::Instance().RequestLvUp(); }},
      {"grades of mounts",
       [] { return Worth(Find<MountsStairsPo>(HorseProxy::Instance().HorseGradeLevel)->attribute); },
       [] {
         HorseProxy::RequestHorseUpgrade({{107021, 20}});
       }},
      {"mounts", [=] { return mount()->GetStarPower(mount()->star); },
       [] { HorseProxy::Instance().RequestHorseStar(kDeer); }},
      {"looks", [] { return FashionProxy::Instance().GetBattlePower(kBrocade); },
       [] { FashionProxy::Instance().useUnLockItem(kBrocade); }},
      {"stars of looks", [] { return FashionProxy::Instance().GetBattlePower(kBrocade); },
       [] { FashionProxy::Instance().RequestStar(kBrocade); }},
      {"wings", [] { return DazzleProxy::Instance().GetLvPower(); },
       [] { DazzleProxy::Instance().UseUpgradeItem(108201); }},
      {"fragments", [] { return DazzleProxy::Instance().GetFragmentPower(); },
       [] { DazzleProxy::Instance().UseFrag(1); }},
      {"decorations", DecorateOverProxy::GetAllPower, [] { DecorateKindProxy::ReqC2SUnlockDeco(kPlum); }},
      {"soul stones", [] { return HunShiProxy::GetHunShiPower(HunShiProxy::Instance().GetFightAttr()); },
       [] { HunShiProxy::SendSoulStoneUp({HunShiProxy::Instance().Inlaid(1)->id}); }},
      {"fate plates",  // a pair of parts
       [] {
         // Sums the sets that are active now, so the number moves only when a set does, not with a
         // single part as such.
         std::int64_t power = 0;
         for (const auto& set : EquipProxy::Instance().GetEquipGroupByType(EquipGroupType::Ren)->GetActiveAttr()) {
           power += RoleAttributeType::GetBattlePower(set.attr, MyRole().clan);
         }
         return power;
       },
       [] {
         for (const int part : {1, 2}) EquipProxy::Instance().RequestUpgradePart(EquipGroupType::Ren, part);
       }},
      {"the trail",
       [] {
         const auto& trail = ExperienceProxy::Instance();
         std::int64_t power = 0;
         // The configuration gives the power of a stage as a finished number, so nothing is
         // weighted by clan here.
         for (const auto stage : All<ExperiencePo>()) power += trail.isActive(stage->id) ? stage->combat : 0;
         return power;
       },
       ExperienceProxy::C2SLilianOpen},
      {"suit stones", stonePower, SoulStoneProxy::SendUpgradeRequest},
      {"suits of stones", stonePower,
       [] { SoulStoneProxy::SendUnlockSoulStonHoleRequest(SoulStoneProxy::Worn(1)->index, 0); }},
      {"stages of those suits", stonePower,
       [] {
         // Each request adds one point, so a stack of three stones is sent as three requests.
         const auto spares = ItemProxy::Instance()->getSoulStonList(1);
         for (const auto& spare : *spares) {
           for (int i = 0; i < spare->num; ++i) SoulStoneProxy::SendAffixAddPointRequest(1, spare->index);
         }
       }},
      {"food",
       [] {
         // What a food gives counts once for each time it was eaten; those never eaten add 0.
         double power = 0;
         for (const auto& [id, food] : FoodProxy::Instance().FoodPoDic()) {
           power += static_cast<double>(Worth(food->attribute) * FoodProxy::Instance().Eaten(id));
         }
         return static_cast<std::int64_t>(power);
       },
       [] { FoodProxy::SendC2SUseFood(FoodProxy::Instance().GetUserFoods().front()->id); }},
      {"handbooks", [] { return PetProxy::getHandbookPowerNow(); },
       [] {
         // Asks for each entry that can be raised, so several answers may follow one press.
         for (const auto& entry : HandbookProxy::Instance().getHandbookList(HandbookType::POE)) {
           if (entry->status == IllustratedHandbookVo::kRaisable)
             HandbookProxy::C2SIllustrationRefresh(entry->templateId);
         }
       }},
      {"guild skills",
       [] {
         // For each type only the row of the level that the role has learned counts. Its bonuses
         // are parted by commas and their numbers by bars, of which the first is the attribute and
         // the third the value: "4|0|30,5|0|12" adds 30 of attribute 4 and 12 of attribute 5.
         std::int64_t power = 0;
         for (const auto row : All<InternalForcePo>()) {
           if (row->lv != GangMessageProxy::Instance().GetGuildSkillLevel(row->type)) continue;
           text::EachPiece(row->effectParam.Text(), ',', [&](std::string_view bonus) {
             const auto numbers = text::Ints(bonus, '|');
             power += Worth(std::vector{IdNumberVo(numbers.at(0), numbers.at(2))});
           });
         }
         return power;
       },
       [] { NewGangProxy::SendStudyInternalForce(1); }},
  };

  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  // The row of the divine skills takes the first of this list without looking whether there is
  // one, so it must have arrived before the loop.
  ASSERT_TRUE(player.Wait([] { return !ShenGongProxy::Instance().listShengong().empty(); }));
  // The rows of mounts and masteries read what these two requests bring, hence the echo before
  // going on.
  HorseProxy::GetHorseInfo();
  HorseProxy::Instance().RequestMasterList();
  ASSERT_TRUE(player.HearEcho());
  // Titles come by deeds.
  StrongerProxy::Instance().RequestPower(PowerType::TITLE_ALL);
  ASSERT_TRUE(player.HearEcho());
  // No button raises titles, so they have no row in the table; instead the server's number is
  // compared with the sum that the client makes itself.
  EXPECT_EQ(StrongerProxy::Instance().GetPowerByType(PowerType::TITLE_ALL),
            Facade::Proxy<TitleViewProxy>()->CalcPowers());
  for (const auto& [page, shown, press] : growths) {
    // Both are read before the press. The role's power is that of everything together, so an
    // answer still under way from the row before would be counted as this row's gain.
    const auto power = MyRole().totalPower, before = shown();
    press();
    EXPECT_TRUE(player.Wait([&] { return MyRole().totalPower != power; })) << page;
    // The wait ends at the first change, but some rows send several requests. Only after the echo
    // are all their answers in, and the two gains comparable.
    ASSERT_TRUE(player.HearEcho());
    EXPECT_GT(shown(), before) << page;
    // Both sides drop fractions on their own, so they may differ a little: 121 for the role
    // against 120 on the page passes, 123 against 120 doesn't.
    EXPECT_NEAR(MyRole().totalPower - power, shown() - before, 2) << page;
  }
  StrongerProxy::Instance().RequestAllPower();
  ASSERT_TRUE(player.HearEcho());
  // Runs after the loop, when each page has been raised at least once. Rows of other categories
  // hold no power and are skipped; any other that still has 0 is reported by its id.
  for (const auto entry : All<NewStrongPo>()) {
    if (entry->type != StrongerProxy::kPowerCategory) continue;
    EXPECT_GT(StrongerProxy::Instance().GetPowerValueByType(entry->subType), 0) << entry->id;
  }
}

}  // namespace G::roadtest
