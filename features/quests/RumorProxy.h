#pragma once

#include "config/helpers/ServerMoment.h"
#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace G {

struct HearsayPo;
struct NewMonsterPo;

// A piece of news about an NPC.
struct IRumor {
  explicit IRumor(int id);  // raises when the table lacks it
  virtual ~IRumor() = default;

  int Id;
  Row<HearsayPo> Po;
  Row<NewMonsterPo> Monster;
};

// A venture: hearsay that lasts for a while.
struct RumorSVO : IRumor {
  RumorSVO(int id, int start);

  int Ts;               // its start, in the server's seconds
  ServerMoment Record;  // of its end
};

// Hearsay in one of the player's slots.
struct RumorV2Svo : IRumor {
  static constexpr int kUnqueried = 0, kActive = 1;

  RumorV2Svo(int id, int index, int state) : IRumor(id), Index(index), State(state) {}

  int Index;  // of the slot, from 1
  int State;
};

// The hearsay that the player holds, as the server last sent it.
class RumorProxy : public ModelProxy {
 public:
  using Ventures = OrderedMap<int, Ptr<RumorSVO>>;

  static constexpr char NAME[] = "RumorProxy";

  static Ref<RumorProxy> Instance();
  RumorProxy() : ModelProxy(NAME) {}
  void Reset() override;

  Ventures DictRumor;
  std::vector<Ptr<RumorV2Svo>> ListRumorV2;

  std::vector<Ptr<RumorSVO>> GetSortedRumSvos(bool needSort) const;  // those that still last; sorted, the latest first
  Ptr<RumorSVO> GetRumor(int id) const;
  Ptr<RumorSVO> GetRumorByNpcId(int npcId) const;
  Ptr<RumorV2Svo> GetRumorV2ByNpcId(int npcId) const;  // whatever its state
  Ptr<RumorV2Svo> GetV2SvoByIndex(int idx) const;
  bool HasActiveV2Svo() const;

  static void RequestChose(int vId, int chose);
  static void RequestHearsayList();
  static void RequestHearsayQuery(int id);
  static void RequestHearsayFresh();
  static void RequestHearsayChoose(int id, int type);  // the answer, 1 or 2

  void OnResponseVentureInfo(Ventures ventures);
  void OnResponseHearsayList(std::vector<Ptr<RumorV2Svo>> list);
  void OnResponseHearsayQuery(int id, int state);
  void OnResponseHearsayChoose(int id);
};

}  // namespace G
