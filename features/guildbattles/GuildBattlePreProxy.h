/*
 * Declares the hub for guild war data: requests go out through static senders, and reports from
 * the server are kept in one base struct that windows read. A handler stores its report through
 * `Keep`, which can also announce it, so a window that hears a notification finds the new data
 * already in place. Requests return nothing to their caller; their outcome arrives later in one of
 * the handlers. `Reset` drops the kept reports together.
 */
#pragma once

#include "features/guildbattles/GuildBattleFinalVo.h"
#include "features/guildbattles/GuildBattlePreVo.h"
#include "framework/ModelProxy.h"

namespace G {

// The last word of the server on each topic of the guild wars; none until it has come.
struct GuildWarsReports {
  Ptr<GuildBattlePreWaitCountVo> guildBattlePreWaitCountVo;
  Ptr<GuildBattlePreWaitViewVo> guildBattlePreWaitViewVo;
  Ptr<GuildBattlePreWaitViewAllScoreVo> guildBattlePreWaitViewAllScoreVo;
  Ptr<GuildBattlePrePkInfoVo> guildBattlePrePkInfoVo;
  Ptr<GuildBattlePreEnterInfoVo> guildBattlePreEnterInfoVo;
  Ptr<GuildBattlePreKillInfoVo> guildBattlePreKillInfoVo;
  Ptr<GuildBattlePreThisTimeResultInfoVo> guildBattlePreThisTimeResultInfoVo;
  Ptr<GuildBattlePreDayResultVo> guildBattlePreDayResultVo;
  Ptr<GuildBattlePreStatusVo> guildBattlePreStatusVo;
  Ptr<GuildBattlePreCampVo> guildBattlePreCampVo;

  // Not a `Ptr` like its neighbours, so `Keep` can't fill it; `FinalWaitView` moves the received
  // players in directly.
  List<GuildBattleFinalInfoPlayerVo> guildBattleFinalPlayerList;
  // `FinalWaitPlayerCount` changes `guildCountSelf` in this report after it has come, so it can be
  // newer than the message that brought it.
  Ptr<GuildBattleFinalInfoVo> guildBattleFinalInfoVo;
  Ptr<GuildBattleFinalPKInfoVo> guildBattleFinalPKInfoVo;
  Ptr<GuildBattleFinalBattlePositionInfoVo> guildBattleFinalBattlePositionInfoVo;
  Ptr<GuildBattleFinalBattleMapInfoVo> guildBattleFinalBattleMapInfoVo;
  Ptr<GuildBattleFinalBattleMapCastInfoVo> guildBattleFinalBattleMapCastInfoVo;
  // `FinalReliveNum` and `FinalPlayerCount` write later numbers into this object, so treat it as
  // the current state of the battle and not as a copy of the entry message.
  Ptr<GuildBattleFinalBattleSceneEnterVo> guildBattleFinalBattleSceneEnterVo;
  Ptr<GuildBattleFinalBattleWinResultVo> guildBattleFinalBattleWinResultVo;
  Ptr<GuildBattleFinalBattleKillerRankVo> guildBattleFinalBattleKillerRankVo;
  Ptr<GuildBattleFinalPraiseVo> guildBattleFinalPraiseVo;
  Ptr<GuildBattleFinalFinalRefreshBoxVo> guildBattleFinalFinalRefreshBoxVo;
  Ptr<GuildBattleFinalBattlePlayerCountVo> guildBattleFinalBattlePlayerCountVo;
  Ptr<GuildBattleFinalWaitPlayerCountVo> guildBattleFinalWaitPlayerCountVo;
  Ptr<GuildBattleFinalBattleSceneInfo> guildBattleFinalBattleSceneInfo;
};

// The guild wars, preliminary and final. The server runs them; which phase is open is kept by `YULActivityProxy`.
class GuildBattlePreProxy : public ModelProxy, public GuildWarsReports {
 public:
  static constexpr char NAME[] = "GangProxyGuildBattlePreProxy";

  GuildBattlePreProxy() : ModelProxy(NAME) {}
  static Ref<GuildBattlePreProxy> Instance();
  // Assigns an empty `GuildWarsReports` over the base part alone, so a report field added to that
  // struct is cleared without a change here.
  void Reset() override { static_cast<GuildWarsReports&>(*this) = {}; }

  std::string guildBattleFinalBattleKillerName;  // who last killed the player in the final

  // Takes the place of the last report, and tells the windows.
  template <class Report>
  void Keep(Ptr<Report> GuildWarsReports::*place, Report report, std::initializer_list<NoteName<>> news = {}) {
    // Makes a new object instead of overwriting the old one, so whoever still holds the earlier
    // `Ptr` goes on seeing the earlier report. This must come before the notifications, whose
    // listeners may read the field at once.
    this->*place = New<Report>(std::move(report));
    for (const auto& name : news) SendNotification(name);
  }

  static void ShowNetwork();
  static void HideNetwork();

  // The preliminary.
  static void sendWaitEnter();
  static void sendWaitView();
  static void sendWaitViewAllScore();
  static void sendLeaveWaitMap();
  static void sendLeave();

  static void waitEnter(int errorResult);
  void waitViewAllScore(const GuildBattlePreWaitViewAllScoreVo& vo);
  void killInfo(const GuildBattlePreKillInfoVo& vo);
  void status(const GuildBattlePreStatusVo& vo);

  // The final.
  static void sendFinalWaitEnter();
  static void sendFinalWaitView();
  // This takes the int `uid`, while the praise request below takes a 64-bit `roleid`; the two ids
  // aren't interchangeable.
  static void sendFinalWaitKickOut(int uid);
  static void sendFinalGetRelivePoint();
  static void sendFinalGetSmallMap();
  static void sendFinalGetSmallMap(std::int64_t roleid);  // praises that player

  // Static because nothing is kept: the answer only becomes a tip.
  static void FinalWaitEnter(int errorResult, int time);
  void FinalWaitView(std::vector<GuildBattleFinalInfoPlayerVo> players);
  void FinalReliveNum(int reliveNum);
  void FinalCast(const GuildBattleFinalBattleMapCastInfoVo& vo);
  void FinalEnter(const GuildBattleFinalBattleSceneEnterVo& vo);
  void FinalKillerRank(const GuildBattleFinalBattleKillerRankVo& vo);
  void FinalRefreshBox(const GuildBattleFinalFinalRefreshBoxVo& vo);
  void FinalPlayerCount(const GuildBattleFinalBattlePlayerCountVo& vo);
  void FinalWaitPlayerCount(const GuildBattleFinalWaitPlayerCountVo& vo);
};

}  // namespace G
