#pragma once

#include "features/games/AppraisalVO.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "net/Asked.h"
#include "net/messages/Games.h"

namespace G {

// The appraisal draw of a new server. A draw has two steps: the server names the prizes, and grants them once the
// client has shown them.
class AppraisalProxy : public GameProxy, public IDataModel {
 public:
  static AppraisalProxy& Instance() { return Module<AppraisalProxy>(); }
  void Init() override;
  void LoadCompleted() override { InitAppraisals(); }
  void Reset() override;

  std::vector<int> openAppraisalIds;  // the first is the current one
  int plusTime = 0;                   // hours left
  int freeTime = 0;                   // seconds until the next free draw
  bool showFreeTime = false;
  bool isAutoUse = false;
  msg::GetOpenServerAppraisal appraisalInfo;
  std::vector<int> rewardReadyList;       // the slots won and not yet granted
  std::vector<msg::KvIntInt> rewardList;  // their items and counts

  void InitAppraisals();
  const std::vector<Ptr<AppraisalVO>>& GetAppraisals() const { return _listApp; }
  Ptr<AppraisalVO> GetAPPById(int id) const;
  Ptr<AppraisalVO> GetAppraisalVO() const;  // none while no appraisal is open
  int GetNowItemId() const;                 // of the token; -1 then
  bool IsRed() const;
  bool IsDrawing() const { return bool(draw_); }  // by the server

  static void SendGetOpenServerAppraisal(int appraisalId);
  void SendDoAppraisalReady(int count);
  void SendDoAppraisal(int count);
  void SendGetReward(int index) const;
  static void SendAutoUseOpenAppraisal(bool isAutoUse);

 private:
  void OnOpen(const msg::S2COpenServerAppraisal& open);
  void OnInfo(const msg::S2CGetOpenServerAppraisal& info);
  void OnDrawReady(const msg::S2CDoAppraisalReady& results);
  void OnDraw(const msg::S2CDoAppraisal& draw);
  void OnReward(const msg::S2CGetReward& taken);
  void OnAutoUse(const msg::S2CAutoUseOpenAppraisal& setting) { isAutoUse = setting.isAutoUse; }
  void ForgetDraw();  // so that the page stops waiting for the answer
  void TakeInfo(const Ptr<msg::GetOpenServerAppraisal>& info);
  void StartFreeTime(int seconds, int lastHiddenHour);
  static void Announce(const NoteName<>& change);

  std::vector<Ptr<AppraisalVO>> _listApp;
  Asked<> draw_{[this] { ForgetDraw(); }};  // either step of it
};

}  // namespace G
