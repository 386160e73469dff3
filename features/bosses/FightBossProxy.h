#pragma once

#include "features/bosses/FightBossSvo.h"
#include "framework/Facade.h"
#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace G {

// The dungeons of guild bosses, and the auctions of what bosses drop.
class FightBossProxy : public ModelProxy {
 public:
  using Auctions = std::vector<Ptr<FightBossPmAucSvo>>;
  enum RecordFilter { kMine = 1, kAll };

  static Ref<FightBossProxy> Instance() { return Facade::Proxy<FightBossProxy>(); }
  FightBossProxy() : ModelProxy("FightBossProxy") {}
  void Reset() override { ClearPmInfos(); }
  void ClearPmInfos();

  bool EnablePmRedPoint = true;

  Ptr<FightBossDungeonSvo> GetFightBossByDungeonId(int dId) const;
  Auctions GetFightBossPmAucList() const;                      // the open ones, the last to end first
  Auctions GetFightBossPmAucRecordList(int filtermode) const;  // the sold ones, the latest first
  bool HasFightBossPmAucList() const { return !GetFightBossPmAucList().empty(); }
  bool GetPmRedPointEnable() const { return EnablePmRedPoint && HasFightBossPmAucList(); }

  void RequestPmInfos();
  static void RequestGoFightInfos();
  static bool RequestGoFightBoss(int dungeonId);  // false for a member of a team
  static void RequestPmPay(int aucId, int payNum, const std::string& itemName, int type);

  void OnResponseFightInfos(const Ptr<FightBossDungeonSvo>& svo);
  void OnResponsePmInfo(const Ptr<FightBossPmAucSvo>& svo) { m_DictPmAucSvo.Set(svo->AucId, svo); }

 private:
  std::map<int, Ptr<FightBossDungeonSvo>> m_DictFightBossSvo;
  OrderedMap<int, Ptr<FightBossPmAucSvo>> m_DictPmAucSvo;
};

}  // namespace G
