#pragma once

#include <unordered_map>

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "net/messages/Games.h"

namespace G {

struct JinbaoshenfuPo;

// The fortune draws that the server has opened: a wheel that returns a multiple of the stake, and rewards for paying.
// The getters speak of the first of them.
class LuckDrawProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kNotMet = 0, kClaimable = 1;  // of a reward; any other status: claimed

  static LuckDrawProxy& Instance() { return Module<LuckDrawProxy>(); }
  void Init() override;
  void Reset() override;

  std::vector<int> activityIds;

  int ZhaocaijinbaoEndTimer() const;                         // seconds left
  Ptr<msg::S2CZhaocaijinbaoInfo> ZhaocaijinbaoInfo() const;  // none until it has come
  std::vector<msg::ZhaocaiRecordMsg> RecordMsgs() const;     // of the player's tier, oldest first
  const std::vector<msg::JinbaoShenfuList>& JinbaoShenfuList();
  bool IsShenfuAward() const;
  static std::vector<Row<JinbaoshenfuPo>> GetJinbaoshenfuPos(int activityId);

  static void SendGetZhaocaijinbaoInfo(int id) { Send(msg::C2SGetZhaocaijinbaoInfo{.id = id}); }
  static void SendDoZhaocaijinbao(int luckId) { Send(msg::C2SDoZhaocaijinbao{.luckId = luckId}); }
  static void SendGetjinbaoshenfuReward(int shenfuId) { Send(msg::C2SGetjinbaoshenfuReward{.shenfuId = shenfuId}); }

 private:
  static constexpr std::size_t kMostRecords = 20;

  void OnActivities(const msg::S2CZhaocaijinbao& activities);
  void OnInfo(const Ptr<msg::S2CZhaocaijinbaoInfo>& info);
  void OnDraw(const Ptr<msg::S2CDoZhaocaijinbao>& draw);
  void OnWin(const msg::S2CBroadZhaocaiReward& win);
  void OnClaim(const msg::S2CGetjinbaoshenfuReward& claim);
  void TakeRewardsOfInfo();
  void StartEndTimer(int id, int seconds);

  std::unordered_map<int, Ptr<msg::S2CZhaocaijinbaoInfo>> zhaocaijinbaoInfos;  // by activity, as is the next
  std::unordered_map<int, int> zhaocaijinbaoEndTimer;
  std::unordered_map<int, std::vector<msg::ZhaocaiRecordMsg>> recordMsgs;  // by tier
  std::vector<msg::JinbaoShenfuList> jinbaoShenfuList;
};

}  // namespace G
