#pragma once

#include "features/circle/RedEnvelopeVO.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

struct RedPacketPo;

// The red packets of world and guild as the server last sent them, and the player's unsent welfare packets.
class RedEnvelopeProxy : public ModelProxy {
 public:
  using Packets = std::vector<Ptr<RedEnvelopeVO>>;

  static constexpr int MinGoldNormal = 100, MinGoldLuck = 100, MinGoldKey = 500;
  static constexpr int MinNumNormal = 10, MinNumLuck = 10, MinNumKey = 10;
  static constexpr int MaxNumNormal = 100, MaxNumLuck = 100, MaxNumKey = 10;
  static constexpr int maxWorldTaked = 20, maxGuildTaked = 20;

  static Ref<RedEnvelopeProxy> Instance() { return EmberFacade::Proxy<RedEnvelopeProxy>(); }
  RedEnvelopeProxy() : ModelProxy("RedEnvelopeProxy") {}
  void Reset() override;

  RedEnvelopeSendType sendType = RedEnvelopeSendType::WORLD;  // where the next packet goes
  std::vector<Ptr<RedEnvelopeWelfareVO>> listRedEnvelopeWelfare;

  Packets getWorldRedEnveloped() const { return SentTo(RedEnvelopeSendType::WORLD); }
  Packets getGuidRedEnveloped() const { return SentTo(RedEnvelopeSendType::GUILD); }
  Ptr<RedEnvelopeVO> getRedEnvelop(int id) const;
  Ptr<RedEnvelopeWelfareVO> getRedEnvelopeWelfareVO(std::int64_t idx) const;
  int getUnTakedRed() const;  // as far as the player may still take them
  bool IsRedPointGuild() const;

  // All 0 for the types that players don't make.
  static int getMinGoldByType(RedEnvelopeType redType) { return RulesOf(redType).minGold; }
  static int getMinNumByType(RedEnvelopeType redType) { return RulesOf(redType).minNum; }
  static int getMaxNumByType(RedEnvelopeType redType) { return RulesOf(redType).maxNum; }
  static std::string DefaultWords(RedEnvelopeType redType);  // for a sender who writes none
  static Row<RedPacketPo> getRedPacketPo(int itemId);

  void updatelistRedEnvelope(Packets list);
  void addRedEnvelop(const Ptr<RedEnvelopeVO>& vo);  // or replaces the one of its id
  void delRedEnvelope(int id);
  void ForgetGuild();  // whose packets nobody takes who has left it
  void setTakedNum(int world, int guild);
  void addWelfareRed(std::int64_t index, int num, int itemId, std::int64_t createTime, std::int64_t expireTime);

  void quickTakeRedEnvelope() const;
  void takeRedEnvelope(int id) const;  // asks for the password first, where there is one
  void takeRedEnvelope(int id, RedEnvelopeType redType, RedEnvelopeSendType senType, const std::string& key) const;

  void setWillSendWelfareIndex(std::int64_t idx) { _willSendWelfareIdx = idx; }
  void sendRedEnvelope(RedEnvelopeType redType, int num, int value, std::string key);

 private:
  struct Rules {
    RedEnvelopeType type = {};
    int minGold = 0, minNum = 0, maxNum = 0;
    int blessing = 0;
  };

  static Rules RulesOf(RedEnvelopeType redType);
  Packets SentTo(RedEnvelopeSendType target) const;
  int UntakenIn(RedEnvelopeSendType target) const;
  int TakesLeft(RedEnvelopeSendType target) const;
  int Takeable(RedEnvelopeSendType target) const;
  static void SendPaid(const Rules& rules, RedEnvelopeSendType target, int num, int value, const std::string& words);
  void sendWelfare() const;
  static void UpdateGuildPoint();

  Packets listRedEnvelope;
  int _takedWorld = 0, _takedGuild = 0;
  std::int64_t _willSendWelfareIdx = 0;
};

}  // namespace G
