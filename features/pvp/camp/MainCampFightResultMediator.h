#pragma once

#include <deque>

#include "features/guildbattles/GuildBattlePreVo.h"
#include "features/pvp/CampFightResultVO.h"
#include "features/pvp/camp/MainCampPanels.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

// The banners of kills in the camps' fights and in guild wars. Kills wait their turn; a streak replaces the last.
class MainCampFightResultMediator : public Mediator, public IDataModel {
 public:
  static constexpr char NAME[] = "MainCampFightResultMediator";

  MainCampFightResultMediator();
  void Reset() override;

 private:
  static constexpr float kSeconds = 2;

  void OnCampKill(const Ptr<CampFightResultVO>& kill);
  void OnGangWarsKill();
  void ShowCampKill(const CampFightResultVO& kill);
  void ShowGangWarsKill(const GuildBattlePreKillInfoVo& kill);
  void ShowResult(std::function<void()> fill);
  bool IsResultUp() const;
  void ShowNextResult();
  void ForgetWaiting();
  void ShowKillCount(int count);
  engine::Routine CountKills(int count);

  Window<MainCampFightResultPanel> resultPanel;
  Window<MainCampkillcountPanel> killCountPanel;
  RoutineHandle resultShown_;  // outlasts its banner, since the next kill waits for it
  RoutineHandle m_CorKillcount;
  std::deque<CampFightResultVO> m_QueueResult;
  std::deque<GuildBattlePreKillInfoVo> gangWarsList;
  bool isPlayGangWarsInfo = false;  // what the result banner was last opened for
  bool isShowImgTitle = true;
};

}  // namespace G
