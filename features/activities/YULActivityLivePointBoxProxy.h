#pragma once

#include <set>

#include "framework/ModelProxy.h"
#include "net/Asked.h"

namespace G {

struct LivePointBoxPo;

enum class BoxState { none, receive, received, cannotReceived };

struct ActiveDegreeBoxVO {
  BoxState boxState = BoxState::none;
  int id = 0;
  Row<LivePointBoxPo> po;
};

// The live points that activities earn, and the boxes that today's points open.
class YULActivityLivePointBoxProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "YULActivityLivePointBoxProxy";

  static Ref<YULActivityLivePointBoxProxy> Instance();
  YULActivityLivePointBoxProxy();
  void Reset() override;

  int LivePoint = -1, LivePointToday = -1;  // -1 until the server has told
  std::string LiveBoxGetStr;                // the boxes taken today: "1,3"
  Asked<int> requestIds{AnswerSaysNo{}};    // of the boxes: an answer doesn't name its box
  int toDaySwapNumber = 0;

  // The boxes, in the order of the screen. Each update makes new records.
  const std::vector<Ptr<ActiveDegreeBoxVO>>& getListActiveBox() const { return _listActiveBox; }
  Ptr<ActiveDegreeBoxVO> getActiveDegreeBoxVO(int id) const;
  bool isBoxReceived(int id) const;
  bool haveBoxToReceive() const;
  void updateBoxState();

  void LivePointGetRequest(int id);
  void onTakeActiveDegreeResponse(int result, int id);

  // The reward for completing an activity. It looks untaken until the server sends new counts, so whoever takes
  // rewards without a click skips those that are asked for already.
  void takeActiveDegreeReward(int id);
  bool IsRewardAskedFor(int id) const { return askedRewards_.contains(id); }
  void ForgetAskedRewards() { askedRewards_.clear(); }

 private:
  BoxState StateOf(const LivePointBoxPo& box) const;

  std::vector<Ptr<ActiveDegreeBoxVO>> _listActiveBox;
  std::set<int> askedRewards_;
};

}  // namespace G
