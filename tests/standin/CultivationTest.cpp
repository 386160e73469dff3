/*
 * Takes one veteran through a table of ways to grow, each with a request and a way to read what
 * has been reached. Every entry must rise by exactly one, one after the other, and the values are
 * noted. After logging out and in again the same readers must give the noted values, which shows
 * that the server has kept them and not just the client.
 */
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/cultivation/WuYiProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/role/StateLvProxy.h"
#include "features/role/TitleViewProxy.h"
#include "framework/Facade.h"
#include "net/messages/Cultivation.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

// Each is asked for once, seen to grow, and still there at the next login.
TEST_F(WholeRoad, WhatAVeteranGrowsStaysGrown) {
  constexpr int kRegular = 131001, kPill = 120011;
  // All progress is read as one number, whether it is a level, an id, the size of a list or a yes.
  // The title's reader gives 0 before and 1 after, so it too grows by one, provided that another
  // title was worn at first.
  struct Growth {
    const char* what;
    std::function<void()> ask;
    std::function<std::int64_t()> reached;
  };
  auto& slots = RoleWuXueSlotProxy::Instance();
  auto& meridians = JingMaiProxy::Instance();
  auto& insights = WuYiProxy::Instance();
  auto& divine = ShenGongProxy::Instance();
  // These two are fetched before the login and read after both logins, so the test relies on the
  // proxy filling the same objects rather than replacing them.
  const auto school = SkillProxy::Instance()->genreSkillsVO;
  const auto crafts = SkillProxy::Instance()->lifeSkillsVO;
  const std::vector<Growth> growths{
      {"slot", [] { RoleWuXueSlotProxy::SendSlotUp(2); }, [&] { return slots.DicWaiGongWuXueSlot.At(2)->Level; }},
      {"study", [] { RoleWuXueSlotProxy::StudyWuXue(RoleWuXueSlotProxy::ArtPlace::Slot, 3, 1); },
       [&] { return slots.DicWaiGongWuXueSlot.At(3)->WuXueVo->studyLv; }},
      {"open meridians", JingMaiProxy::C2SOPenMeridian, [&] { return meridians.CurJingMaiId; }},
      {"meridian", [] { JingMaiProxy::C2SMeridianUplevel(1); }, [&] { return meridians.dictJingMai.At(1)->level; }},
      {"rage", AngerProxy::ActiveAnger, [] { return AngerProxy::Instance().id; }},
      {"divine skill", [] { ShenGongProxy::C2SShengongUpLevel(ShenGongProxy::FRIST_SHENGONG_TYPE); },
       [&] { return divine.listShengong().empty() ? 0 : divine.listShengong().front()->level; }},
      {"insight", [] { WuYiProxy::C2SUpLevelWushu(1); }, [&] { return insights.GetWuYiById(1)->level; }},
      {"composed insights", [] { WuYiProxy::C2SWushuCompose(129014, 4, 0); },
       [&] { return insights.GetBagWuYiByItemId(129014).size(); }},
      {"channelling",
       [] {
         YunGongProxy::Instance().SyncNeiLi(0);  // with a full store it asks first
         YunGongProxy::Instance().OnSendYunGong();
       },
       [] { return YunGongProxy::Instance().SumCount(); }},
      {"school skill",
       [&] {
         SkillProxy::GenreSkillUpdateOrReset(school->curGenreSkillList.front()->id,
                                             SkillProxy::GenreSkillStep::LevelUp);
       },
       [&] { return school->curGenreSkillList.front()->value1; }},
      {"crafts", [] { SkillProxy::LifeSkillNew(1); }, [&] { return crafts->lifeSkillItemVOList.size(); }},
      {"regular meridian", [] { TwelveMeridiansProxy::SendC2SZhengJingUseItemReq(kRegular, kPill, 3); },
       [] { return TwelveMeridiansProxy::Instance().GetLevelUpListMeridians().front()->level; }},
      {"state level", StateLvProxy::SendC2SRoleLv2Up, [] { return StateLvProxy::Instance().lv; }},
      {"title", [] { TitleViewProxy::RequestLoadTitle(5); },
       [] { return Facade::Proxy<TitleViewProxy>()->nowTitleID == 5; }},
  };

  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  // The reader of the divine skill gives 0 for an empty list. If the list came only after that had
  // been noted, its arrival could pass for growth or hide it.
  ASSERT_TRUE(player.Wait([&] { return !divine.listShengong().empty(); }));
  std::vector<std::int64_t> reached;
  for (const auto& growth : growths) {
    const auto before = growth.reached();
    growth.ask();
    // The wait wants exactly one more, so a request that is carried out twice fails once the value
    // has gone past it.
    EXPECT_TRUE(player.Wait([&] { return growth.reached() == before + 1; })) << growth.what;
    // Noted right after its own step, so no later entry in the table may change it, or the
    // comparison after the second login fails. If the wait has failed, this is simply the value as
    // it stands.
    reached.push_back(growth.reached());
  }
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  for (std::size_t i = 0; i < growths.size(); ++i) {
    // The values come back with the server's messages after the login, hence a wait here too.
    EXPECT_TRUE(player.Wait([&] { return growths.at(i).reached() == reached.at(i); })) << growths.at(i).what;
  }
}

}  // namespace G::roadtest
