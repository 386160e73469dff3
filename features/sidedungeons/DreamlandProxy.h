#pragma once

#include <map>
#include <set>

#include "framework/DataModelManager.h"
#include "framework/EmberFacade.h"
#include "framework/GameFacade.h"
#include "framework/ModelProxy.h"

namespace msg {
struct S2CDungeonList;
}  // namespace msg

namespace G {

struct DungeonPo;

// The visits that are left to each of the dreamland's three series, and to the ring.
class DreamlandProxy : public ModelProxy {
 public:
  static Ref<DreamlandProxy> Instance() { return EmberFacade::Proxy<DreamlandProxy>(); }
  DreamlandProxy() : ModelProxy("DreamlandProxy") {}
  void Reset() override {
    m_dreamlandPoint = m_gemPoint = m_itemPoint = m_wuZhengQin = 0;
    told.clear();
  }

  int m_dreamlandPoint = 0, m_gemPoint = 0, m_itemPoint = 0;
  int m_wuZhengQin = 0;
  int dreamLandBurningPoint = 0, wuZhengQinBurnningPoint = 0;  // the second number of the last report on each
  std::set<int> told;  // activities whose visits the server has named since the login

  // Its chests are for lower levels.
  static bool IsOutgrown(const DungeonPo& dungeon);
  // Whether a victory there lets the player draw a prize. Who has outgrown it or has no visit left draws none.
  bool DrawsPrize(const DungeonPo& dungeon) const;
  static void OpenChest(int chest);
  static void OpenAllChests();
};

// The best clear time of each dungeon, and the stars that it earns.
class NewDreamlandProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kMostStars = 3;

  static NewDreamlandProxy& Instance() { return Module<NewDreamlandProxy>(); }
  void Init() override;
  void Reset() override { dungeonTime.clear(); }

  int GetStar(int dungeonId) const;
  static int StarsFor(const DungeonPo& dungeon, int seconds);

 private:
  void ResponseS2CDungeonList(const msg::S2CDungeonList& record);

  std::map<int, int> dungeonTime;  // seconds
};

// A draw among three chests; as a `Ptr`, the body of "UI_DREAMLAND_END_AWARD_RECV".
struct DreamlandEndData {
  int idx = 0;
  std::vector<std::string> drops;  // "id|count": that of the opened chest, then those of the others
};

}  // namespace G
