#pragma once

#include "features/items/ResourcePointType.h"
#include "framework/GameFacade.h"

namespace msg {
struct S2CGuildDonateList;
struct S2CGuildRefresh;
struct S2CLoginGuild;
}  // namespace msg

namespace G {

// The player's daily donations to the guild. A kind is the index of its currency; the server counts kinds from 1.
class GuildDonateProxy : public GameProxy, public IDataModel {
 public:
  struct GuildDonateReward {
    int GuildMoney = 0, GuildDonate = 0;  // funds for the guild, contribution for the player
  };
  static constexpr std::array<int, 3> kCurrencies = {ResourcePointType::COPPER, ResourcePointType::GOLDINGOT,
                                                     ResourcePointType::SILVERINGOT};

  static GuildDonateProxy& Instance() { return Module<GuildDonateProxy>(); }
  void Init() override;
  void Reset() override { CurDonateNum = kUnknown; }

  static int MaxDonateNum();
  int DonationsLeft() const { return MaxDonateNum() - std::max(CurDonateNum, 0); }
  static int Cost(int index);
  static GuildDonateReward Reward(int index);
  bool IsCanDonate(int index, bool isTip) const;  // isTip: missing gold is offered in exchange
  bool IsRedPoint() const;

  void Donote(int index) const;
  static void ReqC2SDonoteInfo();
  static void ReqC2SGuildDonateList();

 private:
  static constexpr int kUnknown = -1;

  void RecvS2CLoginGuild(const msg::S2CLoginGuild& login);
  void RecvS2CGuildRefresh(const msg::S2CGuildRefresh& change);
  void RecvS2CGuildDonateList(const Ptr<msg::S2CGuildDonateList>& record);
  void SetCount(int count);

  int CurDonateNum = kUnknown;  // today's, as the server last said
};

}  // namespace G
